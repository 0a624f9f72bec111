/*
 * Tests where photos and text land on the printed pages and cover of a book. Positions are in
 * points, 72 to an inch, measured from the corner of the paper, which is larger than the trimmed
 * page by a bleed of 9 points. Pages alternate between right and left, beginning with a right one,
 * so the side without bleed alternates too. The tests build a small book, lay it out and compare
 * the rectangles with sums worked out by hand.
 */
#include "Albums/Print/PrintLayout.h"
#include "Albums/BookFormats.h"

#include <gtest/gtest.h>

namespace
{
constexpr double Close = 1e-9;

// Compares edges rather than sizes, with a tolerance because the expected values come from
// fractions of inches.
void expectClose(const QRectF &one, const QRectF &other)
{
    EXPECT_NEAR(one.left(), other.left(), 1e-6);
    EXPECT_NEAR(one.top(), other.top(), 1e-6);
    EXPECT_NEAR(one.right(), other.right(), 1e-6);
    EXPECT_NEAR(one.bottom(), other.bottom(), 1e-6);
}

// A book with these layouts, each place filled with photo 1.
Book bookOf(BookFormat format, const QList<PageTemplate> &layouts)
{
    // Four places are more than some layouts use; the surplus ones are ignored, so one helper
    // serves them all.
    Book book{.format = format, .title = QStringLiteral("Summer")};
    for (const PageTemplate layout : layouts)
        book.pages.append({.layout = layout, .slots = {BookSlot{1}, BookSlot{1}, BookSlot{1}, BookSlot{1}}});
    return book;
}

const QHash<qint64, AlbumPhoto> onePhoto{{1, {.id = 1, .path = QStringLiteral("/a.jpg"), .focus = {0.2, 0.7}}}};
} // namespace

TEST(PrintLayout, HasBleedEverywhereButWhereItIsBound)
{
    const struct {
        BookFormat format;
        QSizeF trim, paper;
    } sizes[] = {{BookFormat::SmallSquare, {504, 504}, {513, 522}},
                 {BookFormat::StandardLandscape, {684, 576}, {693, 594}},
                 {BookFormat::StandardPortrait, {576, 720}, {585, 738}},
                 {BookFormat::LargeLandscape, {936, 792}, {945, 810}},
                 {BookFormat::LargeSquare, {864, 864}, {873, 882}}};
    for (const auto &size : sizes) {
        const auto pages =
            PrintLayout::pages(bookOf(size.format, {PageTemplate::FullBleed, PageTemplate::TwoColumnsBleed}), onePhoto);
        EXPECT_EQ(pages[0].paper, size.paper);
        // The first page is bound on its left, so its trim starts at x = 0. The second is bound on
        // its right and starts after 9 points of bleed. Both have bleed above and below: 504 + 9 =
        // 513 wide and 504 + 18 = 522 high for the small square.
        EXPECT_EQ(pages[0].trim, QRectF({0, 9}, size.trim));
        EXPECT_EQ(pages[1].trim, QRectF({9, 9}, size.trim));
        expectClose(pages[0].photos[0].area, {{}, size.paper});
        // The photos of a left page meet in the middle of what stays of it, and end where it is bound.
        const double middle = 9 + size.trim.width() / 2;
        // For the small square the middle is 9 + 252 = 261, so the outer photo is 261 points wide
        // with its bleed and the inner one 252.
        expectClose(pages[1].photos[0].area, {0, 0, middle, size.paper.height()});
        expectClose(pages[1].photos[1].area, {middle, 0, size.paper.width() - middle, size.paper.height()});
    }
}

TEST(PrintLayout, PlacesPhotosWithinTheMarginsAsTheScreenDoes)
{
    Book book = bookOf(BookFormat::StandardLandscape, {PageTemplate::HeroSideTwo});
    book.pages[0].slots[1] = std::nullopt;
    book.pages[0].slots[2] = BookSlot{.fileID = 2};
    // Only the horizontal focus is set on the place; the vertical one, 0.7, still comes from the
    // photo.
    book.pages[0].slots[0]->focusX = 0.9;
    const PrintedPage page = PrintLayout::pages(book, onePhoto)[0];
    ASSERT_EQ(page.photos.size(), 1); // one place is empty, and the album no longer has photo 2
    EXPECT_EQ(page.lost, 1);
    // The right edge is at 3.885 + 5.115 = 9 inches, half an inch inside the 9.5 inch page. No 9
    // is added to x, as this page is bound on its left.
    expectClose(page.photos[0].area, {3.885 * 72, 9 + 0.5 * 72, 5.115 * 72, 7 * 72});
    EXPECT_EQ(page.photos[0].focus, QPointF(0.9, 0.7));
}

TEST(PrintLayout, SetsTitlesAndCaptions)
{
    Book book = bookOf(BookFormat::StandardPortrait, {PageTemplate::Title, PageTemplate::Single, PageTemplate::Single});
    book.chapters = {{.title = QStringLiteral("The Lake")}};
    book.chapterStyle = ChapterStyle::Caption;
    for (BookPage &page : book.pages)
        page.chapter = 0;
    const auto pages = PrintLayout::pages(book, onePhoto);
    ASSERT_EQ(pages[0].lines.size(), 1);
    EXPECT_EQ(pages[0].lines[0].size, 28);
    EXPECT_EQ(pages[0].lines[0].area.center(), pages[0].trim.center());
    ASSERT_EQ(pages[1].lines.size(), 1);
    EXPECT_EQ(pages[1].lines[0].size, 12);
    // The caption ends at 10 - 0.85 + 0.35 = 9.5 inches, on the lower margin of the 10 inch page.
    // The 9 in x is there because this is a left page.
    expectClose(pages[1].lines[0].area, {9 + 0.5 * 72, 9 + (10 - 0.85) * 72, 6.9 * 72, 0.35 * 72});
    // The third page is in the same chapter, but the caption isn't repeated.
    EXPECT_TRUE(pages[2].lines.isEmpty());
}

TEST(PrintLayout, FoldsTheCoverAroundItsSpine)
{
    Book book = bookOf(BookFormat::SmallSquare, {});
    const QSizeF size(1048, 522);
    // A spine of 22 points is the narrowest that gets a title; at 21.9 only the front has one.
    const PrintedPage narrow = PrintLayout::cover(book, onePhoto[1], size, 21.9);
    EXPECT_EQ(narrow.lines.size(), 1);
    const PrintedPage wide = PrintLayout::cover(book, onePhoto[1], size, 22);
    ASSERT_EQ(wide.lines.size(), 2);
    EXPECT_NEAR(wide.lines[1].area.center().x(), 524, Close);
    EXPECT_NEAR(wide.lines[1].size, 9.9, Close);
    EXPECT_EQ(wide.lines[1].turn, 90);
    const double band = 0.16 * 522;
    // The width is two pages of 513 and a spine of 22. The spine is centred on 524, so the front
    // starts at 524 + 11 = 535. The band for the title takes the lowest 16% of the height, about
    // 83.5 points.
    expectClose(wide.photos[0].area, {535, 0, 513, 522 - band});
    EXPECT_NEAR(wide.lines[0].size, 0.32 * band, Close);
    EXPECT_NEAR(wide.lines[0].area.center().x(), 535 + 513 / 2., Close);

    book.title = QStringLiteral(" \n ");
    const PrintedPage untitled = PrintLayout::cover(book, onePhoto[1], size, 22);
    EXPECT_TRUE(untitled.lines.isEmpty());
    // A title of nothing but white space counts as none: the band goes too and the photo fills the
    // front.
    expectClose(untitled.photos[0].area, {535, 0, 513, 522});

    const struct {
        BookFormat format;
        QSizeF cover;
    } covers[] = {{BookFormat::SmallSquare, {1030, 522}},
                  {BookFormat::StandardLandscape, {1390, 594}},
                  {BookFormat::StandardPortrait, {1174, 738}},
                  {BookFormat::LargeLandscape, {1894, 810}},
                  {BookFormat::LargeSquare, {1750, 882}}};
    // With a spine of 4 points the small square needs 2 × 513 + 4 = 1030.
    for (const auto &cover : covers)
        EXPECT_EQ(PrintLayout::usualCover(cover.format, 4), cover.cover);
}
