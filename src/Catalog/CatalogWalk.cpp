#include "CatalogWalk.h"

#include "Catalog/CrawlRules.h"
#include "Catalog/PictureMatching.h"
#include "Files/Tables/FolderDatabase.h"
#include "Photos/Photo.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"

namespace
{
constexpr qsizetype FoldersAtOnce = 256;
constexpr int Readers = 4;

QString parentOf(const QString &path)
{
    return path.left(std::max<qsizetype>(path.lastIndexOf(u'/'), 0));
}

// Whether a folder is there, and no link to another place by now. Nothing when its drive hangs.
std::optional<bool> isInPlace(const QString &mount, const QString &folder)
{
    const auto look = [path = MountTable::absolute(mount, folder)](const auto &) {
        return Files::exists(path) && FileNames::resolved(path) == path;
    };
    return HangingDrives::instance()->ask(mount, look);
}

// Raw files of a burst may be equally large and of one time: when they pass their names on, only their numbers change.
class Neighbours
{
public:
    explicit Neighbours(const QList<CatalogDatabase::FileRow> &rows) : m_rows(rows) {}
    // Whether another photo that looks like this one had the number.
    bool include(const CatalogDatabase::FileRow &row, qint64 inode)
    {
        if (m_stamps.isEmpty()) {
            for (const CatalogDatabase::FileRow &each : m_rows)
                m_stamps[each.inode] = {each.size, each.mtime};
        }
        const FileStamp other = m_stamps.value(inode);
        return other.size == row.size && other.mtime == row.mtime;
    }

private:
    const QList<CatalogDatabase::FileRow> &m_rows;
    QHash<qint64, FileStamp> m_stamps; // by number, once somebody asks
};
} // namespace

std::optional<QList<FolderListing>> CatalogWalk::read(const QString &mount, const QStringList &folders) const
{
    const auto work = [folders, listing = m_hooks.listing](const HangingDrives::SignOfLife &alive) {
        listing(folders);
        QList<FolderListing> listings(folders.size());
        Threads::parallel(int(folders.size()), Readers, [&, all = listings.data()](int i) {
            all[i] = FolderListing::read(folders[i], [&](const QString &name) {
                alive();
                return Photo::isPhotoName(name);
            });
            alive();
        });
        return listings;
    };
    return HangingDrives::instance()->ask(mount, work);
}

void CatalogWalk::compare(const CatalogDatabase::RootRow &root, const Volume &volume, const QString &base,
                          bool recursive)
{
    const auto excluded = m_db.excluded(root.volume);
    const auto known = m_db.folders({root.volume, base, recursive});
    m_isUnfinished |= !excluded || !known;
    if (m_isUnfinished || CrawlRules::isOffLimits(base, root.path, volume.mount))
        return;
    m_volumes[root.volume] = volume;
    Place place{root, volume.mount, m_hooks.mounts(), recursive, {}, {}};
    const Volume *home = place.mounts.holding(MountTable::absolute(volume.mount, base));
    if (home && home->mount != volume.mount)
        return; // hidden under another drive: all stays as it is
    for (const QString &path : *excluded) {
        if (!CrawlRules::isBelow(root.path, path))
            place.excluded << path;
    }
    for (const CatalogDatabase::FolderRow &folder : *known) {
        if (!CrawlRules::isCovered(folder.path, place.excluded)) // else it belongs to a root of its own
            place.known[folder.path] = folder;
    }
    QStringList level;
    if (isInPlace(volume.mount, root.path).value_or(true))
        level << base;
    for (QStringList next; !level.isEmpty(); level = std::exchange(next, {})) {
        for (qsizetype first = 0; first < level.size(); first += FoldersAtOnce) {
            const QStringList paths = level.mid(first, FoldersAtOnce);
            QStringList folders;
            for (const QString &path : paths)
                folders << MountTable::absolute(volume.mount, path);
            const auto listings = read(volume.mount, folders);
            if (!listings)
                return void(m_hanging << root.volume);
            for (qsizetype i = 0; i < paths.size(); ++i)
                next << visit(place, paths[i], listings->at(i));
            m_hooks.found(m_count);
            if ((m_isUnfinished |= m_hooks.isStopped()))
                return;
        }
    }
    leave(place);
}

// The folders below that are to be visited too.
QStringList CatalogWalk::visit(Place &place, const QString &path, const FolderListing &listing)
{
    if (listing.state == FolderListing::State::Unreadable) {
        qWarning("Catalog: can't read %s (%s), left as it was", qPrintable(MountTable::absolute(place.mount, path)),
                 qPrintable(listing.reason));
        protect(place, path);
        return {};
    }
    if (listing.state == FolderListing::State::Gone)
        return {};
    compareFiles(place, path, listing);
    QStringList below;
    for (const QString &name : place.recursive ? listing.folders : QStringList()) {
        const QString folder = path.isEmpty() ? name : path + u'/' + name;
        if (enters(place, folder))
            below << folder;
    }
    return below;
}

// Its rows stay as they are, and those of everything below it.
void CatalogWalk::protect(Place &place, const QString &path)
{
    place.known.removeIf([&](const auto &folder) { return CrawlRules::isBelow(folder.key(), path); });
}

bool CatalogWalk::enters(Place &place, const QString &path)
{
    const QString folder = MountTable::absolute(place.mount, path);
    const QString name = FileNames::nameOf(path);
    if (place.mounts.isMountPoint(folder)) {
        protect(place, path); // what is hidden under another drive is still there
        return false;
    }
    const auto isMarked = [mark = FileNames::join(folder, CrawlRules::CacheMark)](const auto &) {
        return Files::exists(mark);
    };
    return !place.excluded.contains(path) && !CrawlRules::isOffLimits(path, place.root.path, place.mount) &&
           !CrawlRules::isSkipped(name) &&
           !(CrawlRules::mayBeCache(name) && HangingDrives::instance()->ask(place.mount, isMarked).value_or(false));
}

void CatalogWalk::compareFiles(Place &place, const QString &path, const FolderListing &listing)
{
    const std::pair key(place.root.volume, path);
    const CatalogDatabase::FolderRow folder = place.known.take(path);
    if (m_folders.contains(key))
        return;
    m_folders[key] = {folder.id, folder.parent};
    const auto home = std::make_shared<const PhotoMatching::Home>(PhotoMatching::Home{place.root, path});
    const auto above = m_folders.constFind({place.root.volume, parentOf(path)});
    const bool isTop = path == place.root.path;
    if (folder.id && (isTop ? folder.parent.has_value() : above != m_folders.cend() && folder.parent != above->id))
        m_misplaced << home;
    const auto rows = folder.id ? m_db.files(folder.id) : QList<CatalogDatabase::FileRow>();
    if ((m_isUnfinished |= !rows))
        return;
    QHash<QString, CatalogDatabase::FileRow> known;
    for (const CatalogDatabase::FileRow &row : *rows)
        known[row.name] = row;
    Neighbours neighbours(*rows);
    for (const auto &[name, status] : listing.files) {
        const CatalogDatabase::FileRow row = known.take(name);
        if (row.id && row.size == status.size && row.mtime == status.modified &&
            (row.inode == qint64(status.inode) || !neighbours.include(row, qint64(status.inode))))
            continue;
        PhotoMatching::Found found{home, {folder.id, name, status.size, status.modified, qint64(status.inode)}};
        if (row.id) {
            found.before = m_photos.missing.size();
            m_photos.missing.append({row, place.root.volume, folder.id, true});
        }
        m_photos.found.append(std::move(found));
    }
    for (const QString &name : listing.unclear)
        known.remove(name);
    for (const CatalogDatabase::FileRow &row : std::as_const(known))
        m_photos.missing.append({row, place.root.volume, folder.id});
    m_count += int(listing.files.size());
}

// Folders that weren't met have gone. When the root itself is missing, its photos are kept until they turn up.
void CatalogWalk::leave(const Place &place)
{
    const bool mayStay = !place.known.isEmpty() && !isInPlace(place.mount, place.root.path).value_or(false);
    for (const CatalogDatabase::FolderRow &folder : place.known) {
        if (m_left.contains(folder.id))
            continue; // it was looked for by itself too
        m_left[folder.id] = folder;
        const auto rows = m_db.files(folder.id);
        if ((m_isUnfinished |= !rows))
            return;
        for (const CatalogDatabase::FileRow &row : *rows)
            m_photos.missing.append({row, folder.volume, folder.id, false, mayStay});
        if (!mayStay)
            m_goneFolders.append(folder);
    }
}

void CatalogWalk::dropDisconnected()
{
    const MountTable mounts = m_hooks.mounts();
    QSet<qint64> lost = m_hanging;
    for (auto volume = m_volumes.cbegin(); volume != m_volumes.cend(); ++volume) {
        const Volume *now = mounts.withKey(volume->key);
        if (!now || now->mount != volume->mount)
            lost << volume.key();
    }
    if (lost.isEmpty())
        return;
    m_photos.drop(lost);
    m_misplaced.removeIf([&](const auto &folder) { return lost.contains(folder->root.volume); });
    m_goneFolders.removeIf([&](const auto &folder) { return lost.contains(folder.volume); });
}

Result<CatalogWalk::Counts> CatalogWalk::store()
{
    dropDisconnected();
    if (m_isUnfinished || !m_photos.recall(m_db))
        return Failure{m_db.connection().lastError()};
    m_photos.match();
    m_photos.expectInRenamedFolders();
    if (m_photos.hasRest() && m_hooks.isTorn())
        return Counts{.isTorn = true};
    if (!comparePictures())
        return Failure{QStringLiteral("stopped")};
    Counts counts{.photos = m_count};
    if (m_photos.found.isEmpty() && m_photos.missing.isEmpty() && m_goneFolders.isEmpty() && m_misplaced.isEmpty())
        return counts;
    followFolders(); // first: when the program ends in between, the next walk finds the same
    CatalogChanges changes(m_db);
    write(changes, counts);
    const auto stored = changes.commit();
    return stored ? Result<Counts>(counts) : stored.failure();
}

bool CatalogWalk::comparePictures()
{
    PictureMatching pictures(m_photos, m_volumes, m_hooks.isStopped);
    const bool isDone = pictures.match();
    m_hanging += pictures.hanging();
    dropDisconnected(); // reading takes its time
    return isDone;
}

QList<CatalogMove> CatalogWalk::moves() const
{
    QHash<qint64, QString> folders; // where they are, or else were
    for (const CatalogDatabase::FolderRow &row : m_left)
        folders[row.id] = MountTable::absolute(m_volumes.value(row.volume).mount, row.path);
    for (auto folder = m_folders.cbegin(); folder != m_folders.cend(); ++folder)
        folders[folder->id] = MountTable::absolute(m_volumes.value(folder.key().first).mount, folder.key().second);
    QHash<QString, CatalogMove> moves;
    for (const PhotoMatching::Found &photo : m_photos.found) {
        if (photo.match < 0)
            continue;
        const PhotoMatching::Missing &before = m_photos.missing[photo.match];
        const QString folder = MountTable::absolute(m_volumes.value(photo.home->root.volume).mount, photo.home->path);
        if (folders.value(before.folder) == folder && before.row.name == photo.file.name)
            continue;
        CatalogMove &move = moves[folder];
        move.folder = folder;
        move.files.insert(photo.file.name, {photo.file.size, photo.file.mtime});
        move.before << folders.value(before.folder);
    }
    return moves.values();
}

QStringList CatalogWalk::changedFolders() const
{
    QSet<const PhotoMatching::Home *> homes;
    for (const PhotoMatching::Found &photo : m_photos.found)
        homes << photo.home.get();
    QStringList folders;
    for (const PhotoMatching::Home *home : std::as_const(homes))
        folders << MountTable::absolute(m_volumes.value(home->root.volume).mount, home->path);
    return folders;
}

// A folder that was renamed or moved stays the same one: all its photos are in another now, which nobody knew.
void CatalogWalk::followFolders()
{
    using Key = std::pair<qint64, QString>;
    QHash<qint64, QSet<Key>> homes; // where the photos of each folder are
    for (const PhotoMatching::Missing &photo : std::as_const(m_photos.missing)) {
        if (!photo.isFound && !photo.isInDoubt)
            homes[photo.folder] << Key();
    }
    for (const PhotoMatching::Found &photo : std::as_const(m_photos.found)) {
        if (photo.match >= 0)
            homes[m_photos.missing[photo.match].folder] << Key(photo.home->root.volume, photo.home->path);
    }
    const auto path = [this](const Key &place) {
        return MountTable::absolute(m_volumes[place.first].mount, place.second);
    };
    for (const CatalogDatabase::FolderRow &row : std::as_const(m_left)) {
        const QSet<Key> places = homes.value(row.id);
        if (places.size() == 1 && !places.contains(Key()))
            FolderDatabase::folderMoved(path({row.volume, row.path}), path(*places.begin()));
    }
    QHash<Key, qint64> gone;
    for (const CatalogDatabase::FolderRow &folder : std::as_const(m_goneFolders))
        gone[{folder.volume, folder.path}] = folder.id;
    QSet<qint64> moved;
    for (const CatalogDatabase::FolderRow &row : std::as_const(m_goneFolders)) {
        const QSet<Key> places = homes.value(row.id);
        Key from(row.volume, row.path), to = places.size() == 1 ? *places.begin() : Key();
        while (const qint64 id = gone.value(from)) {
            const auto folder = m_folders.find(to);
            if (folder == m_folders.end() || folder->id || homes.value(id, {to}) != QSet<Key>{to})
                break;
            folder->id = id;
            folder->isMoved = true;
            moved << id;
            // The one above may have gone along.
            if (FileNames::nameOf(from.second) != FileNames::nameOf(to.second))
                break;
            from.second = parentOf(from.second);
            to.second = parentOf(to.second);
        }
    }
    m_goneFolders.removeIf([&](const auto &folder) { return moved.contains(folder.id); });
}

qint64 CatalogWalk::folderID(CatalogChanges &changes, const CatalogDatabase::RootRow &root, const QString &path)
{
    const std::pair key(root.volume, path);
    if (m_folders[key].isSettled)
        return m_folders[key].id;
    const std::optional<qint64> parent =
        path == root.path ? std::nullopt : std::optional(folderID(changes, root, parentOf(path)));
    Folder &folder = m_folders[key];
    const QString name = path.isEmpty() ? m_volumes[root.volume].name : FileNames::nameOf(path);
    if (!folder.id) {
        folder.id = changes.addFolder(root.volume, parent, path, name);
    } else if (folder.isMoved) {
        changes.moveFolder(folder.id, root.volume, parent, path, name);
    } else if (folder.parent != parent) {
        changes.setParent(folder.id, parent);
    }
    folder.isSettled = true;
    return folder.id;
}

// The folders in which photos were missing.
QSet<qint64> CatalogWalk::removeGone(CatalogChanges &changes, const QSet<qint64> &goneFolders, Counts &counts)
{
    QSet<qint64> touched;
    QList<qint64> gone;
    for (const PhotoMatching::Missing &photo : std::as_const(m_photos.missing)) {
        if (photo.isInDoubt)
            continue;
        touched << photo.folder;
        if (photo.isFound || photo.mayStay)
            continue;
        m_outdated[photo.volume] << photo.row.id;
        ++counts.gone;
        if (!goneFolders.contains(photo.folder))
            gone << photo.row.id;
    }
    changes.remove(gone);
    return touched;
}

void CatalogWalk::write(CatalogChanges &changes, Counts &counts)
{
    QSet<qint64> goneFolders;
    for (const CatalogDatabase::FolderRow &folder : std::as_const(m_goneFolders))
        goneFolders << folder.id;
    QSet<qint64> touched = removeGone(changes, goneFolders, counts);
    for (const auto &folder : std::as_const(m_misplaced))
        folderID(changes, folder->root, folder->path);
    QList<std::pair<qint64, CatalogChanges::File>> moved, changed;
    QList<CatalogChanges::File> added;
    added.reserve(m_photos.found.size());
    for (PhotoMatching::Found &photo : m_photos.found) {
        if (photo.isInDoubt())
            continue;
        CatalogChanges::File &file = photo.file;
        file.folder = folderID(changes, photo.home->root, photo.home->path);
        touched << file.folder;
        if (photo.match < 0) {
            added.append(std::move(file));
            continue;
        }
        const PhotoMatching::Missing &before = m_photos.missing[photo.match];
        const CatalogDatabase::FileRow &row = before.row;
        const qint64 volume = photo.home->root.volume;
        const bool isChanged = row.size != file.size || row.mtime != file.mtime || before.volume != volume;
        if (isChanged) {
            changed.append({row.id, file});
            m_outdated[volume] << row.id;
        }
        if (before.folder != file.folder || row.name != file.name || (row.inode != file.inode && !isChanged))
            moved.append({row.id, file});
    }
    changes.move(moved);
    changes.removeFolders(goneFolders.values());
    for (const auto &[id, file] : std::as_const(changed))
        changes.markChanged(id, file);
    changes.add(added);
    changes.countPhotos((touched - goneFolders).values());
    changes.removeEmptyFolders();
    counts.added = int(added.size());
    counts.moved = int(moved.size());
    counts.changed = int(changed.size());
}
