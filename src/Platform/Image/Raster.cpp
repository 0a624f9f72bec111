#include "Raster.h"

#include <QColorSpace>
#include <QTransform>

QImage Raster::turned(const QImage &image, int quarterTurns)
{
    const int turns = quarterTurns & 3;
    return turns == 0 ? image : image.transformed(QTransform().rotate(90 * turns));
}

QImage Raster::upright(const QImage &image, int orientation)
{
    switch (orientation) {
    case 2:
        return image.mirrored(true, false);
    case 3:
        return turned(image, 2);
    case 4:
        return image.mirrored(false, true);
    case 5:
        return turned(image.mirrored(false, true), 1);
    case 6:
        return turned(image, 1);
    case 7:
        return turned(image.mirrored(true, false), 1);
    case 8:
        return turned(image, 3);
    default:
        return image;
    }
}

QImage Raster::stored(const QImage &image, int orientation)
{
    return upright(image, orientation == 6 ? 8 : orientation == 8 ? 6 : orientation);
}

QSize Raster::fitted(const QSize &size, int maxPixels)
{
    const int longest = std::max(size.width(), size.height());
    if (longest <= maxPixels)
        return size;
    const auto side = [&](int length) { return std::max(1, qRound(double(length) * maxPixels / longest)); };
    return {side(size.width()), side(size.height())};
}

QImage Raster::fitted(const QImage &image, int maxPixels)
{
    const QSize size = fitted(image.size(), maxPixels);
    return size == image.size() ? image : scaled(image, size);
}

QImage Raster::scaled(const QImage &image, const QSize &size)
{
    return image.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

QImage Raster::inSrgb(const QImage &image)
{
    const QColorSpace wanted(QColorSpace::SRgb);
    return image.colorSpace().isValid() && image.colorSpace() != wanted ? image.convertedToColorSpace(wanted) : image;
}
