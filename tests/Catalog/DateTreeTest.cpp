#include "Catalog/DateTree.h"

#include <QDateTime>
#include <gtest/gtest.h>

namespace
{
double at(const char *time)
{
    return double(QDateTime::fromString(QLatin1String(time), Qt::ISODate).toSecsSinceEpoch());
}

QString written(const QList<CatalogDate> &dates)
{
    QStringList parts;
    for (const CatalogDate &date : dates)
        parts << QStringLiteral("%1=%2%3")
                     .arg(date.id)
                     .arg(date.count)
                     .arg(date.children.isEmpty() ? QString() : u'(' + written(date.children) + u')');
    return parts.join(u' ');
}

TEST(DateTree, CountsTheNewestFirst)
{
    DateTree tree;
    for (const char *time : {"2023-12-31T23:59:59", "2024-01-01T00:00:00", "2024-03-09T08:00:00", "2024-03-09T23:00:00",
                             "2024-03-02T12:00:00", "1969-07-20T22:00:00"})
        tree.add(at(time));
    tree.add({});
    tree.add(std::numeric_limits<double>::infinity());
    const QList<CatalogDate> years = tree.years();
    EXPECT_EQ(written(years), QStringLiteral("2024=4(2024-03=3(2024-03-09=2 2024-03-02=1) 2024-01=1(2024-01-01=1)) "
                                             "2023=1(2023-12=1(2023-12-31=1)) 1969=1(1969-07=1(1969-07-20=1)) "
                                             "undated=2"));
    EXPECT_EQ(years[0].start, at("2024-01-01T00:00:00"));
    EXPECT_EQ(years[0].children[0].end, at("2024-04-01T00:00:00"));
    EXPECT_FALSE(years.last().start);
}
} // namespace
