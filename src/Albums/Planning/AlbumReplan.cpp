#include "AlbumReplan.h"

#include "Albums/Planning/PhotoChoice.h"
#include "Albums/Planning/PhotoOrder.h"
#include "Platform/System/HangingDrives.h"

namespace
{
// The catalog forgets the photos of a folder that leaves the library: these are still where the album has seen them.
QSet<qint64> forgotten(const QList<AlbumPhoto> &album, const AlbumGatherer::IDs &asked,
                       const AlbumGatherer::Found &described)
{
    QSet<qint64> photos(asked.cbegin(), asked.cend());
    photos.subtract(described.away);
    for (const AlbumCandidate &candidate : described.candidates)
        photos.remove(candidate.photo.id);
    QHash<qint64, QString> paths;
    for (const AlbumPhoto &photo : album) {
        if (photos.contains(photo.id))
            paths[photo.id] = photo.path;
    }
    const QSet<QString> present = HangingDrives::instance()->existing(paths.values());
    photos.removeIf([&](qint64 photo) { return !present.contains(paths[photo]); });
    return photos;
}

// As good as it was when its drive was there.
AlbumCandidate remembered(const AlbumPhoto &photo)
{
    return {.photo = photo, .quality = std::clamp(photo.score / 0.6, 0.0, 1.0)};
}
} // namespace

Result<AlbumPlanner::Plan> AlbumPlanner::replan(AlbumGatherer &gatherer, const QList<AlbumPhoto> &album,
                                                const AlbumBrief &brief, const QString &title)
{
    AlbumGatherer::IDs all;
    for (const AlbumPhoto &photo : album)
        all << photo.id;
    const bool isAboutAlbum = brief.people.isEmpty() && !brief.from && !brief.to;
    auto found = gatherer.candidates(brief, isAboutAlbum ? std::optional(all) : std::nullopt);
    if (!found)
        return found.failure();

    QSet<qint64> known;
    for (const AlbumCandidate &candidate : std::as_const(found->candidates))
        known.insert(candidate.photo.id);
    AlbumGatherer::IDs others; // the user's, though the brief doesn't mean them
    for (const AlbumPhoto &photo : album) {
        if (photo.manual && !known.contains(photo.id))
            others << photo.id;
    }
    auto described = gatherer.describe(others);
    if (!described)
        return described.failure();
    found->away += forgotten(album, others, *described);
    QList<AlbumPhoto> damaged; // they stay, but there is nothing to print
    described->candidates.removeIf([&](const AlbumCandidate &candidate) {
        if (candidate.damaged)
            damaged.append(candidate.photo);
        return candidate.damaged;
    });
    found->candidates += described->candidates;
    found->away += described->away;
    QHash<QString, qint64> byPath;
    for (const AlbumCandidate &candidate : std::as_const(found->candidates)) {
        byPath[candidate.photo.path] = candidate.photo.id;
        found->away.remove(candidate.photo.id);
    }
    QHash<qint64, bool> isManual;
    for (const AlbumPhoto &photo : album) {
        const bool isAway = found->away.contains(photo.id);
        // Its copy on another drive stands for it.
        const qint64 copy = isAway ? byPath.value(photo.path) : 0;
        if (isAway && !copy)
            found->candidates += remembered(photo);
        bool &manual = isManual[copy ? copy : photo.id];
        manual |= photo.manual;
    }
    for (AlbumCandidate &candidate : found->candidates) {
        const auto own = isManual.constFind(candidate.photo.id);
        candidate.pinned = own != isManual.cend() && *own;
        candidate.kept = own != isManual.cend() && !*own;
    }
    QList<AlbumCandidate> contenders = AlbumPlanner::contenders(found->candidates, brief);
    gatherer.addLooks(contenders);
    Plan result = plan(contenders, brief, title);
    if (result.photos.isEmpty())
        return result;
    for (AlbumPhoto &photo : damaged) {
        photo.manual = true;
        photo.damaged = true;
        result.photos.append(photo);
    }
    std::stable_sort(result.photos.begin(), result.photos.end(), PhotoOrder::isEarlier);
    return result;
}
