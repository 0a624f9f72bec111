#include "Files/Identity/GonePhotos.h"

#include "Files/Identity/PhotoRows.h"
#include "Files/Tables/PhotoTable.h"

#include <QDateTime>

namespace
{
constexpr double Day = 24 * 3600;

double now()
{
    return double(QDateTime::currentMSecsSinceEpoch()) / 1000;
}

// Negative, so that it never meets a number of `photos`.
qint64 nextId(SQLiteDB::Transaction &transaction)
{
    qint64 next = -1;
    transaction.query(QStringLiteral("SELECT min(id) FROM gone_photos"), {},
                      [&](const SQLiteDB::Row &row) { next = std::min<qint64>(row.integer(0).value_or(0), 0) - 1; });
    return next;
}

struct Cell {
    QString column;
    SQLiteDB::Value value;
};
// Copies the rows that the condition holds for. `own` replaces one column, and each table numbers its own rows.
void copy(const QString &from, const QString &condition, const SQLiteDB::Value &key, const QString &to, const Cell &own,
          SQLiteDB::Transaction &transaction)
{
    const QStringList there = transaction.database().columns(from);
    QStringList columns = transaction.database().columns(to);
    columns.removeIf([&](const QString &column) {
        return !there.contains(column) || column == own.column || column == QStringLiteral("id");
    });
    transaction.exec(QStringLiteral("INSERT OR REPLACE INTO %1 (%2, %3) SELECT ?, %3 FROM %4 WHERE %5")
                         .arg(to, own.column, SQLiteDB::quoted(columns), from, condition),
                     {own.value, key});
}

// Makes the tables, or gives those of an earlier version their new columns.
void prepare(SQLiteDB::Transaction &transaction)
{
    SQLiteDB &db = transaction.database();
    for (const auto &[aside, table] :
         {std::pair(GonePhotos::Photos, QString("photos")), std::pair(GonePhotos::Faces, QString("faces"))}) {
        transaction.exec(QStringLiteral("CREATE TABLE IF NOT EXISTS %1 AS SELECT * FROM %2 WHERE 0").arg(aside, table));
        const QStringList present = db.columns(aside);
        for (const QString &column : db.columns(table)) {
            if (!present.contains(column))
                transaction.exec(QStringLiteral("ALTER TABLE %1 ADD COLUMN %2").arg(aside, SQLiteDB::quoted(column)));
        }
    }
    if (!db.columns(GonePhotos::Photos).contains(QStringLiteral("gone_at")))
        transaction.exec(QStringLiteral("ALTER TABLE gone_photos ADD COLUMN gone_at REAL"));
    for (const char *index : {"gone_names ON gone_photos(filename)", "gone_ids ON gone_photos(id)",
                              "gone_times ON gone_photos(gone_at)", "gone_owners ON gone_faces(photo_id)"})
        transaction.exec(QStringLiteral("CREATE INDEX IF NOT EXISTS %1").arg(index));
}

// What was measured can be measured again.
void forgetOld(SQLiteDB::Transaction &transaction)
{
    const QString before = QStringLiteral(" WHERE gone_at < ?");
    const SQLiteDB::Values month{now() - 30 * Day}, year{now() - 365 * Day};
    transaction.exec(
        QStringLiteral("DELETE FROM gone_faces WHERE photo_id IN (SELECT id FROM gone_photos%1)").arg(before), month);
    transaction.exec(QStringLiteral("UPDATE gone_photos SET analyzed = 0, embedding = NULL, embedding_even = NULL") +
                         before + QStringLiteral(" AND analyzed = 1"),
                     month);
    for (const QString &table : PhotoRows::Work)
        transaction.exec(
            QStringLiteral("DELETE FROM %1 WHERE filename IN (SELECT filename FROM gone_photos%2)").arg(table, before),
            year);
    transaction.exec(QStringLiteral("DELETE FROM gone_photos") + before, year);
}
} // namespace

QList<NotedFile> GonePhotos::read(SQLiteDB &db)
{
    return db.tableExists(Photos) ? NotedFile::read(db, Photos) : QList<NotedFile>();
}

void GonePhotos::renameOld(SQLiteDB::Transaction &transaction)
{
    if (!transaction.database().tableExists(Photos))
        return;
    prepare(transaction);
    QList<std::pair<qint64, QString>> old;
    transaction.query(
        QStringLiteral("SELECT id, filename FROM gone_photos WHERE NOT instr(filename, '/') ORDER BY gone_at DESC"), {},
        [&](const SQLiteDB::Row &row) {
            old.append({row.integer(0).value_or(0), row.string(1).value_or(QString())});
        });
    for (const auto &[id, name] : std::as_const(old)) {
        const QString gone = name + u'/' + QString::number(id);
        if (!NotedFile::find(transaction.database(), name)) // else they are those of the next one
            PhotoRows::renameWork(transaction, name, gone);
        transaction.exec(QStringLiteral("UPDATE gone_photos SET filename = ? WHERE id = ?"), {gone, id});
    }
}

void GonePhotos::setAside(const QStringList &names, SQLiteDB::Transaction &transaction)
{
    if (names.isEmpty() && !transaction.database().tableExists(Photos))
        return;
    prepare(transaction);
    forgetOld(transaction);
    qint64 id = nextId(transaction);
    for (const QString &name : names) {
        const QString gone = name + u'/' + QString::number(qint64(now() * 1000));
        copy("photos", "filename = ?", name, Photos, {"id", id}, transaction);
        copy("faces", "photo_id = (SELECT id FROM photos WHERE filename = ?)", name, Faces, {"photo_id", id},
             transaction);
        transaction.exec(QStringLiteral("UPDATE gone_photos SET filename = ?, gone_at = ? WHERE id = ?"),
                         {gone, now(), id});
        PhotoRows::renameWork(transaction, name, gone);
        PhotoTable::remove(transaction, name);
        --id;
    }
}

void GonePhotos::bringBack(const QString &before, const QString &now, SQLiteDB::Transaction &transaction)
{
    std::optional<qint64> id;
    transaction.query(QStringLiteral("SELECT id FROM gone_photos WHERE filename = ? ORDER BY gone_at DESC LIMIT 1"),
                      {before}, [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    if (!id)
        return;
    copy(Photos, "id = ?", *id, "photos", {"filename", now}, transaction);
    copy(Faces, "photo_id = ?", *id, "faces", {"photo_id", transaction.database().lastInsertRowID()}, transaction);
    transaction.exec(QStringLiteral("DELETE FROM gone_faces WHERE photo_id = ?"), {*id});
    transaction.exec(QStringLiteral("DELETE FROM gone_photos WHERE id = ?"), {*id});
}
