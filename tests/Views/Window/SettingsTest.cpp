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
