#include "DuplicateCache.h"

#include "Catalog/Database/CatalogDatabase.h"
#include "Catalog/Database/RemadeDatabase.h"

namespace
{
bool isSame(const DuplicateFile &file, std::optional<qint64> size, std::optional<double> mtime)
{
    return CatalogDatabase::isStill(file.stamp(), {size.value_or(-1), mtime.value_or(-1)});
}
} // namespace

Result<std::unique_ptr<DuplicateCache>> DuplicateCache::open(const QString &directory)
{
    const auto opened = RemadeDatabase::open(
        FileNames::join(directory, QStringLiteral("duplicates.db")),
        {QStringLiteral("CREATE TABLE IF NOT EXISTS hashes (file_id INTEGER PRIMARY KEY, size INTEGER, mtime REAL, "
                        "phash INTEGER, sha TEXT)"),
         QStringLiteral("CREATE TABLE IF NOT EXISTS looks (file_id INTEGER, other_id INTEGER, size INTEGER, "
                        "mtime REAL, other_size INTEGER, other_mtime REAL, verdict INTEGER NOT NULL, "
                        "PRIMARY KEY (file_id, other_id)) WITHOUT ROWID")});
    if (!opened)
        return opened.failure();
    return std::unique_ptr<DuplicateCache>(new DuplicateCache(*opened));
}

QHash<qint64, DuplicateCache::Marks> DuplicateCache::marks(const QList<DuplicateFile> &files)
{
    QHash<qint64, const DuplicateFile *> byID;
    for (const DuplicateFile &file : files)
        byID[file.id] = &file;
    QHash<qint64, Marks> marks;
    (void)m_db->query(
        QStringLiteral("SELECT file_id, size, mtime, phash, sha FROM hashes"), {}, [&](const SQLiteDB::Row &row) {
            const qint64 id = row.integer(0).value_or(0);
            const DuplicateFile *file = byID.value(id);
            if (!file || !isSame(*file, row.integer(1), row.number(2)))
                return;
            const auto print = row.integer(3);
            marks[id] = {print ? std::optional(quint64(*print)) : std::nullopt, row.string(4).value_or(QString())};
        });
    return marks;
}

void DuplicateCache::storePrints(const QList<DuplicateFile> &files, const QList<std::optional<quint64>> &prints,
                                 const QList<int> &which)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const int i : which) {
        const std::optional<qint64> print = prints[i] ? std::optional(qint64(*prints[i])) : std::nullopt;
        transaction.exec(QStringLiteral("INSERT OR REPLACE INTO hashes (file_id, size, mtime, phash, sha) "
                                        "VALUES (?, ?, ?, ?, NULL)"),
                         {files[i].id, files[i].size, files[i].mtime, print});
    }
    (void)transaction.commit();
}

void DuplicateCache::storeHashes(const QList<DuplicateFile> &files, const QList<QString> &hashes,
                                 const QList<int> &which)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const int i : which) {
        if (!hashes[i].isEmpty())
            transaction.exec(QStringLiteral("UPDATE hashes SET sha = ? WHERE file_id = ?"), {hashes[i], files[i].id});
    }
    (void)transaction.commit();
}

QHash<std::pair<int, int>, SecondLook::Verdict> DuplicateCache::looks(const QList<DuplicateFile> &files)
{
    QHash<qint64, int> places;
    for (int i = 0; i < files.size(); ++i)
        places[files[i].id] = i;
    QHash<std::pair<int, int>, SecondLook::Verdict> looks;
    const QString sql =
        QStringLiteral("SELECT file_id, other_id, size, mtime, other_size, other_mtime, verdict FROM looks");
    (void)m_db->query(sql, {}, [&](const SQLiteDB::Row &row) {
        const int a = places.value(row.integer(0).value_or(0), -1), b = places.value(row.integer(1).value_or(0), -1);
        const qint64 verdict = row.integer(6).value_or(-1);
        if (a >= 0 && b >= 0 && verdict >= 0 && verdict <= qint64(SecondLook::Verdict::Retouched) &&
            isSame(files[a], row.integer(2), row.number(3)) && isSame(files[b], row.integer(4), row.number(5)))
            looks[std::minmax(a, b)] = SecondLook::Verdict(verdict);
    });
    return looks;
}

void DuplicateCache::storeLooks(const QList<DuplicateFile> &files, const QList<Look> &looks)
{
    if (looks.isEmpty())
        return;
    SQLiteDB::Transaction transaction(*m_db);
    for (const Look &look : looks) {
        // The same two always share a row.
        const auto &[a, b] =
            std::minmax(files[look.a], files[look.b], [](const auto &x, const auto &y) { return x.id < y.id; });
        transaction.exec(QStringLiteral("INSERT OR REPLACE INTO looks (file_id, other_id, size, mtime, other_size, "
                                        "other_mtime, verdict) VALUES (?, ?, ?, ?, ?, ?, ?)"),
                         {a.id, b.id, a.size, a.mtime, b.size, b.mtime, int(look.verdict)});
    }
    (void)transaction.commit();
}
