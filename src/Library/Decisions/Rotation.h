#pragma once

#include "Library/Decisions/DecisionStorage.h"
#include "Platform/System/Threads.h"

class Library;

// Turns photos by quarter turns. What the analysis measured lying down is measured again soon after.
class Rotation : public QObject
{
    Q_OBJECT
public:
    explicit Rotation(Library *library);

    // Clockwise quarter turns; -1 turns left.
    Q_INVOKABLE void rotate(const QStringList &photoIDs, int by);
    // The turn that the analysis suggests: taken, or refused for good.
    Q_INVOKABLE void acceptSuggestedRotation(const QString &photoID);
    Q_INVOKABLE void dismissSuggestedRotation(const QString &photoID);

private:
    void setRotation(const QString &photoID, int turns);
    void put(int position, const StoredDecision &decision);
    void takeBack(const QList<DecisionChange> &photos);
    void scheduleReanalysis();
    void reanalyze();

    Library *m_library;
    // Folders with turned photos, and whether they are only analysed when they were before.
    QHash<QString, bool> m_rotated;
    DelayedCall m_pause;
    Task m_look;
};
