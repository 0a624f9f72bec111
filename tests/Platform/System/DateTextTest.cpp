#include "Platform/System/DateText.h"

#include <gtest/gtest.h>

TEST(DateText, FollowsTheHabitsOfEachLocale)
{
    const QDate date(2024, 3, 3);
    struct Case {
        const char *locale;
        const char *day;
        const char *month;
    };
    for (const Case &each : {Case{"en_US", "Sunday, March 3", "March 2024"},
                             {"en_GB", "Sunday, 3 March", "March 2024"},
                             {"de_DE", "Sonntag, 3. März", "März 2024"},
                             {"fr_FR", "dimanche 3 mars", "mars 2024"},
                             {"es_ES", "domingo, 3 de marzo", "marzo de 2024"}}) {
        const QLocale locale(QString::fromLatin1(each.locale));
        EXPECT_EQ(dateText(date, QStringLiteral("EEEE d MMMM"), locale).toStdString(), each.day);
        EXPECT_EQ(dateText(date, QStringLiteral("MMMM yyyy"), locale).toStdString(), each.month);
    }
}
