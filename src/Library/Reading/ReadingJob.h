#pragma once

#include "Library/Reading/FolderReading.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/SeenPhotos.h"
#include "Photos/GroupingParams.h"

#include "Catalog/CatalogListing.h"

#include <memory>
#include <stop_token>

class FolderEmbeddings;
class ImagePipeline;

// All the work of reading what is open into photos, for one worker thread: it knows nothing that can change meanwhile.
struct ReadingJob {
    QList<FolderSource> sources;
    std::optional<CatalogListing> listing; // else the files of the first source's folder
    bool offline = false;
    GroupingParams grouping;
    DatabaseWriter *databases = nullptr;
    std::shared_ptr<const OwnWrites> ownWrites;
    ImagePipeline *pipeline = nullptr;               // learns how the user turned the photos
    SeenPhotos::Shared seen;                         // nothing before the first reading
    std::shared_ptr<FolderEmbeddings> replaced = {}; // of the photos on show; both at once would take too much memory
    PhotoList shown = {};                            // so stay those whose database can't be read now
    bool isAboutFiles = false;                       // else only scores are news
    QSet<QString> misnamed = {}; // folders that count as such: their databases have the photos' old names
    // Adds decisions that can't be stored yet.
    std::function<void(QList<Photo> &)> decide = {};

    struct DriftedFlag {
        QString prefix; // of its folder, which may get another position meanwhile
        QString filename;
        std::optional<Flag> flag;
    };
    struct Result {
        bool isUnreadable = false; // the folder itself; nothing else is known then
        FileLook look;             // nothing else is known where photos were renamed, either
        PhotoList photos;
        std::shared_ptr<FolderEmbeddings> embeddings;
        QHash<QString, qint64> rowIDs;
        QList<FolderSource> sources; // with what is known of their databases now
        QList<DriftedFlag> drifted;  // flags that follow the stars, but were stored otherwise
        QList<PhotoFile> files;
        size_t databasesStamp = 0;          // from before they were read
        QHash<QString, FileStamp> analyzed; // what files were like when they were measured, by photo id
    };
    Result run(const std::stop_token &stop) const;

    // What can be shown before the databases are read: the listing's photos, as they are on show where they are.
    PhotoList listed(const PhotoList &shown) const;
    // Photos that have left their names since they were seen. Files are only looked at when some are missing.
    FileLook look(const QList<PhotoFile> &files) const;
    // The same for somebody who changes the files: looks at each of them, whatever the catalog knows.
    FileLook lookAtAll() const;
    // The photo files alone, and what they were like when they were analysed.
    ::Result<QList<PhotoFile>> files() const;
    // The same once no other program is giving them new names. Waits for a moment at least.
    ::Result<QList<PhotoFile>> settledFiles() const;
    QHash<QString, FileStamp> analyzedStamps() const;
    // Another value than before: somebody else has written into the databases since.
    size_t databasesStamp() const;

private:
    // Of each source, in the order of the sources.
    QList<QList<Photo>> barePhotos(const QList<PhotoFile> &files) const;
    void keepShown(QList<Photo> &photos) const;
    // Sources whose files may be other photos than their databases say.
    QSet<int> doubtful(const QList<PhotoFile> &files) const;
};
