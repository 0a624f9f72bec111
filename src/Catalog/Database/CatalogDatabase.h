#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Tables/FileStamp.h"
#include "Platform/System/MountTable.h"

#include <QSet>

// Folders by volume and path, each with all that lies below it.
struct CatalogPlaces : QSet<std::pair<qint64, QString>> {
    bool cover(qint64 volume, const QString &folder) const;
};

// catalog.db: every photo of the library, on every drive. All SQL on its tables stands in this folder. A connection
// serves one thread at a time; only the crawler changes anything, through CatalogChanges.
// Paths are relative to the folder in which their volume begins, and empty for that folder itself.
class CatalogDatabase
{
public:
    struct VolumeRow {
        qint64 id = 0;
        QString key;
        QString name;
        QString mount; // where it was seen last

        // The same while it is away; a place that nothing else has when another drive begins there now.
        QString lastPlace(const MountTable &mounts) const;
    };
    struct RootRow {
        qint64 id = 0;
        qint64 volume = 0;
        QString path;
        bool recursive = true; // else the folder alone

        bool covers(const QString &folder) const;
    };
    struct FolderRow {
        qint64 id = 0;
        qint64 volume = 0;
        std::optional<qint64> parent; // none for the top folder of a root
        QString path;
        QString name;
        int photos = 0;
        int analyzed = 0;
        int rated = 0;
        std::optional<double> analysisStamp; // what the two were counted from; nothing when that has changed
    };
    struct FileRow {
        qint64 id = 0;
        QString name;
        qint64 size = -1;
        double mtime = -1;
        qint64 inode = 0;
    };
    struct PhotoRow {
        qint64 id = 0;
        qint64 folder = 0;
        QString name;
        qint64 size = -1;
        double mtime = -1;
        std::optional<double> capturedAt;
        std::optional<qint64> width, height;
        std::optional<qint64> imprint; // of its picture, as far as it was read
    };
    // A photo whose date, size, preview and imprint are still to be read.
    struct Unread {
        qint64 id = 0;
        qint64 volume = 0;
        QString path; // with its name
        qint64 size = 0;
        double mtime = 0;
        bool isKnown = false; // but for the imprint
    };
    // A folder with everything below it, or alone.
    struct Scope {
        qint64 volume = 0;
        QString path;
        bool recursive = true;
    };

    static QString path(const QString &directory);
    // Makes or updates the file. One made by a newer version is used as far as it is understood.
    static Result<std::shared_ptr<CatalogDatabase>> create(const QString &directory);
    // For reading; a failure when there is no catalog yet.
    static Result<std::shared_ptr<CatalogDatabase>> open(const QString &directory);

    // Puts all that can still be read of a damaged file in its place, with the folders that the user added. Those who
    // have it open go on. False when it isn't damaged.
    static Result<bool> mend(const QString &directory);

    // Nothing when the rows can't be read: never take that for an empty catalog.
    std::optional<QList<VolumeRow>> volumes();
    // Those that are there now, by their ids.
    QHash<qint64, Volume> connected(const MountTable &mounts);
    std::optional<QList<RootRow>> roots();
    std::optional<QStringList> excluded(qint64 volume);
    std::optional<QList<FolderRow>> folders();
    std::optional<QList<FolderRow>> folders(const Scope &scope);
    std::optional<QList<FileRow>> files(qint64 folder);
    // Every photo, or every one of a folder; false when not all could be read.
    bool photos(const std::function<void(const PhotoRow &)> &found, std::optional<qint64> folder = {});
    // In SQL, the earliest time that is known of a file `f`: it stands for a missing date, and stars that are written
    // into the file later don't move the photo to another day.
    inline static const QString FirstTime = QStringLiteral("COALESCE(MIN(f.first_mtime, f.mtime), f.mtime)");
    // When each photo of these folders was taken; for one without a date, its name and the time of its file tell.
    bool readDates(const std::function<void(qint64 folder, double capturedAt)> &dated,
                   const std::function<void(qint64 folder, const QString &name, double mtime)> &undated);
    std::optional<QList<Unread>> unread(qint64 after, int count, const QList<qint64> &volumes);
    std::optional<int> countUnread(const QList<qint64> &volumes);

    // Another database of the library, for statements on both. False while it isn't there.
    bool attach(const QString &file, const QString &schema);
    // Moves what was written into the file proper, and gives memory back.
    void settle();
    SQLiteDB &connection() { return *m_db; }

    // Whether a file is still the one that the catalog knows. Some drives round their times.
    static bool isStill(const FileStamp &known, const FileStamp &file)
    {
        return known.size == file.size && std::abs(known.mtime - file.mtime) < 0.01;
    }
    // Photos were moved aside there: nothing lists them.
    static bool isRejected(const QString &folder);
    // The condition on the folders table, under the alias d, that selects a scope.
    static std::pair<QString, SQLiteDB::Values> condition(const Scope &scope);

private:
    explicit CatalogDatabase(std::shared_ptr<SQLiteDB> db) : m_db(std::move(db)) {}
    std::optional<QList<FolderRow>> readFolders(const QString &condition, const SQLiteDB::Values &values);

    const std::shared_ptr<SQLiteDB> m_db;
};
