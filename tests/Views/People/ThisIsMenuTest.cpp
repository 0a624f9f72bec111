#include "Support/Screen.h"

#include <QTest>
#include <gtest/gtest.h>

// From the first letter to the new name without the mouse.
TEST(ThisIsMenu, IsAnsweredWithKeysAlone)
{
    Screen screen;
    QQuickItem *page = screen.show(QStringLiteral(R"(
        Item {
            id: page
            property string said
            function ask() { menu.popup(page, 10, 10) }
            ThisIsMenu { id: menu; onNamed: name => page.said = name; onDismissed: page.said = "nobody" }
        })"));
    const auto press = [&](const char *keys) {
        for (const char key : std::string(keys))
            QTest::keyClick(screen.window(), key == '\n' ? Qt::Key_Return : Qt::Key(toupper(key)), {}, 0);
        screen.settle();
    };
    const auto said = [&] { return page->property("said").toString(); };

    QMetaObject::invokeMethod(page, "ask");
    screen.settle();
    press("s\n"); // Someone New…
    ASSERT_EQ(said(), QString());
    QTest::keyClick(screen.window(), Qt::Key_Space);
    press("\n");
    EXPECT_EQ(said(), QString()) << "blanks are no name";
    QTest::keyClick(screen.window(), 'E');
    QTest::keyClick(screen.window(), 'v');
    press("\n");
    EXPECT_TRUE(QTest::qWaitFor([&] { return said().toLower() == QStringLiteral("ev"); })) << said().toStdString();

    QMetaObject::invokeMethod(page, "ask");
    screen.settle();
    QTest::keyClick(screen.window(), Qt::Key_Up); // from the top to the last line: Unknown
    press("\n");
    EXPECT_EQ(said(), QStringLiteral("nobody"));

    QMetaObject::invokeMethod(page, "ask");
    screen.settle();
    press("\n"); // the first line: Someone New…
    QTest::keyClick(screen.window(), 'A');
    press("\n");
    EXPECT_TRUE(QTest::qWaitFor([&] { return said().toLower() == QStringLiteral("a"); })) << said().toStdString();
}
