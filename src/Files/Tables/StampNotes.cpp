#include "Files/Tables/StampNotes.h"

#include "Files/Tables/MetaTable.h"

FileStamp StampNotes::stampFrom(const QString &text)
{
    const QStringList parts = text.split(u' ');
    return {parts.value(0).toLongLong(), parts.value(1).toDouble()};
}

void StampNotes::note(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp) const
{
    // With all digits: only the last ones tell photos apart that were written together.
    MetaTable::set(transaction, m_kind + filename,
                   QStringLiteral("%1 %2").arg(stamp.size).arg(QString::number(stamp.mtime, 'f', 9)));
}

void StampNotes::forget(SQLiteDB::Transaction &transaction, const QString &filename) const
{
    MetaTable::set(transaction, m_kind + filename, std::nullopt);
}

QHash<QString, FileStamp> StampNotes::read(SQLiteDB &db) const
{
    using Row = MetaTable::Row;
    QHash<QString, FileStamp> stamps;
    const QString end = m_kind.chopped(1) + QChar(u':' + 1);
    (void)MetaTable::table().read(
        db, {&Row::key, &Row::value}, QStringLiteral("WHERE key >= ? AND key < ?"), {m_kind, end},
        [&](const Row &row) { stamps[row.key.sliced(m_kind.size())] = stampFrom(row.value.value_or(QString())); });
    return stamps;
}
