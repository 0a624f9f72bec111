#include "AlbumGatherer.h"

#include "Albums/Planning/FolderDetails.h"
#include "Albums/Planning/PhotoChoice.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/StoredNames.h"
#include "Platform/System/Threads.h"

namespace
{
constexpr int Readers = 4; // more only wait for each other's disk

// The photos that show any of the persons, or all of them.
QSet<qint64> matching(const PhotoLookup::Areas &areas, const AlbumBrief &brief)
{
    const QSet<qint64> wanted(brief.people.cbegin(), brief.people.cend());
    QSet<qint64> photos;
    for (auto photo = areas.cbegin(); photo != areas.cend(); ++photo) {
        if (!brief.requireAll || photo->size() == wanted.size())
            photos.insert(photo.key());
    }
    return photos;
}
} // namespace

Result<AlbumGatherer::Found> AlbumGatherer::candidates(const AlbumBrief &brief, const std::optional<IDs> &within)
{
    std::optional<IDs> ids = within;
    PhotoLookup::Areas areas;
    if (!brief.people.isEmpty()) {
        auto found = m_lookup.withPeople(brief.people);
        if (!found)
            return found.failure();
        areas = *std::move(found);
        QSet<qint64> photos = matching(areas, brief);
        if (within)
            photos.intersect(QSet<qint64>(within->cbegin(), within->cend()));
        ids = IDs(photos.cbegin(), photos.cend());
    }
    if (!ids && !brief.from && !brief.to)
        return Found();
    auto found = describe(m_lookup.photos(ids, brief.from, brief.to), areas);
    if (!found)
        return found;
    // The catalog still knows photos of folders that were renamed or moved: they would print blank.
    found->candidates.removeIf([&](const AlbumCandidate &candidate) {
        if (candidate.away)
            found->away.insert(candidate.photo.id);
        return candidate.away || candidate.damaged;
    });
    return found;
}

Result<AlbumGatherer::Found> AlbumGatherer::describe(const IDs &ids)
{
    return describe(m_lookup.photos(ids), {});
}

Result<QList<AlbumPhoto>> AlbumGatherer::photos(const IDs &ids)
{
    const auto found = describe(ids);
    if (!found)
        return found.failure();
    QList<AlbumPhoto> photos;
    for (const AlbumCandidate &candidate : found->candidates) {
        photos.append(candidate.photo);
        if (candidate.quality)
            photos.last().score = AlbumPlanner::scoreOf(candidate, {});
    }
    return photos;
}

void AlbumGatherer::addLooks(QList<AlbumCandidate> &candidates)
{
    QHash<QString, QList<AlbumCandidate *>> byFolder;
    for (AlbumCandidate &candidate : candidates) {
        if (candidate.analysis)
            byFolder[FileNames::folderOf(candidate.photo.path)].append(&candidate);
    }
    const QStringList folders = byFolder.keys();
    Threads::parallel(int(folders.size()), Readers, [&](int i) {
        if (!m_stop.stop_requested())
            FolderDetails::addLooks(folders[i], byFolder.constFind(folders[i]).value());
    });
}

Result<QHash<qint64, QString>> AlbumGatherer::paths(const IDs &ids)
{
    const auto found = m_lookup.photos(ids);
    if (!found)
        return found.failure();
    QHash<qint64, QString> paths;
    for (const PhotoLookup::Photo &photo : found->photos)
        paths[photo.id] = FileNames::join(photo.folder, photo.name);
    const QSet<QString> present = HangingDrives::instance()->existing(paths.values());
    IDs missing;
    for (const qint64 id : ids) {
        if (!present.contains(paths.value(id)))
            missing.append(id);
    }
    const auto copies = missing.isEmpty() ? Result(QHash<qint64, QString>()) : m_lookup.copiesOf(missing);
    if (copies)
        paths.insert(*copies);
    return paths;
}

void AlbumGatherer::missReplaced(QList<AlbumPhoto> &photos)
{
    QList<PhotoLookup::Known> known;
    for (const AlbumPhoto &photo : std::as_const(photos))
        known.append({photo.id, photo.path, photo.time});
    const auto replaced = m_lookup.replaced(known);
    for (AlbumPhoto &photo : photos) {
        // Nothing can lie inside of a photo: whoever looks there finds nothing, and still knows its name.
        if (replaced && replaced->contains(photo.id))
            photo.path = FileNames::join(photo.path, FileNames::nameOf(photo.path));
    }
}

void AlbumGatherer::followChanges(QList<AlbumPhoto> &photos, const FileCrop &fileCrop)
{
    missReplaced(photos);
    QHash<QString, std::optional<FolderDetails::Changes>> folders;
    IDs all, changed;
    for (const AlbumPhoto &photo : std::as_const(photos))
        all.append(photo.id);
    QHash<qint64, QSizeF> sizes;
    if (const auto known = m_lookup.photos(all)) {
        for (const PhotoLookup::Photo &photo : known->photos)
            sizes[photo.id] = {photo.width.value_or(0), photo.height.value_or(0)};
    }
    for (AlbumPhoto &photo : photos) {
        const QString folder = FileNames::folderOf(photo.path), name = FileNames::nameOf(photo.path);
        if (!folders.contains(folder) && !HangingDrives::instance()->contains(folder))
            folders[folder] = FolderDetails::changes(folder);
        const auto &changes = folders[folder];
        if (!changes)
            continue;
        photo.damaged = StoredNames::find(changes->damaged, name) != changes->damaged.cend();
        const auto found = StoredNames::find(changes->turns, name);
        const int turns = found == changes->turns.cend() ? 0 : *found;
        const bool isCropped = StoredNames::find(changes->crops, name) != changes->crops.cend();
        // One that was cropped when it joined may be whole again.
        const QSizeF size = sizes.value(photo.id);
        const bool isWhole =
            size.isEmpty() || std::abs(FolderDetails::aspectOf(size, turns, {}) / photo.aspect - 1) < 0.01;
        if (turns != photo.rotation || isCropped || !isWhole)
            changed.append(photo.id);
    }
    const auto found = describe(changed);
    QHash<qint64, AlbumPhoto> now;
    for (const AlbumCandidate &candidate : found ? found->candidates : QList<AlbumCandidate>())
        now[candidate.photo.id] = candidate.photo;
    QList<AlbumPhoto *> unedited;
    for (AlbumPhoto &photo : photos) {
        if (const auto shown = now.constFind(photo.id); shown != now.cend()) {
            photo.rotation = shown->rotation;
            photo.aspect = shown->aspect;
            photo.focus = shown->focus;
        }
        const QString folder = FileNames::folderOf(photo.path);
        const auto &changes = folders[folder];
        const bool isEdited =
            changes && StoredNames::find(changes->edited, FileNames::nameOf(photo.path)) != changes->edited.cend();
        if (fileCrop && !isEdited && !HangingDrives::instance()->contains(folder))
            unedited.append(&photo);
    }
    constexpr int AtOnce = 16; // a share takes its time for each file, but not longer for many
    Threads::parallel(int(unedited.size()), AtOnce, [&](int i) {
        if (const auto crop = fileCrop(*unedited.at(i)))
            FolderDetails::crop(*unedited.at(i), *crop);
    });
}

Result<AlbumGatherer::Found> AlbumGatherer::describe(const Result<PhotoLookup::Photos> &photos,
                                                     const PhotoLookup::Areas &areas)
{
    if (!photos)
        return photos.failure();
    QHash<QString, QList<PhotoLookup::Photo>> byFolder;
    for (const PhotoLookup::Photo &photo : photos->photos)
        byFolder[photo.folder].append(photo);
    const QStringList folders = byFolder.keys();
    (void)HangingDrives::instance()->existing(folders); // finds out who doesn't answer
    QList<std::optional<QList<AlbumCandidate>>> described(folders.size());
    Threads::parallel(int(folders.size()), Readers, [&, all = described.data()](int i) {
        if (!m_stop.stop_requested() && !HangingDrives::instance()->contains(folders[i]))
            all[i] = FolderDetails::describe(folders[i], byFolder.constFind(folders[i]).value());
    });
    Found found{.candidates = {}, .away = photos->away};
    for (qsizetype i = 0; i < folders.size(); ++i) {
        if (described[i])
            found.candidates += *described[i];
        else
            for (const PhotoLookup::Photo &photo : std::as_const(byFolder[folders[i]]))
                found.away.insert(photo.id);
    }
    for (AlbumCandidate &candidate : found.candidates)
        candidate.people = areas.value(candidate.photo.id);
    return found;
}
