#include "Views/Book/TrayPhotos.h"

#include "OpenedBook.h"

#include <QAbstractItemModelTester>
#include <QSignalSpy>
#include <gmock/gmock.h>
#include <random>

using testing::ElementsAre;

namespace
{
QList<qint64> ids(const TrayPhotos &photos)
{
    QList<qint64> ids;
    for (int i = 0; i < photos.count(); ++i)
        ids.append(photos.index(i).data(TrayPhotos::PhotoRole).value<BookPhoto>().fileID);
    return ids;
}
} // namespace

TEST(TrayPhotosTest, OnePhotoComesAndGoesWhileTheOthersStay)
{
    OpenedBook book;
    BookModel &model = book.model();
    model.load();
    ASSERT_TRUE(eventually([&] { return model.hasBook(); }));
    TrayPhotos photos;
    const QAbstractItemModelTester tester(&photos, QAbstractItemModelTester::FailureReportingMode::Fatal);
    photos.setModel(&model);
    EXPECT_THAT(ids(photos), ElementsAre(7, 8, 9, 10, 11, 12));
    const QSignalSpy resets(&photos, &TrayPhotos::modelReset);
    model.place(9, {0, 0});
    EXPECT_THAT(ids(photos), ElementsAre(1, 7, 8, 10, 11, 12)) << "the one that lay there waits again";
    photos.setUnplacedOnly(false);
    EXPECT_EQ(photos.count(), 12);
    EXPECT_EQ(photos.index(8).data(TrayPhotos::PageRole), 0);
    EXPECT_EQ(photos.index(0).data(TrayPhotos::PageRole), -1);

    std::mt19937 random(5);
    for (int i = 0; i < 60; ++i) {
        photos.setUnplacedOnly(random() % 4 != 0);
        const int page = int(random() % 4);
        if (page != 2)
            model.place(qint64(random() % 12 + 1), {page, int(random() % model.slotRects(page).size())});
        QList<qint64> expected;
        for (const AlbumPhoto &photo : model.photos().ordered()) {
            if (!photos.isUnplacedOnly() || !model.locationOf(photo.id).isValid())
                expected.append(photo.id);
        }
        ASSERT_EQ(ids(photos), expected);
    }
    EXPECT_TRUE(resets.isEmpty());
}
