#pragma once

#include "Files/Identity/NotedFile.h"

// What is known of photos that have left their names, and may turn up under other ones, here or in another folder: for
// 30 days what was measured, for a year what somebody did. They are kept as "IMG_7.JPG/…", which no file can be called:
// the next photo of that name takes nothing of them. What was measured stands in two tables of its own.
namespace GonePhotos
{
inline const QString Photos = QStringLiteral("gone_photos");
inline const QString Faces = QStringLiteral("gone_faces");

QList<NotedFile> read(SQLiteDB &db);
// Earlier versions kept them under their plain names, which the next photos may have: gives them names as above.
void renameOld(SQLiteDB::Transaction &transaction);
// Forgets as well what has been here for too long.
void setAside(const QStringList &names, SQLiteDB::Transaction &transaction);
// The measurements of one.
void bringBack(const QString &before, const QString &now, SQLiteDB::Transaction &transaction);
} // namespace GonePhotos
