#include "Photos/AppSettings.h"

#include "Platform/System/SettingsStore.h"

#include <gtest/gtest.h>

TEST(AppSettingsTest, FallsBackForEachValueThatMakesNoSense)
{
    SettingsStore store;
    store.setText(QStringLiteral("groupSimilarity"), QStringLiteral("0.9"));
    store.setNumber(QStringLiteral("groupMaxGap"), 30);
    store.setText(QStringLiteral("x"), QStringLiteral("true"));
    const AppSettings settings(store);
    EXPECT_EQ(settings.grouping(), (GroupingParams{0.86, 30}));
    EXPECT_FALSE(settings.boolean(QStringLiteral("x")));
    store.setNumber(QStringLiteral("x"), 1);
    EXPECT_TRUE(settings.boolean(QStringLiteral("x")));
}

TEST(AppSettingsTest, SpeaksTheChosenLanguageFromTheNextStart)
{
    SettingsStore store;
    const AppSettings settings(store);
    for (const auto &[stored, spoken] : std::initializer_list<std::pair<const char *, const char *>>{
             {"", "en"}, {"pt", "en"}, {"EN", "en"}, {"de", "de"}}) {
        store.setText(QStringLiteral("appLanguage"), QString::fromLatin1(stored));
        EXPECT_EQ(settings.appLanguage(), QString::fromLatin1(spoken)) << stored;
    }
    EXPECT_EQ(settings.launchLanguage(), QStringLiteral("en"));
}
