/*
 * Names a face through the menu that asks who it is, mostly by keys sent to the window. The first
 * test shows the menu on a bare page that writes down its signals, so the outcome can be read from
 * one property. The second goes through the info tab with a fake catalog and a fake index, and
 * changes the faces while a name is being typed. After opening a menu the screen must settle
 * before the next key, or the key could arrive too early.
 */
#include "Library/Shown/Selection.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"

#include <QTest>
#include <gtest/gtest.h>

namespace
{
// Searches depth first and returns the first item that has a property called known, whatever its
// value, or null if there is none. Once something is found, the remaining children are skipped.
QQuickItem *personIn(QQuickItem *item)
{
    QQuickItem *found = item->property("known").isValid() ? item : nullptr;
    for (QQuickItem *child : item->childItems())
        found = found ? found : personIn(child);
    return found;
}
} // namespace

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
        // Qt's codes for letter keys are those of the capital letters, hence toupper. A line break
        // in the text stands for the Return key.
        for (const char key : std::string(keys))
            QTest::keyClick(screen.window(), key == '\n' ? Qt::Key_Return : Qt::Key(toupper(key)), {}, 0);
        screen.settle();
    };
    const auto said = [&] { return page->property("said").toString(); };

    QMetaObject::invokeMethod(page, "ask");
    screen.settle();
    // The letter moves to the line that starts with it and Return chooses it. That opens the field
    // for the name, so nothing is said yet.
    press("s\n"); // Someone New…
    ASSERT_EQ(said(), QString());
    QTest::keyClick(screen.window(), Qt::Key_Space);
    press("\n");
    EXPECT_EQ(said(), QString()) << "blanks are no name";
    // The field is still open after the refused blank, and that blank isn't part of the name in
    // the end.
    QTest::keyClick(screen.window(), 'E');
    QTest::keyClick(screen.window(), 'v');
    press("\n");
    EXPECT_TRUE(eventually([&] { return said().toLower() == QStringLiteral("ev"); })) << said().toStdString();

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
    EXPECT_TRUE(eventually([&] { return said().toLower() == QStringLiteral("a"); })) << said().toStdString();
}

// The people index finds more faces in the photo while somebody types the name of one.
TEST(ThisIsMenu, KeepsTheNameThatIsTypedWhenThePhotoGetsMorePeople)
{
    struct Faces : CatalogNeighbour {
        // Gives the faces to the first path asked for, which is enough with a single photo
        // selected.
        void peopleOf(const QStringList &paths, std::function<void(QHash<QString, QList<IndexedFace>>)> answer) override
        {
            answer({{paths.value(0), found}});
        }
        QList<IndexedFace> found{{.face = 1}};
    } catalog;
    struct People : PeopleNeighbour {
        // Notes the new name and never answers, as the test ends with what was sent.
        void correct(const Correction &correction, std::function<void(std::optional<QList<Move>>)>) override
        {
            named = correction.newName;
        }
        QString named;
    } people;
    // The catalog and the people are declared before the screen, so they are still there when it
    // is destroyed.
    const PhotoFolder folder(1);
    Screen screen(&catalog, &people);
    screen.open(folder.path());
    screen.library()->selection()->setSelectedID(screen.library()->visible()->at(0).id);
    // The setting is turned on by an item of its own, before the info tab is made.
    screen.show(QStringLiteral("Item { Component.onCompleted: Settings.peopleEnabled = true }"));
    QQuickItem *page = screen.show(QStringLiteral("Item { InfoTab { width: 300 } }"));
    const QQuickItem *row = personIn(page);
    ASSERT_TRUE(row);
    QTest::mouseClick(screen.window(), Qt::RightButton, {}, row->mapToScene({20, 10}).toPoint());
    screen.settle();
    for (const int key : {int(Qt::Key_S), int(Qt::Key_Return)}) {
        QTest::keyClick(screen.window(), Qt::Key(key));
        screen.settle();
    }
    QTest::keyClick(screen.window(), 'a');
    // A second face arrives between two letters. If the rows were made anew, the open field would
    // go with them and the name would not be "ax".
    catalog.found.append(CatalogNeighbour::IndexedFace{.face = 2});
    Q_EMIT catalog.partsChanged(CatalogNeighbour::People);
    screen.settle();
    QTest::keyClick(screen.window(), 'x');
    QTest::keyClick(screen.window(), Qt::Key_Return);
    EXPECT_TRUE(eventually([&] { return people.named == QStringLiteral("ax"); })) << people.named.toStdString();
}
