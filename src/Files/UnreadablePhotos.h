#pragma once

#include "Files/FileStamp.h"
#include "Files/SQLiteDB.h"

#include <QHash>

// Photos that the analysis couldn't decode, in their folder's database: nobody tries them again by himself as long as
// their files stay the same.
namespace UnreadablePhotos
{
void note(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp);
void forget(SQLiteDB::Transaction &transaction, const QString &filename);
// What the files were like then, by name.
QHash<QString, FileStamp> read(SQLiteDB &db);
} // namespace UnreadablePhotos
