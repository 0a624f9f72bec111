#include "Views/Grid/DateFlow.h"

#include <QDateTime>
#include <QLocale>
#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
Photo at(const char *time, std::optional<qint64> group = {})
{
    Photo photo;
    if (*time)
        photo.capturedAt = QDateTime::fromString(QLatin1String(time), Qt::ISODate).toMSecsSinceEpoch() / 1000.0;
    photo.groupID = group;
    return photo;
}

Photo named(const char *name)
{
    Photo photo;
    photo.filename = QLatin1String(name);
    return photo;
}

// Each section as "id: title, first-end".
QStringList flow(const QList<Photo> &photos, const char *period)
{
    QStringList list;
    const QLocale american(QLocale::English, QLocale::UnitedStates);
    for (const DateFlow::Section &section : DateFlow::sections(
             int(photos.size()), [&](int i) -> const Photo & { return photos[i]; }, QLatin1String(period), american)) {
        EXPECT_EQ(section.date.has_value(), section.id.startsWith(u'2'));
        list.append(QStringLiteral("%1: %2, %3-%4").arg(section.id, section.title).arg(section.first).arg(section.end));
    }
    return list;
}

QList<CatalogDate> tree()
{
    const auto date = [](const char *id, double start, const QList<CatalogDate> &children = {}) {
        return CatalogDate{QLatin1String(id), QLatin1String(id), {}, start, start + 1, 1, children};
    };
    CatalogDate undated;
    undated.id = QStringLiteral("undated");
    return {date("2024", 200,
                 {date("2024-05", 250, {date("2024-05-02", 260), date("2024-05-01", 255)}), date("2024-01", 200)}),
            date("2023", 100, {date("2023-11", 190)}), undated};
}

QStringList ids(const QList<CatalogDate> &dates)
{
    QStringList list;
    for (const CatalogDate &date : dates)
        list.append(date.id);
    return list;
}
} // namespace

TEST(DateFlow, SplitsEachPeriodIntoTheNextShorterOne)
{
    EXPECT_TRUE(flow({}, "2024").isEmpty());
    EXPECT_THAT(flow({at("2024-02-28T12:00:00"), at("2024-02-29T23:59:59"), at("2024-03-01T00:00:00")}, "2024"),
                ElementsAre("2024-02: February 2024, 0-2", "2024-03: March 2024, 2-3"));
    EXPECT_THAT(flow({at("2024-03-03T08:00:00"), at("2024-03-03T23:00:00"), at("2024-03-05T01:00:00")}, "2024-03"),
                ElementsAre("2024-03-03: Sunday, March 3, 0-2", "2024-03-05: Tuesday, March 5, 2-3"));
}

TEST(DateFlow, ADayIsSplitWhereNobodyPhotographedForAWhile)
{
    EXPECT_THAT(flow({at("2024-03-03T08:00:00"), at("2024-03-03T08:45:00"), at("2024-03-03T09:30:01")}, "2024-03-03"),
                ElementsAre("moment-0: 8:00 AM–8:45 AM, 0-2", "moment-2: 9:30 AM–9:30 AM, 2-3"));
    EXPECT_THAT(
        flow({at("2024-03-03T08:00:00", 4), at("2024-03-03T09:00:00", 4), at("2024-03-03T10:00:00", 5)}, "2024-03-03"),
        ElementsAre("moment-0: 8:00 AM–9:00 AM, 0-2", "moment-2: 10:00 AM–10:00 AM, 2-3"))
        << "bursts stay whole";
}

TEST(DateFlow, PhotosWithoutADateStandApartUnlessTheirNameHasOne)
{
    EXPECT_THAT(
        flow({at("2024-03-03T08:00:00"), named("a.jpg"), named("b.jpg"), named("20240303_1.jpg"), named("c.jpg")},
             "2024-03"),
        ElementsAre("2024-03-03: Sunday, March 3, 0-1", "undated: Undated, 1-3", "2024-03-03: Sunday, March 3, 3-4",
                    "undated: Undated, 4-5"));
}

TEST(DateFlow, FindsItsWayInTheTreeOfDates)
{
    const QList<CatalogDate> dates = tree();
    const auto next = [&](const char *period, int offset) {
        return DateFlow::adjacent(QLatin1String(period), dates, offset).value_or(CatalogDate()).id;
    };
    EXPECT_EQ(next("2024-01", -1), QStringLiteral("2023-11")) << "in another year";
    EXPECT_EQ(next("2024-01", 1), QStringLiteral("2024-05"));
    EXPECT_EQ(next("2024-05-01", 1), QStringLiteral("2024-05-02"));
    EXPECT_EQ(next("2023", -1), QString());
    EXPECT_EQ(next("2022", 1), QString());
    EXPECT_THAT(ids(DateFlow::ancestors(QStringLiteral("2024-05-02"), dates)),
                ElementsAre("2024", "2024-05", "2024-05-02"));
    EXPECT_THAT(ids(DateFlow::parts(QStringLiteral("2024"), dates)), ElementsAre("2024-01", "2024-05"));
    EXPECT_TRUE(DateFlow::parts(QStringLiteral("2024-05-02"), dates).isEmpty());
}
