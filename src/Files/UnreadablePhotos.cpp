#include "Files/UnreadablePhotos.h"

#include "Files/MetaTable.h"

namespace
{
const QString notes = QStringLiteral("unreadable:"); // starts the keys
}

void UnreadablePhotos::note(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp)
{
    MetaTable::set(transaction, notes + filename,
                   QStringLiteral("%1 %2").arg(stamp.size).arg(QString::number(stamp.mtime, 'f', 6)));
}

void UnreadablePhotos::forget(SQLiteDB::Transaction &transaction, const QString &filename)
{
    MetaTable::set(transaction, notes + filename, std::nullopt);
}

QHash<QString, FileStamp> UnreadablePhotos::read(SQLiteDB &db)
{
    using Row = MetaTable::Row;
    QHash<QString, FileStamp> photos;
    (void)MetaTable::table().read(
        db, {&Row::key, &Row::value}, QStringLiteral("WHERE key >= 'unreadable:' AND key < 'unreadable;'"), {},
        [&](const Row &row) {
            const QStringList parts = row.value.value_or(QString()).split(u' ');
            photos[row.key.sliced(notes.size())] = {parts.value(0).toLongLong(), parts.value(1).toDouble()};
        });
    return photos;
}
