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
    const QStringList schema{
        QStringLiteral("CREATE TABLE IF NOT EXISTS hashes (file_id INTEGER PRIMARY KEY, size INTEGER, mtime REAL, "
                       "phash INTEGER, sha TEXT)"),
        QStringLiteral("CREATE TABLE IF NOT EXISTS looks (file_id INTEGER, other_id INTEGER, size INTEGER, "
                       "mtime REAL, other_size INTEGER, other_mtime REAL, verdict INTEGER NOT NULL, "
                       "PRIMARY KEY (file_id, other_id)) WITHOUT ROWID"),
        QStringLiteral("CREATE TABLE IF NOT EXISTS shots (file_id INTEGER, other_id INTEGER, size INTEGER, "
                       "mtime REAL, other_size INTEGER, other_mtime REAL, verdict REAL NOT NULL, "
                       "PRIMARY KEY (file_id, other_id)) WITHOUT ROWID")};
    auto opened = RemadeDatabase::open(FileNames::join(directory, QStringLiteral("duplicates.db")), schema);
    if (!opened) // a full disk must not look like a library without duplicates
        opened = RemadeDatabase::open(QStringLiteral(":memory:"), schema);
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
    QHash<std::pair<int, int>, SecondLook::Verdict> looks;
    const auto known = pairs(QStringLiteral("looks"), files);
    for (auto look = known.cbegin(); look != known.cend(); ++look) {
        if (*look >= 0 && *look <= double(SecondLook::Verdict::Retouched))
            looks[look.key()] = SecondLook::Verdict(int(*look));
    }
    return looks;
}

void DuplicateCache::storeLooks(const QList<DuplicateFile> &files, const QList<Look> &looks)
{
    QList<Shot> pairs;
    for (const Look &look : looks)
        pairs.append({look.a, look.b, double(look.verdict)});
    storePairs(QStringLiteral("looks"), files, pairs);
}

QHash<std::pair<int, int>, double> DuplicateCache::shots(const QList<DuplicateFile> &files)
{
    return pairs(QStringLiteral("shots"), files);
}

void DuplicateCache::storeShots(const QList<DuplicateFile> &files, const QList<Shot> &shots)
{
    storePairs(QStringLiteral("shots"), files, shots);
}

QHash<std::pair<int, int>, double> DuplicateCache::pairs(const QString &table, const QList<DuplicateFile> &files)
{
    QHash<qint64, int> places;
    for (int i = 0; i < files.size(); ++i)
        places[files[i].id] = i;
    QHash<std::pair<int, int>, double> pairs;
    const QString sql =
        QStringLiteral("SELECT file_id, other_id, size, mtime, other_size, other_mtime, verdict FROM ") + table;
    (void)m_db->query(sql, {}, [&](const SQLiteDB::Row &row) {
        const int a = places.value(row.integer(0).value_or(0), -1), b = places.value(row.integer(1).value_or(0), -1);
        if (a >= 0 && b >= 0 && isSame(files[a], row.integer(2), row.number(3)) &&
            isSame(files[b], row.integer(4), row.number(5)))
            pairs[std::minmax(a, b)] = row.number(6).value_or(-1);
    });
    return pairs;
}

void DuplicateCache::storePairs(const QString &table, const QList<DuplicateFile> &files, const QList<Shot> &pairs)
{
    if (pairs.isEmpty())
        return;
    SQLiteDB::Transaction transaction(*m_db);
    const QString sql = QStringLiteral("INSERT OR REPLACE INTO %1 (file_id, other_id, size, mtime, other_size, "
                                       "other_mtime, verdict) VALUES (?, ?, ?, ?, ?, ?, ?)")
                            .arg(table);
    for (const Shot &pair : pairs) {
        // The same two always share a row.
        const auto &[a, b] =
            std::minmax(files[pair.a], files[pair.b], [](const auto &x, const auto &y) { return x.id < y.id; });
        transaction.exec(sql, {a.id, b.id, a.size, a.mtime, b.size, b.mtime, pair.likeness});
    }
    (void)transaction.commit();
}
