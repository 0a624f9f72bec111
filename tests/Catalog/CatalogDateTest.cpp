/*
 * Checks which file names CatalogDate::dateInName reads a date from, as seconds since the epoch in
 * local time, and which give none.
 */
#include "Catalog/CatalogDate.h"

#include <QDateTime>
#include <gtest/gtest.h>

TEST(CatalogDate, ReadsTheDateOfAFileName)
{
    const auto seconds = [](const char *date) {
        return QDateTime::fromString(QLatin1String(date), Qt::ISODate).toMSecsSinceEpoch() / 1000.0;
    };
    // Two days ahead lies in the future wherever the test runs, and such a day isn't taken for the
    // photo's date.
    const QString soon = QDateTime::currentDateTime().addDays(2).toString(QStringLiteral("yyyyMMdd"));
    struct Case {
        QString name;
        std::optional<double> date;
    };
    // Without a valid time, as with 25:45:02, noon counts. Day 30 of February 2023 runs on to 2
    // March, while month 13 and day 0 give nothing.
    for (const Case &each : {Case{QStringLiteral("IMG_20240309_174502.jpg"), seconds("2024-03-09T17:45:02")},
                             {QStringLiteral("2024-03-09 17.45.02.heic"), seconds("2024-03-09T17:45:02")},
                             {QStringLiteral("IMG-20240309-WA0001.jpg"), seconds("2024-03-09T12:00:00")},
                             {QStringLiteral("20240309_254502.jpg"), seconds("2024-03-09T12:00:00")},
                             {QStringLiteral("20230230.jpg"), seconds("2023-03-02T12:00:00")},
                             {QStringLiteral("20241309.jpg"), {}},
                             {QStringLiteral("20240300.jpg"), {}},
                             {QStringLiteral("18990101.jpg"), {}},
                             {QStringLiteral("DSC01234.ARW"), {}},
                             {soon, {}}})
        EXPECT_EQ(CatalogDate::dateInName(each.name), each.date) << each.name.toStdString();
}
