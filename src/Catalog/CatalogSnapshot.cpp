/*
 * Reads volumes, folders, roots and dates from the catalog's database in one transaction, builds a
 * tree of folders and one of dates from them, and then answers questions from memory. load() fills
 * volumes and folders first, since loadDates() needs them to tell which photos are within reach,
 * and loadRoots() to find the top folders. loadRoots() then hangs children under their parents,
 * adds up the totals from below and sorts the tops. Paths aren't stored with the folders but put
 * together from the volume's mount point when asked for.
 */
#include "CatalogSnapshot.h"

#include "Catalog/DateTree.h"
#include "Platform/System/NaturalText.h"

#include <QCoreApplication>

CatalogFolder::Analysis CatalogFolder::analysis() const
{
    // Of 10 photos, 0 analysed gives None and 6 give NewPhotos; with all 10 analysed, 4 rated give
    // Unrated and 10 give Done.
    if (photoCount < 1 || analyzedCount == 0)
        return Analysis::None;
    if (analyzedCount < photoCount)
        return Analysis::NewPhotos;
    return ratedCount >= photoCount ? Analysis::Done : Analysis::Unrated;
}

std::optional<CatalogSnapshot> CatalogSnapshot::load(CatalogDatabase &db, const MountTable &mounts,
                                                     const CatalogPlaces &missing)
{
    SQLiteDB &connection = db.connection();
    if (!connection.exec(QStringLiteral("BEGIN"))) // all that follows is of one moment
        return {};
    const auto volumes = db.volumes();
    // Each query runs only if the one before it succeeded, so that roots alone tells whether all
    // three did.
    const auto folders = volumes ? db.folders() : std::nullopt;
    const auto roots = folders ? db.roots() : std::nullopt;
    CatalogSnapshot catalog;
    for (const auto &row : volumes.value_or(QList<CatalogDatabase::VolumeRow>())) {
        const Volume *now = mounts.withKey(row.key);
        // An empty mount marks a volume as away for all the methods below; its last place is kept
        // beside it.
        catalog.volumes[row.id] = {row.id, row.key, row.name, now ? now->mount : QString(),
                                   now ? row.mount : row.lastPlace(mounts)};
    }
    for (const auto &row : folders.value_or(QList<CatalogDatabase::FolderRow>())) {
        // Analysed and rated counts are capped at the number of photos: 12 analysed of 10 become
        // 10, so no share goes above the whole.
        catalog.folders[row.id] = {.id = row.id,
                                   .volumeID = row.volume,
                                   .parentID = row.parent,
                                   .name = row.name,
                                   .relPath = row.path,
                                   .photoCount = row.photos,
                                   .analyzedCount = std::min(row.photos, row.analyzed),
                                   .ratedCount = std::min(row.photos, row.rated)};
        catalog.byPath[{row.volume, row.path}] = row.id;
    }
    const bool isRead = roots && catalog.loadDates(db, missing);
    (void)connection.exec(QStringLiteral("COMMIT"));
    // Failure is looked at only after the COMMIT, or the transaction would stay open on the
    // connection.
    if (!isRead)
        return {};
    catalog.loadRoots(*roots);
    return catalog;
}

bool CatalogSnapshot::loadDates(CatalogDatabase &db, const CatalogPlaces &missing)
{
    QSet<qint64> connected;
    // Dates count only photos within reach: the volume is mounted, and the folder is neither a
    // rejected one nor covered by a missing place.
    for (const CatalogFolder &folder : std::as_const(folders)) {
        if (!volumes.value(folder.volumeID).mount.isEmpty() && !CatalogDatabase::isRejected(folder.relPath) &&
            !missing.cover(folder.volumeID, folder.relPath))
            connected << folder.id;
    }
    DateTree tree;
    // Photos with a capture date come through the first function. The second gets name and file
    // time, from which guess() makes a date, or none.
    const bool isRead = db.readDates(
        [&](qint64 folder, double capturedAt) {
            if (connected.contains(folder))
                tree.add(capturedAt);
        },
        [&](qint64 folder, const QString &name, double mtime) {
            if (connected.contains(folder))
                tree.add(CatalogDate::guess(name, mtime));
        });
    dates = tree.years();
    return isRead;
}

void CatalogSnapshot::loadRoots(const QList<CatalogDatabase::RootRow> &rows)
{
    QSet<qint64> tops;
    for (const CatalogDatabase::RootRow &row : rows)
        tops << byPath.value({row.volume, row.path});
    // Must come before addUp(), which goes down through the children.
    sortChildren(tops);
    for (const CatalogDatabase::RootRow &row : rows) {
        const CatalogVolume volume = volumes.value(row.volume);
        const bool isConnected = !volume.mount.isEmpty();
        const QString drive = volume.name.isEmpty() ? QCoreApplication::translate("Catalog", "Drive") : volume.name;
        // A root on a drive that is away is shown by the drive's name: 2024/May on Card reads
        // "Card ▸ 2024/May", and the drive as a whole just "Card".
        roots.append({row.id, row.volume, row.path, row.recursive,
                      isConnected          ? MountTable::absolute(volume.mount, row.path)
                      : row.path.isEmpty() ? drive
                                           : drive + QStringLiteral(" ▸ ") + row.path,
                      isConnected});
        // A root that has no folder row gives 0 here. It is still listed among the roots but has
        // no place in the tree.
        if (const qint64 top = byPath.value({row.volume, row.path})) {
            addUp(top);
            tree << top;
        }
    }
    // Folders of the same name keep the order of their roots.
    std::stable_sort(tree.begin(), tree.end(),
                     [&](qint64 a, qint64 b) { return NaturalText::isLess(folders[a].name, folders[b].name); });
}

void CatalogSnapshot::sortChildren(const QSet<qint64> &tops)
{
    for (auto folder = folders.cbegin(); folder != folders.cend(); ++folder) {
        // A root inside another root's folder is a top of its own and isn't hung under its parent
        // too, or it would be shown and added up twice. contains() comes first because folders[]
        // would insert an absent parent in the middle of the walk.
        if (folder->parentID && folders.contains(*folder->parentID) && !tops.contains(folder->id))
            folders[*folder->parentID].children << folder->id;
    }
    for (CatalogFolder &folder : folders)
        std::sort(folder.children.begin(), folder.children.end(), [&](qint64 a, qint64 b) {
            // as_const keeps the lookup from inserting or detaching while the loop goes over the
            // same hash.
            return NaturalText::isLess(std::as_const(folders)[a].name, std::as_const(folders)[b].name);
        });
}

// Whether there are photos in it or below. Those that were moved aside as rejected are in no total.
bool CatalogSnapshot::addUp(qint64 id)
{
    // Works on a copy and writes it back at the end, since the calls for the children change the
    // hash in between.
    CatalogFolder folder = folders.value(id);
    folder.totalCount = folder.photoCount;
    folder.totalAnalyzed = folder.analyzedCount;
    // Adds up each child before deciding on it, so the totals read below are ready. Children
    // without photos in or below them drop out.
    folder.children.removeIf([&](qint64 child) { return !addUp(child); });
    for (const qint64 child : std::as_const(folder.children)) {
        // With 3 photos here, 5 in one child and 2 in a rejected one, the total is 8. The rejected
        // child stays in the list all the same.
        if (CatalogDatabase::isRejected(folders[child].name))
            continue;
        folder.totalCount += folders[child].totalCount;
        folder.totalAnalyzed += folders[child].totalAnalyzed;
    }
    folders[id] = folder;
    // A folder whose only photos lie in a rejected child has a total of 0 but is kept for that
    // child.
    return folder.totalCount > 0 || !folder.children.isEmpty();
}

QString CatalogSnapshot::folderPath(qint64 id) const
{
    const CatalogFolder folder = folders.value(id);
    const QString mount = volumes.value(folder.volumeID).mount;
    // Empty while the drive is away, which other methods here use to leave such folders out.
    // lastKnownPath() falls back on the former mount point.
    return mount.isEmpty() ? QString() : MountTable::absolute(mount, folder.relPath);
}

QString CatalogSnapshot::lastKnownPath(qint64 id) const
{
    const CatalogFolder folder = folders.value(id);
    const CatalogVolume volume = volumes.value(folder.volumeID);
    const QString mount = volume.mount.isEmpty() ? volume.lastMount : volume.mount;
    return mount.isEmpty() ? QString() : MountTable::absolute(mount, folder.relPath);
}

std::optional<std::pair<qint64, QString>> CatalogSnapshot::locate(const QString &path) const
{
    const CatalogVolume *best = nullptr;
    const auto mountOf = [](const CatalogVolume &volume) {
        return volume.mount.isEmpty() ? volume.lastMount : volume.mount;
    };
    for (const CatalogVolume &volume : volumes) {
        const QString mount = mountOf(volume);
        const bool isHere = !mount.isEmpty() && FileNames::isInside(path, mount);
        // The longest mount point wins: /media/card/2024 lies in both / and /media/card, and
        // belongs to the latter. Where two volumes share a mount point, the connected one goes
        // before one that was there earlier.
        if (isHere &&
            (!best || mount.size() > mountOf(*best).size() || (mount == mountOf(*best) && !volume.mount.isEmpty())))
            best = &volume;
    }
    return best ? std::optional(std::pair(best->id, MountTable::relative(path, mountOf(*best)))) : std::nullopt;
}

bool CatalogSnapshot::hasAnotherDriveThan(const Volume &volume) const
{
    const auto place = locate(volume.mount);
    // The rest of the path is empty only when a known volume begins exactly at this mount point.
    // One that merely contains it, such as /, doesn't count.
    return place && place->second.isEmpty() && volumes[place->first].key != volume.key;
}

CatalogPlaces CatalogSnapshot::placesOf(const QSet<qint64> &ids) const
{
    CatalogPlaces places;
    for (const qint64 id : ids) {
        // Ids that the snapshot doesn't have are passed over.
        if (const auto folder = folders.constFind(id); folder != folders.cend())
            places << std::pair(folder->volumeID, folder->relPath);
    }
    return places;
}

QStringList CatalogSnapshot::photoFoldersBelow(const QString &folder) const
{
    QStringList paths;
    for (const CatalogFolder &each : folders) {
        // Counts the folder's own photos, not its total, so a folder with photos only in
        // subfolders is left out while those are listed.
        const QString path = each.photoCount > 0 ? folderPath(each.id) : QString();
        if (!path.isEmpty() && FileNames::isInside(path, folder))
            paths << path;
    }
    paths.sort();
    return paths;
}

std::optional<CatalogDate> CatalogSnapshot::date(const QString &id) const
{
    const QList<CatalogDate> *level = &dates;
    while (level) {
        const auto found = std::find_if(level->begin(), level->end(), [&](const CatalogDate &date) {
            // For 2024-03-09 this finds 2024, then 2024-03 among its children, then the day. The
            // dash makes sure that a whole part of the id matches, not just its first digits.
            return id == date.id || id.startsWith(date.id + u'-');
        });
        if (found == level->end())
            return {};
        if (found->id == id)
            return *found;
        level = &found->children;
    }
    return {};
}

QStringList CatalogSnapshot::rootPaths() const
{
    QStringList paths;
    for (const CatalogRoot &root : roots) {
        const CatalogVolume volume = volumes.value(root.volumeID);
        // Roots on drives that are away are listed too, by their last mount point.
        paths << MountTable::absolute(volume.mount.isEmpty() ? volume.lastMount : volume.mount, root.relPath);
    }
    paths.sort();
    return paths;
}

QStringList CatalogSnapshot::analyzedFolders() const
{
    QStringList paths;
    for (const CatalogFolder &folder : folders) {
        // folderPath() is empty for a drive that is away, so only connected folders remain.
        const QString path = folder.analyzedCount > 0 ? folderPath(folder.id) : QString();
        if (!path.isEmpty())
            paths << path;
    }
    return paths;
}

QHash<QString, QString> CatalogSnapshot::mounts() const
{
    QHash<QString, QString> mounts;
    for (const CatalogVolume &volume : volumes) {
        if (!volume.mount.isEmpty())
            mounts[volume.key] = volume.mount;
    }
    return mounts;
}
