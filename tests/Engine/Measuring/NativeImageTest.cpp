#include "Engine/Measuring/NativeImage.h"

#include "Images/ImageDecoder.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QDateTime>
#include <QTemporaryDir>
#include <gmock/gmock.h>

TEST(NativeImage, IsUprightAndTurnedByTheUser)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    ASSERT_TRUE(
        Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({3000, 2000}), {.orientation = 6})));

    const auto upright = NativeImage::decode(path, 0);
    ASSERT_TRUE(upright);
    EXPECT_EQ(QSize(upright->width, upright->height), QSize(2000, 3000));
    EXPECT_EQ(upright->image.size(), QSize(1365, 2048));

    // Resized first, turned afterwards: the rounding of the short side stays.
    const auto turned = NativeImage::decode(path, 5);
    ASSERT_TRUE(turned);
    EXPECT_EQ(QSize(turned->width, turned->height), QSize(3000, 2000));
    EXPECT_EQ(turned->image.size(), QSize(2048, 1365));
    EXPECT_EQ(PhotoFiles::fields(turned->image), PhotoFiles::fields(NativeImage::rotate(upright->image, 1)));
    EXPECT_EQ(PhotoFiles::fields(NativeImage::rotate(turned->image, -1)), PhotoFiles::fields(upright->image));
}

TEST(NativeImage, IsTheDecodedPhotoHoweverItLiesInTheFile)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    for (int orientation = 1; orientation <= 8; ++orientation) {
        const QByteArray bytes = PhotoFiles::jpeg(PhotoFiles::fourFields({2211, 1403}),
                                                  {.orientation = orientation, .adobeRgb = orientation == 6});
        ASSERT_TRUE(Files::writeAtomically(path, bytes));
        const QImage whole = ImageDecoder::image(path, 10'000);
        const QSize size = NativeImage::thumbnailSize(whole.width(), whole.height(), 2048);
        const QImage expected = NativeImage::pixels(
            NativeImage::resample(whole, size.width(), size.height(), NativeImage::Filter::Bilinear));
        const auto photo = NativeImage::decode(path, 0);
        ASSERT_TRUE(photo);
        EXPECT_TRUE(photo->image == expected) << orientation;
        EXPECT_EQ(photo->image.colorSpace(), expected.colorSpace()) << orientation;
    }
}

TEST(NativeImage, NeedsPixels)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("a.jpg"));
    EXPECT_FALSE(NativeImage::decode(path, 0));
    ASSERT_TRUE(Files::writeAtomically(path, "Battery 2 is the weak one."));
    EXPECT_FALSE(NativeImage::decode(path, 0));
}

TEST(NativeImage, TellsWhenThePhotoWasTaken)
{
    const double day = double(QDateTime(QDate(2024, 5, 1), QTime(10, 20, 30)).toSecsSinceEpoch());
    const QString date = QStringLiteral("2024:05:01 10:20:30");
    const auto taken = [](std::optional<QString> original, std::optional<QString> part,
                          std::optional<QString> changed) {
        ExifData exif;
        exif.dateTimeOriginal = original;
        exif.subSecTimeOriginal = part;
        exif.dateTime = changed;
        return ExifReader::captureTime(exif);
    };
    EXPECT_EQ(taken(date, {}, {}), day);
    EXPECT_EQ(taken(date + QStringLiteral(" ") + QChar(0), QStringLiteral("25 "), {}), day + 0.25);
    EXPECT_EQ(taken(date, QStringLiteral("050"), {}), day + 0.05);
    EXPECT_EQ(taken(date, QStringLiteral("2x"), {}), day);
    EXPECT_EQ(taken(date, QStringLiteral("-5"), {}), day);
    EXPECT_EQ(taken({}, {}, date), day);
    // A date that is there but invalid doesn't make the last change the capture time.
    EXPECT_EQ(taken(QStringLiteral("0000:00:00 00:00:00"), {}, date), std::nullopt);

    const QByteArray zone = qgetenv("TZ");
    qputenv("TZ", "Europe/Berlin");
    const auto skipped = taken(QStringLiteral("2024:03:31 02:30:00"), {}, {});
    zone.isNull() ? qunsetenv("TZ") : qputenv("TZ", zone);
    EXPECT_EQ(skipped, 1711848600) << "an hour that this computer's clock left out";
}
