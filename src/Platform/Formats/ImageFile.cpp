#include "ImageFile.h"

#include "Platform/Formats/HeifFile.h"
#include "Platform/Formats/JpegFile.h"
#include "Platform/Formats/RawFile.h"
#include "Platform/Image/Raster.h"

#include <cmath>

namespace
{
qint64 area(const QSize &size)
{
    return qint64(size.width()) * size.height();
}

// What a thumbnail has more than the shape of its photo.
QSize barsOf(const QImage &thumbnail, const QSize &photo)
{
    return thumbnail.size() - photo.scaled(thumbnail.size(), Qt::KeepAspectRatio);
}

// Cameras put a 3:2 photo between black bars into the 4:3 thumbnail that their standard asks for.
QImage withoutBars(const QImage &thumbnail, const QSize &photo)
{
    const QSize bars = barsOf(thumbnail, photo);
    if (bars.width() < 4 && bars.height() < 4)
        return thumbnail;
    return thumbnail.copy(QRect(QPoint(bars.width() / 2, bars.height() / 2), thumbnail.size() - bars));
}

// Some programs crop or turn a photo and leave the thumbnail of the one before: it has another shape, and no bars.
bool isOutdated(const QImage &thumbnail, const QSize &photo)
{
    const QSize bars = barsOf(thumbnail, photo);
    if (16 * bars.width() <= thumbnail.width() && 16 * bars.height() <= thumbnail.height())
        return false;
    const QSize edge = bars.width() > bars.height() ? QSize(std::max(1, bars.width() / 4), thumbnail.height())
                                                    : QSize(thumbnail.width(), std::max(1, bars.height() / 4));
    const auto isBlack = [&](const QPoint &place) {
        constexpr int noise = 40;
        return qGray(Raster::scaled(thumbnail.copy(QRect(place, edge)), {1, 1}).pixel(0, 0)) < noise;
    };
    return !isBlack({}) || !isBlack({thumbnail.width() - edge.width(), thumbnail.height() - edge.height()});
}
} // namespace

std::unique_ptr<ImageFile> ImageFile::open(const QString &path)
{
    const auto source = ByteSource::open(path);
    return source ? open(*source) : nullptr;
}

std::unique_ptr<ImageFile> ImageFile::fromBytes(const QByteArray &bytes)
{
    return open(ByteSource(bytes));
}

std::unique_ptr<ImageFile> ImageFile::open(const ByteSource &source)
{
    std::unique_ptr<ImageFile> file = JpegFile::open(source);
    if (!file)
        file = HeifFile::open(source);
    if (!file)
        file = RawFile::open(source);
    return file && !file->storedSize().isEmpty() && area(file->storedSize()) <= MostStoredPixels ? std::move(file)
                                                                                                 : nullptr;
}

std::optional<QColorSpace> ImageFile::readRows(const std::function<void(const uchar *)> &) const
{
    return {};
}

QImage ImageFile::decode(int maxPixels, DecodeMode mode) const
{
    const double excess = double(area(m_storedSize)) / MostDecodedPixels;
    if (excess > 1)
        maxPixels = std::min(maxPixels, int(std::max(m_storedSize.width(), m_storedSize.height()) / std::sqrt(excess)));
    maxPixels = std::max(1, maxPixels);
    QImage image;
    if (mode == DecodeMode::EmbeddedOnly || mode == DecodeMode::PreferEmbedded) {
        image = decodeEmbedded(maxPixels);
        image = m_type == Type::Jpeg && isOutdated(image, m_storedSize) ? QImage() : withoutBars(image, m_storedSize);
    }
    if (image.isNull() && mode != DecodeMode::EmbeddedOnly)
        image = decodeFull(maxPixels, mode);
    if (image.isNull())
        return image;
    image = Raster::fitted(image, maxPixels); // the larger one ends here, before another is made
    return Raster::upright(image, m_orientation);
}
