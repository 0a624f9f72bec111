#pragma once

#include "Files/Databases/SQLiteDB.h"

// The database that each photo folder has: measurements, faces, bursts, decisions and edits of its photos.
// It lies in the folder, or among the program's own data when the folder can't be written or gives no locks.
namespace FolderDatabase
{
inline constexpr int version = 3;

// Where the folder's database is, or will be. Looks only: nothing is made or moved.
QString path(const QString &folder);
// Where it is when it lies in the folder itself.
QString pathInside(const QString &folder);
// Whether the file is the folder's database, wherever that is kept.
bool isOf(const QString &folder, const QString &file);

// All that one may have. Some are only made when there is something for them.
QStringList tables();

// For writing: made when missing, its schema up to date. One that was kept elsewhere moves into the folder once that is
// possible.
Result<std::shared_ptr<SQLiteDB>> open(const QString &folder,
                                       std::chrono::milliseconds patience = std::chrono::seconds(5));
// For looking: creates and changes nothing in the folder. Success with no connection means that the folder has no
// database; a failure means that it has one which can't be read now.
Result<std::shared_ptr<SQLiteDB>> openExisting(const QString &folder);

// The folder was renamed or moved: what is kept elsewhere for it goes along.
void folderMoved(const QString &from, const QString &to);

// For one that is kept elsewhere and was damaged: what it has lost doesn't count as taken back by the user, and comes
// again from the one in the folder, if that has it.
void bringBackLost(SQLiteDB::Transaction &transaction);

// All or nothing: after a failure the old version stays, and the next opening tries again.
Result<void> migrate(SQLiteDB &db);
} // namespace FolderDatabase
