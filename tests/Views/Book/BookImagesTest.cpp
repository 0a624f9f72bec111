#include "Albums/BookImages.h"

#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/Formats/ImageFile.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"

#include <QColorSpace>
#include <QDirIterator>
#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
// Two photos, of which the first has an edit that nobody but its folder knows of.
struct BookImagesTest : testing::Test {
    PhotoFolder folder{2, {600, 400}};
    QTemporaryDir cache;
    Screen screen;
    std::optional<PhotoEdit> stored = PhotoEdit();
    BookImages images{screen.library(),
                      {.renew = [] {},
                       .edit = [this](const AlbumPhoto &photo) { return photo.id == 1 ? stored : std::nullopt; },
                       .masks = [](const AlbumPhoto &, const PhotoEdit &) { return EditMasks(); }},
                      cache.path()};

    BookImagesTest() { stored->manual.saturation = -100; }
    AlbumPhoto photo(int number) const
    {
        return {.id = number, .path = folder.path() + QStringLiteral("/000%1.jpg").arg(number - 1)};
    }
    QImage edited(const AlbumPhoto &photo, BookImages::Size size = BookImages::Page)
    {
        std::optional<QImage> answer;
        const Request request = images.edited(photo, size, [&](const QImage &image) { answer = image; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
        return *answer;
    }
};
} // namespace

TEST_F(BookImagesTest, EditsShowAlsoWhileEditingIsOff)
{
    const QImage image = edited(photo(1));
    ASSERT_FALSE(image.isNull());
    const QColor corner = image.pixelColor(20, 20);
    EXPECT_NEAR(corner.red(), corner.blue(), 12) << "red has lost its colour";
    EXPECT_EQ(images.cached(photo(1), BookImages::Page).cacheKey(), image.cacheKey());
    EXPECT_EQ(edited(photo(1), BookImages::Thumbnail).size(), QSize(420, 280));
    EXPECT_TRUE(edited(photo(2)).isNull()) << "it has no edit";

    stored.reset();
    const QSignalSpy changed(&images, &BookImages::changed);
    images.refresh();
    ASSERT_TRUE(eventually([&] { return !changed.isEmpty(); }));
    EXPECT_TRUE(images.cached(photo(1), BookImages::Page).isNull());
    EXPECT_TRUE(edited(photo(1)).isNull());
}

TEST_F(BookImagesTest, WidePhotosHaveTheColorsOfTheScreenAlsoWhenTheyWereDrawnBefore)
{
    QImage plain({600, 400}, QImage::Format_RGB32);
    plain.fill(qRgb(90, 140, 60));
    folder.add(QStringLiteral("0000.jpg"), PhotoFiles::jpeg(plain, {.adobeRgb = true}));
    stored->manual.saturation = 20;
    const QColor first = edited(photo(1)).pixelColor(20, 20);
    // Earlier versions kept them in the photo's own space.
    QDirIterator kept(cache.path(), {QStringLiteral("*.jpg")}, QDir::Files, QDirIterator::Subdirectories);
    ASSERT_TRUE(kept.hasNext());
    const QString path = kept.next();
    const QImage wide = ImageFile::open(path)->decode(600).convertedToColorSpace(QColorSpace::AdobeRgb);
    ASSERT_TRUE(Files::writeAtomically(path, JpegWriter::encode(wide, 0.95, ExifReader::read(path)->caption)));
    images.refresh();
    const QImage again = edited(photo(1));
    EXPECT_EQ(again.colorSpace(), QColorSpace(QColorSpace::SRgb));
    EXPECT_NEAR(again.pixelColor(20, 20).red(), first.red(), 3);
}

TEST_F(BookImagesTest, EditsOfOtherProgramsShowOnceTheirFilesAreReadAnew)
{
    ASSERT_FALSE(edited(photo(1)).isNull());
    stored->manual.saturation = 0;
    stored->manual.exposure = -4;
    const QSignalSpy changed(&images, &BookImages::changed);
    screen.library()->services().pipeline->invalidate(photo(1).path);
    ASSERT_TRUE(eventually([&] { return !changed.isEmpty(); }));
    EXPECT_TRUE(images.cached(photo(1), BookImages::Page).isNull());
    EXPECT_LT(edited(photo(1)).pixelColor(20, 20).red(), 100);
}

TEST_F(BookImagesTest, ThePipelineShowsTheEditsOfOpenPhotos)
{
    screen.open(folder.path());
    EXPECT_FALSE(images.isInPipeline(photo(1).path));
    screen.library()->edits()->setEnabled(true);
    EXPECT_TRUE(images.isInPipeline(photo(1).path));
    const Photo *open = screen.library()->photos()->photo(screen.library()->sources()->photoID(photo(1).path));
    screen.library()->edits()->keep(*open, LocalArea::Sky, {});
    EXPECT_TRUE(images.isInPipeline(photo(1).path)) << "what an area could become is no edit";
    EXPECT_FALSE(images.isInPipeline(QStringLiteral("/elsewhere.jpg")));
}
