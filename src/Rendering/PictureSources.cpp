#include "PictureSources.h"

#include "Platform/Image/Raster.h"

#include <QColorSpace>

using Drawing::SmallCopies;

namespace
{
// The filters know one curve between pixels and light, that of sRGB. It goes with the colours of any profile.
QImage prepared(QImage image)
{
    const QColorSpace space = image.colorSpace();
    if (image.format() != QImage::Format_RGB32)
        image = image.convertToFormat(QImage::Format_RGB32);
    if (space.isValid() && space.transferFunction() != QColorSpace::TransferFunction::SRgb)
        image = Raster::inSpace(std::move(image), space.withTransferFunction(QColorSpace::TransferFunction::SRgb));
    if (!image.isNull() && std::min(image.width(), image.height()) < 2) {
        image = Raster::scaled(image, image.size().expandedTo({2, 2})).convertToFormat(QImage::Format_RGB32);
    }
    return image;
}

qint64 costOf(const SmallCopies &copies)
{
    qint64 numbers = 0;
    for (const auto *copy : {&copies.broad, &copies.fine})
        numbers += 3 * qint64(copy->width()) * copy->height();
    return numbers * qint64(sizeof(float));
}
} // namespace

PictureSources::Source PictureSources::source(const QImage &photo, int maxPixels)
{
    // The number names the pixels, not their place in memory: another picture never gets it.
    const QString key = QString::number(photo.cacheKey());
    const QSize size = maxPixels > 0 ? Raster::fitted(photo.size(), maxPixels) : photo.size();
    Source source{photo, {}};
    if (size != photo.size() || photo.format() != QImage::Format_RGB32) {
        const QString name = QStringLiteral("%1 %2").arg(key).arg(size.width());
        if (const auto found = m_images.value(name)) {
            source.image = *found;
        } else {
            source.image = prepared(size == photo.size() ? photo : Raster::scaled(photo, size));
            m_images.insert(name, source.image, ::costOf(source.image));
        }
    } else {
        source.image = prepared(photo);
    }
    if (const auto found = m_copies.value(key)) {
        source.copies = *found;
    } else if (!source.image.isNull()) {
        source.copies = std::make_shared<const SmallCopies>(source.image);
        m_copies.insert(key, source.copies, costOf(*source.copies));
    }
    return source;
}

PictureSources::Source PictureSources::scaled(const QImage &photo, const Source &source, double factor)
{
    const QString key =
        QStringLiteral("%1 %2 %3").arg(photo.cacheKey()).arg(source.image.width()).arg(int(factor * 1000));
    if (const auto found = m_scaled.value(key))
        return {*found, source.copies};
    const QSize size = (QSizeF(source.image.size()) * factor).toSize().expandedTo({2, 2});
    const QImage image = Raster::scaled(source.image, size).convertToFormat(QImage::Format_RGB32);
    m_scaled.insert(key, image, ::costOf(image));
    return {image, source.copies};
}

PictureSources::Source PictureSources::roughly(const QImage &photo, const Source &source)
{
    constexpr double detail = 0.35;
    const QString key = QStringLiteral("%1 roughly").arg(photo.cacheKey());
    if (const auto found = m_copies.value(key))
        return {source.image, *found};
    const auto copies = std::make_shared<const SmallCopies>(source.image, detail);
    m_copies.insert(key, copies, costOf(*copies));
    return {source.image, copies};
}

PictureSources::Source PictureSources::once(QImage photo)
{
    return {prepared(std::move(photo)), {}};
}
