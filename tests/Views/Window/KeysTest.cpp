/*
 * Sends keys to the running program and checks who gets them: the photos, a focused control, an
 * open menu or panel, a text field or a question. A control that got the focus by Tab keeps Return
 * and Space, while one that was clicked leaves them to the photos. Deciding about a photo moves
 * the selection on, so many tests read the index to count how often a key took effect. Where a key
 * must do nothing, several tests press it again afterwards in a state where it must work, to show
 * that the silence had the intended cause.
 */
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/UserPrompts.h"
#include "ProgramFixture.h"
#include "Views/Bridge/Settings.h"
#include "Views/Tiles/TileView.h"

#include <QQmlComponent>
#include <QSignalSpy>

TEST_F(ProgramTest, KeysReachThePhotosWhereverTheFocusIs)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    press(Qt::Key_Return);
    EXPECT_TRUE(library()->view()->loupe());
    // The button must have stopped moving, or the click would land where it was before.
    waitUntilStill([this] { return find(window()->contentItem(), QStringLiteral("Filmstrip")); });
    click(QStringLiteral("Filmstrip")); // the click leaves the focus on the button
    EXPECT_TRUE(library()->view()->filmstripHidden());
    press(Qt::Key_Right);
    EXPECT_EQ(library()->selection()->selectedID(), QStringLiteral("b.jpg"));
    press(Qt::Key_Space); // zooms, and leaves the button alone
    EXPECT_TRUE(library()->view()->filmstripHidden());
    press(Qt::Key_Escape);
    press(Qt::Key_Escape);
    EXPECT_FALSE(library()->view()->loupe());
}

TEST_F(ProgramTest, TabReachesEveryControlAndEscapeLeadsBack)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    waitFor([this] { return shows(QStringLiteral("Inspector")); }); // the panel comes after the photos
    QQuickItem *photos = window()->activeFocusItem();
    QStringList reached;
    // Walks the whole ring of controls until the photos have the focus again. The limit of 30 ends
    // the walk if they never get it.
    for (press(Qt::Key_Tab); window()->activeFocusItem() != photos && reached.size() < 30; press(Qt::Key_Tab)) {
        const QQuickItem *control = window()->activeFocusItem();
        // Whoever goes by Tab has to see where the focus is.
        EXPECT_TRUE(control->property("visualFocus").toBool());
        reached += control->property("text").toString();
    }
    for (const char *control : {"Add Folder to Library…", "Folders", "photos", "Settings", "Filter", "Inspector"})
        EXPECT_TRUE(reached.contains(QString::fromUtf8(control))) << control;

    press(Qt::Key_Tab);
    press(Qt::Key_Return); // chooses the grid, which is on show
    EXPECT_FALSE(library()->view()->loupe());
    press(Qt::Key_Escape);
    EXPECT_EQ(window()->activeFocusItem(), photos);
    press(Qt::Key_Tab);
    press(Qt::Key_Right);
    EXPECT_EQ(library()->selection()->index(), 1);
    press(Qt::Key_Return); // the photos have the keys again
    EXPECT_TRUE(library()->view()->loupe());
    // Back to the grid. Tab then takes the focus away from the photos, so that the click below has
    // something to give back.
    press(Qt::Key_Return);
    press(Qt::Key_Tab);
    QTest::mouseClick(window(), Qt::LeftButton, {}, photos->mapToScene({100, 100}).toPoint());
    press(Qt::Key_Return);
    EXPECT_TRUE(library()->view()->loupe());
}

TEST_F(ProgramTest, SpaceDoesNotClickAgainWhatTheMouseClicked)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    const auto isOpen = [this] {
        return Bridge::find<Settings>(m_program->engine())->property("libraryFoldersOpen").toBool();
    };
    click(QStringLiteral("Folders"));
    EXPECT_FALSE(isOpen());
    // The folders stay folded: the click gave the button no claim to Space. With focus by Tab it
    // would have one, as ReturnAndSpaceWorkWhatHasTheFocus shows.
    press(Qt::Key_Space);
    EXPECT_FALSE(isOpen());
}

// As in every tree: the focus goes from row to row, a row unfolds and folds, and a letter finds the next one.
TEST_F(ProgramTest, ArrowKeysAndLettersWalkThroughTheLibrary)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    QQuickItem *folders = find(window()->contentItem(), QStringLiteral("Folders"));
    const auto focused = [this] { return window()->activeFocusItem()->property("text").toString(); };
    const auto isUnfolded = [folders] { return folders->property("unfolded").toBool(); };
    folders->forceActiveFocus(Qt::TabFocusReason);
    // The folder joins the Library a moment later.
    waitFor([&] {
        press(Qt::Key_Down);
        const bool isThere = focused() == QStringLiteral("photos");
        // Without the row, Down leads somewhere else or nowhere. Each round therefore has to start
        // from "Folders" again.
        if (!isThere)
            folders->forceActiveFocus(Qt::TabFocusReason);
        return isThere;
    });
    press(Qt::Key_Left); // to what holds it
    EXPECT_EQ(focused(), QStringLiteral("Folders"));
    press(Qt::Key_Left);
    EXPECT_FALSE(isUnfolded());
    press(Qt::Key_Right);
    EXPECT_TRUE(isUnfolded());
    // In the tree P looks for a row that begins with it. Among the photos it would be a flag.
    press(Qt::Key_P);
    EXPECT_EQ(focused(), QStringLiteral("photos"));
    press(Qt::Key_Up);
    EXPECT_EQ(focused(), QStringLiteral("Folders"));
}

// Rows that join the tree, by the user's hand or a reading's, leave the others as they are.
TEST_F(ProgramTest, TheLibraryKeepsTheKeysWhileItGetsMoreRows)
{
    for (int i = 0; i < 10; ++i)
        folder(QStringLiteral("trips/%1").arg(QChar('a' + i)), 1);
    startWith(folder(QStringLiteral("trips"), 1), 1);
    const auto row = [this] { return find(window()->contentItem(), QStringLiteral("trips")); };
    // The row can be unfolded only after the program has found the folders inside it.
    waitFor([&] { return row() && row()->property("folds").toBool(); });
    QQuickItem *trips = row();
    trips->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Right);
    waitFor([&] { return shows(QStringLiteral("j")); });
    // Compares the item itself, not its text: a list that made its rows anew would show the same
    // words but lose the focus.
    EXPECT_EQ(window()->activeFocusItem(), trips);
    // X rejects a photo elsewhere. The tree has to swallow it even when it finds nothing.
    press(Qt::Key_X); // no row begins so
    EXPECT_FALSE(library()->photos()->photo(QStringLiteral("a.jpg"))->flag);
}

TEST_F(ProgramTest, APersonsNameCanBeTypedAtOnce)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    QQmlComponent component(m_program->engine());
    component.setData("import Quirn.People\nNamePerson { person: ({ name: 'Ann', coverFace: 0, count: 1 }) }", {});
    const std::unique_ptr<QObject> question(component.createWithInitialProperties(
        {{QStringLiteral("parent"), QVariant::fromValue(window()->contentItem())}}));
    ASSERT_TRUE(question) << component.errorString().toStdString();
    // The signal is declared in QML and has no C++ member to point to, so it is connected by its
    // signature.
    QSignalSpy named(question.get(), SIGNAL(named(QString)));
    QMetaObject::invokeMethod(question.get(), "open");
    // Typed before the dialog has finished opening. The name has to come out as "bea": without
    // these two letters it would be "a", and "Ann" must not be mixed in.
    type(QStringLiteral("be"));
    waitFor([&] { return question->property("opened").toBool(); });
    type(QStringLiteral("a"));
    press(Qt::Key_Return);
    ASSERT_EQ(named.size(), 1);
    EXPECT_EQ(named.first().first().toString(), QStringLiteral("bea"));
}

TEST_F(ProgramTest, AClosedMenuGivesTheFocusBack)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    press(Qt::Key_Tab);
    const QQuickItem *control = window()->activeFocusItem();
    press(Qt::Key_V, Qt::AltModifier);
    waitFor([&] { return shows(QStringLiteral("Show Suggestions")); });
    press(Qt::Key_Escape);
    waitFor([&] { return window()->activeFocusItem() == control; });
    EXPECT_TRUE(control->property("visualFocus").toBool());
}

TEST_F(ProgramTest, AMenuThatAKeyOpenedGoesOnWithKeys)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    waitFor([&] { // the menus come after the first frame
        // Pressed again only while the menu is missing, since a key sent to the open menu would be
        // the menu's own.
        if (!menuLine(QStringLiteral("Keyboard Shortcuts")))
            press(Qt::Key_H, Qt::AltModifier);
        return menuLine(QStringLiteral("Keyboard Shortcuts")) != nullptr;
    });
    // Going round the end reaches the first line however many lines the menu has.
    press(Qt::Key_Up); // to the last one, and on to the first
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    waitFor([&] { return shows(QStringLiteral("P / X / U")); });
}

TEST_F(ProgramTest, ReturnAndSpaceWorkWhatHasTheFocus)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    press(Qt::Key_Return);
    waitFor([&] { return shows(QStringLiteral("Filmstrip")); });
    // The focus comes as if by Tab, which entitles the button to Return and Space.
    find(window()->contentItem(), QStringLiteral("Filmstrip"))->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_TRUE(library()->view()->filmstripHidden());
    press(Qt::Key_Space);
    EXPECT_FALSE(library()->view()->filmstripHidden());
    // Had Return gone to the photos as well, it would have closed the photo view.
    EXPECT_TRUE(library()->view()->loupe());
}

TEST_F(ProgramTest, ReturnInAFieldIsNotForAnEmptyFolder)
{
    startWith(folder(QStringLiteral("nothing"), 0), 0);
    waitFor([&] { return shows(QStringLiteral("No photos in “nothing”")); });
    QQmlComponent component(m_program->engine());
    component.setData("import QtQuick\nTextInput {}", {});
    // The pointer owns the field. setParentItem() below only puts it on the screen and doesn't
    // take it over.
    const std::unique_ptr<QObject> made(component.create());
    auto *field = qobject_cast<QQuickItem *>(made.get());
    ASSERT_TRUE(field);
    field->setParentItem(window()->contentItem());
    field->forceActiveFocus();
    press(Qt::Key_Return);
    // Something that must not happen can't be waited for, so the dialog gets a moment in which it
    // could appear.
    QTest::qWait(100);
    EXPECT_FALSE(shows(QStringLiteral("Choose a Folder")));
    waitFor([&] { return shows(QStringLiteral("No photos in “nothing”")); }); // it may be looked through once more
    // The counterpart: with the field out of the way, the same key does open the dialog.
    field->setFocus(false);
    press(Qt::Key_Return);
    waitFor([&] { return shows(QStringLiteral("Choose a Folder")); });
}

TEST_F(ProgramTest, PageKeysScrollTheGridForAsLongAsTheyAreHeld)
{
    startWith(folder(QStringLiteral("photos"), 26), 26);
    TileView *grid = nullptr;
    waitFor([&] {
        const QQuickItem *photos = window()->activeFocusItem();
        grid = photos ? photos->findChild<TileView *>() : nullptr;
        // A grid that can scroll has its tiles laid out and more of them than fit. Before that,
        // its end and its beginning would be the same place.
        return grid && grid->canScroll();
    });
    ASSERT_TRUE(grid);
    const auto hold = [&](Qt::Key key) {
        // One real press and eight repeats, as a keyboard sends them while a key is held.
        // Scrolling has to follow the repeats, unlike the decisions in AHeldKeyCountsOnce.
        for (const bool repeated : {false, true, true, true, true, true, true, true, true}) {
            QKeyEvent event(QEvent::KeyPress, key, {}, {}, repeated);
            QCoreApplication::sendEvent(window(), &event);
        }
    };
    const auto isAtEnd = [&] { return grid->position() == grid->contentLength() - grid->height(); };
    hold(Qt::Key_PageDown);
    waitFor(isAtEnd);
    press(Qt::Key_PageUp);
    waitFor([&] { return !isAtEnd(); });
    press(Qt::Key_Home);
    waitFor([&] { return grid->position() == 0; });
    press(Qt::Key_End);
    waitFor(isAtEnd);
    EXPECT_EQ(library()->selection()->index(), 0) << "nothing was decided";
}

TEST_F(ProgramTest, AKeyDecidesOnlyAboutAPhotoInSight)
{
    startWith(folder(QStringLiteral("photos"), 26), 26);
    TileView *grid = nullptr;
    waitFor([&] {
        const QQuickItem *photos = window()->activeFocusItem();
        grid = photos ? photos->findChild<TileView *>() : nullptr;
        return grid && grid->canScroll();
    });
    ASSERT_TRUE(grid);
    press(Qt::Key_End);
    waitFor([&] { return grid->position() == grid->contentLength() - grid->height(); });
    // The selected a.jpg is out of sight at the top. This X only brings the grid back to it, and
    // the next one rejects it.
    press(Qt::Key_X);
    EXPECT_FALSE(library()->photos()->photo(QStringLiteral("a.jpg"))->flag);
    waitFor([&] { return grid->position() == 0; });
    press(Qt::Key_X);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->flag, Flag::Reject);

    // One of several is enough.
    library()->selection()->setSelectedID(QStringLiteral("a.jpg"));
    press(Qt::Key_End);
    waitFor([&] { return grid->position() == grid->contentLength() - grid->height(); });
    const QPointF last = grid->mapToScene(grid->tileRect(25).center());
    // Tile 25 is z.jpg, the last of 26. With Shift the selection reaches from a.jpg to there, so
    // the rating counts for both ends although a.jpg is out of sight.
    QTest::mouseClick(window(), Qt::LeftButton, Qt::ShiftModifier, last.toPoint());
    press(Qt::Key_4);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 4);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("z.jpg"))->rating, 4);
}

TEST_F(ProgramTest, NoKeyIsLostWhileTheWindowIsBusy)
{
    startWith(folder(QStringLiteral("photos"), 26), 26);
    const QString stars = QStringLiteral("12345");
    for (int photo = 0; photo < 26; ++photo) { // all at once, before the grid can follow
        // The ratings go round from 1 to 5: photo 7 has 7 % 5 = 2 and gets key and text "3". Each
        // rating moves on to the next photo, so a single lost key would shift all ratings after
        // it.
        QKeyEvent event(QEvent::KeyPress, Qt::Key_1 + photo % 5, {}, stars.mid(photo % 5, 1));
        QCoreApplication::sendEvent(window(), &event);
    }
    for (int photo = 0; photo < 26; ++photo)
        EXPECT_EQ(library()->photos()->list()[photo].rating, 1 + photo % 5) << photo;
}

TEST_F(ProgramTest, AHeldKeyCountsOnce)
{
    startWith(folder(QStringLiteral("photos"), 5), 5);
    const auto hold = [this](Qt::Key key, const QString &text, Qt::KeyboardModifiers modifiers = {}) {
        for (const bool repeated : {false, true, true}) {
            QKeyEvent event(QEvent::KeyPress, key, modifiers, text, repeated);
            QCoreApplication::sendEvent(window(), &event);
        }
    };
    hold(Qt::Key_Right, {});
    EXPECT_EQ(library()->selection()->index(), 1);
    // Rates b.jpg and moves on to c.jpg, once. If the repeats counted, c.jpg would get 3 stars
    // too, which the last line of the test rules out.
    hold(Qt::Key_3, QStringLiteral("3"));
    EXPECT_EQ(library()->selection()->index(), 2);
    // As X11 tells it, when Qt hasn't noticed.
    constexpr quint32 place = 53;
    const auto send = [this](QEvent::Type type, ulong time) {
        QKeyEvent event(type, Qt::Key_X, {}, place, 0, 0, QStringLiteral("x"));
        event.setTimestamp(time);
        QCoreApplication::sendEvent(window(), &event);
    };
    send(QEvent::KeyPress, 1000);
    // None of these events is marked as a repeat. What gives them away is that each release has
    // the same time as the press after it. All of them together may move the selection by one,
    // from 2 to 3.
    for (const ulong time : {1500, 1540, 1580}) {
        send(QEvent::KeyRelease, time);
        send(QEvent::KeyPress, time);
    }
    EXPECT_EQ(library()->selection()->index(), 3);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("c.jpg"))->rating, 0);
}

TEST_F(ProgramTest, EachKeyDoesWhatTheTableSays)
{
    startWith(folder(QStringLiteral("photos"), 2), 2);
    const auto photo = [this] { return *library()->photos()->photo(QStringLiteral("a.jpg")); };
    // Selects a.jpg each time, because a decision may have moved the selection to b.jpg.
    const auto pressOnFirst = [this](Qt::Key key, Qt::KeyboardModifiers modifiers = {}) {
        library()->selection()->setSelectedID(QStringLiteral("a.jpg"));
        press(key, modifiers);
    };
    pressOnFirst(Qt::Key_P);
    EXPECT_EQ(photo().flag, Flag::Pick);
    EXPECT_EQ(library()->selection()->index(), 1); // decided, on to the next
    pressOnFirst(Qt::Key_X, Qt::ShiftModifier);
    EXPECT_EQ(photo().flag, Flag::Reject);
    pressOnFirst(Qt::Key_U);
    EXPECT_FALSE(photo().flag);
    // Taking a flag away is no decision, so the selection stays where it is.
    EXPECT_EQ(library()->selection()->index(), 0);
    pressOnFirst(Qt::Key_5);
    EXPECT_EQ(photo().rating, 5);
    pressOnFirst(Qt::Key_1, Qt::ControlModifier); // somebody else's shortcut
    EXPECT_EQ(photo().rating, 5);
    library()->selection()->setSelectedID(QStringLiteral("a.jpg"));
    constexpr quint32 placeOf4 = 13;
    // On a French keyboard the key for 4 gives an apostrophe without Shift. The rating must
    // therefore come from the place of the key, not from its character.
    QKeyEvent french(QEvent::KeyPress, Qt::Key_Apostrophe, {}, placeOf4, 0, 0, QStringLiteral("'"));
    QCoreApplication::sendEvent(window(), &french);
    EXPECT_EQ(photo().rating, 4);
    pressOnFirst(Qt::Key_0);
    EXPECT_EQ(photo().rating, 0);

    press(Qt::Key_G);
    EXPECT_TRUE(library()->visible()->onePerGroup());
    // Pressed in the grid it must change nothing. The same key hides the filmstrip two lines
    // further on, in the photo view.
    press(Qt::Key_S); // only in the photo view
    EXPECT_FALSE(library()->view()->filmstripHidden());
    press(Qt::Key_Return);
    press(Qt::Key_S);
    EXPECT_TRUE(library()->view()->filmstripHidden());
    press(Qt::Key_O); // there is no filmstrip to narrow
    EXPECT_FALSE(library()->view()->filmstripFocus());
    press(Qt::Key_F);
    EXPECT_TRUE(library()->view()->filterPanelOpen());
    press(Qt::Key_4); // belongs to the panel now
    EXPECT_EQ(photo().rating, 0);
}

// A click elsewhere closes the panel; what it opens may hide the photos before the panel has faded.
TEST_F(ProgramTest, TheFilterPanelLeavesTheKeysToTheNextScreen)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    press(Qt::Key_F);
    waitFor([this] { return shows(QStringLiteral("Unrated")); });
    click(QStringLiteral("Duplicates"));
    EXPECT_EQ(library()->view()->screen(), ViewState::Screen::Duplicates);
    // The key has to reach the Duplicates screen, and not a panel that is still fading out.
    press(Qt::Key_Escape);
    EXPECT_EQ(library()->view()->screen(), ViewState::Screen::Grid);
    EXPECT_FALSE(library()->view()->filterPanelOpen());
}

TEST_F(ProgramTest, TheFilterPanelLeavesTheMenusTheirKeys)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    QTest::sendKeyEvent(QTest::Click, window(), Qt::Key_F, QStringLiteral("F"), {}); // with Caps Lock
    waitFor([this] { return shows(QStringLiteral("Unrated")); });
    press(Qt::Key_P); // no decision out of the user's sight
    EXPECT_FALSE(library()->photos()->photo(QStringLiteral("a.jpg"))->flag);
    const auto inspector = [this] {
        return Bridge::find<Settings>(m_program->engine())->property("inspectorShown").toBool();
    };
    // Compared with the state before, so the test doesn't depend on whether the inspector is shown
    // by default.
    const bool before = inspector();
    // The panel keeps single letters to itself, but a menu's shortcut has to get past it.
    press(Qt::Key_I, Qt::ControlModifier | Qt::AltModifier);
    EXPECT_NE(inspector(), before);
}

TEST_F(ProgramTest, KeysReturnToThePhotosAfterANumberWasTyped)
{
    {
        // The block closes the store before the program starts and reads the settings.
        SettingsStore store(Directories::settingsFile());
        store.set(Setting::photoEditing, true);
        store.set(Setting::inspectorTab, QStringLiteral("edit"));
    }
    startWith(folder(QStringLiteral("photos"), 3), 3);
    const QQuickItem *photos = window()->activeFocusItem();
    waitFor([this] { return shows(QStringLiteral("Inspector")); });
    window()->resize(1300, 800); // the panel has room there
    const auto clickOnNumber = [&] {
        const QQuickItem *name =
            waitUntilStill([&] { return find(window()->contentItem(), QStringLiteral("Brightness")); });
        ASSERT_TRUE(name);
        const QQuickItem *row = name->parentItem();
        // The number stands at the right end of the row that its name is in, so the click goes 20
        // from that edge.
        QTest::mouseClick(window(), Qt::LeftButton, {}, row->mapToScene({row->width() - 20, 8}).toPoint());
    };
    clickOnNumber();
    type(QStringLiteral("2"));
    press(Qt::Key_Return);
    const auto exposure = [this](const char *id) {
        const auto edit = library()->edits()->stored(QString::fromLatin1(id));
        // A photo without a stored edit counts as 0, so that the two values can be added below.
        return edit ? edit->manual.exposure : 0;
    };
    EXPECT_EQ(exposure("a.jpg"), 2);
    // Moves to the next photo only if Return gave the keys back. A field that still had them would
    // move its cursor.
    press(Qt::Key_Right);
    EXPECT_EQ(library()->selection()->index(), 1);
    clickOnNumber();
    type(QStringLiteral("3"));
    // Leaves the field without Return, by a click on the first photo.
    QTest::mouseClick(window(), Qt::LeftButton, {}, photos->mapToScene({100, 100}).toPoint());
    press(Qt::Key_P);
    // The 3 must be dropped: 2 + 0 = 2. Stored for a.jpg it would make 3 + 0 = 3, and stored for
    // b.jpg 2 + 3 = 5.
    EXPECT_EQ(exposure("a.jpg") + exposure("b.jpg"), 2);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->flag, Flag::Pick);
}

TEST_F(ProgramTest, TheKeyHelpReadsTheTable)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    click(QStringLiteral("Keyboard shortcuts"));
    for (const char *keys : {"← → ↑ ↓", "Return", "P / X / U", "1–5 · 0", "Ctrl+[ · Ctrl+]", "Tab / ⇧Tab", "⇧F"})
        waitFor([&] { return shows(QString::fromUtf8(keys)); });
}

TEST_F(ProgramTest, AnOpenMenuKeepsTheKeys)
{
    startWith(folder(QStringLiteral("photos"), 3), 3);
    for (const bool withKeyboard : {true, false}) {
        if (withKeyboard)
            press(Qt::Key_E, Qt::AltModifier);
        else
            click(QStringLiteral("&Edit"));
        waitFor([&] { return shows(QStringLiteral("Redo")); });
        // Goes on to the neighbouring menu, the one with "Show Suggestions". Among the photos it
        // would have changed the selection.
        press(Qt::Key_Right);
        press(Qt::Key_3);
        press(Qt::Key_Escape);
        EXPECT_EQ(library()->selection()->index(), 0);
        EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 0);
        // The menu has to be gone before the next round, or that round's first key or click would
        // go to it.
        waitFor([&] { return !shows(QStringLiteral("Show Suggestions")); });
    }
    // With no menu open, the same key rates the photo.
    press(Qt::Key_3);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("a.jpg"))->rating, 3);
}

TEST_F(ProgramTest, AQuestionDoesNotKeepTheProgramFromEnding)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    library()->services().prompts->ask({.message = QStringLiteral("Really?")}, [](const Answer &) {});
    waitFor([this] { return shows(QStringLiteral("Really?")); });
    m_program->engine()->disconnect(qGuiApp); // the tests go on
    // The signal is counted instead of obeyed. It has to come although nobody has answered the
    // question.
    const QSignalSpy ended(m_program->engine(), &QQmlEngine::quit);
    press(Qt::Key_Q, Qt::ControlModifier);
    EXPECT_EQ(ended.size(), 1);
}

// Whichever question it is: they share a dialog.
TEST_F(ProgramTest, ReturnTakesNothingAwayForGood)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    // Asked twice, as the second question meets a dialog that has been used before and must not
    // keep anything from the first.
    for (int question = 0; question < 2; ++question) {
        std::optional<Answer> given;
        library()->services().prompts->ask({.message = QStringLiteral("Really?"),
                                            .buttons = {QStringLiteral("Delete")},
                                            .cancellable = true,
                                            .destructive = true},
                                           [&](const Answer &answer) { given = answer; });
        waitFor([this] { return shows(QStringLiteral("Really?")); });
        press(Qt::Key_Return);
        waitFor([&] { return given.has_value(); });
        // Return has to mean Cancel here, because the question is destructive. The first half
        // keeps the test from reading an answer that never came.
        EXPECT_TRUE(given && given->cancelled);
    }
}

// It asks after some work, and the photos have the keys again until then.
TEST_F(ProgramTest, AKeyForAPhotoAnswersNoQuestionThatComesLate)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    // The first question says itself that it is late. The second has neither that mark nor a
    // button nor a way to cancel, and it must hold out just the same.
    const Question questions[] = {
        {.message = QStringLiteral("Clear all flags?"),
         .buttons = {QStringLiteral("Clear")},
         .cancellable = true,
         .isLate = true},
        {.message = QStringLiteral("3 files could not be written")},
    };
    for (const Question &question : questions) {
        bool isAnswered = false;
        library()->services().prompts->ask(question, [&](const Answer &) { isAnswered = true; });
        waitFor([&] { return shows(question.message); });
        // Sent as soon as the question shows, like keys that were still meant for a photo. Even
        // Escape must not answer it.
        for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Space, Qt::Key_Escape})
            press(key);
        EXPECT_FALSE(isAnswered) << question.message.toStdString();
        // Return does work in the end. It is pressed again and again because the question starts
        // to listen only after a while.
        waitFor([&] {
            press(Qt::Key_Return);
            return isAnswered;
        });
    }
}

TEST_F(ProgramTest, AButtonThatHasGoneIsNotPressed)
{
    start(); // the welcome
    click(QStringLiteral("Continue"));
    // Sent at once, while the page with "Continue" may still be going away. The focus could still
    // be on that button, and Space must not press it again: one click leads to one next page.
    for (int i = 0; i < 3; ++i)
        press(Qt::Key_Space);
    waitFor([this] { return shows(QStringLiteral("Cull your first folder")); });
}
