#pragma once

#include "Files/Metadata/MetadataWriter.h"
#include "Library/Reading/FolderReading.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/SeenPhotos.h"
#include "Photos/PhotoList.h"
#include "Platform/System/Threads.h"

#include <QMutex>
#include <QPointer>
#include <vector>

class FileWork;
class ImagePipeline;
class PhotoEdits;
class PhotoStore;
class Reloading;

// Writes what is known of the open photos into their files.
class PhotoWriting : public QObject
{
    Q_OBJECT
public:
    struct Parts {
        PhotoStore *photos;
        FolderSources *sources;
        PhotoEdits *edits;
        FileWork *fileWork;
        Reloading *reloading;
        DatabaseWriter *databases;
        std::shared_ptr<Lending> lending;
        // Both may be null.
        MetadataWriter *metadata;
        ImagePipeline *pipeline;
    };
    explicit PhotoWriting(const Parts &parts, QObject *parent = nullptr);

    struct Summary {
        int total = 0; // files
        int done = 0;  // fewer when the user stopped it
        int written = 0;
        int unmeasured = 0; // their files don't have their edits yet
        QStringList failures;
    };
    using Finished = std::function<void(const Summary &summary)>;
    bool isPossible() const { return m_parts.metadata; }
    // Files that have changed since they were seen stay as they are.
    void start(const SeenPhotos::Shared &files, Finished finished);

Q_SIGNALS:
    // This photo's file has taken so many of its turns over, which the photo is about to lose.
    void turnsTaken(const QString &photoID, int turns);
    // These files are new; some were turned, if so.
    void written(const QList<PhotoFile> &files, bool turned);
    // The databases know that.
    void stored(bool turned);

private:
    struct Entry {
        QString id;
        QString path;
        MetadataWriter::Desired desired;
        FolderSource source;
        bool isUnmeasured = false; // for its Auto Edit
        FileStamp before = {};     // its file, as it was seen

        // The name of the photo's rows: somebody may have followed it to another one while its file was written.
        QString rows(SQLiteDB::Transaction &transaction) const;
    };
    // What a running write shares with its workers.
    struct Run {
        PhotoList photos;
        QList<FolderSource> sources;
        QHash<QString, PhotoEdit> edits; // by photo id
        std::vector<MetadataWriter::Outcome> outcomes;
        SeenPhotos::Shared seen; // may be null
        QMutex lock;
        QList<std::pair<QString, FileStamp>> written; // names and files, under the lock
        const MetadataWriter *writer = nullptr;
        DatabaseWriter *databases = nullptr;
        QPointer<PhotoWriting> output; // for the main thread

        Entry entry(int number) const;
        bool isChanged(const Entry &entry);
    };

    static void write(Run &run, int number);
    void takeTurns(const Entry &entry, const MetadataWriter::Outcome &outcome);
    void store(const QString &folder, const DatabaseWriter::Work &work, bool isRetry = false);
    void finish(const std::shared_ptr<Run> &run);
    static Summary summary(const Run &run, int done);

    const Parts m_parts;
    Task m_afterwards;
};
