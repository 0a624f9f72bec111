#pragma once

#include "Files/FileStamp.h"
#include "Files/SQLiteDB.h"

class DatabaseWriter;

// Photographers give whole shoots other names after the import: each photo keeps its measurements, faces, decisions and
// edits.
namespace PhotoRenames
{
// Looks in the folder's own database for the photos that these new files were: a name that has gone and one new file
// alone share a size and a time. Then the same for all photos of the folder that another program has written into as
// well. Answers with those that were found again. For workers.
QSet<QString> follow(const QHash<QString, FileStamp> &files, const QString &folder, DatabaseWriter &writer);

struct Rename {
    QString before, now;
    FileStamp stamp;
    bool isReplacing = false; // a photo that had the new name, and has gone
};
// The same for renames that were seen while the folder was open. Nothing happens when somebody else has followed them
// already.
void carry(const QList<Rename> &renames, SQLiteDB::Transaction &transaction);
} // namespace PhotoRenames
