/*
 * Checks where the three layouts put their tiles, with the numbers worked out by hand. Each test
 * calls arrange() with a window and a count, after the sections or separators have been set, and
 * then asks for frames, neighbours or the tiles in a view. The quick search of tilesIn() is
 * compared with a plain look at every tile.
 */
#include "Views/Tiles/FlowLayout.h"
#include "Views/Tiles/SquareLayout.h"
#include "Views/Tiles/StripLayout.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
// What a view of this rectangle needs to show, by looking at every tile.
TileLayout::Range lookedUp(const TileLayout &layout, int count, const QRectF &view)
{
    // Starts inside out, so the first hit sets both ends. An end of 0 afterwards means that no
    // tile was met.
    TileLayout::Range range{count, 0};
    for (int i = 0; i < count; ++i) {
        if (layout.frame(i).intersects(view))
            range = {std::min(range.first, i), i + 1};
    }
    return range;
}

void expectTilesInView(const TileLayout &layout, int count, const QSizeF &window, bool vertical)
{
    const double length = vertical ? layout.contentSize().height() : layout.contentSize().width();
    // Steps far smaller than a tile, and not whole ones, bring the view's edge to many places
    // within tiles and gaps.
    for (double at = 0; at < length; at += 37.5) {
        const QRectF view(vertical ? QPointF(0, at) : QPointF(at, 0), window);
        const TileLayout::Range needed = lookedUp(layout, count, view);
        const TileLayout::Range given = layout.tilesIn(view);
        // The view may lie where there are headings or free room alone, and then there is nothing
        // to compare.
        if (needed.end == 0)
            continue;
        EXPECT_LE(given.first, needed.first) << at;
        EXPECT_GE(given.end, needed.end) << at;
        // Whole rows, and at most those that touch the view.
        EXPECT_LE(given.end - given.first, needed.end - needed.first + 2 * layout.columns()) << at;
    }
}
} // namespace

TEST(SquareLayout, FillsTheWidthWithTilesOfWholePoints)
{
    SquareLayout layout;
    layout.arrange({900, 600}, 11);
    EXPECT_EQ(layout.columns(), 5);
    // Five tiles need 8 on either side and four gaps of 4, which leaves 868 of 900. A fifth is
    // 173.6, cut down to 173, so tiles follow each other every 177.
    EXPECT_EQ(layout.frame(0), QRectF(8, 8, 173, 173));
    EXPECT_EQ(layout.frame(4).left(), 716);
    EXPECT_EQ(layout.frame(10), QRectF(8, 8 + 2 * 177, 173, 173));
    EXPECT_EQ(layout.contentSize().height(), 8 + 3 * 177 - 4 + 8);
    EXPECT_EQ(layout.neighbor(2, 1), 7);
    EXPECT_EQ(layout.neighbor(2, -1), -1);
    // Below 7 would be 12, but the last of 11 tiles is 10.
    EXPECT_EQ(layout.neighbor(7, 1), -1);
    // The first tile ends at 181 and the second begins at 185.
    EXPECT_EQ(layout.tileAt({185, 8}), 1);
    EXPECT_EQ(layout.tileAt({183, 8}), -1) << "between two tiles";

    layout.arrange({20, 20}, 3);
    EXPECT_EQ(layout.columns(), 1);
    // Tiles don't get narrower than 40, even where the window is.
    EXPECT_EQ(layout.frame(2).width(), 40);
    layout.arrange({900, 600}, 0);
    EXPECT_EQ(layout.tilesIn({0, 0, 900, 600}), TileLayout::Range());
    EXPECT_EQ(layout.tileAt({20, 20}), -1);
}

TEST(SquareLayout, ColumnsChangeOnlyWellPastTheirLimit)
{
    // Each tile takes 170 and a gap of 4; the 12 are the two margins of 8 less the gap that the
    // last tile doesn't need.
    constexpr double five = 5 * 174 + 12, six = 6 * 174 + 12; // where that many tiles of 170 just fit
    struct Case {
        double width;
        int current, columns;
    };
    // Without current columns, the limit itself decides. With them, the neighbouring number has to
    // be passed by more than 23 points, so a window dragged about the limit doesn't flicker
    // between two arrangements. A larger jump goes straight to the number that fits.
    for (const Case &each : {Case{six - 1, 0, 5},
                             {six, 0, 6},
                             {six + 23, 5, 5},
                             {six + 24.5, 5, 6},
                             {six - 23, 6, 6},
                             {six - 24.5, 6, 5},
                             {six + 174, 5, 7},
                             {five - 174, 7, 4},
                             {0, 0, 1},
                             {-100, 3, 1}})
        EXPECT_EQ(SquareLayout::columnsFor(each.width, each.current), each.columns)
            << each.width << " with " << each.current;
}

TEST(TileLayout, FindsTheTilesInViewWithoutLookingAtAll)
{
    constexpr int count = 203;
    SquareLayout square;
    square.arrange({700, 500}, count);
    expectTilesInView(square, count, {700, 500}, true);
    FlowLayout flow;
    // Sections of one tile, of two and of 87, so a search has to cope with short rows as well as a
    // long run of full ones.
    flow.setSections({0, 1, 30, 31, 33, 120, 202});
    flow.arrange({700, 500}, count);
    expectTilesInView(flow, count, {700, 500}, true);
    StripLayout strip;
    strip.setSeparators({0, 7, 9, 10, 100});
    strip.arrange({700, 118}, count);
    expectTilesInView(strip, count, {700, 118}, false);
}

TEST(FlowLayout, HeadingsStayInViewUntilTheNextOnePushesThemOut)
{
    FlowLayout layout;
    layout.setSections({0, 7});
    layout.arrange({900, 600}, 9); // five columns: two rows, then one
    // From the top: 8 of margin, 56 for the heading, two rows of 177 and 24 before the next
    // section, which is 442. The footer then begins at 699.
    const double second = 8 + 56 + 2 * 177 + 24, footer = second + 56 + 177 + 24;
    EXPECT_EQ(layout.sectionTop(1), second);
    EXPECT_EQ(layout.contentSize().height(), footer + 200);
    const auto pinned = [&](double top) {
        QList<double> tops;
        for (const TileLayout::Extra &extra : layout.extrasIn({0, top, 900, 100}))
            tops.append(extra.frame.top() - top);
        return tops;
    };
    EXPECT_THAT(pinned(0), ElementsAre(8));
    EXPECT_THAT(pinned(200), ElementsAre(0));
    // The next heading stands 30 below the top, and the one before keeps 52 above it: 30 - 52 =
    // -22. The footer pushes in the same way, 40 - 52 = -12.
    EXPECT_THAT(pinned(second - 30), ElementsAre(-22, 30)) << "pushed up";
    EXPECT_THAT(pinned(footer - 40), ElementsAre(-12, 40)) << "the footer pushes the last one";
    EXPECT_EQ(layout.sectionAt(second - 2), 0);
    // A section begins a point early, so a view that stops just short of its heading already
    // counts as there.
    EXPECT_EQ(layout.sectionAt(second - 1), 1);
    EXPECT_EQ(layout.sectionAt(-50), 0);

    layout.setSections({});
    layout.arrange({900, 600}, 0);
    // The margin of 8 and the footer's 200 remain when there are no photos.
    EXPECT_EQ(layout.contentSize().height(), 208);
    EXPECT_EQ(layout.sectionAt(0), -1);
    ASSERT_EQ(layout.extrasIn({0, 0, 900, 600}).size(), 1);
    EXPECT_EQ(layout.extrasIn({0, 0, 900, 600}).first().frame, QRectF(0, 8, 900, 100));
}

TEST(FlowLayout, UpAndDownGoToTheNearestTileOfTheNextRow)
{
    FlowLayout layout;
    layout.setSections({0, 7, 8});
    layout.arrange({900, 600}, 20); // rows: 0-4, 5-6, 7, 8-12, 13-17, 18-19
    struct Case {
        int from, direction, to;
    };
    // The column is kept where the next row has it. From 3, the fourth in its row, the way down
    // leads to 6, the last of a row of two; 12 and 7 meet in a row of one. Places outside the list
    // lead nowhere.
    for (const Case &each : {Case{0, -1, -1},
                             {3, 1, 6},
                             {5, 1, 7},
                             {7, 1, 8},
                             {12, -1, 7},
                             {9, 1, 14},
                             {17, 1, 19},
                             {18, 1, -1},
                             {20, -1, -1},
                             {-1, 1, -1}})
        EXPECT_EQ(layout.neighbor(each.from, each.direction), each.to) << each.from;
    layout.arrange({30, 600}, 20);
    EXPECT_EQ(layout.frame(0).width(), 40);
}

TEST(StripLayout, SeparatorsTakeTheirRoomBetweenTiles)
{
    StripLayout layout;
    layout.setSeparators({1, 4});
    layout.arrange({300, 118}, 5);
    EXPECT_EQ(layout.frame(0), QRectF(6, 6, 96, 96));
    // A separator stands in for the usual gap of 4: its 36 follow the first tile directly, from
    // 102 to 138.
    EXPECT_EQ(layout.frame(1).left(), 6 + 96 + 36);
    EXPECT_EQ(layout.frame(2).left(), layout.frame(1).right() + 4);
    EXPECT_EQ(layout.contentSize().width(), layout.frame(4).right() + 6);
    const QList<TileLayout::Extra> all = layout.extrasIn({0, 0, 1000, 118});
    ASSERT_EQ(all.size(), 2);
    EXPECT_EQ(all.first().index, 1);
    EXPECT_EQ(all.first().frame, QRectF(102, 6, 36, 96));
    EXPECT_EQ(layout.extrasIn({110, 0, 10, 118}).size(), 1) << "a separator with no tile of its own in view";

    layout.setSeparators({0});
    layout.arrange({300, 118}, 2);
    // A separator before the first tile moves the whole strip by 36.
    EXPECT_EQ(layout.frame(0).left(), 6 + 36);
    EXPECT_EQ(layout.frame(1).left(), 6 + 36 + 100);
}
