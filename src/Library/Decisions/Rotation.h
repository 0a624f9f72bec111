#pragma once

#include "Library/Decisions/DecisionStorage.h"
#include "Platform/System/Threads.h"

class Analysis;
class ImagePipeline;
class Loading;
class PhotoStore;
class UndoHistory;

// Turns photos by quarter turns. What the analysis measured lying down is measured again soon after.
class Rotation : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        DecisionStorage *storage;
        UndoHistory *undoHistory;
        Loading *loading;
        Analysis *analysis;
        ImagePipeline *pipeline; // may be null
    };
    explicit Rotation(const Parts &parts, QObject *parent = nullptr);

    // Clockwise quarter turns; -1 turns left.
    Q_INVOKABLE void rotate(const QStringList &photoIDs, int by);
    // The turn that the analysis suggests: taken, or refused for good.
    Q_INVOKABLE void acceptSuggestedRotation(const QString &photoID);
    Q_INVOKABLE void dismissSuggestedRotation(const QString &photoID);

Q_SIGNALS:
    // The photo is about to take its new rotation, with so many clockwise turns more.
    void turning(const Photo &photo, int turns);
    // The user has turned photos.
    void rotated();

private:
    void turn(const QSet<QString> &photoIDs, int by, quint64 step);
    void setRotation(const QString &photoID, int turns, quint64 step = 0);
    void put(int position, const StoredDecision &decision);
    void takeBack(const QList<DecisionChange> &photos);
    void scheduleReanalysis();
    void reanalyze();

    const Parts m_parts;
    // Folders with turned photos, and whether they are only analysed when they were before.
    QHash<QString, bool> m_rotated;
    DelayedCall m_pause;
    Task m_look;
};
