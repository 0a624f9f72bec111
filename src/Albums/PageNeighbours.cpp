#include "PageNeighbours.h"

#include <algorithm>

namespace
{
// So far photos move along at most.
constexpr qsizetype farthest = 12;

QList<double> timesOn(const Book &book, const BookPhotos &photos, int page)
{
    QList<double> found;
    for (const AlbumPhoto &photo : photos.on(book.pages.at(page))) {
        if (photo.time)
            found.append(*photo.time);
    }
    return found;
}

// Of the nearest page in that direction that has any.
QList<double> nearestTimes(const Book &book, const BookPhotos &photos, int page, int step)
{
    for (int other = page + step; other >= 0 && other < book.pages.size(); other += step) {
        if (const auto found = timesOn(book, photos, other); !found.isEmpty())
            return found;
    }
    return {};
}

std::optional<PageNeighbours::Shifted> shiftFrom(const Book &book, const BookPhotos &photos,
                                                 const PageArranger &arranger, int page, int need, int step)
{
    QList<int> indexes;
    QList<QList<AlbumPhoto>> lists;
    for (int other = page + step; other >= 0 && other < book.pages.size() && indexes.size() < farthest; other += step) {
        const BookPage &neighbour = book.pages.at(other);
        if (neighbour.chapter != book.pages.at(page).chapter)
            break;
        QList<AlbumPhoto> own = arranger.inOrder(photos.on(neighbour));
        // Also waits for photos, or has none by its nature: it stays as it is.
        if (own.isEmpty())
            continue;
        if (step < 0)
            std::reverse(own.begin(), own.end());
        indexes.append(other);
        lists.append(own);
    }
    const auto shifted = PageFill::shift(lists, need);
    if (!shifted)
        return {};
    PageNeighbours::Shifted result{.taken = shifted->taken};
    for (qsizetype i = 0; i < shifted->pages.size(); ++i)
        result.pages.append({indexes.at(i), shifted->pages.at(i)});
    return result;
}
} // namespace

QList<double> PageNeighbours::times(const Book &book, const BookPhotos &photos, int page, std::optional<double> former)
{
    const QList<double> own = timesOn(book, photos, page);
    if (!own.isEmpty())
        return own;
    QList<double> around = nearestTimes(book, photos, page, -1) + nearestTimes(book, photos, page, 1);
    if (former)
        around.append(*former);
    return around;
}

PageFill::Window PageNeighbours::window(const Book &book, const BookPhotos &photos, int page,
                                        std::optional<double> former)
{
    const BookChapter *chapter = book.chapterOf(page);
    if (chapter && chapter->from && chapter->to && *chapter->from <= *chapter->to)
        return {*chapter->from, *chapter->to};
    QList<double> before = nearestTimes(book, photos, page, -1);
    if (former)
        before.append(*former);
    return PageFill::period(timesOn(book, photos, page), before, nearestTimes(book, photos, page, 1));
}

std::optional<PageNeighbours::Shifted> PageNeighbours::shift(const Book &book, const BookPhotos &photos,
                                                             const PageArranger &arranger, int page, int need)
{
    const auto after = shiftFrom(book, photos, arranger, page, need, 1);
    const auto before = shiftFrom(book, photos, arranger, page, need, -1);
    return after && (!before || after->pages.size() <= before->pages.size()) ? after : before;
}

void PageNeighbours::rearrange(Book &book, const Shifted &shifted, const PageArranger &arranger)
{
    QHash<qint64, BookSlot> former; // whoever stays on its page keeps its crop
    for (const auto &[index, photos] : shifted.pages) {
        former.clear();
        for (const BookSlot &slot : filledSlots(book.pages.at(index)))
            former.insert(slot.fileID, slot);
        QList<BookSlot> slots;
        for (const AlbumPhoto &photo : photos)
            slots.append(former.value(photo.id, BookSlot{photo.id}));
        BookPage &page = book.pages[index];
        page = arranger.arranged(page, slots, arranger.layoutFor(photos, page.layout));
    }
}
