#include "Files/UnreadablePhotos.h"

#include "Files/StampNotes.h"

namespace
{
const StampNotes notes(QStringLiteral("unreadable:"));
}

void UnreadablePhotos::note(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp)
{
    notes.note(transaction, filename, stamp);
}

void UnreadablePhotos::forget(SQLiteDB::Transaction &transaction, const QString &filename)
{
    notes.forget(transaction, filename);
}

QHash<QString, FileStamp> UnreadablePhotos::read(SQLiteDB &db)
{
    return notes.read(db);
}
