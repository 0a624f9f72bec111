#include "ProgramFixture.h"

#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/UserPrompts.h"
#include "Views/Window/Prompts.h"

#include <QDirIterator>
#include <QQmlComponent>
#include <QSignalSpy>

TEST_F(ProgramTest, TheFirstStartLeadsToAFolderAndTheNextOneOpensItAgain)
{
    const QString photos = folder(QStringLiteral("holiday"), 3);
    start();
    EXPECT_TRUE(shows(QStringLiteral("Welcome to Quirn")));
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Down, Qt::Key_Down, Qt::Key_Up, Qt::Key_Up})
        press(key); // to the last use and back to the first
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    click(QStringLiteral("Import Folder…"));
    waitFor([&] { return shows(QStringLiteral("Choose a Folder")); });
    press(Qt::Key_A, Qt::ControlModifier);
    type(photos);
    press(Qt::Key_Return); // the folder may not be read yet
    waitFor([&] { return library()->visible()->count() == 3; });
    EXPECT_TRUE(shows(QStringLiteral("holiday")));

    quit();
    start();
    waitFor([&] { return library()->loading()->folder() == photos && library()->visible()->count() == 3; });
    EXPECT_FALSE(shows(QStringLiteral("Welcome to Quirn")));
}

TEST_F(ProgramTest, TheFolderChooserLeadsIntoFolders)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    folder(QStringLiteral("trips/alps"), 2);
    press(Qt::Key_O, Qt::ControlModifier);
    waitFor([&] { return shows(QStringLiteral("Choose a Folder")); });
    press(Qt::Key_A, Qt::ControlModifier);
    type(m_home.filePath(QStringLiteral("trips")));
    click(QStringLiteral("alps"));
    press(Qt::Key_Return);
    waitFor([&] { return library()->visible()->count() == 2; });
    EXPECT_TRUE(library()->loading()->folder().endsWith(QStringLiteral("trips/alps")));
}

TEST_F(ProgramTest, TheFolderChooserCompletesNamesAndTakesNewFoldersForCopies)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    folder(QStringLiteral("trips/alps"), 0);
    const QString fresh = m_home.filePath(QStringLiteral("trips/picks"));
    for (const bool canCreate : {false, true}) {
        std::optional<QString> chosen;
        library()->services().prompts->chooseFolder(QStringLiteral("Take"), canCreate,
                                                    [&](const QString &path) { chosen = path; });
        waitFor([&] { return shows(QStringLiteral("Choose a Folder")); });
        press(Qt::Key_A, Qt::ControlModifier);
        type(QDir::home().relativeFilePath(m_home.filePath(QStringLiteral("trips/Al"))));
        waitFor([&] { return shows(QStringLiteral("alps")); });
        press(Qt::Key_Tab);
        waitFor([&] { return shows(m_home.filePath(QStringLiteral("trips/alps"))); });
        press(Qt::Key_A, Qt::ControlModifier);
        type(fresh);
        waitFor([&] {
            return shows(canCreate ? QStringLiteral("A new folder") : QStringLiteral("There is no such folder"));
        });
        press(Qt::Key_Return);
        EXPECT_EQ(chosen, canCreate ? std::optional(fresh) : std::nullopt);
        press(Qt::Key_Escape);
        waitFor([&] { return chosen.has_value(); });
    }
}

TEST_F(ProgramTest, DecisionsAreUndoneAndLast)
{
    const QString photos = folder(QStringLiteral("photos"), 3);
    startWith(photos, 3);
    press(Qt::Key_4);
    press(Qt::Key_X);
    press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 4);
    EXPECT_FALSE(library()->photos()->photo(QStringLiteral("b.jpg"))->flag);
    click(QStringLiteral("Redo"));
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("b.jpg"))->flag, Flag::Reject);

    quit();
    start();
    waitFor([&] { return library()->visible()->count() == 3; });
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 4);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("b.jpg"))->flag, Flag::Reject);
}

TEST_F(ProgramTest, AFilterThatHidesEverythingOffersTheWayBack)
{
    startWith(folder(QStringLiteral("photos"), 2), 2);
    press(Qt::Key_F);
    press(Qt::Key_Up); // from all photos round to the last filter but one
    press(Qt::Key_Up);
    press(Qt::Key_Return);
    EXPECT_EQ(library()->visible()->filterKind(), Filter::Stars1);
    waitFor([&] { return !shows(QStringLiteral("Your Decisions")); }); // the panel has gone
    press(Qt::Key_Tab);
    press(Qt::Key_Return); // on a control: not yet the way back
    EXPECT_EQ(library()->visible()->count(), 0);
    press(Qt::Key_Escape);
    click(QStringLiteral("Show All Photos"));
    EXPECT_EQ(library()->visible()->count(), 2);
}

TEST_F(ProgramTest, PhotosStayOnShowUntilThoseOfTheNextFolderAreThere)
{
    startWith(folder(QStringLiteral("one"), 3), 3);
    QQuickItem *filter = find(window()->contentItem(), QStringLiteral("Filter")); // it lies on the grid
    ASSERT_TRUE(filter);
    const QSignalSpy hidden(filter, &QQuickItem::visibleChanged);
    library()->loading()->open(folder(QStringLiteral("two"), 2));
    waitFor([&] { return library()->visible()->count() == 2; });
    EXPECT_TRUE(hidden.isEmpty());
}

TEST_F(ProgramTest, AnotherStartLeavesTheWindowAsLargeAsItIs)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    window()->showMaximized();
    m_program->comeForward(folder(QStringLiteral("more"), 2));
    waitFor([&] { return library()->visible()->count() == 2; });
    EXPECT_EQ(window()->windowState(), Qt::WindowMaximized);
}

TEST_F(ProgramTest, AnotherStartWithWhatIsOpenLeavesTheWayBack)
{
    const QString path = folder(QStringLiteral("photos"), 3);
    startWith(path, 3);
    press(Qt::Key_5);
    for (const QString &named : {path, path + QStringLiteral("/c.jpg")}) {
        m_program->comeForward(named);
        waitFor([&] { return library()->view()->loupe() == named.endsWith(QStringLiteral(".jpg")); });
    }
    waitFor([this] { return library()->selection()->selectedID() == QStringLiteral("c.jpg"); });
    press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(library()->photos()->find(QStringLiteral("a.jpg")).rating, 0);
}

TEST_F(ProgramTest, AnEmptyFolderSaysSo)
{
    startWith(folder(QStringLiteral("nothing"), 0), 0);
    waitFor([&] { return shows(QStringLiteral("No photos in “nothing”")); });
}

TEST_F(ProgramTest, AFolderNamedAtTheFirstStartIsLedInto)
{
    start({folder(QStringLiteral("holiday"), 3)});
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    click(QStringLiteral("Start Culling"));
    waitFor([&] { return library()->visible()->count() == 3 && shows(QStringLiteral("holiday")); });
    EXPECT_FALSE(shows(QStringLiteral("Choose a Folder")));
}

TEST_F(ProgramTest, EscapeLeavesTheChooserOfTheFirstStart)
{
    start();
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    click(QStringLiteral("Import Folder…"));
    waitFor([&] { return shows(QStringLiteral("Choose a Folder")) && shows(QStringLiteral("Settings")); });
    QTest::qWait(300); // what comes with the window has come
    press(Qt::Key_Escape);
    waitFor([&] { return !shows(QStringLiteral("Choose a Folder")); });
}

TEST_F(ProgramTest, APhotoNamedAtTheStartIsShown)
{
    startWith(folder(QStringLiteral("photos"), 3) + QStringLiteral("/b.jpg"), 3);
    EXPECT_EQ(library()->selection()->selectedID(), QStringLiteral("b.jpg"));
    EXPECT_TRUE(library()->view()->loupe());
}

TEST_F(ProgramTest, ANewFileGetsItsEndingAndReplacesNothingUnasked)
{
    const QString photos = folder(QStringLiteral("photos"), 1);
    startWith(photos, 1);
    QFile old(photos + QStringLiteral("/book.pdf"));
    ASSERT_TRUE(old.open(QIODevice::WriteOnly));
    std::optional<QString> chosen;
    auto *prompts = Bridge::find<Prompts>(m_program->engine());
    prompts->chooseNewFile(QStringLiteral("Export"), QStringLiteral("summer.pdf"),
                           [&](const QString &path) { chosen = path; });
    waitFor([&] { return shows(QStringLiteral("Save As")); });
    type(QStringLiteral("winter")); // in place of the name, which is selected
    press(Qt::Key_Tab, Qt::ShiftModifier);
    EXPECT_FALSE(chosen);
    prompts->fileChosen(photos, QStringLiteral("book"));
    waitFor([&] { return shows(QStringLiteral("Replace “book.pdf”?")); });
    click(QStringLiteral("Cancel"));
    EXPECT_FALSE(chosen) << "the chooser stays";
    prompts->fileChosen(photos, QStringLiteral("winter"));
    waitFor([&] { return chosen.has_value(); });
    EXPECT_EQ(*chosen, photos + QStringLiteral("/winter.pdf"));
    waitFor([&] { return !shows(QStringLiteral("Save As")); });
}

TEST_F(ProgramTest, ABookShowsTheEditsOfItsPhotosWhetherOrNotTheyCanBeEdited)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    EXPECT_FALSE(library()->edits()->isEnabled());
    library()->view()->setBookAlbum(1);
    EXPECT_TRUE(library()->edits()->isEnabled());
    library()->view()->setBookAlbum(0);
    EXPECT_FALSE(library()->edits()->isEnabled());
}

// Most are read when they are first needed: a fault in one would show only then.
TEST_F(ProgramTest, EveryViewCanBeRead)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    QDirIterator views(QStringLiteral(":/qml/Quirn"), {QStringLiteral("*.qml")}, QDir::Files,
                       QDirIterator::Subdirectories);
    ASSERT_TRUE(views.hasNext());
    while (views.hasNext()) {
        const QQmlComponent view(m_program->engine(), QUrl(QStringLiteral("qrc") + views.next()));
        EXPECT_EQ(view.errorString(), QString());
    }
}
