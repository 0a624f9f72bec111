#include "Library/Decisions/Decisions.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Controls/IconShape.h"
#include "Views/Faces/BurstFaces.h"
#include "Views/Faces/FaceCell.h"
#include "Views/Shared/LoupeSurface.h"

#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
Face face(double x, int person, double eyes)
{
    QList<float> print(4, 0);
    print[person] = 1;
    return {.rect = QRectF(x - 0.1, 0.3, 0.2, 0.2), .eyesOpen = eyes, .sharpness = 0.9, .identity = print};
}

template <typename Item>
void collect(const QQuickItem *root, QList<Item *> &found)
{
    for (QQuickItem *child : root->childItems()) {
        if (auto *item = qobject_cast<Item *>(child); item && item->isVisible())
            found.append(item);
        collect(child, found);
    }
}

// Two bursts of three photos. Anna stands on the left, Ben on the right; he isn't in the last shot, and blinks in the
// second.
class CompareTest : public testing::Test
{
protected:
    CompareTest() : folder(6, {600, 400})
    {
        screen.open(folder.path());
        bool done = false;
        screen.library()->photos()->changeMany(
            [](PhotoList &photos) {
                for (int i = 0; i < 6; ++i) {
                    Photo &photo = photos.edit(i);
                    photo.groupID = i / 3;
                    photo.groupSize = 3;
                    photo.groupRank = i % 3 + 1;
                    photo.faces = {face(0.3, 0, 0.9)};
                    if (i % 3 < 2)
                        photo.faces.append(face(0.7, 1, i % 3 == 1 ? 0.1 : 0.9));
                }
            },
            [&] { done = true; });
        EXPECT_TRUE(eventually([&] { return done; }));
        view()->setViewMode(ViewState::ViewMode::Compare);
        screen.show(QStringLiteral("Compare {}"));
    }
    void click(const QQuickItem *item)
    {
        QTest::mouseClick(screen.window(), Qt::LeftButton, {},
                          item->mapToScene(item->boundingRect().center()).toPoint());
        screen.settle();
    }
    template <typename Item>
    QList<Item *> all()
    {
        QList<Item *> found;
        collect(screen.window()->contentItem(), found);
        return found;
    }
    QList<LoupeSurface *> panes() { return all<LoupeSurface>(); }
    FaceCell *cell(int shot, int person)
    {
        for (FaceCell *cell : all<FaceCell>()) {
            if (!cell->property("enlarged").toBool() && cell->property("shot") == shot &&
                cell->property("person") == person)
                return cell;
        }
        return nullptr;
    }
    ViewState *view() { return screen.library()->view(); }
    Selection *selection() { return screen.library()->selection(); }

    PhotoFolder folder;
    Screen screen;
};
} // namespace

TEST_F(CompareTest, KeysActOnTheShotThatWasClicked)
{
    ASSERT_EQ(panes().size(), 3);
    click(panes()[1]);
    EXPECT_EQ(selection()->selectedID(), QStringLiteral("0001.jpg"));
    screen.library()->decisions()->setRating(4, false);
    EXPECT_EQ(panes()[1]->photo().rating, 4);
}

TEST_F(CompareTest, ShotsThatAFilterHidesCanBeDecided)
{
    screen.library()->visible()->setOnePerGroup(true);
    screen.settle();
    ASSERT_EQ(panes().size(), 3);
    click(panes()[2]);
    EXPECT_EQ(selection()->selectedID(), QStringLiteral("0002.jpg"));
    screen.library()->decisions()->setRating(5, true);
    screen.settle();
    EXPECT_EQ(panes().size(), 3);
    EXPECT_EQ(screen.library()->photos()->find(QStringLiteral("0002.jpg")).rating, 5);
    EXPECT_EQ(selection()->selectedID(), QStringLiteral("0003.jpg")) << "on to the next burst";
    view()->setViewMode(ViewState::ViewMode::Grid);
    EXPECT_TRUE(selection()->selected());
}

TEST_F(CompareTest, AFaceZoomsInOnThePersonInEveryShot)
{
    ASSERT_TRUE(cell(0, 1));
    click(cell(0, 1));
    EXPECT_TRUE(view()->loupeZoomed());
    EXPECT_TRUE(panes()[0]->isZoomed() && panes()[1]->isZoomed());
    EXPECT_TRUE(panes()[2]->isMissing()) << "he isn't there";
    // The next burst shows the same, without anybody missing for having another name.
    selection()->setSelectedID(QStringLiteral("0003.jpg"));
    EXPECT_TRUE(eventually([&] { return view()->zoomFocus().contains(QStringLiteral("0003.jpg")); }));
    EXPECT_TRUE(view()->loupeZoomed());
}

TEST_F(CompareTest, TheFacesSayWhichShotIsGood)
{
    const auto *burst = screen.find<BurstFaces>();
    ASSERT_TRUE(burst);
    EXPECT_THAT(burst->property("names").toStringList(),
                ElementsAre(QStringLiteral("Person 1"), QStringLiteral("Person 2")));
    QStringList good;
    for (const QVariant &shot : burst->property("shots").toList())
        good.append(shot.toMap().value(QStringLiteral("good")).toBool() ? QStringLiteral("good") : QString());
    EXPECT_THAT(good, ElementsAre(QStringLiteral("good"), QString(), QString()));
    EXPECT_TRUE(burst->property("verdict").toString().startsWith(QStringLiteral("#1 is the only frame")));
}

TEST_F(CompareTest, AShotThatJoinsLeavesTheOthersInPlace)
{
    const QList<LoupeSurface *> before = panes();
    bool done = false;
    screen.library()->photos()->changeMany(
        [](PhotoList &photos) {
            photos.edit(3).groupID = 0;
            photos.edit(3).groupRank = 4;
            for (int i = 0; i < 4; ++i)
                photos.edit(i).groupSize = 4;
        },
        [&] { done = true; });
    ASSERT_TRUE(eventually([&] { return done; }));
    screen.settle();
    ASSERT_EQ(panes().size(), 4);
    EXPECT_EQ(panes().mid(0, 3), before);
}

TEST_F(CompareTest, MarksLieOnTheirOwnPhotoOrNowhere)
{
    QList<qsizetype> marked;
    for (const QSize &size : {QSize(1000, 700), QSize(420, 500), QSize(200, 300)}) {
        screen.show(QStringLiteral("Compare {}"), size);
        screen.settle();
        QList<IconShape *> marks;
        for (const LoupeSurface *pane : panes()) {
            const qsizetype before = marks.size();
            collect(pane->parentItem(), marks);
            const QRectF photo = pane->mapRectToScene(pane->frame());
            for (const IconShape *mark : marks.mid(before))
                EXPECT_TRUE(photo.contains(mark->mapRectToScene(mark->boundingRect()))) << size.width();
        }
        marked.append(marks.size());
    }
    EXPECT_THAT(marked, ElementsAre(15, 15, 0)) << "five stars each";
}
