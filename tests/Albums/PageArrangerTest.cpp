#include "Albums/PageArranger.h"

#include "Albums/BookValues.h"

#include <gtest/gtest.h>

using namespace BookValues;

namespace
{
// 1 and 4 stand, 2 and 3 lie; 5 has no date. The later, the better.
const BookPhotos album({photo(1, 1, 0.66, 0.1), photo(2, 2, 1.5, 0.2), photo(3, 3, 1.5, 0.3), photo(4, 4, 0.66, 0.4),
                        photo(5, {}, 1.5, 0.9)});

QList<BookSlot> slots(const QList<qint64> &ids)
{
    QList<BookSlot> slots;
    for (const qint64 id : ids)
        slots.append(BookSlot{.fileID = id, .zoom = 1 + double(id), .focusX = 0.25});
    return slots;
}
} // namespace

TEST(PageArranger, APageFollowsTheBooksOrderAndKeepsItsCropsAndItsChapter)
{
    const BookPage before = page(PageTemplate::Single, {1}, 3);
    for (const bool newestFirst : {false, true}) {
        const PageArranger arranger(album, BookFormat::StandardLandscape, newestFirst);
        const BookPage after = arranger.arranged(before, slots({3, 5, 2}), PageTemplate::ThreeColumns);
        EXPECT_EQ(ids(after), newestFirst ? (QList<qint64>{5, 3, 2}) : (QList<qint64>{2, 3, 5}));
        EXPECT_EQ(after.chapter, 3);
        EXPECT_NE(after.id, before.id);
        for (const auto &slot : after.slots)
            EXPECT_EQ(*slot, slots({slot->fileID}).first());
    }
}

TEST(PageArranger, AnyNumberOfPhotosGivesAsManyPlacesAsTheLayoutHas)
{
    const PageArranger arranger(album, BookFormat::SmallSquare, false);
    for (const PageTemplate layout : PageTemplates::all()) {
        for (int count = 0; count <= 5; ++count) {
            const BookPage after = arranger.arranged({}, slots({1, 2, 3, 4, 5}).first(count), layout);
            EXPECT_EQ(after.slots.size(), PageTemplates::photoCount(layout));
            EXPECT_EQ(filledSlots(after).size(), std::min(count, PageTemplates::photoCount(layout)));
        }
    }
    EXPECT_TRUE(filledSlots(arranger.arranged({}, slots({77}), PageTemplate::Single)).isEmpty())
        << "it isn't in the album";
}

TEST(PageArranger, PhotosGetTheLayoutOfTheirShapes)
{
    const PageArranger arranger(album, BookFormat::SmallSquare, false);
    const auto best = [&](const QList<qint64> &ids) { return arranger.bestLayout(album.in(slots(ids))); };
    const auto isOf = [](std::optional<PageTemplate> layout, PageTemplate a, PageTemplate b) {
        return layout == a || layout == b;
    };
    EXPECT_TRUE(isOf(best({2, 3}), PageTemplate::TwoRows, PageTemplate::TwoRowsBleed));
    EXPECT_TRUE(isOf(best({1, 4}), PageTemplate::TwoColumns, PageTemplate::TwoColumnsBleed));
    EXPECT_FALSE(best({}));
    // Two lying photos side by side lose half of themselves; a layout for another number can't stay anyway.
    EXPECT_EQ(arranger.layoutFor(album.in(slots({2, 3})), PageTemplate::TwoColumns), *best({2, 3}));
    EXPECT_EQ(arranger.layoutFor(album.in(slots({2, 3})), PageTemplate::TwoRows), PageTemplate::TwoRows);
    EXPECT_EQ(PageTemplates::photoCount(arranger.layoutFor(album.in(slots({2, 3})), PageTemplate::Grid4)), 2);
    EXPECT_EQ(arranger.layoutFor({}, PageTemplate::Grid4), PageTemplate::Single);
}

TEST(PageArranger, TheBestPhotosStayInTheirPlaces)
{
    const PageArranger arranger(album, BookFormat::SmallSquare, false);
    EXPECT_EQ(arranger.bestOf(slots({4, 1, 5, 2}), PageTemplate::TwoRows), slots({4, 5}));
    EXPECT_EQ(arranger.bestOf(slots({1, 77}), PageTemplate::Single), slots({1})) << "not in the album: worth nothing";
    EXPECT_TRUE(arranger.bestOf(slots({1, 2}), PageTemplate::Title).isEmpty());
}
