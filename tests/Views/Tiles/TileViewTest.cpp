/*
 * Checks how a view of many tiles creates, fills and reuses them, and how it scrolls. The model
 * gives out numbers as names and notes which rows are read, so a test sees what the view really
 * asked for. Changes to the list or the size take effect in the layout; settle() then brings the
 * tiles up to date without waiting for a frame. Keys, not positions, carry the view's place from
 * one list to the next.
 */
#include "Views/Tiles/TileView.h"
#include "Views/Tiles/SquareLayout.h"

#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
class Names : public TileModel
{
public:
    void set(const QStringList &names)
    {
        beginResetModel();
        m_names = names;
        endResetModel();
    }
    // Announces a change without making one; what counts is who reads the row again.
    void change(int position) { Q_EMIT dataChanged(index(position), index(position)); }

    int rowCount(const QModelIndex & = {}) const override { return int(m_names.size()); }
    QVariant data(const QModelIndex &index, int) const override
    {
        // Reading is const for the model, hence the mutable list. It grows until a test clears it.
        reads.append(index.row());
        return m_names.value(index.row());
    }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::DisplayRole, "name"}}; }
    QString key(int position) const override { return m_names.value(position); }
    int positionOf(const QString &key) const override { return int(m_names.indexOf(key)); }

    mutable QList<int> reads;

private:
    QStringList m_names;
};

QStringList names(int from, int to)
{
    QStringList list;
    for (int i = from; i < to; ++i)
        list.append(QString::number(i));
    return list;
}

class TileViewTest : public testing::Test
{
protected:
    TileViewTest() : tile(&engine)
    {
        tile.setData("import QtQuick\nItem { property string name }", {});
        // The view is made in C++ and has no QML context of its own, so it is given the engine's.
        QQmlEngine::setContextForObject(view, engine.rootContext());
        view->setParentItem(window.contentItem());
        view->setProperty("tile", QVariant::fromValue(&tile));
        view->setTileLayout(&layout);
        view->setModel(&model);
        window.resize(900, 600);
        view->setSize({900, 600});
        window.show();
        // The QML engine would call this after setting the properties; here it is done by hand,
        // and last. The cast is needed because QQuickItem makes the function protected.
        static_cast<QQmlParserStatus *>(view)->componentComplete();
        static_cast<void>(QTest::qWaitForWindowExposed(&window));
    }

    QString shownAt(int position) const
    {
        // A position without a tile gives an empty name, so tests can ask about tiles that don't
        // exist yet.
        const QQuickItem *item = view->tileItem(position);
        return item ? item->property("name").toString() : QString();
    }

    QQmlEngine engine;
    QQmlComponent tile;
    Names model;
    SquareLayout layout;
    QQuickWindow window;
    // Belongs to the window, which is declared last of the things it uses. It therefore goes
    // before the layout, the model and the engine.
    TileView *view = new TileView(window.contentItem());
};
} // namespace

TEST_F(TileViewTest, OnlyTilesNearTheViewExistAndOneChangeTouchesOneTile)
{
    model.set(names(0, 50000));
    view->settle();
    const int made = view->tileCount();
    // Five columns and four rows are in view, 20 tiles; the rest of the 40 is room for rows beside
    // them.
    EXPECT_LT(made, 40);
    // Far beyond the end, so the view stops at the last row.
    view->setPosition(1e9);
    view->settle();
    EXPECT_EQ(shownAt(49999), QStringLiteral("49999"));
    EXPECT_LE(view->tileCount(), made);
    EXPECT_EQ(view->tileItem(49999)->parentItem()->childItems().size(), made) << "tiles are used again";

    model.reads.clear();
    model.change(49998);
    model.change(3);
    // Row 3 has no tile now, so its change costs no reading.
    EXPECT_THAT(model.reads, testing::ElementsAre(49998));
}

TEST_F(TileViewTest, HiddenTilesLetGoOfWhatTheyShowed)
{
    model.set(names(0, 100));
    view->settle();
    // Kept from before the list shrinks, as hidden tiles can't be reached by position afterwards.
    const QList<QQuickItem *> tiles = view->tileItem(0)->parentItem()->childItems();
    model.set(names(0, 3));
    view->settle();
    QStringList held;
    for (const QQuickItem *tile : tiles)
        held += tile->property("name").toString();
    held.removeAll(QString());
    EXPECT_THAT(held, testing::UnorderedElementsAre(QStringLiteral("0"), QStringLiteral("1"), QStringLiteral("2")));
    model.set(names(0, 100));
    view->settle();
    EXPECT_EQ(shownAt(7), QStringLiteral("7"));
}

TEST_F(TileViewTest, AVeryLargeViewIsFilledOverAFewFrames)
{
    view->setSize({3800, 2000});
    model.set(names(0, 1000));
    view->settle();
    EXPECT_EQ(shownAt(0), QStringLiteral("0"));
    // The view is 21 columns wide and has room for over 200 tiles. One settle() fills less than
    // half of them, so no single frame takes too long.
    EXPECT_LT(view->tileCount(), 100);
    EXPECT_TRUE(eventually([&] { return shownAt(200) == QStringLiteral("200"); }));
}

TEST_F(TileViewTest, WhatComesIntoViewFirstIsFilledFirst)
{
    model.set(names(0, 1000));
    view->center(500);
    view->settle();
    view->settle(); // the rows beside the view
    for (const int way : {1, -1}) {
        model.reads.clear();
        // Over two rows of 177, so several rows come into view and their order can be told.
        view->setPosition(view->position() + way * 400);
        view->settle();
        ASSERT_GT(model.reads.size(), 5);
        // Downwards the rows must be read in rising order and upwards in falling order; the factor
        // turns the comparison round.
        EXPECT_TRUE(
            std::is_sorted(model.reads.begin(), model.reads.end(), [way](int a, int b) { return a * way < b * way; }));
    }
}

TEST_F(TileViewTest, NobodyLosesTheirPlace)
{
    model.set(names(0, 1000));
    view->settle();
    view->center(500);
    // Names the photo that must not move when the list or the width changes.
    view->setProperty("steady", QStringLiteral("500"));
    const QRectF before = view->tileRect(500);
    QQuickItem *item = view->tileItem(500);

    model.set(names(100, 1000)); // the photos above went away
    // A hundred photos above are gone, so photo 500 is at position 400, at the same height in the
    // window.
    EXPECT_EQ(view->tileRect(400).top(), before.top());
    EXPECT_EQ(view->tileItem(400), item) << "keeps its picture";

    view->setSize({500, 600}); // other columns
    EXPECT_EQ(view->tileRect(400).top(), before.top());

    // The steady photo itself goes next, so another tile must hold the view. The key in place()
    // tells which one.
    const int first = view->model()->positionOf(view->place().value(QStringLiteral("key")).toString());
    const double top = view->tileRect(first).top();
    QStringList rest = names(100, 1000);
    rest.removeAll(QStringLiteral("500")); // rejected under a filter: its neighbours stay where they are
    model.set(rest);
    EXPECT_EQ(view->tileRect(first).top(), top);
    EXPECT_EQ(shownAt(400), QStringLiteral("501"));

    const QVariantMap place = view->place();
    view->setPosition(0);
    // A place works from anywhere in the list, and a key that is no longer there is refused.
    EXPECT_TRUE(view->goTo(place));
    EXPECT_EQ(view->place(), place);
    EXPECT_FALSE(view->goTo({{QStringLiteral("key"), QStringLiteral("gone")}}));
}

TEST_F(TileViewTest, HoldsWhatItShowsUntilTheNextListIsThere)
{
    model.set(names(0, 1000));
    view->center(500);
    const QVariantMap place = view->place();
    // From here on the view keeps its tiles while the model is empty; without it, nothing would be
    // left to look at between two lists.
    view->hold();
    model.set({});
    view->settle();
    EXPECT_EQ(shownAt(500), QStringLiteral("500"));
    EXPECT_EQ(view->place(), place);
    QSignalSpy clicks(view, &TileView::clicked);
    QTest::mouseClick(&window, Qt::LeftButton, {}, {200, 50});
    EXPECT_TRUE(clicks.isEmpty()) << "on a photo that is gone";

    model.set(names(2000, 2003));
    // Ends the hold and hands out the old tiles in an item of their own, while the view fills from
    // the top with the new list. They live until release().
    QPointer<QQuickItem> old = view->turn();
    view->settle();
    EXPECT_EQ(shownAt(0), QStringLiteral("2000"));
    EXPECT_EQ(view->position(), 0);
    ASSERT_TRUE(old);
    EXPECT_FALSE(old->childItems().isEmpty());
    view->release();
    EXPECT_FALSE(old);
}

TEST_F(TileViewTest, RevealsByTheSmallestScroll)
{
    model.set(names(0, 100));
    view->reveal(12);
    // Tile 12 is in the third row, from 362 to 535, within the 600 of the window.
    EXPECT_EQ(view->position(), 0) << "already in view";
    view->reveal(20);
    // Tile 20 lies below the view, so it comes in at the lower edge; from further down, it comes
    // in at the upper one.
    EXPECT_EQ(view->tileRect(20).bottom(), 600 - TileSizes::gap);
    view->setPosition(3000);
    view->reveal(20);
    EXPECT_EQ(view->tileRect(20).top(), TileSizes::gap);
    view->reveal(0);
    EXPECT_EQ(view->position(), 0);
    // Positions just outside the list, on both sides, change nothing.
    view->reveal(100);
    view->reveal(-1);
    EXPECT_EQ(view->position(), 0);
}

TEST_F(TileViewTest, ClicksNameTheTileWithItsModifiers)
{
    model.set(names(0, 3));
    view->settle();
    QSignalSpy clicks(view, &TileView::clicked), doubles(view, &TileView::doubleClicked);
    QTest::mouseClick(&window, Qt::LeftButton, Qt::ControlModifier, {200, 50});
    QTest::mouseClick(&window, Qt::LeftButton, {}, {800, 500}); // nothing there
    ASSERT_EQ(clicks.size(), 1);
    EXPECT_EQ(clicks.first(), (QVariantList{1, int(Qt::ControlModifier)}));

    QTest::mouseDClick(&window, Qt::LeftButton, {}, {20, 50});
    // One click from before and two from the double click, which also reports itself once.
    EXPECT_EQ(clicks.size(), 3) << "each click counts";
    ASSERT_EQ(doubles.size(), 1);
    EXPECT_EQ(doubles.first().first(), 0);

    QTest::mousePress(&window, Qt::LeftButton, {}, {20, 50});
    // Pressed on tile 0 and released on tile 1, which is a click on neither.
    QTest::mouseRelease(&window, Qt::LeftButton, {}, {200, 50});
    EXPECT_EQ(clicks.size(), 3) << "let go elsewhere";
}

TEST_F(TileViewTest, TheWheelMovesByNotchesAndATouchpadDirectly)
{
    model.set(names(0, 1000));
    view->setProperty("wheelStep", 100);
    view->settle();
    const auto wheel = [&](QPoint pixels, QPoint angle) {
        QWheelEvent event({50, 50}, {50, 50}, pixels, angle, {}, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&window, &event);
    };
    // An angle of 120 is one notch and a notch is 100 points here, so 240 moves by 200. A tenth of
    // a notch, as further down, moves by 10.
    wheel({}, {0, -240});
    EXPECT_EQ(view->position(), 200);
    // Pixels that differ from the angle come from a touchpad and are taken as they are: 200 - 30 =
    // 170.
    wheel({0, 30}, {0, 60});
    EXPECT_EQ(view->position(), 170);
    wheel({}, {0, -12});
    EXPECT_EQ(view->position(), 180);
    // Pixels equal to the angle count as a notch, so it goes on by 100 and not by 120.
    wheel({0, -120}, {0, -120}); // the mouse's wheel under X11
    EXPECT_EQ(view->position(), 280);
    wheel({}, {0, 12000});
    EXPECT_EQ(view->position(), 0);
}
