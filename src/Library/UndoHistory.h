#pragma once

#include "Photos/RenamedPhotos.h"

#include <QList>
#include <QObject>
#include <functional>

// What the user did in the open folder, to take it back and do it again: decisions, edits, answers. One order for all.
class UndoHistory : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool canUndo READ canUndo NOTIFY changed)
    Q_PROPERTY(bool canRedo READ canRedo NOTIFY changed)
    Q_PROPERTY(QString undoLabel READ undoLabel NOTIFY changed)
    Q_PROPERTY(QString redoLabel READ redoLabel NOTIFY changed)
public:
    using Action = std::function<void()>;
    using Follow = std::function<void(const RenamedPhotos &)>;

    // Without an answer of true, undo and redo do nothing.
    explicit UndoHistory(std::function<bool()> isPossible, QObject *parent = nullptr);

    // What was just done, with the way back and the way there again. The number names the step for good, never 0.
    // follow: for steps that know photos by their ids.
    quint64 registerUndo(const QString &label, Action undo, Action redo, Follow follow = {});
    // The step that undo() would take back, 0 for none.
    quint64 newest() const { return m_undo.isEmpty() ? 0 : m_undo.last().number; }
    // The step turned out not to have happened.
    void forget(quint64 step);
    // The step turned out to have changed nothing.
    void forgetEmpty(quint64 step);
    void clear();
    void followNames(const RenamedPhotos &renamed) const;
    // Where the photos can't be seen, only what is done from now on can be taken back.
    void setCovered(bool isCovered);

    Q_INVOKABLE void undo();
    Q_INVOKABLE void redo();

    bool canUndo() const { return isInReach(m_undo); }
    bool canRedo() const { return isInReach(m_redo); }
    // Of the next step, empty when there is none.
    QString undoLabel() const { return canUndo() ? m_undo.last().label : QString(); }
    QString redoLabel() const { return canRedo() ? m_redo.last().label : QString(); }

Q_SIGNALS:
    void changed();
    void undone(quint64 step);
    void redone(quint64 step);
    void forgotten(quint64 step);
    void emptyForgotten(quint64 step);

private:
    struct Step {
        quint64 number;
        QString label;
        Action undo;
        Action redo;
        Follow follow;
    };
    bool remove(quint64 step);
    bool isInReach(const QList<Step> &steps) const { return !steps.isEmpty() && steps.last().number > m_covered; }

    std::function<bool()> m_isPossible;
    QList<Step> m_undo; // oldest first
    QList<Step> m_redo; // last undone last
    quint64 m_lastNumber = 0;
    quint64 m_covered = 0; // steps up to this one are out of reach
};
