#include "Files/PhotoRenames.h"

#include "Files/DatabaseWriter.h"
#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoTable.h"
#include "Files/StampNotes.h"

#include <algorithm>
#include <cmath>
#include <functional>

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
    bool isTaken = false; // another photo has the name from before now
};

// Whether a name still has the rows of the photo that had it before this file.
bool isOfAnother(SQLiteDB &db, const QString &name, const FileStamp &stamp, const QHash<QString, FileStamp> &changed)
{
    bool isOther = false;
    const auto look = [&](const SQLiteDB::Row &row) {
        const FileStamp measured{row.integer(0).value_or(-1), row.number(1).value_or(-1)};
        isOther = !measured.isSame(stamp) && !changed.value(name).isSame(stamp);
    };
    (void)db.query(QStringLiteral("SELECT file_size, mtime FROM photos WHERE filename = ?"), {name}, look);
    return isOther;
}

// Names whose photos have left them, by what the files were like: when they were measured, and after other programs
// wrote into them. Most names have gone; where photos were numbered anew, others have them now. The table of those that
// were put away may be missing.
using Gone = QHash<Print, QSet<QString>>;
Gone findGone(SQLiteDB &db, const QString &table, const QHash<QString, FileStamp> &changed, const QString &folder,
              const QHash<QString, FileStatus> &files, const QSet<Print> &wanted, QHash<qint64, int> &sizes)
{
    Gone gone;
    if (!db.tableExists(table))
        return gone;
    (void)db.query(QStringLiteral("SELECT filename, file_size, mtime FROM ") + table, {},
                   [&](const SQLiteDB::Row &row) {
                       const QString name = row.string(0).value_or(QString());
                       const FileStamp measured{row.integer(1).value_or(-1), row.number(2).value_or(-1)};
                       const FileStamp last = changed.value(name, measured);
                       ++sizes[measured.size];
                       if (last.size != measured.size)
                           ++sizes[last.size];
                       const auto file = files.constFind(name);
                       const Print there = file == files.cend() ? Print(-1, -1) : printOf(FileStamp::of(*file));
                       const bool isTaken = there.first >= 0 && there != printOf(measured) && there != printOf(last);
                       for (const Print &print : {printOf(measured), printOf(last)}) {
                           if (print.first >= 0 && wanted.contains(print) &&
                               (isTaken || Files::isGone(FileNames::join(folder, name))))
                               gone[print].insert(name);
                       }
                   });
    return gone;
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
    const QHash<QString, FileStamp> changed = ChangedFiles.read(db);
    const Gone gone = findGone(db, QStringLiteral("photos"), changed, folder, files, wanted, sizes);
    const Gone aside = findGone(db, QStringLiteral("gone_photos"), changed, folder, {}, wanted, sizes);
    QMultiHash<QString, Renamed> found; // by the name before
    for (auto one = news.cbegin(); one != news.cend(); ++one) {
        const QSet<QString> before = gone.value(one.key()) + aside.value(one.key());
        if (one->size() != 1 || before.size() != 1 || !isTelling(one.key(), sizes))
            continue;
        const QString &name = *before.begin();
        const bool isAside = !gone.value(one.key()).contains(name);
        const bool isTaken = files.contains(name);
        // A file that has left since it was listed is gone itself: its rows wait for the folder where it went.
        if (name != one->first() && !(isAside && isTaken))
            found.insert(name, {name, one->first(), FileStamp::of(files[one->first()]), isAside, isTaken});
    }
    QList<Renamed> renamed;
    QSet<QString> now;
    for (const QString &before : found.uniqueKeys()) {
        if (found.count(before) != 1)
            continue;
        renamed.append(found.value(before));
        now.insert(renamed.last().now);
    }
    // A photo that was changed beside a copy of what it was hasn't left its name.
    renamed.removeIf([&](const Renamed &photo) {
        return photo.isTaken && !now.contains(photo.before) && !isOfAnother(db, photo.now, photo.stamp, changed);
    });
    return renamed;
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
                         .arg(to, SQLiteDB::quoted(own), SQLiteDB::quoted(columns), from,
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

void renameAll(SQLiteDB::Transaction &transaction, const Renamed &photo)
{
    rename(transaction, QStringLiteral("decisions"), photo);
    rename(transaction, QStringLiteral("edits"), photo);
    ChangedFiles.rename(transaction, photo.before, photo.now);
}

// Makes room for the photo that has its name now. No file can be called like this.
void stepAside(SQLiteDB::Transaction &transaction, Renamed &photo)
{
    const Renamed aside{photo.before, u'/' + photo.before, {}};
    rename(transaction, QStringLiteral("photos"), aside);
    renameAll(transaction, aside);
    photo.before = aside.now;
}

// What was decided under the new name stays: it is newer. An analysis may have been quicker as well.
void take(SQLiteDB::Transaction &transaction, const Renamed &photo, const QHash<QString, FileStamp> &changed)
{
    SQLiteDB &db = transaction.database();
    if (isOfAnother(db, photo.now, photo.stamp, changed)) {
        transaction.exec(QStringLiteral("DELETE FROM decisions WHERE filename = ?"), {photo.now});
        transaction.exec(QStringLiteral("DELETE FROM edits WHERE filename = ?"), {photo.now});
        ChangedFiles.forget(transaction, photo.now);
    }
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
    renameAll(transaction, photo);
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
    // Photos that pass their names on do so together, or one would get what belongs to the next.
    const bool isChain = std::any_of(renamed.begin(), renamed.end(), std::mem_fn(&Renamed::isTaken));
    const qsizetype atOnce = isChain ? renamed.size() : NamesAtOnce;
    for (qsizetype first = 0; first < renamed.size(); first += atOnce) {
        const QList<Renamed> some = renamed.mid(first, atOnce);
        const Result<void> stored = writer.writeAndWait(folder, [&](SQLiteDB::Transaction &transaction) {
            const QHash<QString, FileStamp> changed = ChangedFiles.read(transaction.database());
            QList<Renamed> now = some;
            for (Renamed &photo : now) {
                if (photo.isTaken)
                    stepAside(transaction, photo);
            }
            for (const Renamed &photo : std::as_const(now))
                take(transaction, photo, changed);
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
