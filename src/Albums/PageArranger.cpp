#include "PageArranger.h"

#include "Albums/PageTemplates.h"
#include "Albums/Planning/PageFill.h"
#include "Albums/Planning/PageFits.h"

#include <algorithm>
#include <numeric>

namespace
{
// A page changes its look for a new set of photos only when that is worth it.
constexpr double worthChanging = 0.3;

QList<double> aspectsOf(const QList<AlbumPhoto> &photos)
{
    QList<double> aspects;
    for (const AlbumPhoto &photo : photos)
        aspects.append(photo.aspect);
    return aspects;
}
} // namespace

QList<AlbumPhoto> PageArranger::inOrder(const QList<AlbumPhoto> &photos) const
{
    return PageFill::ordered(photos, m_newestFirst);
}

BookPage PageArranger::arranged(const BookPage &page, const QList<BookSlot> &slots, PageTemplate layout) const
{
    const int count = PageTemplates::photoCount(layout);
    const QList<AlbumPhoto> photos = inOrder(m_photos.in(slots));
    QList<int> order(std::min<qsizetype>(photos.size(), count));
    std::iota(order.begin(), order.end(), 0);
    if (!photos.isEmpty() && photos.size() == count)
        order = AlbumPlanner::fit(layout, aspectsOf(photos), m_format).order;

    BookPage result{.layout = layout, .chapter = page.chapter};
    for (const int photo : order) {
        const auto isIt = [&](const BookSlot &slot) { return slot.fileID == photos.at(photo).id; };
        result.slots.append(*std::find_if(slots.cbegin(), slots.cend(), isIt));
    }
    result.slots.resize(count);
    return result;
}

std::optional<PageTemplate> PageArranger::bestLayout(const QList<AlbumPhoto> &photos) const
{
    const auto fits = AlbumPlanner::fits(aspectsOf(photos), m_format);
    return fits.isEmpty() ? std::nullopt : std::optional(fits.first().layout);
}

PageTemplate PageArranger::layoutFor(const QList<AlbumPhoto> &photos, PageTemplate present) const
{
    const QList<double> aspects = aspectsOf(inOrder(photos));
    const auto fits = AlbumPlanner::fits(aspects, m_format);
    if (PageTemplates::photoCount(present) != photos.size())
        return fits.isEmpty() ? PageTemplate::Single : fits.first().layout;
    if (fits.isEmpty() || AlbumPlanner::fit(present, aspects, m_format).cost <= fits.first().cost + worthChanging)
        return present;
    return fits.first().layout;
}

QList<BookSlot> PageArranger::bestOf(const QList<BookSlot> &slots, PageTemplate layout) const
{
    const auto score = [this](const BookSlot &slot) {
        const AlbumPhoto *photo = m_photos.find(slot.fileID);
        return photo ? photo->score : 0;
    };
    QList<qsizetype> places(slots.size());
    std::iota(places.begin(), places.end(), 0);
    std::stable_sort(places.begin(), places.end(),
                     [&](qsizetype a, qsizetype b) { return score(slots.at(a)) > score(slots.at(b)); });
    places.resize(std::min<qsizetype>(places.size(), PageTemplates::photoCount(layout)));
    std::sort(places.begin(), places.end());
    QList<BookSlot> best;
    for (const qsizetype place : places)
        best.append(slots.at(place));
    return best;
}
