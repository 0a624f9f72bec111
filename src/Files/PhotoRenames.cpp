#include "Files/PhotoRenames.h"

#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoTable.h"

#include <cmath>

namespace
{
constexpr qsizetype NamesAtOnce = 32; // so that no lock is held for long

// Databases and other file systems keep fewer digits of the time.
using Print = std::pair<qint64, qint64>;
Print printOf(const FileStamp &stamp)
{
    return {stamp.size, std::llround(stamp.mtime * 100)};
}

// Uncompressed raw photos are all equally large, and memory cards keep their times to two seconds: then a neighbour in
// the same burst, which nobody has measured or rated yet, looks like the photo that has gone.
bool isTelling(const Print &print, const QHash<qint64, int> &sizes)
{
    constexpr int two = 2; // the new file and the row of the one that has gone
    return print.second % 100 != 0 || sizes.value(print.first) <= two;
}

struct Renamed {
    QString before, now;
    FileStamp stamp;
    bool isAside = false; // its row was put away already
};

// Rows whose files have gone, by what the files were like. The table of those that were put away may be missing.
void addGone(SQLiteDB &db, const QString &table, const QString &folder, const QSet<Print> &wanted,
             QHash<Print, QSet<QString>> &gone, QHash<qint64, int> &sizes)
{
    (void)db.query(QStringLiteral("SELECT filename, file_size, mtime FROM ") + table, {},
                   [&](const SQLiteDB::Row &row) {
                       const QString name = row.string(0).value_or(QString());
                       const FileStamp stamp{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
                       const Print print = printOf(stamp);
                       ++sizes[stamp.size];
                       if (stamp.size >= 0 && wanted.contains(print) && Files::isGone(FileNames::join(folder, name)))
                           gone[print].insert(name);
                   });
}

QList<Renamed> find(const QHash<QString, FileStatus> &files, const QString &folder, SQLiteDB &db)
{
    QHash<Print, QStringList> news;
    QHash<qint64, int> sizes; // how many photos have each
    for (auto file = files.cbegin(); file != files.cend(); ++file) {
        news[printOf(FileStamp::of(*file))] << file.key();
        ++sizes[file->size];
    }
    const QSet<Print> wanted(news.keyBegin(), news.keyEnd());
    QHash<Print, QSet<QString>> gone, aside;
    addGone(db, QStringLiteral("photos"), folder, wanted, gone, sizes);
    if (db.tableExists(QStringLiteral("gone_photos")))
        addGone(db, QStringLiteral("gone_photos"), folder, wanted, aside, sizes);
    QList<Renamed> renamed;
    for (auto one = news.cbegin(); one != news.cend(); ++one) {
        const QSet<QString> before = gone.value(one.key()) + aside.value(one.key());
        // A file that has left since it was listed is gone itself: its rows wait for the folder where it went.
        if (one->size() == 1 && before.size() == 1 && !files.contains(*before.begin()) && isTelling(one.key(), sizes))
            renamed.append({*before.begin(), one->first(), FileStamp::of(files[one->first()]),
                            !gone.value(one.key()).contains(*before.begin())});
    }
    return renamed;
}

QString listed(const QStringList &columns)
{
    QStringList quoted;
    for (const QString &column : columns)
        quoted << SQLiteDB::quoted(column);
    return quoted.join(QStringLiteral(", "));
}

// From one table to another, with other values for some columns.
void copy(SQLiteDB::Transaction &transaction, const QString &from, const QString &to, const QString &own,
          const SQLiteDB::Values &values)
{
    QStringList columns = transaction.database().columns(to);
    const QStringList there = transaction.database().columns(from);
    columns.removeIf([&](const QString &column) {
        return !there.contains(column) || column == own || column == QStringLiteral("id");
    });
    transaction.exec(QStringLiteral("INSERT INTO %1 (%2, %3) SELECT ?, %3 FROM %4 WHERE %5 = ?")
                         .arg(to, SQLiteDB::quoted(own), listed(columns), from,
                              own == QStringLiteral("filename") ? QStringLiteral("id") : own),
                     values);
}

void bringBack(SQLiteDB::Transaction &transaction, const Renamed &photo)
{
    std::optional<qint64> id;
    transaction.query(QStringLiteral("SELECT id FROM gone_photos WHERE filename = ? ORDER BY gone_at DESC LIMIT 1"),
                      {photo.before}, [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    if (!id)
        return;
    copy(transaction, QStringLiteral("gone_photos"), QStringLiteral("photos"), QStringLiteral("filename"),
         {photo.now, *id});
    copy(transaction, QStringLiteral("gone_faces"), QStringLiteral("faces"), QStringLiteral("photo_id"),
         {transaction.database().lastInsertRowID(), *id});
    transaction.exec(QStringLiteral("DELETE FROM gone_faces WHERE photo_id = ?"), {*id});
    transaction.exec(QStringLiteral("DELETE FROM gone_photos WHERE id = ?"), {*id});
}

void rename(SQLiteDB::Transaction &transaction, const QString &table, const Renamed &photo)
{
    transaction.exec(QStringLiteral("UPDATE OR IGNORE %1 SET filename = ? WHERE filename = ?").arg(table),
                     {photo.now, photo.before});
}

// What was decided under the new name stays: it is newer. An analysis may have been quicker as well.
void take(SQLiteDB::Transaction &transaction, const Renamed &photo)
{
    SQLiteDB &db = transaction.database();
    if (!PhotoTable::isMeasured(db, photo.now, photo.stamp)) {
        transaction.exec(
            QStringLiteral("DELETE FROM faces WHERE photo_id IN (SELECT id FROM photos WHERE filename = ?)"),
            {photo.now});
        transaction.exec(QStringLiteral("DELETE FROM photos WHERE filename = ?"), {photo.now});
        photo.isAside ? bringBack(transaction, photo) : rename(transaction, QStringLiteral("photos"), photo);
    }
    const auto own = DecisionTable::find(db, photo.now);
    const auto before = DecisionTable::find(db, photo.before);
    if (own && before)
        DecisionTable::put(transaction, own->over(*before));
    rename(transaction, QStringLiteral("decisions"), photo);
    rename(transaction, QStringLiteral("edits"), photo);
}
} // namespace

QSet<QString> PhotoRenames::follow(const QHash<QString, FileStatus> &files, const QString &folder,
                                   DatabaseWriter &writer)
{
    QSet<QString> followed;
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db || !(*db)->tableExists(QStringLiteral("photos")))
        return followed;
    const QList<Renamed> renamed = find(files, folder, **db);
    for (qsizetype first = 0; first < renamed.size(); first += NamesAtOnce) {
        const QList<Renamed> some = renamed.mid(first, NamesAtOnce);
        const Result<void> stored = writer.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
            for (const Renamed &photo : some)
                take(transaction, photo);
        });
        if (!stored) {
            qWarning("Renamed photos: %s", qPrintable(stored.reason()));
            break;
        }
        for (const Renamed &photo : some)
            followed << photo.now;
    }
    return followed;
}
