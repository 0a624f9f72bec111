#pragma once

#include "Files/FileStamp.h"
#include "Files/SQLiteDB.h"

class DatabaseWriter;
class Lending;

// Other programs rename photos and write into them in one go: then neither size nor time tells which photo a new file
// is, but the date of the capture does.
namespace RewrittenPhotos
{
struct Match {
    QString before, now;
    FileStamp was, file; // as the rows know it, and as it is now
    bool isAside;        // its row was put away already
};
// The files with new names whose photos the folder's database knows: only where no other one could be it. Headers are
// read when photos are gone that were about as large. For workers.
QList<Match> find(const QString &folder, SQLiteDB &db);
// Photos that somebody decided on before they were measured are known again by their dates as well: reads these once.
// For workers; ends when the writer isn't lent any more.
void noteDates(const QString &folder, DatabaseWriter &writer, Lending &lending);
} // namespace RewrittenPhotos
