/*
 * Checks when a tip opens over a control and when it must not. The tests send real mouse moves to
 * a small scene and look for an open tip among the popups of the window. Since a tip comes after a
 * delay, its absence is proved by waiting longer than that delay.
 */
#include "Support/Screen.h"

#include <QTest>
#include <gtest/gtest.h>

namespace
{
struct Tip : testing::Test {
    Screen screen;
    QQuickItem *root = nullptr;

    void SetUp() override
    {
        root = screen.show(QStringLiteral(R"(Item {
            property alias second: second.visible
            property alias off: off
            property alias menu: menu
            ActionButton { x: 100; y: 100; width: 80; text: "one"; tip: "one" }
            ActionButton { id: second; x: 300; y: 100; width: 80; text: "two"; tip: "two"; visible: false }
            ActionButton { id: off; x: 100; y: 300; width: 80; text: "off"; tip: "why"; enabled: false }
            PopMenu { id: menu; x: 500; y: 300; MenuLine { text: "line" } }
        })"));
        screen.settle();
    }
    void move(int x, int y)
    {
        // Two events a point apart, so the pointer arrives by moving, even if it was at this place
        // before.
        QTest::mouseMove(screen.window(), {x - 1, y});
        QTest::mouseMove(screen.window(), {x, y});
    }
    bool appears(int patience = 60'000)
    {
        const auto isOpen = [](const QQuickItem *popup) {
            // A popup's item belongs to the popup object, and that one tells whether it is a tip.
            // "opened" becomes true when the opening transition is over, so a tip that is still
            // fading in doesn't count.
            return popup->parent() && popup->parent()->inherits("QQuickToolTip") &&
                   popup->parent()->property("opened").toBool();
        };
        const auto isShown = [&] {
            QList<QQuickItem *> popups;
            for (const QQuickItem *layer : screen.window()->contentItem()->childItems())
                popups += layer->childItems();
            return std::any_of(popups.begin(), popups.end(), isOpen);
        };
        // Returns as soon as a tip is open, so the long patience costs time in a failing test
        // alone. Zero asks about this moment.
        return QTest::qWaitFor(isShown, patience);
    }
    void openMenu(bool isOpen)
    {
        QMetaObject::invokeMethod(root->property("menu").value<QObject *>(), isOpen ? "open" : "close");
    }
};

// With a shorter wait, a test that expects no tip would pass before one could open.
constexpr int longer = 1200; // milliseconds than a tip takes
} // namespace

TEST_F(Tip, OpensWhereThePointerWasMovedToAndRests)
{
    move(140, 115);
    EXPECT_TRUE(appears());
    QTest::keyClick(screen.window(), Qt::Key_Shift); // whoever types doesn't ask any more
    EXPECT_TRUE(eventually([this] { return !appears(0); }));
}

TEST_F(Tip, SaysWhyAControlIsOff)
{
    move(140, 315);
    EXPECT_TRUE(appears());
}

TEST_F(Tip, IsNotForWhatComesUnderAPointerThatRests)
{
    move(340, 115);
    EXPECT_FALSE(appears(longer));
    // The button appears under a pointer that doesn't move, which must not count as asking; the
    // two points further on do.
    root->setProperty("second", true);
    EXPECT_FALSE(appears(longer));
    move(342, 115);
    EXPECT_TRUE(appears());
}

TEST_F(Tip, LeavesNothingBehind)
{
    const auto listeners = [this] {
        const QObjectList children = root->children();
        return std::count_if(children.begin(), children.end(),
                             [](const QObject *child) { return child->inherits("QQuickHoverHandler"); });
    };
    // Counted while the control is off, as it is again at the end of each round, so both counts
    // describe the same state.
    const auto before = listeners();
    QObject *off = root->property("off").value<QObject *>();
    for (int i = 0; i < 3; ++i) {
        move(140, 115);
        off->setProperty("enabled", true);
        screen.settle();
        move(10, 10);
        off->setProperty("enabled", false);
        screen.settle();
    }
    EXPECT_TRUE(eventually([&] { return listeners() == before; })) << listeners() << " of " << before;
}

TEST_F(Tip, DoesNotCoverAMenu)
{
    openMenu(true);
    // The menu lies well away from this button, so it is the open menu that holds the tip back,
    // not something covering the button.
    move(140, 115);
    EXPECT_FALSE(appears(longer));
    openMenu(false);
    move(142, 115);
    EXPECT_TRUE(appears());
}
