#include "AnchorIndex.h"

#include "Files/DecisionTable.h"
#include "Files/FolderDatabase.h"
#include "Files/PhotoTable.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Files.h"

#include <algorithm>

namespace
{
std::shared_ptr<SQLiteDB> existing(const QString &directory, const QString &name)
{
    auto db = SQLiteDB::open(FileNames::join(directory, name), SQLiteDB::Access::ReadOnly);
    return db ? *db : nullptr;
}

// The result of a query that fails part way is what it gave until then.
void read(SQLiteDB &db, const QString &sql, const SQLiteDB::RowReader &row)
{
    (void)db.query(sql, {}, row);
}

QList<AnchorIndex::Entry> ratedPhotos(const QString &folder)
{
    using Decision = DecisionTable::Row;
    using PhotoRow = PhotoTable::Row;
    const auto opened = FolderDatabase::openExisting(folder);
    if (!opened || !*opened)
        return {};
    SQLiteDB &db = **opened;
    QHash<QString, AnchorIndex::Entry> rated;
    (void)DecisionTable::table().read(
        db, {&Decision::filename, &Decision::rating, &Decision::ratingSource, &Decision::flag},
        QStringLiteral("WHERE rating > 0"), {}, [&](const Decision &row) {
            if (!row.filename.isEmpty() && !row.areSuggestedStars())
                rated.insert(row.filename, {FileNames::join(folder, row.filename),
                                            {},
                                            row.stars(),
                                            row.decision().decision.flag == Flag::Reject,
                                            {}});
        });
    QList<AnchorIndex::Entry> found;
    if (rated.isEmpty())
        return found;
    const PhotoTable::Embedding embedding = PhotoTable::comparedEmbedding(db);
    (void)PhotoTable::table().read(
        db, {&PhotoRow::filename, embedding}, PhotoTable::Analyzed, {}, [&](const PhotoRow &row) {
            const auto entry = rated.constFind(row.filename);
            if (entry == rated.constEnd() || !(row.*embedding) || (row.*embedding)->isEmpty())
                return;
            found.append(*entry);
            found.last().embedding = normalized(*(row.*embedding));
        });
    return found;
}
} // namespace

AnchorIndex::Cache::Stamp AnchorIndex::Cache::stamp(const QString &database)
{
    const auto modified = [](const QString &path) {
        const auto status = Files::status(path);
        return status ? std::optional(status->modified) : std::nullopt;
    };
    return {modified(database), modified(database + QStringLiteral("-wal"))};
}

QList<AnchorIndex::Entry> AnchorIndex::Cache::photos(const QString &folder)
{
    const Stamp before = stamp(FolderDatabase::path(folder)); // before reading: a later change is read next time
    {
        const QMutexLocker locker(&m_lock);
        const auto known = m_folders.constFind(folder);
        if (known != m_folders.constEnd() && known->stamp == before)
            return known->photos;
    }
    const QList<Entry> found = before.first ? ratedPhotos(folder) : QList<Entry>();
    const QMutexLocker locker(&m_lock);
    m_folders.insert(folder, {before, found});
    return found;
}

AnchorIndex AnchorIndex::build(const QString &catalogDirectory, const QHash<QString, QString> &volumes, Cache &cache)
{
    AnchorIndex index;
    if (const auto catalog = existing(catalogDirectory, QStringLiteral("catalog.db"))) {
        index.readCatalog(*catalog, volumes, cache);
        index.readPeople(catalogDirectory);
        index.readTopics(catalogDirectory);
    }
    return index;
}

void AnchorIndex::readCatalog(SQLiteDB &catalog, const QHash<QString, QString> &volumes, Cache &cache)
{
    QHash<qint64, QString> mounts;
    read(catalog, QStringLiteral("SELECT id, key FROM volumes"), [&](const SQLiteDB::Row &row) {
        const auto mount = volumes.constFind(row.string(1).value_or(QString()));
        if (mount != volumes.constEnd())
            mounts.insert(row.integer(0).value_or(0), *mount);
    });
    QHash<qint64, QString> folders;
    QStringList analyzed;
    read(catalog, QStringLiteral("SELECT id, volume_id, rel_path, analyzed_count FROM folders"),
         [&](const SQLiteDB::Row &row) {
             const auto mount = mounts.constFind(row.integer(1).value_or(0));
             if (mount == mounts.constEnd())
                 return;
             const QString path = FileNames::standardized(FileNames::join(*mount, row.string(2).value_or(QString())));
             folders.insert(row.integer(0).value_or(0), path);
             if (row.integer(3).value_or(0) > 0)
                 analyzed.append(path);
         });
    QHash<QString, double> captured;
    read(catalog, QStringLiteral("SELECT id, folder_id, name, captured_at FROM files"), [&](const SQLiteDB::Row &row) {
        const auto folder = folders.constFind(row.integer(1).value_or(0));
        const auto name = row.string(2);
        if (folder == folders.constEnd() || !name)
            return;
        const QString path = FileNames::join(*folder, *name);
        fileIDs.insert(path, row.integer(0).value_or(0));
        if (const auto time = row.number(3))
            captured.insert(path, *time);
    });
    for (const QString &folder : std::as_const(analyzed)) {
        for (Entry entry : cache.photos(folder)) {
            if (const auto time = captured.constFind(entry.path); time != captured.constEnd())
                entry.capturedAt = *time;
            entries.append(entry);
        }
    }
}

void AnchorIndex::readPeople(const QString &directory)
{
    const auto people = existing(directory, QStringLiteral("people.db"));
    if (!people)
        return;
    read(*people, QStringLiteral("SELECT file_id, person_id FROM faces WHERE person_id IS NOT NULL"),
         [&](const SQLiteDB::Row &row) {
             if (const auto file = row.integer(0))
                 persons[*file].insert(row.integer(1).value_or(0));
         });
    read(*people, QStringLiteral("SELECT id, name FROM persons WHERE hidden = 0 AND name IS NOT NULL AND name != ''"),
         [&](const SQLiteDB::Row &row) {
             if (const auto id = row.integer(0))
                 personNames.insert(*id, row.string(1).value_or(QString()));
         });
}

void AnchorIndex::readTopics(const QString &directory)
{
    const auto db = existing(directory, QStringLiteral("topics.db"));
    if (!db)
        return;
    read(*db, QStringLiteral("SELECT file_id, topic, confidence FROM topics"), [&](const SQLiteDB::Row &row) {
        const auto file = row.integer(0);
        const auto topic = row.string(1);
        if (file && topic)
            topics[*file].insert(*topic, static_cast<float>(row.number(2).value_or(0)));
    });
}
