#include "AnchorIndex.h"

#include "Catalog/Database/PhotoFacts.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Files.h"

#include <algorithm>

namespace
{
// Nothing when they can't be read now.
std::optional<QList<AnchorIndex::Entry>> ratedPhotos(const QString &folder)
{
    using Decision = DecisionTable::Row;
    using PhotoRow = PhotoTable::Row;
    const auto opened = FolderDatabase::openExisting(folder);
    if (!opened)
        return {};
    QList<AnchorIndex::Entry> found;
    if (!*opened)
        return found;
    SQLiteDB &db = **opened;
    QHash<QString, AnchorIndex::Entry> rated;
    const bool isRead = DecisionTable::table().read(
        db, {&Decision::filename, &Decision::rating, &Decision::ratingSource, &Decision::flag, &Decision::rotation},
        QStringLiteral("WHERE rating > 0"), {}, [&](const Decision &row) {
            const StoredDecision stored = row.decision();
            if (!row.filename.isEmpty() && !row.areSuggestedStars())
                rated.insert(row.filename, {.path = FileNames::join(folder, row.filename),
                                            .rating = row.stars(),
                                            .rejected = stored.decision.flag == Flag::Reject,
                                            .rotation = stored.rotation});
        });
    if (!isRead)
        return {};
    if (rated.isEmpty())
        return found;
    const PhotoTable::Embedding embedding = PhotoTable::comparedEmbedding(db);
    const bool areFound = PhotoTable::table().read(
        db, {&PhotoRow::filename, embedding}, PhotoTable::Analyzed, {}, [&](const PhotoRow &row) {
            const auto entry = rated.constFind(row.filename);
            if (entry == rated.constEnd() || !(row.*embedding) || (row.*embedding)->isEmpty())
                return;
            found.append(*entry);
            found.last().embedding = normalized(*(row.*embedding));
        });
    return areFound ? std::optional(found) : std::nullopt;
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
    const auto found = before.first ? ratedPhotos(folder) : QList<Entry>();
    const QMutexLocker locker(&m_lock);
    if (found)
        m_folders.insert(folder, {before, *found});
    else
        m_folders.remove(folder); // the next index tries again
    return found.value_or(QList<Entry>());
}

AnchorIndex AnchorIndex::build(const QString &catalogDirectory, const QHash<QString, QString> &volumes, Cache &cache)
{
    const PhotoFacts::Photos photos = PhotoFacts::photos(catalogDirectory, volumes);
    AnchorIndex index;
    index.fileIDs = photos.ids;
    index.persons = PhotoFacts::persons(catalogDirectory);
    index.personNames = PhotoFacts::personNames(catalogDirectory);
    index.topics = PhotoFacts::topics(catalogDirectory);
    for (const QString &folder : photos.analyzedFolders) {
        for (Entry entry : cache.photos(folder)) {
            if (const auto time = photos.captured.constFind(entry.path); time != photos.captured.constEnd())
                entry.capturedAt = *time;
            index.entries.append(entry);
        }
    }
    return index;
}
