#pragma once

#include "Files/Databases/Table.h"

// The table `edits` of a folder's database: the edit of each photo that has one, as JSON.
namespace EditTable
{
struct Row {
    QString filename;
    QString settings;
};
using Members = Table<Row>::Members;
const Table<Row> &table();

// Nothing when the photo has none.
std::optional<QString> find(SQLiteDB::Transaction &transaction, const QString &filename);
bool put(SQLiteDB::Transaction &transaction, const Row &row);
bool remove(SQLiteDB::Transaction &transaction, const QString &filename);
} // namespace EditTable
