/*
 * Sends key and wheel events to a window and checks what the helpers and the filter panel make of
 * them. The events for HoldKey and WheelPaging are built by hand, since scan codes, repeats, pixel
 * deltas and scroll phases decide the result. The last test reads tables of key commands in a
 * process of its own, because a faulty table ends the program.
 */
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Shared/FilterChoice.h"
#include "Views/Shared/HoldKey.h"
#include "Views/Shared/WheelPaging.h"

#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
void send(QQuickWindow *window, QEvent::Type type, int scanCode, const char *text, Qt::KeyboardModifiers modifiers = {},
          bool repeats = false)
{
    // The key is always Key_H, even for a "j". What tells two keys apart here is the scan code and
    // the text.
    QKeyEvent event(type, Qt::Key_H, modifiers, quint32(scanCode), 0, 0, QLatin1String(text), repeats);
    QCoreApplication::sendEvent(window, &event);
}
} // namespace

TEST(HoldKey, IsHeldFromThePressToTheReleaseOfTheSameKey)
{
    Screen screen;
    auto *key = qobject_cast<HoldKey *>(screen.show(QStringLiteral("HoldKey { letter: \"h\"; active: true }")));
    QQuickWindow *window = screen.window();
    ASSERT_TRUE(QTest::qWaitForWindowActive(window));
    QSignalSpy changes(key, &HoldKey::heldChanged);
    // A capital H counts too, so Shift may be down at the press.
    send(window, QEvent::KeyPress, 43, "H", Qt::ShiftModifier);
    EXPECT_TRUE(key->isHeld());
    for (int i = 0; i < 3; ++i) { // as X11 reports a key that repeats
        // A repeat comes as a release and a press in turn. Taking such a release for a real one
        // would make held flicker.
        send(window, QEvent::KeyRelease, 43, "h", {}, true);
        send(window, QEvent::KeyPress, 43, "h", {}, true);
    }
    send(window, QEvent::KeyRelease, 44, "j");
    EXPECT_TRUE(key->isHeld());
    // With Control down the release carries no letter. It is known by the scan code, 43, of the
    // press.
    send(window, QEvent::KeyRelease, 43, "", Qt::ControlModifier);
    EXPECT_FALSE(key->isHeld());
    // One change for the press and one for the release, none for the repeats.
    EXPECT_EQ(changes.size(), 2);

    // With one of these modifiers the letter belongs to a shortcut and doesn't start a hold.
    for (const Qt::KeyboardModifier modifier : {Qt::ControlModifier, Qt::AltModifier, Qt::MetaModifier})
        send(window, QEvent::KeyPress, 43, "h", modifier);
    send(window, QEvent::KeyPress, 44, "j");
    EXPECT_FALSE(key->isHeld());

    send(window, QEvent::KeyPress, 43, "h");
    // Turning it off in the middle of a hold has to let go, as the release would no longer count.
    key->setActive(false);
    EXPECT_FALSE(key->isHeld());
    send(window, QEvent::KeyPress, 43, "h");
    EXPECT_FALSE(key->isHeld());
}

TEST(HoldKey, TextThatIsWrittenKeepsItsLetters)
{
    Screen screen;
    QQuickItem *root = screen.show(QStringLiteral(
        "Item { HoldKey { letter: \"h\"; active: true } TextInput { objectName: \"text\"; focus: true } }"));
    ASSERT_TRUE(QTest::qWaitForWindowActive(screen.window()));
    auto *text = root->findChild<QQuickItem *>(QStringLiteral("text"));
    // With the focus in a text field, the letter must reach the field although HoldKey is active
    // for it.
    text->forceActiveFocus();
    QTest::keyClick(screen.window(), Qt::Key_H);
    EXPECT_EQ(text->property("text"), QStringLiteral("h"));
}

TEST(WheelPaging, OneStepForEachNotchOrFortyPoints)
{
    Screen screen;
    auto *paging = qobject_cast<WheelPaging *>(screen.show(QStringLiteral("WheelPaging {}")));
    QList<int> steps;
    QObject::connect(paging, &WheelPaging::stepped, [&](int direction) { steps.append(direction); });
    // Returns just the steps of this one event, while the paging itself remembers the distance
    // from one event to the next.
    const auto turn = [&](QPoint pixels, QPoint angle, Qt::ScrollPhase phase = Qt::NoScrollPhase) {
        steps.clear();
        QWheelEvent event({50, 50}, screen.window()->mapToGlobal(QPointF(50, 50)), pixels, angle, {}, {}, phase, false);
        QCoreApplication::sendEvent(screen.window(), &event);
        return steps;
    };
    using testing::ElementsAre;
    using testing::IsEmpty;
    // A notch is 120 in the angle. Turning down or to the right gives a negative delta and the
    // step 1, turning up gives -1.
    EXPECT_THAT(turn({}, {0, -120}), ElementsAre(1));
    EXPECT_THAT(turn({}, {0, 120}), ElementsAre(-1));
    // The larger of the two directions counts, so the 30 upwards are ignored.
    EXPECT_THAT(turn({}, {-120, 30}), ElementsAre(1)) << "sideways";
    EXPECT_THAT(turn({}, {0, -60}), IsEmpty()) << "half a notch";
    EXPECT_THAT(turn({}, {0, -60}), ElementsAre(1));
    // Without a scroll phase the angle counts and not the pixels, or these 60 pixels would be a
    // step already.
    EXPECT_THAT(turn({0, -60}, {0, -60}), IsEmpty()) << "the fine wheel of a mouse, as X11 tells it";
    EXPECT_THAT(turn({0, -60}, {0, -60}), ElementsAre(1));
    // With a phase the pixels count: 39 + 1 = 40 makes the step, while the angles add up to 52
    // only.
    EXPECT_THAT(turn({0, -39}, {0, -50}, Qt::ScrollBegin), IsEmpty());
    EXPECT_THAT(turn({0, -1}, {0, -2}, Qt::ScrollUpdate), ElementsAre(1));
    EXPECT_THAT(turn({0, -200}, {0, -300}, Qt::ScrollMomentum), IsEmpty()) << "the way it runs out";
    // The 30 points down are taken back by 30 up, so the sum is 0 and there's no step.
    EXPECT_THAT(turn({0, -30}, {0, -40}, Qt::ScrollBegin), IsEmpty());
    EXPECT_THAT(turn({0, 30}, {0, 40}, Qt::ScrollUpdate), IsEmpty()) << "there and back";
}

TEST(FilterPanel, TheKeysGoToThePanelAlone)
{
    const PhotoFolder folder(3);
    Screen screen;
    screen.open(folder.path());
    ViewState *view = screen.library()->view();
    VisiblePhotos *visible = screen.library()->visible();
    screen.show(QStringLiteral("Grid {}"));
    ASSERT_TRUE(QTest::qWaitForWindowActive(screen.window()));
    const auto press = [&](int key) {
        QTest::keyClick(screen.window(), Qt::Key(key));
        screen.settle();
    };
    view->setFilterPanelOpen(true);
    screen.settle();
    EXPECT_EQ(view->filterHighlight(), Filter::All);
    press(Qt::Key_Up);
    EXPECT_EQ(view->filterHighlight(), Filter::Unrated) << "round the end";
    // From Unrated the first Down goes round to All and the second to Best.
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    // None of these may close the panel or move the highlight, as Return still has to choose Best.
    for (const int other : {Qt::Key_X, Qt::Key_5, Qt::Key_Left, Qt::Key_Space})
        press(other);
    EXPECT_TRUE(view->filterPanelOpen());
    press(Qt::Key_Return);
    EXPECT_EQ(visible->filter(), Filter(Filter::Best));
    EXPECT_FALSE(view->filterPanelOpen());
    // Both keys close the panel without choosing, so the filter stays as it was.
    for (const int closing : {Qt::Key_F, Qt::Key_Escape}) {
        view->setFilterPanelOpen(true);
        screen.settle();
        press(closing);
        EXPECT_FALSE(view->filterPanelOpen());
    }
    EXPECT_EQ(visible->filter(), Filter(Filter::Best));
}

// What a table of commands says when it is read.
static void readCommands(const QByteArray &commands)
{
    QQmlEngine engine;
    engine.addImportPath(QStringLiteral("qrc:/qml"));
    QQmlComponent component(&engine);
    component.setData("import Quirn.Bridge\nimport Quirn.Keys\nKeyTable {" + commands + "}", {});
    // Creating the table is what reads the commands. A table that can't be created ends the
    // process with the QML error as its last words.
    const std::unique_ptr<QObject> table(component.create());
    if (!table)
        qFatal("%s", qUtf8Printable(component.errorString()));
}

TEST(KeyTableDeathTest, AKeyMeansOneThingOnAScreen)
{
    // This style starts the test program anew for each death instead of only forking it, which
    // matters when other threads are running.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto command = [](const QByteArray &name, const QByteArray &key, const QByteArray &screens) {
        return "readonly property KeyCommand " + name + ": KeyCommand { keys: [\"" + key + "\"]; screens: [" + screens +
               "] }\n";
    };
    // The same key on two different screens is allowed. This runs in the test's own process, so a
    // refusal here would end the whole program.
    readCommands(command("one", "J", "ViewState.Grid") + command("two", "J", "ViewState.Photo"));
    // An empty list of screens stands for all of them, so the second J clashes with the one in the
    // grid.
    EXPECT_DEATH(readCommands(command("one", "J", "ViewState.Grid") + command("two", "J", "")), "J means one");
    EXPECT_DEATH(readCommands(command("one", "Jot", "")), "no keyboard has the key");
}
