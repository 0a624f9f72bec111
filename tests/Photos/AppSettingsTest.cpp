/*
 * Checks that one unusable stored value falls back without touching the others, and that a
 * language stored later leaves the launch language as it was.
 */
#include "Photos/AppSettings.h"

#include "Photos/Setting.h"

#include <gtest/gtest.h>

TEST(AppSettingsTest, FallsBackForEachValueThatMakesNoSense)
{
    SettingsStore store;
    // The number's key is used with a text here, so 0.86 applies instead, while the gap of 30 is
    // kept.
    store.set(StoredSetting<QString>{Setting::groupSimilarity.key}, QStringLiteral("0.9"));
    store.set(Setting::groupMaxGap, 30);
    const AppSettings settings(store);
    EXPECT_EQ(settings.grouping(), (GroupingParams{0.86, 30}));
}

TEST(AppSettingsTest, SpeaksTheChosenLanguageFromTheNextStart)
{
    SettingsStore store;
    const AppSettings settings(store);
    for (const auto &[stored, spoken] : std::initializer_list<std::pair<const char *, const char *>>{
             {"", "en"}, {"pt", "en"}, {"EN", "en"}, {"de", "de"}}) {
        store.set(Setting::appLanguage, QString::fromLatin1(stored));
        EXPECT_EQ(settings.appLanguage(), QString::fromLatin1(spoken)) << stored;
    }
    EXPECT_EQ(settings.launchLanguage(), QStringLiteral("en"));
}
