#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Tables/FileStamp.h"
#include "Photos/GroupingParams.h"
#include "Photos/PhotoList.h"

#include <QHash>

class DatabaseWriter;

struct PhotoFile {
    QString id;
    QString path;
    FileStamp stamp;    // as far as somebody has looked
    quint64 number = 0; // the file's own, whatever its name: its inode, or what the catalog calls it; 0: not known
};

// Reads folders into photos. For workers: everything here waits for disks.
namespace FolderReading
{
// The photo files directly inside a folder.
Result<QList<PhotoFile>> photoFiles(const QString &folder);
// Whether there are any, or some below it. A large tree is taken to hold photos: looking through all of it would hold
// up the start.
bool holdsPhotos(const QString &folder, bool below);

// What one folder's database knows.
struct Read {
    QList<Photo> photos;                    // those that were listed, filled in
    QHash<QString, qint64> rowIDs;          // of the photos' rows, by photo id
    QHash<QString, FileStamp> stamps;       // of the files that were analysed, or couldn't be, by photo id
    std::optional<GroupingParams> grouping; // by which all of them are grouped already
    bool hasDatabase = false;
    bool isUnreadable = false; // there is one, but it can't be read now
};
// With a writer, what a crash left half written is settled first.
Read readFolder(const QString &folder, int source, QList<Photo> listed, DatabaseWriter *writer = nullptr);
// The stamps alone.
QHash<QString, FileStamp> analyzedStamps(SQLiteDB &db, const QString &prefix);

// Databases hold face boxes as the analysis saw the photos: turns them as the user did.
void turnFaces(QList<Photo> &photos);
// In the order of their capture; those without a time come last, by name.
PhotoList sorted(QList<Photo> photos);

// Group ids of different folders never meet: each folder has a range of its own.
constexpr qint64 groupBase(int source)
{
    return qint64(source) << 32;
}
} // namespace FolderReading
