#include "Files/GonePhotos.h"

#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/StampNotes.h"

#include <QDateTime>

namespace
{
constexpr double KeptSeconds = 30 * 24 * 3600;

double now()
{
    return double(QDateTime::currentMSecsSinceEpoch()) / 1000;
}

// Below those of `photos`, whose numbers go on to other photos.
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
// Copies the rows that the condition holds for, with another value in one column. Numbers of rows belong to their
// table.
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

void forgetOld(SQLiteDB::Transaction &transaction)
{
    const QString old = QStringLiteral("FROM gone_photos WHERE gone_at < ?");
    const SQLiteDB::Values end{now() - KeptSeconds};
    transaction.exec(QStringLiteral("DELETE FROM gone_faces WHERE photo_id IN (SELECT id %1)").arg(old), end);
    for (const QString &table : WorkTables)
        transaction.exec(
            QStringLiteral("DELETE FROM %1 WHERE instr(filename, '/') AND filename IN (SELECT filename %2)")
                .arg(table, old),
            end);
    transaction.exec(QStringLiteral("DELETE ") + old, end);
}
} // namespace

QList<NotedFile> GonePhotos::read(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values)
{
    return db.tableExists(Photos) ? NotedFile::read(db, Photos, condition, values) : QList<NotedFile>();
}

void GonePhotos::prepare(SQLiteDB::Transaction &transaction)
{
    SQLiteDB &db = transaction.database();
    for (const auto &[aside, table] : {std::pair(Photos, QString("photos")), std::pair(Faces, QString("faces"))}) {
        transaction.exec(QStringLiteral("CREATE TABLE IF NOT EXISTS %1 AS SELECT * FROM %2 WHERE 0").arg(aside, table));
        const QStringList present = db.columns(aside);
        for (const QString &column : db.columns(table)) {
            if (!present.contains(column))
                transaction.exec(QStringLiteral("ALTER TABLE %1 ADD COLUMN %2").arg(aside, SQLiteDB::quoted(column)));
        }
    }
    if (!db.columns(Photos).contains(QStringLiteral("gone_at")))
        transaction.exec(QStringLiteral("ALTER TABLE gone_photos ADD COLUMN gone_at REAL"));
    for (const char *index : {"gone_names ON gone_photos(filename)", "gone_ids ON gone_photos(id)",
                              "gone_times ON gone_photos(gone_at)", "gone_owners ON gone_faces(photo_id)"})
        transaction.exec(QStringLiteral("CREATE INDEX IF NOT EXISTS %1").arg(index));
}

void GonePhotos::setAside(const QStringList &names, SQLiteDB::Transaction &transaction)
{
    if (names.isEmpty() && !transaction.database().tableExists(Photos))
        return;
    prepare(transaction);
    forgetOld(transaction);
    qint64 id = nextId(transaction);
    for (const QString &name : names) {
        copy("photos", "filename = ?", name, Photos, {"id", id}, transaction);
        copy("faces", "photo_id = (SELECT id FROM photos WHERE filename = ?)", name, Faces, {"photo_id", id},
             transaction);
        PhotoTable::remove(transaction, name);
        --id;
    }
    transaction.exec(QStringLiteral("UPDATE gone_photos SET gone_at = ? WHERE gone_at IS NULL"), {now()});
}

void GonePhotos::putAway(const QString &name, SQLiteDB::Transaction &transaction, const QString &as)
{
    const QString gone = (as.isEmpty() ? name : as) + u'/' + QString::number(qint64(now() * 1000));
    PhotoNames::rename(transaction, name, gone);
    setAside({gone}, transaction);
}

void GonePhotos::makeRoom(const QString &name, const FileStamp &file, SQLiteDB::Transaction &transaction)
{
    const QList<NotedFile> gone = read(transaction.database(), QStringLiteral("WHERE filename = ?"), {name});
    const auto isIt = [&](const NotedFile &photo) { return photo.isLike(file); };
    if (gone.isEmpty() || std::any_of(gone.begin(), gone.end(), isIt))
        return;
    const QString away = name + u'/' + QString::number(qint64(now() * 1000));
    transaction.exec(QStringLiteral("UPDATE gone_photos SET filename = ? WHERE filename = ?"), {away, name});
    PhotoNames::renameWork(transaction, name, away);
}

std::optional<QString> GonePhotos::nameOf(const FileStamp &file, SQLiteDB &db)
{
    for (const NotedFile &photo : read(db, QStringLiteral("WHERE analyzed = 1 AND instr(filename, '/')"))) {
        if (photo.isLike(file))
            return photo.name;
    }
    return {};
}

bool GonePhotos::keepForFormer(const NotedFile &photo, SQLiteDB::Transaction &transaction)
{
    const auto decision = DecisionTable::find(transaction.database(), photo.name);
    const bool isDecided = decision && (!decision->isOnlySuggested() || decision->rotation);
    if (!isDecided && !EditTable::find(transaction, photo.name))
        return false;
    const QString former = photo.name + u'/' + QString::number(qint64(photo.last.mtime * 1000));
    transaction.exec(QStringLiteral("DELETE FROM gone_photos WHERE filename = ?"), {former});
    if (PhotoNames(transaction).find(photo.name)) {
        transaction.exec(QStringLiteral("INSERT INTO gone_photos (id, filename, file_size, mtime, analyzed, gone_at) "
                                        "VALUES (?, ?, ?, ?, 0, ?)"),
                         {nextId(transaction), former, photo.last.size, photo.last.mtime, now()});
    } else { // it was set aside, and what is decided under its name from now on isn't its
        transaction.exec(QStringLiteral("UPDATE gone_photos SET filename = ?, gone_at = ? WHERE filename = ?"),
                         {former, now(), photo.name});
        if (!photo.first.isSame(photo.last))
            ChangedFiles.note(transaction, former, photo.last);
    }
    for (const QString &table : WorkTables)
        copy(table, "filename = ?", photo.name, table, {"filename", former}, transaction);
    return true;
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
