#include "AlbumPlanner.h"

#include "Albums/Planning/BookLayout.h"
#include "Albums/Planning/PhotoChoice.h"
#include "Albums/Planning/PhotoOrder.h"

#include <QCoreApplication>
#include <QSet>
#include <cmath>

namespace
{
using Photos = QList<AlbumCandidate>;

double photosPerPage(Density density)
{
    switch (density) {
    case Density::Airy:
        return 1.4;
    case Density::Balanced:
        return 2;
    case Density::Full:
        break;
    }
    return 2.8;
}

// The best photos may show few subjects: then others are worth more than second looks at those.
Photos withMoreToShow(const Photos &album, const Photos &candidates, const AlbumBrief &brief, int wanted)
{
    constexpr int most = 4; // times as many
    Photos photos = album;
    for (int times = 2; times <= most && AlbumPlanner::withoutRepeats(photos, 0).size() < wanted; times *= 2)
        photos = AlbumPlanner::albumPhotos(candidates, brief, times * wanted);
    return photos;
}

void join(Photos &album, const Photos &chosen)
{
    QSet<qint64> known;
    for (const AlbumCandidate &photo : std::as_const(album))
        known.insert(photo.photo.id);
    for (const AlbumCandidate &photo : chosen) {
        if (!known.contains(photo.photo.id))
            album.append(photo);
    }
    PhotoOrder::sortByTime(album);
}

void markPinned(AlbumCandidate &photo)
{
    if (photo.pinned) {
        photo.photo.score -= AlbumPlanner::pinnedBonus;
        photo.photo.manual = true;
    }
}

QStringList notesOn(const Book &book, qsizetype placed, qsizetype inAlbum, const AlbumBrief &brief)
{
    QStringList notes;
    const int pages = int(book.pages.size());
    if (pages < brief.pages)
        notes << QCoreApplication::translate("AlbumPlanner", "Only %Ln strong photo(s) match the brief: %1", nullptr,
                                             int(placed))
                     .arg(QCoreApplication::translate("AlbumPlanner", "the book has %Ln page(s) instead of %1.",
                                                      nullptr, pages)
                              .arg(brief.pages));
    if (pages < AlbumPlanner::leastPrinted)
        notes << QCoreApplication::translate(
                     "AlbumPlanner",
                     "Blurb prints photo books of %1 pages or more: add photos or pages before ordering.")
                     .arg(AlbumPlanner::leastPrinted);
    if (pages > AlbumBrief::mostPages)
        notes << QCoreApplication::translate(
                     "AlbumPlanner",
                     "Blurb prints photo books of up to %1 pages: take photos out of the album before ordering.")
                     .arg(AlbumBrief::mostPages);
    if (inAlbum > placed)
        notes << QCoreApplication::translate(
            "AlbumPlanner",
            "%Ln more good photo(s) wait in the album, unplaced: drag them in, or pick "
            "layouts with more photos.",
            nullptr, int(inAlbum - placed));
    return notes;
}
} // namespace

int AlbumPlanner::wantedPhotos(int pages, Density density)
{
    return int(std::round(pages * photosPerPage(density)));
}

AlbumPlanner::Plan AlbumPlanner::plan(const Photos &candidates, const AlbumBrief &brief, const QString &title)
{
    Plan plan{.book = {.format = brief.format, .title = title}};
    const auto pinned = std::count_if(candidates.cbegin(), candidates.cend(), [](const auto &c) { return c.pinned; });
    const int wanted = std::max({wantedPhotos(brief.pages, brief.density), int(pinned), 1});
    Photos album = albumPhotos(candidates, brief, wanted);
    const QList<Photos> runs = split(withoutRepeats(withMoreToShow(album, candidates, brief, wanted), brief.pages));
    qsizetype listed = 0;
    for (const Photos &run : runs)
        listed += run.size();
    const int budget = int(std::min<qsizetype>({4 * qsizetype(brief.pages), listed, wanted}));
    if (budget < 1) {
        plan.notes << QCoreApplication::translate("AlbumPlanner", "No photos match the brief.");
        return plan;
    }
    QList<int> quotas = allocate(budget, runs);
    for (qsizetype i = 0; i < runs.size(); ++i) {
        const auto own = std::count_if(runs[i].cbegin(), runs[i].cend(), [](const auto &c) { return c.pinned; });
        quotas[i] = std::max(quotas[i], int(own));
    }
    Photos chosen = choose(runs, quotas, brief);
    join(album, chosen);
    std::for_each(album.begin(), album.end(), markPinned);
    std::for_each(chosen.begin(), chosen.end(), markPinned);
    PhotoOrder::sortByTime(chosen);
    if (brief.newestFirst)
        std::reverse(chosen.begin(), chosen.end());
    layOut(plan.book, chosen, brief);
    plan.notes = notesOn(plan.book, chosen.size(), album.size(), brief);
    for (const AlbumCandidate &photo : std::as_const(album))
        plan.photos.append(photo.photo);
    return plan;
}
