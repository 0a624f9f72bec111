#include "CatalogReader.h"

#include "Catalog/CatalogDate.h"

bool CatalogReader::open()
{
    if (!m_db) {
        const auto opened = CatalogDatabase::open(m_directory);
        m_db = opened ? *opened : nullptr;
    }
    return m_db != nullptr;
}

bool CatalogReader::leavesDamaged()
{
    const bool isDamaged = m_db && m_db->connection().isDamaged();
    if (isDamaged)
        m_db.reset();
    return isDamaged;
}

std::optional<CatalogListing> CatalogReader::listing(const Request &request, const CatalogPlaces &missing)
{
    if (!open())
        return {};
    return request.collection ? collection(*request.collection, missing) : folder(request, missing);
}

std::optional<CatalogListing> CatalogReader::folder(const Request &request, const CatalogPlaces &missing)
{
    const MountTable mounts = m_mounts();
    const auto volumes = m_db->volumes();
    const auto folders = volumes ? m_db->folders() : std::nullopt;
    if (!folders)
        return {};
    const QString path = request.folderID ? QString() : FileNames::resolved(request.folder);
    std::optional<CatalogListing> found;
    QList<CatalogDatabase::FolderRow> inside;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        const Volume *connected = mounts.withKey(volume.key);
        const QString mount = connected ? connected->mount : volume.lastPlace(mounts);
        for (const CatalogDatabase::FolderRow &row : *folders) {
            const bool isIt =
                row.volume == volume.id &&
                (request.folderID ? row.id == *request.folderID : MountTable::absolute(mount, row.path) == path);
            if (isIt && (!found || connected))
                found = CatalogListing{
                    row.id, MountTable::absolute(mount, row.path), connected != nullptr, volume.name, {}};
        }
    }
    if (!found)
        return {};
    const auto top =
        std::find_if(folders->begin(), folders->end(), [&](const auto &row) { return row.id == found->folderID; });
    // Whoever wants to show its photos has to look for them on the disk.
    if (request.subfolders && found->online && missing.cover(top->volume, top->path))
        return {};
    const auto volume =
        std::find_if(volumes->begin(), volumes->end(), [&](const auto &row) { return row.id == top->volume; });
    Homes homes;
    for (const CatalogDatabase::FolderRow &row : *folders) {
        const bool isInside = row.id == top->id || (request.subfolders && row.volume == top->volume &&
                                                    (top->path.isEmpty() || row.path.startsWith(top->path + u'/')));
        const QString dir = isInside ? MountTable::relative(row.path, top->path) : QString();
        if (isInside && !CatalogDatabase::isRejected(dir))
            homes[row.id] = {row.id == top->id ? QString() : dir, volume->key};
    }
    const auto [condition, values] = CatalogDatabase::condition({top->volume, top->path, request.subfolders});
    const auto entries = this->entries(
        homes, {QStringLiteral("f.folder_id IN (SELECT d.id FROM folders d WHERE ") + condition + u')', values, {}});
    if (!entries)
        return {};
    found->entries = *entries;
    return found;
}

// Photos of drives that are away aren't in any collection, but it tells how many they are.
std::optional<CatalogListing> CatalogReader::collection(const LibraryCollection &collection,
                                                        const CatalogPlaces &missing)
{
    const auto photos = photosOf(collection);
    const auto volumes = photos ? m_db->volumes() : std::nullopt;
    const auto folders = volumes ? m_db->folders() : std::nullopt;
    if (!folders)
        return {};
    const MountTable mounts = m_mounts();
    QHash<qint64, const Volume *> connected;
    for (const CatalogDatabase::VolumeRow &volume : *volumes) {
        if (const Volume *now = mounts.withKey(volume.key))
            connected[volume.id] = now;
    }
    Homes homes;
    QSet<qint64> away, lost;
    for (const CatalogDatabase::FolderRow &row : *folders) {
        const Volume *volume = connected.value(row.volume);
        if (CatalogDatabase::isRejected(row.path))
            continue;
        if (!volume)
            away << row.id;
        else if (missing.cover(row.volume, row.path))
            lost << row.id;
        else
            homes[row.id] = {MountTable::absolute(volume->mount, row.path).mid(1), volume->key};
    }
    CatalogListing listing{.path = QStringLiteral("/")};
    const auto entries = this->entries(homes, *photos, [&](qint64 folder) {
        listing.awayCount += away.contains(folder);
        listing.lostCount += lost.contains(folder);
    });
    if (!entries)
        return {};
    listing.entries = *entries;
    return listing;
}

std::optional<CatalogReader::Photos> CatalogReader::photosOf(const LibraryCollection &collection)
{
    const auto in = [](const char *table, const char *column) {
        return QStringLiteral("f.id IN (SELECT file_id FROM %1 WHERE %2 = ?)")
            .arg(QLatin1String(table), QLatin1String(column));
    };
    switch (collection.kind) {
    case LibraryCollection::Date: {
        if (!collection.start)
            return Photos{QStringLiteral("f.captured_at IS NULL"), {}, [](auto date) { return !date; }, true};
        const double start = *collection.start;
        const double end = collection.end.value_or(std::numeric_limits<double>::infinity());
        return Photos{QStringLiteral("((f.captured_at >= ? AND f.captured_at < ?) OR f.captured_at IS NULL)"),
                      {start, end},
                      [=](std::optional<double> date) { return date && *date >= start && *date < end; },
                      true};
    }
    case LibraryCollection::Topic:
        if (m_db->attach(FileNames::join(m_directory, QStringLiteral("topics.db")), QStringLiteral("topicsdb")))
            return Photos{in("topicsdb.topics", "topic"), {collection.key}, {}, true};
        return {};
    case LibraryCollection::Person:
        if (m_db->attach(FileNames::join(m_directory, QStringLiteral("people.db")), QStringLiteral("peopledb")))
            return Photos{in("peopledb.faces", "person_id"), {collection.number()}, {}, true};
        return {};
    case LibraryCollection::Album:
        if (m_db->attach(FileNames::join(m_directory, QStringLiteral("albums.db")), QStringLiteral("albumsdb")))
            return Photos{in("albumsdb.album_photos", "album_id"), {collection.number()}, {}, true};
        return {};
    }
    return {};
}

std::optional<QList<CatalogListing::Entry>> CatalogReader::entries(const Homes &homes, const Photos &photos,
                                                                   const std::function<void(qint64 folder)> &isOut)
{
    QList<CatalogListing::Entry> entries;
    const QString sql =
        QStringLiteral("SELECT f.folder_id, f.name, f.id, f.size, f.mtime, f.captured_at, %1 FROM files f WHERE ")
            .arg(CatalogDatabase::FirstTime);
    const bool isRead = m_db->connection().query(sql + photos.condition, photos.values, [&](const SQLiteDB::Row &row) {
        const auto home = homes.constFind(row.integer(0).value_or(0));
        if (home == homes.cend() && !isOut)
            return;
        const QString name = row.string(1).value_or(QString());
        const double mtime = row.number(4).value_or(-1);
        std::optional<double> date = row.number(5);
        if (!date && photos.guessesDates)
            date = CatalogDate::guess(name, row.number(6).value_or(-1));
        if (photos.isWanted && !photos.isWanted(date))
            return;
        if (home == homes.cend())
            isOut(row.integer(0).value_or(0));
        else
            entries.append({home->dir,
                            name,
                            {row.integer(2).value_or(0), home->volume, row.integer(3).value_or(-1), mtime},
                            date});
    });
    std::sort(entries.begin(), entries.end(), [](const CatalogListing::Entry &a, const CatalogListing::Entry &b) {
        const int order = a.dir.isSharedWith(b.dir) ? 0 : a.dir.compare(b.dir);
        return order != 0 ? order < 0 : a.name < b.name;
    });
    return isRead ? std::optional(entries) : std::nullopt;
}
