#pragma once

#include "Files/PhotoNames.h"

// What was known of photos that have left their names. For 30 days they may turn up under other ones, here or in
// another folder. Their rows stand in two tables of their own, their decisions and edits where they were.
namespace GonePhotos
{
inline const QString Photos = QStringLiteral("gone_photos");
inline const QString Faces = QStringLiteral("gone_faces");

QList<NotedFile> read(SQLiteDB &db, const QString &condition = {}, const SQLiteDB::Values &values = {});
// Makes the tables, or gives those of an earlier version their new columns.
void prepare(SQLiteDB::Transaction &transaction);
// Takes what was measured of them out of the folder's tables, and forgets what has been here for too long.
void setAside(const QStringList &names, SQLiteDB::Transaction &transaction);
// The same with all that was decided, as another photo takes the name, or has the one that it got elsewhere. It is kept
// as "IMG_7.JPG/…", which no file can be called.
void putAway(const QString &name, SQLiteDB::Transaction &transaction, const QString &as = {});
// For a photo with this file that takes the name: the same for what was decided on one that was set aside there.
void makeRoom(const QString &name, const FileStamp &file, SQLiteDB::Transaction &transaction);
// The name under which the photo with this file was put away.
std::optional<QString> nameOf(const FileStamp &file, SQLiteDB &db);
// Cameras count anew: the file may be another photo, which has the name of one that has moved on. Or it was only
// changed. So what was decided stays, and is kept for the former one as well. Answers whether there was anything.
bool keepForFormer(const NotedFile &photo, SQLiteDB::Transaction &transaction);
// The measurements of the one that was set aside last under this name.
void bringBack(const QString &before, const QString &now, SQLiteDB::Transaction &transaction);
} // namespace GonePhotos
