#pragma once

#include "Files/FileStamp.h"
#include "Files/SQLiteDB.h"

#include <QSize>

class DatabaseWriter;
class Lending;

// Other programs rename photos and write into them in one go: then neither size nor time tells which photo a new file
// is, but the date of the capture does.
namespace RewrittenPhotos
{
// What stays the same of a photo: its kind of file, the moment of the capture and the number of pixels.
QString lookOf(const QString &name, double capturedAt, const QSize &size);

// A photo that was known in a folder.
struct Before {
    QString look;        // empty when nobody knows it
    QList<qint64> sizes; // that its file has had
    bool isGone;
};
// A file there whose name is new.
struct Now {
    QString path;
    qint64 size;
};
struct Pair {
    qsizetype before, now;
};
// Which of these are the same: only where no other one could be it. Headers are read when photos are gone that were
// about as large; `read` is called after each, on any thread. For workers.
QList<Pair> match(
    const QList<Before> &before, const QList<Now> &now, const std::function<void()> &read = [] {});

struct Match {
    QString before, now;
    FileStamp was, file; // as the rows know it, and as it is now
    bool isAside;        // its row was put away already
};
// The files with new names whose photos the folder's database knows.
QList<Match> find(const QString &folder, SQLiteDB &db);
// Photos that somebody decided on before they were measured are known again by their dates as well: reads these once.
// For workers; ends when the writer isn't lent any more.
void noteDates(const QString &folder, DatabaseWriter &writer, Lending &lending);
} // namespace RewrittenPhotos
