#include "Views/Compare/ShotLayout.h"

#include "Photos/Photo.h"

#include <QAbstractItemModelTester>
#include <gmock/gmock.h>

namespace
{
constexpr double gap = 8;

double overlap(const QRectF &a, const QRectF &b)
{
    const QRectF common = a.intersected(b);
    return common.width() * common.height();
}
} // namespace

TEST(ShotLayoutTest, EveryShotHasTheSameRoomAndNoneCoversAnother)
{
    const QSizeF rooms[] = {{1400, 800}, {700, 900}, {300, 300}, {2400, 400}};
    for (const QSizeF &room : rooms) {
        for (const double aspect : {1.5, 0.66, 1.}) {
            for (int count = 1; count <= 20; ++count) {
                for (const bool zoomed : {false, true}) {
                    const auto panes = ShotLayout::place(count, room, aspect, gap, zoomed);
                    ASSERT_EQ(panes.size(), count);
                    for (int i = 0; i < count; ++i) {
                        EXPECT_TRUE(QRectF({}, room).contains(panes[i])) << count << " in " << room.width();
                        EXPECT_NEAR(panes[i].width(), panes[0].width(), 1);
                        for (int other = 0; other < i; ++other)
                            EXPECT_EQ(overlap(panes[i], panes[other]), 0);
                    }
                }
            }
        }
    }
}

TEST(ShotLayoutTest, TakesTheColumnsThatMakeThePhotosLargest)
{
    struct Case {
        int photos;
        QSizeF room;
        double aspect;
        int columns;
    };
    const Case cases[] = {
        {2, {1400, 800}, 1.5, 2},  {4, {1400, 800}, 1.5, 2}, {2, {1400, 800}, 0.66, 2}, {2, {600, 900}, 1.5, 1},
        {4, {1400, 600}, 0.66, 4}, {8, {1400, 800}, 1.5, 3}, {1, {1400, 800}, 1.5, 1},
    };
    for (const Case &one : cases)
        EXPECT_EQ(ShotLayout::rows(one.photos, one.room, one.aspect, gap).columns, one.columns)
            << one.photos << " in " << one.room.width() << " × " << one.room.height();
}

TEST(ShotLayoutTest, ShortLastRowIsCentred)
{
    const auto panes = ShotLayout::place(5, {1200, 800}, 1.5, gap, true);
    ASSERT_EQ(ShotLayout::rows(5, {1200, 800}, 1.5, gap).columns, 3);
    EXPECT_NEAR((panes[3].center().x() + panes[4].center().x()) / 2, 600, 1);
}

TEST(ShotLayoutTest, OnlyShotsThatChangeAreNewOnes)
{
    ShotLayout layout;
    const QAbstractItemModelTester tester(&layout, QAbstractItemModelTester::FailureReportingMode::Fatal);
    QList<int> changed;
    QObject::connect(&layout, &QAbstractItemModel::dataChanged, &layout, [&](const QModelIndex &from, const auto &to) {
        for (int row = from.row(); row <= to.row(); ++row)
            changed.append(row);
    });
    QList<Photo> shots(5);
    for (int i = 0; i < 5; ++i)
        shots[i].id = QString::number(i);
    const auto show = [&](int count) {
        changed.clear();
        QVariantList photos;
        for (const Photo &shot : shots.mid(0, count))
            photos.append(QVariant::fromValue(shot));
        layout.setPhotos(photos);
        EXPECT_EQ(layout.rowCount(), count);
        EXPECT_EQ(layout.property("panes").toList().size(), count);
        return changed;
    };
    EXPECT_THAT(show(3), testing::IsEmpty());
    shots[1].rating = 4;
    EXPECT_THAT(show(3), testing::ElementsAre(1));
    EXPECT_THAT(show(5), testing::IsEmpty()) << "more come";
    shots[0].rating = 2;
    EXPECT_THAT(show(2), testing::ElementsAre(0));
}
