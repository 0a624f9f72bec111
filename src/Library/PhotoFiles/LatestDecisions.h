#pragma once

#include "Library/Reading/SeenPhotos.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <functional>

class FileWork;
class Loading;
class PhotoEdits;
class Reloading;
class StatusNotes;

// Somebody else may decide on the same photos, on another computer. Before their files are written or moved, the
// decisions and edits are read anew, and what changed shows. So do the names that other programs gave to the files.
class LatestDecisions : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        Loading *loading;
        Reloading *reloading;
        PhotoEdits *edits;
        FileWork *fileWork;
        StatusNotes *status;
    };
    explicit LatestDecisions(const Parts &parts, QObject *parent = nullptr);

    // Whether there are any, as far as is known.
    bool canBeRead() const;

    // What is open: whoever asks the user first notes it before the question.
    QString place() const;
    // For the photos of this place, with their files as they are now. Never calls when they can't be read, or when
    // something else is opened first; the user is told. So he is when another work on the files isn't done: one at a
    // time.
    using Act = std::function<void(const SeenPhotos::Shared &files)>;
    void then(const QString &place, Act act);

private:
    void giveUp();
    bool isReading() const;
    void tellOfReading(std::chrono::milliseconds pause);
    void actWhenRead();
    void act(const FileLook &look);

    const Parts m_parts;
    Act m_act;
    bool m_areDecisionsRead = false;
    DelayedCall m_longReading;
    Task m_look;
};
