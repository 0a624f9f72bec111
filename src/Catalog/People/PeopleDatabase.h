#pragma once

#include "Files/Databases/SQLiteDB.h"

// people.db, beside the catalog: faces of its photos, the persons they belong to, and faces of photos that are gone, so
// that their persons are still recognised. The people index alone writes it.
namespace PeopleDatabase
{
inline constexpr int version = 3;

QString path(const QString &directory);
// Makes the file or brings it up to date; a damaged one is mended first.
Result<std::shared_ptr<SQLiteDB>> open(const QString &directory);
// Puts what can be saved of a damaged file in its place, and tells whether it did. Nobody may have it open for writing.
bool mend(const QString &directory);
// Versions before this one grouped faces in another way: once that is mended, setVersion().
bool needsGrouping(SQLiteDB &db);
bool setVersion(SQLiteDB::Transaction &transaction);

// Whoever isn't worth knowing is filed under one person.
std::optional<qint64> unknownPerson(SQLiteDB &db);
} // namespace PeopleDatabase
