#pragma once

#include "Files/Databases/Table.h"

// The table `groups` of a folder's database: its bursts.
namespace GroupTable
{
struct Row {
    qint64 id = 0;
    std::optional<qint64> size;
    std::optional<qint64> bestPhotoId;
    std::optional<double> startTime;
};
using Members = Table<Row>::Members;
const Table<Row> &table();
} // namespace GroupTable
