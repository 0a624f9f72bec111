#include "Files/Identity/NotedFile.h"

#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"

QString NotedFile::columns(const QString &table, SQLiteDB &db)
{
    const bool hasImprints = db.columns(table).contains(QStringLiteral("imprint_time"));
    return QStringLiteral("%1.filename, file_size, mtime, analyzed, captured_at, %2, "
                          "(SELECT value FROM meta WHERE key = 'changed:' || %1.filename)")
        .arg(table, QLatin1String(hasImprints ? "imprint, imprint_time" : "NULL, NULL"));
}

NotedFile NotedFile::from(const SQLiteDB::Row &row, int first)
{
    const FileStamp measured{row.integer(first + 1).value_or(-1), row.number(first + 2).value_or(-1)};
    const auto changed = row.string(first + 7);
    NotedFile file{.name = row.string(first).value_or(QString()),
                   .first = measured,
                   .last = changed ? StampNotes::stampFrom(*changed) : measured,
                   .isMeasured = row.integer(first + 3) == 1,
                   .capturedAt = row.number(first + 4)};
    // An earlier version that measures another photo under the name leaves the imprint behind.
    const double read = row.number(first + 6).value_or(-1);
    if (file.isLike({file.first.size, read}) || file.isLike({file.last.size, read}))
        file.imprint = row.integer(first + 5);
    return file;
}

QList<NotedFile> NotedFile::read(SQLiteDB &db, const QString &table, const QString &condition,
                                 const SQLiteDB::Values &values)
{
    QList<NotedFile> files;
    (void)db.query(QStringLiteral("SELECT %1 FROM %2 %3").arg(columns(table, db), table, condition), values,
                   [&](const SQLiteDB::Row &row) { files << from(row); });
    return files;
}

std::optional<NotedFile> NotedFile::find(SQLiteDB &db, const QString &name)
{
    const auto known = read(db, PhotoTable::table().name(), QStringLiteral("WHERE filename = ?"), {name});
    return known.isEmpty() ? std::nullopt : std::optional(known.first());
}
