#pragma once

#include "Files/Table.h"

// The table `edits` of a folder's database: the edit of each photo that has one, as JSON.
namespace EditTable
{
struct Row {
    QString filename;
    QString settings;
};
using Members = Table<Row>::Members;
const Table<Row> &table();
} // namespace EditTable
