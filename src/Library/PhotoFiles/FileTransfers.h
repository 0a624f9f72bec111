#pragma once

#include "Library/Reading/SeenPhotos.h"
#include "Photos/PhotoList.h"
#include "Platform/System/Result.h"

#include <QObject>
#include <functional>

class DatabaseWriter;
class FileWork;
class FolderHistory;
class FolderSources;
class LatestDecisions;
class Loading;
class PhotoStore;
class PhotoTransfer;
class StatusNotes;
class UserPrompts;

// The commands that act on the photo files themselves: rejects go into a subfolder, picks are copied elsewhere. Nothing
// is deleted or overwritten, and what fails is said by name.
class FileTransfers : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        StatusNotes *status;
        Loading *loading;
        FileWork *fileWork;
        LatestDecisions *latest;
        DatabaseWriter *databases;
        // Both may be null.
        FolderHistory *history;
        UserPrompts *prompts;
    };
    explicit FileTransfers(const Parts &parts, QObject *parent = nullptr);

    Q_INVOKABLE void moveRejects();
    Q_INVOKABLE void copyPicks();

Q_SIGNALS:
    // Rejects aren't where they were.
    void rejectsMoved(const QStringList &paths);
    // Picks were copied here: the place for the file manager to show.
    void copied(const QString &folder);

private:
    using Photos = QList<Photo>;
    using Step = std::function<Result<void>(PhotoTransfer &, const Photo &)>;

    Photos flagged(Flag flag) const;
    // Photos whose flag only follows suggested stars come along only when the user says so.
    void choose(const Photos &photos, Flag flag, const QString &info, std::function<void(const Photos &)> chosen);
    void move(const Photos &photos);
    void copy(const Photos &photos, const QString &folder);
    // Calls with those that still have this flag, whoever decides on them.
    void withLatest(const QString &place, const Photos &photos, Flag flag, std::function<void(const Photos &)> act);
    // Once all is done, settle gets the photos that were, on a worker.
    void run(const QString &title, const Photos &photos, const Step &step,
             const std::function<void(const Photos &done, const QStringList &failures)> &finished,
             const std::function<void(const Photos &done)> &settle = {});
    void tellFailures(const QString &message, const QStringList &failures) const;

    const Parts m_parts;
    SeenPhotos::Shared m_seen; // the files for the next work
};
