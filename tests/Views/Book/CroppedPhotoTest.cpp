#include "Views/Book/CroppedPhoto.h"

#include "Albums/SlotCrop.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
// A photo of 1500 × 1000 pixels: red, green over blue, white.
struct CroppedPhotoTest : testing::Test {
    QTemporaryDir folder;
    const QString path = folder.filePath("photo.jpg");
    ImagePipeline pipeline{folder.filePath("cache")};
    QQuickWindow window;
    CroppedPhoto *item = new CroppedPhoto(window.contentItem());

    void SetUp() override
    {
        ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({1500, 1000}))));
        window.setColor(Qt::black);
        window.resize(400, 400);
        window.show();
        ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
        item->setPipeline(&pipeline);
        item->setLarge(true);
    }
    BookPhoto photo(double zoom, const QPointF &focus) const
    {
        BookPhoto photo;
        photo.fileID = 1;
        photo.path = path;
        photo.zoom = zoom;
        photo.focus = focus;
        return photo;
    }
    QByteArray shown(const BookPhoto &photo, const QSizeF &size)
    {
        item->setSize(size);
        item->setPhoto(photo);
        EXPECT_TRUE(eventually([&] { return item->isSettled(); }));
        return PhotoFiles::fields(window.grabWindow().copy(QRect({}, size.toSize())));
    }
};
} // namespace

TEST_F(CroppedPhotoTest, FillsItsPlaceAroundTheFocus)
{
    EXPECT_EQ(shown(photo(1, {0.5, 0.5}), {300, 200}), "RGBW") << "all of it";
    EXPECT_EQ(shown(photo(1, {0, 0.5}), {100, 200}), "RRBB") << "the left edge";
    EXPECT_EQ(shown(photo(1, {1, 0.5}), {100, 200}), "GGWW");
    EXPECT_EQ(shown(photo(2, {0, 0}), {300, 200}), "RRRR") << "closer";
    EXPECT_EQ(shown(photo(2, {1, 1}), {300, 200}), "WWWW");
    EXPECT_EQ(shown(photo(1, {0.5, 0}), {400, 100}), "RGRG");
}

TEST_F(CroppedPhotoTest, SaysThatAPhotoCannotBeReadAndTriesAgain)
{
    BookPhoto missing = photo(1, {0.5, 0.5});
    missing.path = folder.filePath("later.jpg");
    item->setSize({300, 200});
    item->setPhoto(missing);
    ASSERT_TRUE(eventually([&] { return item->hasFailed(); }));
    ASSERT_TRUE(QFile::copy(path, missing.path));
    pipeline.invalidate(missing.path);
    EXPECT_TRUE(eventually([&] { return item->isSettled(); }));
    EXPECT_FALSE(item->hasFailed());
}

TEST(SlotCropTest, ShowsAPartOfThePhotoOnly)
{
    struct Case {
        double photo, place, zoom;
        QPointF focus;
        QRectF shown;
    };
    for (const Case &c : {Case{1.5, 1.5, 1, {0.1, 0.9}, {0, 0, 1, 1}}, Case{1.5, 1, 1, {0, 0}, {0, 0, 2 / 3., 1}},
                          Case{1, 1.5, 1, {0.5, 1}, {0, 1 / 3., 1, 2 / 3.}},
                          Case{1, 1, 2, {0.9, 0.9}, {0.5, 0.5, 0.5, 0.5}}, Case{1, 1, 0.2, {0.5, 0.5}, {0, 0, 1, 1}}}) {
        const QRectF shown = SlotCrop::shown(c.photo, c.place, c.zoom, c.focus);
        EXPECT_NEAR(shown.x(), c.shown.x(), 1e-9);
        EXPECT_NEAR(shown.y(), c.shown.y(), 1e-9);
        EXPECT_NEAR(shown.width(), c.shown.width(), 1e-9);
        EXPECT_NEAR(shown.height(), c.shown.height(), 1e-9);
    }
}
