#pragma once

#include "Files/Databases/SQLiteDB.h"

#include <QStringList>
#include <functional>

// A database that a bad disk or an interrupted copy has damaged would be a dead end: nothing could be read from
// it, and nothing be stored. For workers.
namespace DatabaseRescue
{
// Reads the whole file. One that can't be read now isn't damaged. A view in the place of one of these tables is damage
// as well: nothing could be stored in it.
bool isDamaged(const QString &database, const QStringList &tables = {});
// What belongs into the sound database.
struct Content {
    std::function<Result<void>(SQLiteDB &)> makeTables;
    QStringList tables;
    std::function<void(SQLiteDB::Transaction &)> correct = {}; // the last step, before the database is used
    QStringList worthInParts = {}; // of the tables, those whose rows count although a long text in them is lost
};
// Puts every row that can still be read into a sound database, in the same file: whoever has it open goes on with it.
// Others who write into it wait. Answers where the damaged one is kept; nowhere when another computer has mended it
// meanwhile.
Result<QString> rescue(const QString &database, const Content &content);
} // namespace DatabaseRescue
