#include "ProgramFixture.h"

#include "Views/Bridge/Settings.h"

TEST_F(ProgramTest, SettingsOpenWithTheirKeyAndHoldAtOnce)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    press(Qt::Key_Comma, Qt::ControlModifier);
    waitFor([&] { return QGuiApplication::focusWindow() && QGuiApplication::focusWindow() != window(); });
    auto *settings = qobject_cast<QQuickWindow *>(QGuiApplication::focusWindow());
    ASSERT_TRUE(settings);
    QQuickItem *black = find(settings->contentItem(), QStringLiteral("Black"));
    ASSERT_TRUE(black);
    QTest::mouseClick(settings, Qt::LeftButton, {}, black->mapToScene({5, 5}).toPoint());
    EXPECT_EQ(Bridge::find<Settings>(m_program->engine())->photoBackground(), QStringLiteral("black"));
    press(Qt::Key_Escape);
    EXPECT_FALSE(settings->isVisible());
}

TEST_F(ProgramTest, MenusLeaveOutWhatTheUserDoesNotUse)
{
    startWith(folder(QStringLiteral("photos"), 1), 1);
    auto *settings = Bridge::find<Settings>(m_program->engine());
    const auto open = [this](Qt::Key menu, const QString &line) {
        waitFor([&] { // the menus come after the first frame
            if (!menuLine(line))
                press(menu, Qt::AltModifier);
            return menuLine(line) != nullptr;
        });
    };
    const auto waitUntilClosed = [this](const QString &line) { waitFor([&] { return !menuLine(line); }); };
    for (const bool edits : {false, true, false}) {
        settings->setProperty("photoEditing", edits);
        open(Qt::Key_E, QStringLiteral("Redo"));
        EXPECT_EQ(menuLine(QStringLiteral("Copy Edit Settings")) != nullptr, edits);
        press(Qt::Key_Escape);
        waitUntilClosed(QStringLiteral("Redo"));
    }
    const QString suggestions = QStringLiteral("Show Suggestions");
    open(Qt::Key_V, suggestions);
    EXPECT_FALSE(menuLine(QStringLiteral("Next Period")));
    waitUntilStill([&] { return menuLine(suggestions); });
    click(suggestions);
    EXPECT_FALSE(settings->property("showSuggestedStars").toBool());
    waitUntilClosed(suggestions); // also when settings change the menus
}

TEST(Settings, ReadTheStoreWithDefaultsAndFollowIt)
{
    SettingsStore store;
    store.set(StoredSetting<QString>{Setting::inspectorShown.key}, QStringLiteral("true")); // a text is no truth value
    store.set(Setting::photoEditing, true);
    const AppSettings appSettings(store);
    Settings settings(&store, appSettings);
    EXPECT_TRUE(settings.photoEditing());
    EXPECT_TRUE(settings.inspectorShown());

    settings.setProperty("showSuggestedStars", false);
    EXPECT_EQ(store.stored(Setting::showSuggestedStars), false);
    EXPECT_FALSE(store.stored(Setting::libraryBrowsing)); // defaults aren't stored
    store.remove(Setting::photoEditing);
    EXPECT_FALSE(settings.photoEditing());
}
