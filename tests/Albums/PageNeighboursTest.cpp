#include "Albums/PageNeighbours.h"

#include "Albums/BookValues.h"

#include <cmath>
#include <gtest/gtest.h>

using namespace BookValues;

namespace
{
const BookPhotos album(photos(9));
const PageArranger arranger(album, BookFormat::StandardLandscape, false);
constexpr double hour = 3600;

auto shift(const Book &book, int page, int need)
{
    return PageNeighbours::shift(book, album, arranger, page, need);
}
} // namespace

TEST(PageNeighbours, APagesTimeIsThatOfItsChapterItsPhotosOrItsNeighbours)
{
    Book book;
    book.pages = {page(PageTemplate::Single, {1}), page(PageTemplate::Single, {0}), page(PageTemplate::Title, {}),
                  page(PageTemplate::TwoRows, {5, 6}, 0), page(PageTemplate::Single, {8}, 1)};
    const auto window = [&](int page) { return PageNeighbours::window(book, album, page); };
    EXPECT_EQ(window(0), (PageFill::Window{-2 * hour, 4 * hour}));
    EXPECT_EQ(window(1), (PageFill::Window{-2 * hour, 9 * hour})) << "between the photos before and after it";
    EXPECT_EQ(PageNeighbours::window(book, album, 1, 9 * hour), (PageFill::Window{-2 * hour, 12 * hour}))
        << "and what was on it";
    EXPECT_EQ(window(3), (PageFill::Window{2 * hour, 9 * hour}));

    book.chapters = {{QStringLiteral("Trip"), 4 * hour, 7 * hour}, {QStringLiteral("Wrong"), 7 * hour, 4 * hour}};
    EXPECT_EQ(window(3), (PageFill::Window{4 * hour, 7 * hour}));
    EXPECT_EQ(window(4), (PageFill::Window{5 * hour, 11 * hour})) << "ends before it begins";

    book.pages = {page(PageTemplate::Single, {0})};
    EXPECT_TRUE(std::isinf(window(0).from) && std::isinf(window(0).to));
}

TEST(PageNeighbours, PhotosMoveUpFromTheSideWhereFewerPagesChange)
{
    Book book;
    book.pages = {page(PageTemplate::ThreeColumns, {1, 2, 3}), page(PageTemplate::Single, {0}),
                  page(PageTemplate::Single, {4}), page(PageTemplate::TwoRows, {5, 6})};
    const auto before = shift(book, 1, 1);
    ASSERT_TRUE(before);
    EXPECT_EQ(ids(before->taken), QList<qint64>{3}) << "the nearest photo of the page before";
    ASSERT_EQ(before->pages.size(), 1);
    EXPECT_EQ(before->pages.first().first, 0);

    book.pages[2] = page(PageTemplate::TwoRows, {4, 7});
    EXPECT_EQ(ids(shift(book, 1, 1)->taken), QList<qint64>{4}) << "forwards when both are as good";

    book.pages[0] = page(PageTemplate::Single, {1});
    book.pages[2] = page(PageTemplate::Single, {4});
    const auto along = shift(book, 1, 1);
    ASSERT_TRUE(along);
    EXPECT_EQ(ids(along->taken), QList<qint64>{4});
    ASSERT_EQ(along->pages.size(), 2);
    EXPECT_EQ(ids(along->pages.at(0).second), QList<qint64>{5});
    EXPECT_EQ(ids(along->pages.at(1).second), QList<qint64>{6});
    EXPECT_FALSE(shift(book, 1, 2)) << "nobody can spare two";

    book.pages[3].chapter = 1;
    EXPECT_FALSE(shift(book, 1, 1)) << "another chapter";
}

TEST(PageNeighbours, PagesWithoutPhotosAreLeftAsTheyAre)
{
    Book book;
    book.pages = {page(PageTemplate::Single, {0}), page(PageTemplate::TwoColumns, {0, 0}),
                  page(PageTemplate::Title, {}), page(PageTemplate::TwoRows, {5, 6})};
    const auto shifted = shift(book, 0, 1);
    ASSERT_TRUE(shifted);
    ASSERT_EQ(shifted->pages.size(), 1);
    const Book before = book;
    PageNeighbours::rearrange(book, *shifted, arranger);
    EXPECT_EQ(book.pages.first(3), before.pages.first(3));
    EXPECT_EQ(ids(book.pages.at(3)), QList<qint64>{6});
}

TEST(PageNeighbours, OnlyWhoStaysOnItsPageKeepsItsCrop)
{
    Book book;
    book.pages = {page(PageTemplate::Single, {0}), page(PageTemplate::TwoRows, {1, 2}, {}),
                  page(PageTemplate::ThreeColumns, {3, 4, 5})};
    for (BookPage &page : book.pages) {
        for (auto &slot : page.slots) {
            if (slot)
                slot->zoom = 3;
        }
    }
    PageNeighbours::Shifted shifted{.taken = {photo(1, 1)},
                                    .pages = {{1, {photo(2, 2), photo(3, 3)}}, {2, {photo(4, 4), photo(5, 5)}}}};
    PageNeighbours::rearrange(book, shifted, arranger);
    QHash<qint64, double> zooms;
    for (const BookPage &page : book.pages) {
        for (const BookSlot &slot : filledSlots(page))
            zooms.insert(slot.fileID, slot.zoom);
    }
    EXPECT_EQ(zooms, (QHash<qint64, double>{{2, 3}, {3, 1}, {4, 3}, {5, 3}}));
}
