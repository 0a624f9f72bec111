#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Identity/PhotoPlace.h"

// The database `work.db` behind PhotoPlaces: a row of `work` for each photo that was seen in a folder.
namespace PlacesDatabase
{
// Made when missing. Null when there can't be any: the disk may be full.
std::shared_ptr<SQLiteDB> open(std::chrono::milliseconds patience = std::chrono::seconds(5));
// Whether it was damaged and is sound again. Reads all of it.
bool mend();

// Which row of `folders` this one has, from now on if need be.
std::optional<qint64> numberOf(const QString &folder, SQLiteDB &db);
// Folders that have gone for a year, with all that was kept of their photos.
void forgetOldFolders(SQLiteDB &db);

// The condition may end in an order.
bool read(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values,
          const std::function<void(const PhotoPlace &)> &found);
void put(SQLiteDB::Transaction &transaction, qint64 folder, const PhotoPlace &place);
void remove(SQLiteDB::Transaction &transaction, qint64 folder, const QString &name, std::optional<qint64> imprint);
} // namespace PlacesDatabase
