#include "Platform/Formats/ImageFile.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/Image/Raster.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/PhotoMetadata.h"
#include "Support/PhotoFiles.h"

#include <QColorSpace>
#include <QTemporaryDir>
#include <cstdio>
#include <gmock/gmock.h>
#include <jpeglib.h>

namespace
{
const QSize Stored(160, 96);

QImage decode(const QByteArray &bytes, int maxPixels = 10000, DecodeMode mode = DecodeMode::Standard)
{
    const auto file = ImageFile::fromBytes(bytes);
    return file ? file->decode(maxPixels, mode) : QImage();
}

// Printers' inks in place of light. With `inverted`, no ink is 255 and the file says whose habit that is.
QByteArray inInks(const QImage &image, bool inverted)
{
    jpeg_compress_struct info;
    jpeg_error_mgr errors;
    info.err = jpeg_std_error(&errors);
    jpeg_create_compress(&info);
    unsigned char *bytes = nullptr;
    unsigned long length = 0;
    jpeg_mem_dest(&info, &bytes, &length);
    info.image_width = JDIMENSION(image.width());
    info.image_height = JDIMENSION(image.height());
    info.input_components = 4;
    info.in_color_space = JCS_CMYK;
    jpeg_set_defaults(&info);
    info.write_Adobe_marker = boolean(inverted);
    jpeg_start_compress(&info, TRUE);
    for (int y = 0; y < image.height(); ++y) {
        std::vector<uchar> row;
        for (int x = 0; x < image.width(); ++x) {
            const QColor color = image.pixelColor(x, y);
            for (const int light : {color.red(), color.green(), color.blue(), 255})
                row.push_back(uchar(inverted ? light : 255 - light));
        }
        JSAMPROW start = row.data();
        jpeg_write_scanlines(&info, &start, 1);
    }
    jpeg_finish_compress(&info);
    const QByteArray file(reinterpret_cast<const char *>(bytes), qsizetype(length));
    jpeg_destroy_compress(&info);
    std::free(bytes);
    return file;
}
} // namespace

TEST(ImageFile, EveryFormatStandsUprightInAllOrientations)
{
    const QImage upright = PhotoFiles::fourFields(Stored);
    for (int orientation = 1; orientation <= 8; ++orientation) {
        SCOPED_TRACE(orientation);
        const QImage seen = orientation > 4 ? PhotoFiles::fourFields(Stored.transposed()) : upright;
        const QImage stored = Raster::stored(seen, orientation);
        ASSERT_EQ(stored.size(), Stored);
        const QByteArray files[] = {PhotoFiles::jpeg(stored, {orientation}), PhotoFiles::heic(stored, orientation),
                                    PhotoFiles::dng(stored, orientation, 80), PhotoFiles::dng(stored, orientation, 0)};
        const ImageFile::Type types[] = {ImageFile::Type::Jpeg, ImageFile::Type::Heif, ImageFile::Type::Raw,
                                         ImageFile::Type::Raw};
        for (int i = 0; i < 4; ++i) {
            SCOPED_TRACE(i);
            const auto file = ImageFile::fromBytes(files[i]);
            ASSERT_TRUE(file);
            EXPECT_EQ(file->type(), types[i]);
            EXPECT_EQ(file->orientation(), orientation);
            EXPECT_EQ(file->pixelSize(), seen.size());
            const QImage image = file->decode(40);
            EXPECT_EQ(image.size(), Raster::fitted(seen.size(), 40));
            EXPECT_EQ(PhotoFiles::fields(image), "RGBW");
        }
    }
}

TEST(ImageFile, ModesChooseBetweenStoredPreviewAndFullImage)
{
    const QImage photo = PhotoFiles::fourFields(Stored);
    const QImage other = Raster::turned(photo, 2);
    const QByteArray withThumbnail = PhotoFiles::jpeg(photo, {.thumbnail = JpegWriter::encode(other, 0.9)});
    EXPECT_EQ(PhotoFiles::fields(decode(withThumbnail, 80, DecodeMode::Standard)), "RGBW");
    EXPECT_EQ(PhotoFiles::fields(decode(withThumbnail, 80, DecodeMode::FullDecode)), "RGBW");
    EXPECT_EQ(PhotoFiles::fields(decode(withThumbnail, 80, DecodeMode::EmbeddedOnly)), "WBGR");
    EXPECT_EQ(PhotoFiles::fields(decode(withThumbnail, 80, DecodeMode::PreferEmbedded)), "WBGR");
    const QByteArray plain = PhotoFiles::jpeg(photo);
    EXPECT_TRUE(decode(plain, 80, DecodeMode::EmbeddedOnly).isNull());
    EXPECT_EQ(PhotoFiles::fields(decode(plain, 80, DecodeMode::PreferEmbedded)), "RGBW");

    const QByteArray raw = PhotoFiles::dng(photo, 1, 80);
    EXPECT_EQ(decode(raw, 1000, DecodeMode::Standard).size(), QSize(80, 48));
    EXPECT_EQ(decode(raw, 1000, DecodeMode::FullDecode).size(), Stored);
    EXPECT_TRUE(decode(PhotoFiles::dng(photo, 1, 0), 1000, DecodeMode::EmbeddedOnly).isNull());
    // A mere thumbnail is no photo.
    const QByteArray withLittle = PhotoFiles::dng(photo, 1, 40);
    EXPECT_EQ(decode(withLittle, 1000, DecodeMode::Standard).size(), Stored);
    EXPECT_EQ(decode(withLittle, 1000, DecodeMode::EmbeddedOnly).width(), 40);
}

TEST(ImageFile, RawPhotosHaveTheShapeThatTheirCameraWasSetTo)
{
    const QImage sensor = PhotoFiles::fourFields({640, 480});
    const struct {
        QRect previewed;
        QSize shown;
        int orientation = 1;
        int previewSide = 400;
    } cases[] = {{{80, 0, 480, 480}, {480, 480}},
                 {{80, 0, 480, 480}, {470, 470}, 1, 470}, // a sensor is a little larger than its picture
                 {{80, 0, 480, 480}, {480, 480}, 8},
                 {{0, 60, 640, 360}, {640, 360}, 8},
                 {{140, 0, 360, 480}, {360, 480}},
                 {{0, 5, 640, 470}, {640, 480}}};
    for (const auto &[previewed, shown, orientation, previewSide] : cases) {
        SCOPED_TRACE(previewed.height());
        const auto file = ImageFile::fromBytes(PhotoFiles::dng(sensor, orientation, previewSide, previewed));
        ASSERT_TRUE(file);
        EXPECT_EQ(file->storedSize(), shown);
        const QImage developed = file->decode(1000, DecodeMode::FullDecode);
        EXPECT_EQ(developed.size(), file->pixelSize());
        EXPECT_EQ(PhotoFiles::fields(developed), orientation == 1 ? "RGBW" : "GWRB");
    }
}

// Lightroom crops the preview in a DNG as well, and notes the crop for everybody who reads the sensor.
TEST(ImageFile, ACropThatAnotherProgramMadeIsNotTheCameras)
{
    const QImage sensor = PhotoFiles::fourFields({640, 480});
    const QByteArray xmp =
        R"(<x:xmpmeta xmlns:x="adobe:ns:meta/"><rdf:RDF xmlns:rdf="http://www.w3.org/1999/02/22-rdf-syntax-ns#">)"
        R"(<rdf:Description xmlns:crs="http://ns.adobe.com/camera-raw-settings/1.0/" crs:HasCrop="True"/>)"
        R"(</rdf:RDF></x:xmpmeta>)";
    QByteArray bytes = PhotoFiles::dng(sensor, 1, 400, {0, 0, 240, 240}, xmp);
    const auto file = ImageFile::fromBytes(bytes);
    ASSERT_TRUE(file);
    EXPECT_EQ(file->pixelSize(), sensor.size());
    EXPECT_TRUE(file->decode(1000, DecodeMode::EmbeddedOnly).isNull()) << "it would be cropped once more";
    EXPECT_EQ(PhotoFiles::fields(file->decode(1000)), "RGBW");
    EXPECT_EQ(PhotoFiles::fields(file->decode(1000, DecodeMode::FullDecode)), "RGBW");
    const auto inItsShape = ImageFile::fromBytes(PhotoFiles::dng(sensor, 1, 400, {0, 0, 320, 240}, xmp));
    EXPECT_TRUE(inItsShape->decode(1000, DecodeMode::EmbeddedOnly).isNull());
    EXPECT_EQ(PhotoFiles::fields(inItsShape->decode(1000)), "RGBW");
    EXPECT_EQ(PhotoFiles::fields(inItsShape->decode(1000, DecodeMode::FullDecode)), "RGBW");
    const auto uncroppedPreview = ImageFile::fromBytes(PhotoFiles::dng(sensor, 1, 400, {0, 0, 640, 480}, xmp));
    EXPECT_EQ(uncroppedPreview->decode(1000).width(), 400) << "it shows all of the photo";

    const QByteArray plain("\x03\x01\x03\0\1\0\0\0\1\0", 10);
    ASSERT_EQ(bytes.count(plain), 1);
    bytes.replace(plain, QByteArray("\x03\x01\x03\0\1\0\0\0\x08\0", 10)); // as merged photos are packed
    EXPECT_EQ(PhotoFiles::fields(decode(bytes)), "RRRR") << "better than nothing";
}

TEST(ImageFile, OnlyTheShownPartOfAHeicCounts)
{
    const auto file = ImageFile::fromBytes(PhotoFiles::heic(PhotoFiles::fourFields(Stored), 6, {85, 5, 71, 41}));
    ASSERT_TRUE(file);
    EXPECT_EQ(file->pixelSize(), QSize(41, 71));
    const QImage image = file->decode(1000);
    EXPECT_EQ(image.size(), QSize(41, 71));
    EXPECT_EQ(PhotoFiles::fields(image), "GGGG");
}

TEST(ImageFile, BarsAroundAStoredThumbnailAreCutOff)
{
    QImage thumbnail(160, 120, QImage::Format_RGB32);
    thumbnail.fill(Qt::black);
    const QImage small = PhotoFiles::fourFields({160, 96});
    for (int y = 0; y < small.height(); ++y)
        std::memcpy(thumbnail.scanLine(y + 12), small.constScanLine(y), small.bytesPerLine());
    const QByteArray file =
        PhotoFiles::jpeg(PhotoFiles::fourFields({640, 384}), {.thumbnail = JpegWriter::encode(thumbnail, 0.9)});
    const QImage shown = decode(file, 420, DecodeMode::EmbeddedOnly);
    EXPECT_EQ(shown.size(), QSize(160, 96));
    EXPECT_GT(shown.pixelColor(10, 2).red(), 200);
}

TEST(ImageFile, TheThumbnailOfAPhotoBeforeItWasCroppedOrTurnedIsNone)
{
    const QByteArray thumbnail = JpegWriter::encode(PhotoFiles::fourFields({512, 384}), 0.9);
    const auto hasThumbnail = [&](const QSize &photo) {
        const QByteArray file = PhotoFiles::jpeg(PhotoFiles::fourFields(photo), {.thumbnail = thumbnail});
        EXPECT_EQ(decode(file, 420, DecodeMode::PreferEmbedded).size(), photo.scaled(420, 420, Qt::KeepAspectRatio));
        return !decode(file, 420, DecodeMode::EmbeddedOnly).isNull();
    };
    EXPECT_TRUE(hasThumbnail({800, 600}));
    EXPECT_FALSE(hasThumbnail({600, 800}));
    EXPECT_FALSE(hasThumbnail({900, 600}));
}

TEST(ImageFile, ColoursKeepTheirSpace)
{
    QImage wide = PhotoFiles::fourFields(Stored);
    wide.setColorSpace(QColorSpace::DisplayP3);
    const QImage image = decode(JpegWriter::encode(wide, 0.95));
    EXPECT_EQ(image.colorSpace(), QColorSpace(QColorSpace::DisplayP3));
    EXPECT_EQ(decode(PhotoFiles::jpeg(PhotoFiles::fourFields(Stored), {.adobeRgb = true})).colorSpace(),
              QColorSpace(QColorSpace::AdobeRgb));
    EXPECT_EQ(decode(PhotoFiles::jpeg(PhotoFiles::fourFields(Stored))).colorSpace(), QColorSpace(QColorSpace::SRgb));

    for (const bool inverted : {false, true})
        EXPECT_EQ(PhotoFiles::fields(decode(inInks(PhotoFiles::fourFields(Stored), inverted))), "RGBW") << inverted;

    QImage grey(47, 33, QImage::Format_Grayscale8);
    grey.fill(99);
    const QColor seen = decode(PhotoFiles::jpeg(grey)).pixelColor(46, 32);
    EXPECT_NEAR(seen.red(), 99, 1);
    EXPECT_EQ(seen.red(), seen.blue());
}

TEST(ImageFile, PreviewsOfRawPhotosHaveTheColoursThatTheirCameraWasSetTo)
{
    const auto little = [](quint32 number) { return QByteArray(reinterpret_cast<const char *>(&number), 4); };
    QByteArray file = PhotoFiles::dng(PhotoFiles::fourFields({640, 480}), 1, 80);
    EXPECT_EQ(decode(file, 80, DecodeMode::EmbeddedOnly).colorSpace(), QColorSpace(QColorSpace::SRgb));
    // In place of an entry that a preview doesn't need.
    const qsizetype entry = file.indexOf(QByteArray("\x5A\xC6\3\0\1\0\0\0", 8));
    ASSERT_GT(entry, 0);
    const quint32 end = file.size();
    file.replace(entry, 12, QByteArray("\x69\x87\4\0\1\0\0\0", 8) + little(end));
    file += QByteArray("\1\0\5\xA0\4\0\1\0\0\0", 10) + little(end + 18) + little(0);
    file += QByteArray("\1\0\1\0\2\0\4\0\0\0R03\0\0\0\0\0", 18);
    EXPECT_EQ(decode(file, 80, DecodeMode::EmbeddedOnly).colorSpace(), QColorSpace(QColorSpace::AdobeRgb));
}

TEST(ImageFile, DamagedFilesGiveNoPicture)
{
    const QImage photo = PhotoFiles::fourFields({640, 480});
    const QByteArray whole = PhotoFiles::jpeg(photo);
    EXPECT_TRUE(decode(whole.first(whole.size() / 2)).isNull());
    EXPECT_FALSE(decode(whole.first(whole.size() - 2)).isNull()) << "only the end mark is missing";
    EXPECT_FALSE(decode(whole.first(whole.size() - 4)).isNull()) << "nobody sees what is missing";
    EXPECT_FALSE(ImageFile::fromBytes({}));
    EXPECT_FALSE(ImageFile::fromBytes("These are my notes about the wedding.\n"));
    EXPECT_FALSE(ImageFile::open(QStringLiteral("/nowhere/photo.jpg")));
    for (const QByteArray &file : {PhotoFiles::heic(photo), PhotoFiles::dng(photo, 1, 0)})
        EXPECT_TRUE(decode(file.first(file.size() * 2 / 3)).isNull());
}

TEST(ImageFile, StrayBytesInTheHeaderHideNoPicture)
{
    QByteArray file = PhotoFiles::jpeg(PhotoFiles::fourFields(Stored), {6});
    file.insert(file.indexOf("\xFF\xDB"), "stray");
    const auto image = ImageFile::fromBytes(file);
    ASSERT_TRUE(image);
    EXPECT_EQ(image->pixelSize(), Stored.transposed());
    EXPECT_EQ(PhotoFiles::fields(image->decode(1000)), "BRWG");
    EXPECT_FALSE(MetadataEditor::edit(ByteSource(file), {nullptr, 1})) << "the bytes would be lost";
}

TEST(ImageFile, HugeClaimsAreRefusedBeforeAnyMemoryIsTaken)
{
    QByteArray file = PhotoFiles::jpeg(PhotoFiles::fourFields(Stored));
    const qsizetype frame = file.indexOf("\xFF\xC0");
    file.replace(frame + 5, 4, "\xFD\xE8\xFD\xE8"); // 65,000 x 65,000
    EXPECT_FALSE(ImageFile::fromBytes(file));
}

TEST(ImageFile, ACutOffRawFileKeepsNobodyBusy)
{
    // Phase One's directory of one entry, which isn't there: for the library, billions follow.
    const QByteArray head("II*\0\x08\0\0\0IIIICwaR\x0C\0\0\0\1\0\0\0", 24);
    EXPECT_FALSE(ImageFile::fromBytes(head.leftJustified(64, '\0')));
}

TEST(ImageFile, AColourPatternThatTheRawLibraryCannotHoldStaysOutside)
{
    QByteArray file = PhotoFiles::dng(PhotoFiles::fourFields(Stored), 1, 0);
    const QByteArray pattern("\x8E\x82\1\0\4\0\0\0", 8);
    ASSERT_TRUE(file.contains(pattern));
    file.replace(pattern, QByteArray("\x8E\x82\1\0\x24\0\0\0", 8)); // 36 fields in place of 4
    EXPECT_FALSE(ImageFile::fromBytes(file));
}

TEST(JpegWriter, CaptionIsReadFromTheHeader)
{
    const QByteArray file =
        JpegWriter::encode(PhotoFiles::fourFields({47, 33}), 0.8, QStringLiteral("0123456789abcdef"));
    const auto data = ExifReader::read(file);
    ASSERT_TRUE(data);
    EXPECT_EQ(data->caption, QStringLiteral("0123456789abcdef"));
    EXPECT_EQ(data->pixelSize, QSize(47, 33));
}
