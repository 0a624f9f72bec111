/*
 * Tests the strip of tiles below the loupe, above all the edges that mark where bursts begin and
 * end. StripTiles is the model that derives edges from neighbouring visible photos, and TileView
 * lays them out. Clicking an edge locks the strip to one burst, and the lock, the filter and the
 * photo store can each change the rows. Tests alter the store or the view state and read edges,
 * rows and positions back.
 */
#include "Views/Loupe/StripTiles.h"

#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Shared/LoupeSurface.h"
#include "Views/Tiles/TileView.h"

#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
Photo inBurst(std::optional<qint64> group, int size)
{
    Photo photo;
    photo.groupID = group;
    photo.groupSize = size;
    return photo;
}

// Photos 2 to 4 are burst 7, photos 5 and 6 burst 8.
class FilmstripTest : public testing::Test
{
protected:
    // Burst data is set before the loupe is created, and the change ends later through a callback,
    // so it is waited for.
    FilmstripTest() : folder(30)
    {
        screen.open(folder.path());
        bool done = false;
        screen.library()->photos()->changeMany(
            [](PhotoList &photos) {
                for (int i = 2; i < 7; ++i) {
                    photos.edit(i).groupID = i < 5 ? 7 : 8;
                    photos.edit(i).groupSize = i < 5 ? 3 : 2;
                    // Ranks start at 1 in each burst: photos 2 to 4 get 1 to 3, photos 5 and 6 get
                    // 1 and 2.
                    photos.edit(i).groupRank = i < 5 ? i - 1 : i - 4;
                }
            },
            [&] { done = true; });
        EXPECT_TRUE(eventually([&] { return done; }));
        screen.library()->view()->setLoupe(true);
        screen.show(QStringLiteral("Loupe {}"));
        view = screen.find<TileView>();
        strip = qobject_cast<StripTiles *>(view->model());
    }
    void click(const QPointF &point)
    {
        // The strip isn't at the window's origin, so the point is mapped from the view to the
        // scene first.
        QTest::mouseClick(screen.window(), Qt::LeftButton, {}, view->mapToScene(point).toPoint());
        screen.settle();
    }
    int selected() { return screen.library()->selection()->index(); }

    PhotoFolder folder;
    Screen screen;
    TileView *view;
    StripTiles *strip;
};
} // namespace

// An edge lies between a photo and the one before it, with null at the start of the strip. Where
// one burst follows another directly the result is a beginning, not an end. A group of one is no
// burst and has no edges.
TEST(FilmstripEdges, BurstsBeginAndEnd)
{
    using Edge = StripTiles::Edge;
    const Photo single = inBurst({}, 1), alone = inBurst(9, 1), a = inBurst(7, 3), b = inBurst(8, 2);
    EXPECT_EQ(StripTiles::edgeBetween(nullptr, a), Edge::Begins);
    EXPECT_EQ(StripTiles::edgeBetween(nullptr, alone), Edge::None);
    EXPECT_EQ(StripTiles::edgeBetween(&single, a), Edge::Begins);
    EXPECT_EQ(StripTiles::edgeBetween(&a, a), Edge::None);
    EXPECT_EQ(StripTiles::edgeBetween(&a, b), Edge::Begins);
    EXPECT_EQ(StripTiles::edgeBetween(&b, single), Edge::Ends);
    EXPECT_EQ(StripTiles::edgeBetween(&single, alone), Edge::None);
}

TEST_F(FilmstripTest, ALockNarrowsTheStripToItsBurst)
{
    // Burst 7 begins at 2, burst 8 at 5, and 7 is the first photo after them, where the last burst
    // ends.
    EXPECT_THAT(strip->edges(), ElementsAre(2, 5, 7));
    const QRectF second = view->tileRect(2);
    // The edge sits in the gap before the tile, so the click goes 18 pixels to the left of it.
    click({second.left() - 18, 50});
    EXPECT_TRUE(screen.library()->view()->filmstripFocus());
    EXPECT_EQ(strip->rowCount(), 3);
    EXPECT_EQ(selected(), 2) << "its first photo";
    screen.library()->selection()->setSelectedID(screen.library()->visible()->at(5).id);
    screen.settle();
    EXPECT_EQ(strip->rowCount(), 2) << "follows to another burst";
    // In the narrowed strip the burst begins at row 0. Clicking its edge again lifts the lock and
    // brings back the 30 photos.
    click({view->tileRect(0).left() - 18, 50});
    EXPECT_EQ(strip->rowCount(), 30);
}

TEST_F(FilmstripTest, ALockShowsShotsThatAFilterHides)
{
    screen.library()->photos()->patch(2, [](Photo &photo) { photo.rating = 3; });
    screen.library()->visible()->setFilter(Filter::Unrated);
    screen.settle();
    // Photo 2 is hidden, so the burst now begins with photo 3 at position 2. The edges after it
    // each move up by one: 5 to 4 and 7 to 6.
    ASSERT_THAT(strip->edges(), ElementsAre(2, 4, 6));
    const QString first = screen.library()->photos()->list().at(2).id;
    click({view->tileRect(2).left() - 18, 50});
    // Locking selects the burst's first shot even though the filter hides it, and the loupe shows
    // it.
    ASSERT_EQ(screen.find<LoupeSurface>()->photo().id, first);
    EXPECT_EQ(strip->rowCount(), 3);

    // Its tile follows, whoever changes it.
    const auto stars = [&] { return view->tileItem(0)->property("photo").value<Photo>().rating; };
    // The patch reaches the tile at once, while changeMany takes effect later and has to be waited
    // for.
    screen.library()->photos()->patch(2, [](Photo &photo) { photo.rating = 5; });
    EXPECT_EQ(stars(), 5);
    screen.library()->photos()->changeMany([](PhotoList &photos) { photos.edit(2).rating = 1; });
    EXPECT_TRUE(eventually([&] { return stars() == 1; }));
    EXPECT_EQ(screen.find<LoupeSurface>()->photo().rating, 1);
}

TEST_F(FilmstripTest, EdgesFollowPhotosThatComeGoAndJoinABurst)
{
    PhotoStore *photos = screen.library()->photos();
    // Takes a position in the store, not in the strip, so it stays the same while the filter hides
    // photos.
    const auto rate = [&](int position, int stars) {
        photos->patch(position, [stars](Photo &photo) { photo.rating = stars; });
    };
    screen.library()->visible()->setFilter(Filter::Unrated);
    rate(0, 3);
    EXPECT_THAT(strip->edges(), ElementsAre(1, 4, 6));
    for (int position = 2; position < 5; ++position)
        rate(position, 3);
    // Photos 0 and 2 to 4 are hidden, which leaves 1, 5, 6, 7 and so on. Burst 8 begins at
    // position 1 and ends before position 3.
    EXPECT_THAT(strip->edges(), ElementsAre(1, 3));
    // Brings them back out of order, so that photos join a burst in its middle, at its end and at
    // its beginning.
    for (const int position : {3, 0, 4, 2})
        rate(position, 0);
    EXPECT_THAT(strip->edges(), ElementsAre(2, 5, 7));
    bool isDone = false;
    photos->changeMany(
        [](PhotoList &list) {
            for (int i = 2; i < 7; ++i) {
                list.edit(i).groupID = 7;
                list.edit(i).groupRank = i - 1;
                list.edit(i).groupSize = 5;
            }
        },
        [&] { isDone = true; });
    ASSERT_TRUE(eventually([&] { return isDone; }));
    // The two bursts became one of five, so the edge at 5 must go.
    EXPECT_THAT(strip->edges(), ElementsAre(2, 7));
}

// A click leaves the strip where it is, so that the tile doesn't slip away from the pointer. A
// move by other means centres the selected tile, and so does a change of width.
TEST_F(FilmstripTest, StaysUnderAClickAndFollowsTheKeys)
{
    const double position = view->position();
    click(view->tileRect(7).center());
    EXPECT_EQ(selected(), 7);
    EXPECT_EQ(view->position(), position);
    screen.library()->selection()->move(10);
    const auto centred = [&] { return std::abs(view->tileRect(17).center().x() - view->width() / 2) < 2; };
    EXPECT_TRUE(eventually(centred));
    EXPECT_TRUE(view->tileItem(17)->property("current").toBool());
    view->parentItem()->setWidth(view->width() / 2);
    EXPECT_TRUE(eventually(centred));
}

TEST_F(FilmstripTest, NothingIsCentredAnyMoreOnceItIsClosed)
{
    // A message handler is a plain function pointer, so the lambda can't capture and needs a
    // static list. It is cleared because it outlives a single run.
    static QStringList complaints;
    complaints.clear();
    const auto before =
        qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &text) { complaints << text; });
    // Two changes ask for centring, and the loupe is replaced before they settle. Work still
    // pending for the closed strip would show up as a logged warning.
    view->parentItem()->setWidth(view->width() / 2);
    screen.library()->view()->setFilmstripFocus(true);
    screen.show(QStringLiteral("Item {}"));
    qInstallMessageHandler(before);
    EXPECT_EQ(complaints, QStringList());
}
