#pragma once

#include "Library/Decisions/DecisionChanges.h"
#include "Platform/System/Threads.h"

class Analysis;
class ImagePipeline;

// Turns photos by quarter turns. What the analysis measured lying down is measured again soon after.
class Rotation : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        DecisionChanges *changes;
        UndoHistory *undoHistory;
        Loading *loading;
        Analysis *analysis;
        ImagePipeline *pipeline; // may be null
    };
    explicit Rotation(const Parts &parts, QObject *parent = nullptr);

    using Turns = QHash<QString, int>; // clockwise quarter turns, by photo id

    // Clockwise quarter turns; -1 turns left.
    Q_INVOKABLE void rotate(const QStringList &photoIDs, int by);
    // The turn that the analysis suggests: taken, or refused for good.
    Q_INVOKABLE void acceptSuggestedRotation(const QString &photoID);
    Q_INVOKABLE void dismissSuggestedRotation(const QString &photoID);

Q_SIGNALS:
    // The photos are about to take their new rotations, with so many turns more.
    void turning(const Rotation::Turns &turns);
    // The user has turned photos.
    void rotated();
    // Undo or redo has turned this photo alone.
    void restored(const QString &photoID);

private:
    using Step = DecisionChanges::Step;
    void turnTo(const Turns &turned, quint64 step, const Step &changes);
    // A step gets its changes; without one, these are taken back.
    void turn(const Turns &turns, quint64 step = 0, const Step &changes = {});
    void announce(const DecisionChanges::Changes &changes);
    void takeBack(const QList<DecisionChange> &photos);
    void scheduleReanalysis();
    void reanalyze();

    const Parts m_parts;
    // By how much the user has turned each photo. Undo goes by this: a photo's rotation is another one as well once the
    // turns are in its file.
    Turns m_turned;
    // Folders with turned photos, and whether they are only analysed when they were before.
    QHash<QString, bool> m_rotated;
    QHash<QString, bool> m_asked; // those that a worker looks at now
    DelayedCall m_pause;
    Task m_look;
};
