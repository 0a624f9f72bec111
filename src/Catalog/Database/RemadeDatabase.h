#pragma once

#include "Files/Databases/SQLiteDB.h"

// Databases that hold nothing but what can be found out again. A damaged one would be a dead end: it is made anew.
namespace RemadeDatabase
{
Result<std::shared_ptr<SQLiteDB>> open(const QString &path, const QStringList &schema);
} // namespace RemadeDatabase
