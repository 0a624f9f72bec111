#include "Albums/BookPages.h"

#include "Albums/BookValues.h"

#include <gtest/gtest.h>

using namespace BookValues;
using Pages = QList<QList<qint64>>;

namespace
{
Book book(const Pages &pages)
{
    Book book;
    for (const QList<qint64> &photos : pages)
        book.pages.append(page(PageTemplates::with(int(photos.size())).first(), photos));
    return book;
}
} // namespace

TEST(BookPages, APhotoPutOnAnotherChangesPlacesWithIt)
{
    struct Case {
        qint64 photo;
        SlotRef target;
        Pages wanted;
    };
    const Pages before = {{1, 2}, {3}, {0}};
    const QList<Case> cases = {
        {1, {1, 0}, {{3, 2}, {1}, {0}}}, // both are in the book
        {1, {0, 1}, {{2, 1}, {3}, {0}}}, // on the same page
        {2, {2, 0}, {{1, 0}, {3}, {2}}}, // to an empty place
        {9, {1, 0}, {{1, 2}, {9}, {0}}}, // from outside: the other one leaves the book
        {9, {2, 0}, {{1, 2}, {3}, {9}}},
        {3, {1, 0}, before}, // it is there already
        {1, {1, 7}, before},
        {1, {3, 0}, before},
        {1, {-1, 0}, before},
    };
    for (const Case &test : cases) {
        Book changed = book(before);
        for (BookPage &page : changed.pages) {
            for (auto &slot : page.slots) {
                if (slot)
                    slot->zoom = 2;
            }
        }
        const Book former = changed;
        EXPECT_EQ(BookPages::place(changed, test.photo, test.target), test.wanted != before);
        EXPECT_EQ(ids(changed), test.wanted) << test.photo;
        for (int page = 0; page < changed.pages.size(); ++page) {
            for (int slot = 0; slot < changed.pages.at(page).slots.size(); ++slot) {
                const auto &now = changed.pages.at(page).slots.at(slot);
                if (now && now != former.pages.at(page).slots.at(slot)) {
                    EXPECT_EQ(now->zoom, 1) << "whoever moved is cropped anew";
                }
            }
        }
    }
}

TEST(BookPages, TwoPagesComeAtATimeSoThatTheOthersKeepTheirSides)
{
    Book changed = book({{1}, {2}, {3}, {4}});
    changed.pages[2].chapter = 1;
    EXPECT_EQ(BookPages::insertSpread(changed, 2), 3);
    EXPECT_EQ(ids(changed), (Pages{{1}, {2}, {3}, {0}, {0, 0}, {4}}));
    EXPECT_EQ(changed.pages.at(3).chapter, 1);
    EXPECT_EQ(changed.pages.at(4).chapter, 1);
    EXPECT_EQ(BookPages::insertSpread(changed, 20), 6);
    EXPECT_EQ(changed.pages.at(6).chapter, std::nullopt);

    Book single = book({{1}});
    BookPages::insertSpread(single, 0);
    EXPECT_EQ(ids(single), (Pages{{1}, {0}, {0, 0}, {0}})) << "paper has two sides";
    Book none;
    EXPECT_EQ(BookPages::insertSpread(none, 0), 0);
    EXPECT_EQ(none.pages.size(), 2);
}

TEST(BookPages, ASpreadGoesAsItLiesInTheBook)
{
    const Pages before = {{1}, {2}, {3}, {4}, {5}, {6}};
    const QList<std::pair<int, Pages>> cases = {
        {0, {{3}, {4}, {5}, {6}}},
        {1, {{1}, {4}, {5}, {6}}},
        {2, {{1}, {4}, {5}, {6}}},
        {5, {{1}, {2}, {3}, {4}}}, // or their number would stay odd for good
        {6, before},
        {-1, before},
    };
    for (const auto &[page, wanted] : cases) {
        Book changed = book(before);
        BookPages::removeSpread(changed, page);
        EXPECT_EQ(ids(changed), wanted) << page;
    }
    Book last = book({{1}, {2}});
    BookPages::removeSpread(last, 1);
    EXPECT_EQ(last.pages.size(), 2);
}
