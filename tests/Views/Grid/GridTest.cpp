/*
 * Drives a grid of photo tiles through real mouse events and through the library behind it, then
 * compares the tiles, the selection and the scroll position. The fixture makes a folder of test
 * photos, opens it in a Screen and keeps pointers to the grid and its TileView. Selection, filter
 * and flags live in the library, so tests change them there and settle the screen before they look
 * at tiles. The date tests at the end bring their own catalog, which spreads forty photos over
 * four months.
 */
#include "Library/Decisions/Decisions.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Grid/GridGuide.h"
#include "Views/Shared/PhotoImage.h"
#include "Views/Tiles/PhotoTile.h"
#include "Views/Tiles/TileView.h"

#include <QDateTime>
#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
// The view pointer is raw and belongs to the scene, so it is good only until the next
// screen.show(). A test that shows something else has to call show() again before it touches view.
class GridTest : public testing::Test
{
protected:
    // The folder has to exist on disk before the screen opens its path, and the grid is created
    // last, over photos that are already open.
    void open(int photos)
    {
        folder = std::make_unique<PhotoFolder>(photos);
        screen.open(folder->path());
        show();
    }
    // Creates a new Grid item on each call and looks up its view again. Tests use this to leave
    // and come back while the library keeps its state.
    void show()
    {
        grid = screen.show(QStringLiteral("Grid {}"));
        view = screen.find<TileView>();
    }
    void click(int position, Qt::KeyboardModifiers modifiers = {}, bool twice = false)
    {
        // The tile's centre goes to the window without mapping, which works because the view
        // starts at the window's top left corner. The tile must be scrolled into view, or the
        // click lands elsewhere.
        const QPoint point = view->tileRect(position).center().toPoint();
        (twice ? QTest::mouseDClick : QTest::mouseClick)(screen.window(), Qt::LeftButton, modifiers, point, -1);
        screen.settle();
    }
    // Is -1 when nothing is selected, as with a filter that no photo passes.
    int selected() { return screen.library()->selection()->index(); }
    // The positions of the tiles with a mark of this kind.
    QList<int> tilesThat(const char *property)
    {
        // Marks are read from the tile items, so pending updates have to reach them first.
        screen.settle();
        QList<int> positions;
        for (int i = 0; i < screen.library()->visible()->count(); ++i) {
            // A photo without a tile item at the moment is skipped, so a mark on a photo far out
            // of view isn't reported. The positions come out in ascending order.
            if (const QQuickItem *tile = view->tileItem(i); tile && tile->property(property).toBool())
                positions.append(i);
        }
        return positions;
    }

    Screen screen;
    std::unique_ptr<PhotoFolder> folder;
    QPointer<QQuickItem> grid;
    TileView *view = nullptr;
};
} // namespace

// Control adds 9 and then 4 to the clicked 7, and the last one clicked is current. Shift then
// replaces these three with the run from the current 4 to the clicked 6. A double click with
// Control goes on choosing and must not open the loupe, while a plain one does.
TEST_F(GridTest, ClicksSelectAndADoubleClickOpens)
{
    open(30);
    click(7);
    EXPECT_THAT(tilesThat("current"), ElementsAre(7));
    click(9, Qt::ControlModifier);
    click(4, Qt::ControlModifier);
    EXPECT_THAT(tilesThat("selected"), ElementsAre(4, 7, 9));
    EXPECT_THAT(tilesThat("current"), ElementsAre(4));
    click(6, Qt::ShiftModifier);
    EXPECT_THAT(tilesThat("selected"), ElementsAre(4, 5, 6));
    click(8, Qt::ControlModifier, true);
    EXPECT_FALSE(screen.library()->view()->loupe()) << "photos were being chosen";
    click(2, {}, true);
    EXPECT_TRUE(screen.library()->view()->loupe());
    EXPECT_EQ(selected(), 2);
}

// Moving one row up goes to a tile that is already in view, so the scroll position has to stay
// exactly the same.
TEST_F(GridTest, TheSelectedPhotoIsInViewAndNothingElseMoves)
{
    open(200);
    screen.library()->selection()->move(120);
    screen.settle();
    EXPECT_TRUE(view->boundingRect().contains(view->tileRect(120)));
    const double position = view->position();
    QMetaObject::invokeMethod(grid, "moveVertically", Q_ARG(int, -1));
    screen.settle();
    // A row up is one full set of columns back. The count is taken from the layout because it
    // depends on the window's width.
    EXPECT_EQ(selected(), 120 - view->tileLayout()->columns());
    EXPECT_EQ(view->position(), position);

    // The selected photo is now out of view, and settling must not pull the view back to it.
    // Following happens when the selection changes, not at each update.
    view->setPosition(0); // looked elsewhere meanwhile
    screen.settle();
    EXPECT_EQ(view->position(), 0);
}

TEST_F(GridTest, TheSelectedPhotoStaysInASmallerWindow)
{
    open(200);
    const int columns = view->tileLayout()->columns();
    // Starting at 0, this is the first tile of the third row: with 5 columns it would be photo 10.
    screen.library()->selection()->move(2 * columns); // in the last row that can be seen
    screen.settle();
    // The first size takes away height, the second also takes width and so can change the columns,
    // and the third gives height back. The selected tile has to be whole in view after each one.
    for (const QSize &size : {QSize(1000, 400), QSize(700, 300), QSize(700, 900)}) {
        grid->setSize(size);
        screen.settle();
        EXPECT_TRUE(view->boundingRect().contains(view->tileRect(selected()))) << size.height();
    }
}

// Previews embedded in the files are read ahead, so a jump to the far end finds them in the cache
// and needs no blank tile.
TEST_F(GridTest, PhotosFarAwayShowInTheFirstFrame)
{
    open(400);
    const QImage picture = PhotoFiles::fourFields({300, 200});
    // These two files replace the ones at positions 200 and 399 and carry a small thumbnail
    // inside. One is for the jump to the end, the other for the check after trimming.
    for (const char *name : {"0200.jpg", "0399.jpg"})
        folder->add(QString::fromLatin1(name),
                    PhotoFiles::jpeg(picture, {.thumbnail = PhotoFiles::jpeg(picture.scaled(160, 107))}));
    const QString middle = screen.library()->visible()->at(200).path;
    const QString last = screen.library()->visible()->at(399).path;
    // The view is still at the top here, so the glimpse of the last photo can't come from its tile
    // being shown.
    ASSERT_TRUE(eventually([&] { return !screen.pictures()->cachedGlimpse(last).isNull(); }));
    view->setPosition(view->contentLength());
    // Settles just the view, without waiting for the whole screen, so that the tile is judged as
    // it first appears.
    view->settle();
    const auto *tile = view->tileItem(399);
    ASSERT_TRUE(tile);
    EXPECT_FALSE(tile->findChild<PhotoImage *>()->isBlank());

    // Trimming drops the glimpse of the middle photo. Moving the view has to start the reading
    // ahead anew, and it must reach photo 200 though the view stands at the top.
    screen.pictures()->trim(false); // the user worked elsewhere for a while
    EXPECT_TRUE(screen.pictures()->cachedGlimpse(middle).isNull());
    view->setPosition(0);
    EXPECT_TRUE(eventually([&] { return !screen.pictures()->cachedGlimpse(middle).isNull(); }));
}

// Under this filter a rejected photo leaves the list, so the one from 101 slides to 100. The
// selection goes to that neighbour by its ID, and the tile stays at the same spot in the view.
TEST_F(GridTest, ARejectedPhotoMakesRoomForItsNeighbour)
{
    open(200);
    screen.library()->visible()->setFilter(Filter::Unflagged);
    screen.library()->selection()->move(100);
    screen.settle();
    const QRectF place = view->tileRect(100);
    const QString next = screen.library()->visible()->at(101).id;
    screen.library()->decisions()->setFlag(FlagMark::Reject, false);
    screen.settle();
    EXPECT_EQ(screen.library()->selection()->selectedID(), next);
    EXPECT_THAT(tilesThat("current"), ElementsAre(100));
    EXPECT_EQ(view->tileRect(100), place);
}

// No photo here is picked, so the filter empties the grid and the index becomes -1. A key press in
// that state must do no harm, and when the photos return exactly one of them is current again.
TEST_F(GridTest, AFilterWithoutPhotosLeavesNothingToActOn)
{
    open(20);
    screen.library()->selection()->move(5);
    screen.library()->visible()->setFilter(Filter::Picked);
    screen.settle();
    EXPECT_EQ(view->tileCount(), 0);
    EXPECT_EQ(selected(), -1);
    QMetaObject::invokeMethod(grid, "moveVertically", Q_ARG(int, 1));
    screen.library()->visible()->setFilter(Filter::All);
    EXPECT_EQ(tilesThat("current").size(), 1) << "it is plain again which photo a key acts on";
}

// The place outlives the grid item, since show() creates a new one. It counts as long as the
// selection is the same; once another photo was chosen in the loupe, that photo comes into view
// instead.
TEST_F(GridTest, ComesBackToTheSamePlaceAfterALookAtAPhoto)
{
    open(300);
    screen.library()->selection()->move(150);
    screen.settle();
    // Scrolls away from where the selection alone would put the view, so that a restored place can
    // be told from one that was worked out from the selection.
    view->setPosition(view->position() + 200);
    screen.settle();
    const double position = view->position();
    show(); // made anew
    EXPECT_EQ(view->position(), position);
    screen.show(QStringLiteral("Loupe {}"));
    screen.library()->selection()->move(100);
    show();
    EXPECT_TRUE(view->boundingRect().contains(view->tileRect(250))) << "another photo was chosen meanwhile";
}

TEST_F(GridTest, TheScrollBarMovesThePhotosFromWhereTheyAre)
{
    open(400);
    view->setPosition(view->contentLength() / 2);
    screen.settle();
    const double start = view->position();
    // The handle's middle stands for the middle of what is in view. With a height of 700, a
    // content length of 7000 and a start of 3500 this gives (3500 + 350) / 7000 * 700 = 385.
    const QPoint handle(996, int((start + view->height() / 2) / view->contentLength() * view->height()));
    QTest::mousePress(screen.window(), Qt::LeftButton, {}, handle);
    screen.settle();
    // Pressing the handle must not make the photos jump; they move with the drag alone.
    EXPECT_NEAR(view->position(), start, 2);
    QTest::mouseMove(screen.window(), handle + QPoint(0, 70));
    // In a view 700 high, 70 pixels are a tenth of the track, so the content moves by a tenth of
    // its length. One percent is allowed for rounding and the handle's own size.
    EXPECT_NEAR(view->position(), start + view->contentLength() / 10, view->contentLength() / 100);
    QTest::mouseRelease(screen.window(), Qt::LeftButton, {}, handle + QPoint(0, 70));
    screen.settle();
    EXPECT_GT(view->position(), start);
}

// The window begins only 60 high, too low to hold a whole row, and then grows. Whatever was
// scrolled for the small size must not leave the first row cut off.
TEST_F(GridTest, TheFirstPhotosShowFromTheTopWhateverSizeTheWindowBeginsWith)
{
    folder = std::make_unique<PhotoFolder>(60);
    screen.open(folder->path());
    grid = screen.show(QStringLiteral("Grid {}"), {420, 60});
    view = screen.find<TileView>();
    grid->setSize({1000, 700});
    screen.settle();
    EXPECT_EQ(view->position(), 0);
}

// A hidden grid doesn't scroll after the selection. It catches up when it is shown again.
TEST_F(GridTest, OutOfSightItWaits)
{
    open(300);
    grid->setVisible(false);
    const double position = view->position();
    screen.library()->selection()->move(200);
    screen.settle();
    EXPECT_EQ(view->position(), position);
    grid->setVisible(true);
    screen.settle();
    EXPECT_TRUE(view->boundingRect().contains(view->tileRect(200)));
}

// Opening another folder holds the old tiles at once, before the new listing has arrived, so the
// view doesn't go empty in between.
TEST_F(GridTest, OldPhotosStayUntilTheNextAreThere)
{
    open(50);
    const PhotoFolder other(3);
    const auto *guide = grid->findChild<GridGuide *>();
    ASSERT_TRUE(guide);
    screen.library()->loading()->open(other.path(), false);
    EXPECT_TRUE(view->isHeld());
    // The new folder has a photo at position 2 as well, so a click on an old tile could easily
    // select the wrong one. Held tiles take no clicks.
    click(2);
    EXPECT_NE(selected(), 2) << "on a photo that is gone";
    ASSERT_TRUE(eventually([&] { return !view->isHeld(); }));
    screen.settle();
    EXPECT_EQ(view->tileCount(), 3);
    // The change of folders is animated, so full opacity and the resting place are waited for.
    ASSERT_TRUE(eventually([&] { return view->allTiles()->opacity() == 1 && view->allTiles()->x() == 0; }));

    const QTemporaryDir empty;
    // With no photo to wait for, the hold still has to end, or the old tiles would stay for good.
    screen.library()->loading()->open(empty.path(), false);
    ASSERT_TRUE(eventually([&] { return !view->isHeld(); })) << "an empty folder shows as well";
    screen.settle();
    EXPECT_EQ(view->tileCount(), 0);
}

// One file holds text and the other nothing. Both keep their tiles, as the folder still lists
// them.
TEST_F(GridTest, PhotosThatVanishOrCantBeReadLeaveATileOrNone)
{
    open(4);
    folder->add(QStringLiteral("0002.jpg"), "no photo at all");
    folder->add(QStringLiteral("0003.jpg"), {});
    screen.open(folder->path());
    screen.settle();
    EXPECT_EQ(view->tileCount(), 4);
    // Sizes down to nothing and one far wider than high put the column arithmetic to the test.
    // Afterwards the grid must still work and have one current tile.
    for (const QSize &size : {QSize(20, 20), QSize(1, 1), QSize(0, 0), QSize(3000, 30)}) {
        grid->setSize(size);
        screen.settle();
    }
    grid->setSize({1000, 700});
    EXPECT_EQ(tilesThat("current").size(), 1);
}

namespace
{
// A year's photos in one folder.
class YearCatalog : public CatalogNeighbour
{
public:
    explicit YearCatalog(const QString &folder) : m_folder(folder) {}
    // Answers at once, before returning. Of a requested period only the end is compared, which
    // suffices because the periods used here begin with the year. The end must be set, as it is
    // read without a check.
    void listing(const Request &request, std::function<void(std::optional<CatalogListing>)> answer) override
    {
        CatalogListing listing;
        listing.path = m_folder;
        for (int i = 0; i < 40; ++i) {
            // Ten photos for each month from January to April: photo 23 is dated 1 + 23 / 10 =
            // March, day 1 + 23 % 10 = 4. Names like 0023.jpg match files in the test folder.
            const QDateTime date(QDate(2024, 1 + i / 10, 1 + i % 10), QTime(12, 0));
            if (!request.collection || date.toSecsSinceEpoch() < *request.collection->end)
                listing.entries.append(
                    {{}, QStringLiteral("%1.jpg").arg(i, 4, 10, QChar(u'0')), {}, double(date.toSecsSinceEpoch())});
        }
        answer(listing);
    }

private:
    QString m_folder;
};

// A period from the start of 2024, with its ID serving as its name too. One month ends on 1
// February and so leaves the ten photos of January.
LibraryCollection period(const char *id, int months)
{
    const QDateTime start(QDate(2024, 1, 1), QTime(0, 0));
    return {LibraryCollection::Date, QLatin1String(id), QLatin1String(id), double(start.toSecsSinceEpoch()),
            double(start.addMonths(months).toSecsSinceEpoch())};
}
} // namespace

TEST(DateGridTest, AYearFlowsByMonthsAndRemembersItsPlace)
{
    const PhotoFolder folder(40);
    // The screen is handed a pointer to the catalog, so the catalog is declared first and outlives
    // it.
    YearCatalog catalog(folder.path());
    Screen screen(&catalog);
    const auto open = [&](const LibraryCollection &collection) {
        screen.library()->loading()->openCollection(collection);
        ASSERT_TRUE(eventually([&] { return !screen.library()->visible()->isEmpty(); }));
        screen.settle();
    };
    open(period("2024", 12));
    QQuickItem *grid = screen.show(QStringLiteral("Grid {}"));
    auto *view = screen.find<TileView>();
    auto *guide = screen.find<GridGuide>();
    EXPECT_EQ(guide->section(1).value(QStringLiteral("count")), 10);

    guide->jumpToSection(QStringLiteral("2024-03"));
    screen.settle();
    EXPECT_EQ(screen.library()->view()->flowActiveSectionID(), QStringLiteral("2024-03"));
    // Each month holds ten photos, so photo 20 is the first of the third section. Sections begin
    // on a new row; the one before fills rows 10 to 14 and 15 to 19, and one row up from 20 is 15.
    screen.library()->selection()->setSelectedID(screen.library()->visible()->at(20).id);
    QMetaObject::invokeMethod(grid, "moveVertically", Q_ARG(int, -1));
    EXPECT_EQ(screen.library()->selection()->index(), 15) << "the last row of the month before";
    screen.settle();

    const double position = view->position();
    // Goes to a shorter period and back. The place in the year has to be remembered although the
    // grid showed other photos meanwhile.
    open(period("2024-01", 1));
    EXPECT_EQ(screen.library()->visible()->count(), 10);
    open(period("2024", 12));
    ASSERT_TRUE(eventually([&] { return !view->isHeld(); }));
    screen.settle();
    EXPECT_EQ(view->position(), position);
}

// The same folder opens again while the grid is hidden and its height changes before the tiles are
// laid out. Once visible, the grid must still create the tile of the selected photo.
TEST(DateGridTest, TheWindowMayChangeWhileAFolderOpensOutOfSight)
{
    const PhotoFolder folder(40);
    YearCatalog catalog(folder.path());
    Screen screen(&catalog);
    screen.library()->loading()->openCollection(period("2024", 12));
    ASSERT_TRUE(eventually([&] { return !screen.library()->visible()->isEmpty(); }));
    QQuickItem *grid = screen.show(QStringLiteral("Grid {}"));
    const QString selected = screen.library()->selection()->selectedID();
    grid->setVisible(false);
    screen.open(folder.path());
    ASSERT_EQ(screen.library()->selection()->selectedID(), selected);
    grid->setHeight(500); // tiles have no places yet
    grid->setVisible(true);
    screen.settle();
    EXPECT_TRUE(screen.find<TileView>()->tileItem(screen.library()->selection()->index()));
}

TEST_F(GridTest, TheMenuOfAPhotoTakesTheKeys)
{
    open(10);
    // Keyboard focus goes to an active window, so without this wait the check below could find no
    // focus item at all.
    ASSERT_TRUE(QTest::qWaitForWindowActive(screen.window()));
    QTest::mouseClick(screen.window(), Qt::RightButton, {}, view->tileRect(3).center().toPoint());
    screen.settle();
    const QQuickItem *focus = screen.window()->activeFocusItem();
    // Climbs from the focused item to the overlay that holds popups. Without such an ancestor the
    // walk ends at null and the test fails.
    while (focus && !focus->inherits("QQuickOverlay"))
        focus = focus->parentItem();
    EXPECT_TRUE(focus);
}
