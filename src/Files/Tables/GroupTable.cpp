#include "Files/Tables/GroupTable.h"

const Table<GroupTable::Row> &GroupTable::table()
{
    static const Table<Row> table("groups", {{"id", "INTEGER PRIMARY KEY", &Row::id},
                                             {"size", "INTEGER", &Row::size},
                                             {"best_photo_id", "INTEGER", &Row::bestPhotoId},
                                             {"start_time", "REAL", &Row::startTime}});
    return table;
}
