#include "Files/EditTable.h"

const Table<EditTable::Row> &EditTable::table()
{
    static const Table<Row> table(
        "edits", {{"filename", "TEXT PRIMARY KEY", &Row::filename}, {"settings", "TEXT NOT NULL", &Row::settings}});
    return table;
}
