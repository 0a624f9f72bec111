/*
 * Checks the tiles of the grid from the list of photos down to the pixels, and the faces of people
 * beside them. VisibleTiles is compared with the library through its rows and signals, while
 * PhotoTile and PersonFace are shown in a window and grabbed. Faces come from an object that
 * merely collects the callbacks, so a test decides when an answer arrives, what it holds, and
 * whether a further request was made.
 */
#include "Views/Tiles/PhotoTile.h"
#include "Catalog/FaceImages.h"
#include "Library/Decisions/Decisions.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Faces/PersonFace.h"
#include "Views/Tiles/VisibleTiles.h"

#include <QAbstractItemModelTester>
#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>

TEST(VisibleTiles, FollowsThePhotosOnShow)
{
    const PhotoFolder folder(12);
    Screen screen;
    VisibleTiles tiles;
    // Attached while the model is still empty, so it checks each later change of the rows and
    // aborts at the first inconsistent one.
    const QAbstractItemModelTester tester(&tiles, QAbstractItemModelTester::FailureReportingMode::Fatal);
    tiles.setLibrary(screen.library());
    EXPECT_EQ(tiles.rowCount(), 0);
    screen.open(folder.path());
    EXPECT_EQ(tiles.rowCount(), 12);

    QSignalSpy changes(&tiles, &QAbstractItemModel::dataChanged);
    screen.library()->selection()->setSelectedID(tiles.key(4));
    // Selecting may touch tiles as well, so what it caused is forgotten before the rating is
    // counted.
    changes.clear();
    screen.library()->decisions()->setRating(3, false);
    ASSERT_EQ(changes.size(), 1) << "one photo, one tile";
    EXPECT_EQ(changes.first().first().toModelIndex().row(), 4);

    screen.library()->visible()->setFilter(Filter::Unrated);
    EXPECT_EQ(tiles.rowCount(), 11);
    // The photo with three stars has left the unrated ones, which took the rows from 12 to 11.
    // This rating goes to the photo selected now, and that one leaves too.
    screen.library()->decisions()->setRating(2, false);
    EXPECT_EQ(tiles.rowCount(), 10);
    screen.library()->visible()->setFilter(Filter::Stars5);
    EXPECT_EQ(tiles.rowCount(), 0);
    EXPECT_EQ(tiles.key(0), QString());
}

TEST(PhotoTile, SuggestionsLookUnlikeDecisions)
{
    Screen screen;
    auto *tile = qobject_cast<PhotoTile *>(screen.show(QStringLiteral("PhotoTileBase {}"), {173, 173}));
    const auto strip = [&](const Photo &photo, bool showSuggestions) {
        tile->setProperty("showSuggestions", showSuggestions);
        tile->setPhoto(photo);
        screen.settle();
        // The lowest 28 of the tile's 173 rows, where stars and flag are drawn.
        return screen.window()->grabWindow().copy(0, 145, 173, 28);
    };
    Photo suggested, decided, flagged, none;
    suggested.rating = decided.rating = flagged.rating = 4;
    suggested.flag = decided.flag = flagged.flag = Flag::Pick;
    // Both have automatic stars. The flag of the first follows them and vanishes with them when
    // suggestions are off; the flag of the other stands by itself, so it remains.
    suggested.ratingAuto = flagged.ratingAuto = true;
    flagged.flagFollowsStars = false;
    const QImage empty = strip(none, true);
    EXPECT_NE(strip(suggested, true), strip(decided, true));
    EXPECT_NE(strip(suggested, true), empty);
    EXPECT_EQ(strip(suggested, false), empty) << "the user turned them off";
    EXPECT_NE(strip(flagged, false), empty) << "the flag is the user's own";
    EXPECT_EQ(strip(decided, false), strip(decided, true));
}

TEST(PhotoTile, TheAnalysisHidesNothingOfThePhoto)
{
    const PhotoFolder folder(1);
    Screen screen;
    screen.open(folder.path());
    auto *tile = qobject_cast<PhotoTile *>(screen.show(QStringLiteral("PhotoTileBase {}"), {173, 173}));
    const auto middle = [&] { return screen.window()->grabWindow().copy(60, 50, 53, 43); };
    const QImage empty = middle();
    tile->setPhoto(screen.library()->visible()->at(0));
    ASSERT_TRUE(eventually([&] { return middle() != empty; }));
    // The picture must have come to rest before it is kept for comparison, as the loop below wants
    // it equal to the last pixel.
    screen.settle();
    const QImage photo = middle(), plain = screen.window()->grabWindow();
    for (const auto state :
         {PhotoTile::Analysis::Pending, PhotoTile::Analysis::Processing, PhotoTile::Analysis::Done}) {
        tile->setProperty("analysis", QVariant::fromValue(state));
        screen.settle();
        EXPECT_EQ(middle(), photo) << int(state);
        // The state has to show somewhere on the tile, or the comparison of the middle would prove
        // nothing.
        EXPECT_NE(screen.window()->grabWindow(), plain) << int(state);
    }
}

namespace
{
class Faces : public FaceImages
{
public:
    // Nothing is at hand, so an item has to ask through image() and wait for the answer.
    QImage cached(qint64) override { return {}; }
    Request image(qint64, std::function<void(const QImage &)> answer) override
    {
        answers.append(answer);
        return {};
    }
    Request sharpImage(qint64, int, std::function<void(const QImage &)> answer) override
    {
        sharpAnswers.append(answer);
        return {};
    }
    // One entry for each request, in the order they came, so the sizes count the requests. The
    // callbacks stay here after a call and can be called again.
    QList<std::function<void(const QImage &)>> answers, sharpAnswers;
};
} // namespace

TEST(PersonFace, NeverShowsTheFaceBefore)
{
    Faces faces;
    Screen screen;
    // The cast makes offer() register the object under the interface and not under the class of
    // this test.
    Bridge::offer(screen.engine(), static_cast<FaceImages *>(&faces));
    auto *crop = qobject_cast<PersonFace *>(screen.show(QStringLiteral("PersonFace { face: 1 }"), {100, 100}));
    ASSERT_EQ(faces.answers.size(), 1);
    QImage face(64, 80, QImage::Format_RGB32);
    face.fill(Qt::red);
    faces.answers[0](face);
    screen.settle();
    EXPECT_EQ(screen.window()->grabWindow().pixelColor(50, 50), QColor(Qt::red));
    // The second face gets no answer here, so whatever is still red would be the first one.
    crop->setFace(2);
    screen.settle();
    EXPECT_FALSE(crop->isLoaded());
    EXPECT_NE(screen.window()->grabWindow().pixelColor(50, 50), QColor(Qt::red));
}

TEST(PersonFace, GrowsSharpWhereItIsShownLarge)
{
    Faces faces;
    Screen screen;
    Bridge::offer(screen.engine(), static_cast<FaceImages *>(&faces));
    const auto red = [&] { return screen.window()->grabWindow().pixelColor(50, 50).red(); };
    QImage face(40, 40, QImage::Format_RGB32), larger(120, 120, QImage::Format_RGB32);
    face.fill(QColor(100, 0, 0));
    larger.fill(QColor(200, 0, 0));
    auto *item =
        qobject_cast<PersonFace *>(screen.show(QStringLiteral("PersonFace { face: 1; sharp: true }"), {100, 100}));
    faces.answers.last()(face);
    // The face of 40 pixels is too small for an item of 100, so a sharp one has been asked for by
    // now.
    ASSERT_EQ(faces.sharpAnswers.size(), 1);
    EXPECT_NEAR(red(), 100, 2) << "the small one is there first";
    faces.sharpAnswers.last()(QImage());
    EXPECT_NEAR(red(), 100, 2) << "and stays while the photo can't be reached";
    // The same callback a second time: an empty answer has not used up the request.
    faces.sharpAnswers.last()(larger);
    EXPECT_NEAR(red(), 200, 2);

    item->setFace(2);
    // This one is 120 pixels wide, more than the 100 shown, so the number of sharp requests stays
    // at one.
    faces.answers.last()(larger);
    EXPECT_EQ(faces.sharpAnswers.size(), 1) << "large enough already";
}

// It still hears of faces until it is taken apart, a moment later.
TEST(PersonFace, AsksForNothingOnceItsViewHasGivenItUp)
{
    Faces faces;
    Screen screen;
    Bridge::offer(screen.engine(), static_cast<FaceImages *>(&faces));
    QQuickItem *list = screen.show(
        QStringLiteral(
            "Row { property alias count: faces.model; Repeater { id: faces; model: 1; PersonFace { face: 1 } } }"),
        {100, 100});
    ASSERT_EQ(faces.answers.size(), 1);
    list->setProperty("count", 0);
    // No events are handled between the two lines, so the item that was given up still exists and
    // receives the signal. It must not ask on behalf of a view that is gone.
    Q_EMIT faces.renewed();
    EXPECT_EQ(faces.answers.size(), 1);
}

TEST(PersonFace, LooksAgainWhenItsPictureIsMadeLater)
{
    Faces faces;
    Screen screen;
    Bridge::offer(screen.engine(), static_cast<FaceImages *>(&faces));
    const auto *item = qobject_cast<PersonFace *>(screen.show(QStringLiteral("PersonFace { face: 1 }"), {100, 100}));
    // An empty picture means there is none yet. The item then waits for came() with its own number
    // before it asks again.
    faces.answers.last()({});
    Q_EMIT faces.came(2);
    ASSERT_EQ(faces.answers.size(), 1) << "somebody else's";
    Q_EMIT faces.came(1);
    ASSERT_EQ(faces.answers.size(), 2);
    faces.answers.last()(QImage(100, 100, QImage::Format_RGB32));
    EXPECT_TRUE(item->isLoaded());
}
