#include "Engine/Measuring/NativeImage.h"

#include "Images/DecodeBudget.h"
#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Files.h"

#include <QColorSpace>
#include <algorithm>
#include <cmath>

static constexpr int LongestSide = 2048;
// More than cameras take. Larger pictures are panoramas, or made to take all memory.
static constexpr double MostPixels = 160e6;
static constexpr qint64 BytesWhileReading = 6; // for each pixel of a file that comes in several passes

static QImage wholePicture(const ImageFile &file)
{
    const QSize size = file.pixelSize();
    const double excess = double(size.width()) * size.height() / MostPixels;
    return ImageDecoder::image(file, int(std::max(size.width(), size.height()) / std::sqrt(std::max(1., excess))));
}

// Upright and fitted into the longest side. The photo is decoded in full: a reduced decode would change every measure
// of sharpness.
static QImage fitted(const ImageFile &file)
{
    using namespace NativeImage;
    const QSize size = file.pixelSize(), stored = file.storedSize();
    if (std::max(size.width(), size.height()) > LongestSide) {
        const QSize target = thumbnailSize(size.width(), size.height(), LongestSide);
        RowScaler scaler(stored, size == stored ? target : target.transposed(), file.orientation(), Filter::Bilinear,
                         QImage::Format_RGBX8888);
        const double pixels = double(size.width()) * size.height();
        const auto claim = DecodeBudget::shared().claim(pixels > MostPixels ? BytesWhileReading * qint64(pixels) : 0);
        if (const auto space = file.readRows([&](const uchar *row) { scaler.add(row); })) {
            QImage image = scaler.takeImage();
            image.setColorSpace(*space);
            return image;
        }
    }
    const QImage image = wholePicture(file);
    if (std::max(image.width(), image.height()) <= LongestSide)
        return image;
    const QSize target = thumbnailSize(image.width(), image.height(), LongestSide);
    return resample(image, target.width(), target.height(), Filter::Bilinear);
}

std::optional<DecodedPhoto> NativeImage::decode(const QString &path, int rotation)
{
    const auto file = ImageFile::open(path);
    const QImage image = file ? fitted(*file) : QImage();
    if (image.isNull())
        return {};
    const QSize size = rotation & 1 ? file->pixelSize().transposed() : file->pixelSize();
    return DecodedPhoto{rotate(pixels(image), rotation), size.width(), size.height(), captureTime(path)};
}

std::optional<double> NativeImage::captureTime(const QString &path)
{
    if (const auto exif = ExifReader::read(path)) {
        if (const auto time = ExifReader::captureTime(*exif))
            return time;
    }
    const auto status = Files::status(path);
    return status ? std::optional(status->modified) : std::nullopt;
}

QImage NativeImage::pixels(const QImage &image)
{
    const bool isGrey = image.pixelFormat().colorModel() == QPixelFormat::Grayscale;
    return (isGrey ? Raster::inSrgb(image) : image).convertToFormat(QImage::Format_RGBX8888);
}

QSize NativeImage::thumbnailSize(int width, int height, int box)
{
    const double aspect = double(width) / height;
    // The whole number whose picture comes closest to the aspect.
    const auto nearest = [&](double length, auto aspectOf) {
        const double low = std::floor(length), high = std::ceil(length);
        const auto away = [&](double n) { return n == 0 ? 0 : std::abs(aspect - aspectOf(n)); };
        return std::max(1, int(away(low) <= away(high) ? low : high));
    };
    if (aspect <= 1)
        return {nearest(aspect * box, [&](double n) { return n / box; }), box};
    return {box, nearest(box / aspect, [&](double n) { return box / n; })};
}

QImage NativeImage::rotate(const QImage &image, int turns)
{
    return Raster::turned(image, turns & 3);
}
