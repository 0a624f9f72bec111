#include "Raster.h"

#include "Platform/Image/LargeMemory.h"

#include <QColorSpace>
#include <algorithm>
#include <cstring>
#include <memory>

namespace
{
struct Pixels {
    void *memory;
    size_t bytes;
};

void release(void *info)
{
    const std::unique_ptr<Pixels> pixels(static_cast<Pixels *>(info));
    LargeMemory::release(pixels->memory, pixels->bytes);
}

// Where the pixels of a picture that lies on its side come from: the one in the corner, and the steps to its
// neighbours.
struct Way {
    qsizetype start;
    qsizetype across;
    qsizetype down;
};

Way wayOf(int orientation, const QSize &size, qsizetype stride)
{
    const qsizetype right = size.width() - 1;
    const qsizetype bottom = stride * (size.height() - 1);
    switch (orientation) {
    case 6:
        return {bottom, -stride, 1};
    case 7:
        return {bottom + right, -stride, -1};
    case 8:
        return {right, stride, -1};
    default:
        return {0, stride, 1};
    }
}

template <typename Pixel>
void mirror(const QImage &from, QImage &to, int orientation)
{
    for (int y = 0; y < to.height(); ++y) {
        const auto *line =
            reinterpret_cast<const Pixel *>(from.constScanLine(orientation == 2 ? y : to.height() - 1 - y));
        auto *target = reinterpret_cast<Pixel *>(to.scanLine(y));
        if (orientation == 4)
            std::copy(line, line + to.width(), target);
        else
            std::reverse_copy(line, line + to.width(), target);
    }
}

template <typename Pixel>
void move(const QImage &from, QImage &to, int orientation)
{
    if (orientation <= 4)
        return mirror<Pixel>(from, to, orientation);
    // Small squares: their lines stay in the processor's cache while the picture is read across and written down.
    constexpr int side = 32;
    const auto *source = reinterpret_cast<const Pixel *>(from.constBits());
    const Way way = wayOf(orientation, from.size(), from.bytesPerLine() / qsizetype(sizeof(Pixel)));
    uchar *const bits = to.bits();
    for (int top = 0; top < to.height(); top += side) {
        for (int left = 0; left < to.width(); left += side) {
            const int width = std::min(side, to.width() - left);
            for (int y = top; y < std::min(top + side, to.height()); ++y) {
                auto *line = reinterpret_cast<Pixel *>(bits + y * to.bytesPerLine()) + left;
                const Pixel *pixel = source + way.start + left * way.across + y * way.down;
                for (int x = 0; x < width; ++x, pixel += way.across)
                    line[x] = *pixel;
            }
        }
    }
}
} // namespace

QImage Raster::blank(const QSize &size, QImage::Format format)
{
    const int depth = QImage::toPixelFormat(format).bitsPerPixel();
    const qsizetype line = (qsizetype(size.width()) * depth + 31) / 32 * 4;
    const qsizetype bytes = line * size.height();
    if (size.isEmpty() || bytes < qsizetype(LargeMemory::Worthwhile))
        return QImage(size, format);
    void *memory = LargeMemory::allocate(size_t(bytes));
    return memory ? QImage(static_cast<uchar *>(memory), size.width(), size.height(), line, format, release,
                           new Pixels{memory, size_t(bytes)})
                  : QImage();
}

QImage Raster::part(QImage image, const QRect &area)
{
    if (area.isEmpty() || image.depth() < 8)
        return image.copy(area);
    auto *const whole = new QImage(std::move(image)); // stays as long as its part
    const uchar *const first = whole->constScanLine(area.y()) + qsizetype(area.x()) * whole->depth() / 8;
    QImage part(
        first, area.width(), area.height(), whole->bytesPerLine(), whole->format(),
        [](void *picture) { delete static_cast<QImage *>(picture); }, whole);
    part.setColorTable(whole->colorTable());
    part.setColorSpace(whole->colorSpace());
    return part;
}

QImage Raster::turned(const QImage &image, int quarterTurns)
{
    static constexpr int orientations[] = {1, 6, 3, 8};
    return upright(image, orientations[quarterTurns & 3]);
}

// Not QImage's own transformations: they are slower and lose the colour space.
QImage Raster::upright(const QImage &image, int orientation)
{
    if (orientation <= 1 || orientation > 8 || image.isNull())
        return image;
    const bool isKnown = image.depth() == 8 || image.depth() == 32;
    const QImage source = isKnown ? image : image.convertToFormat(QImage::Format_ARGB32);
    QImage result = blank(orientation > 4 ? source.size().transposed() : source.size(), source.format());
    if (result.isNull())
        return {};
    place(source, 0, result, orientation);
    result.setColorTable(source.colorTable());
    result.setColorSpace(source.colorSpace());
    return result;
}

void Raster::place(const QImage &rows, int first, QImage &upright, int orientation)
{
    const bool isSideways = orientation > 4;
    const bool isFromEnd = orientation == 3 || orientation == 4 || orientation == 6 || orientation == 7;
    const int behind = (isSideways ? upright.width() : upright.height()) - first - rows.height();
    const qsizetype step = isSideways ? upright.depth() / 8 : upright.bytesPerLine();
    const QSize size = isSideways ? rows.size().transposed() : rows.size();
    QImage part(upright.bits() + (isFromEnd ? behind : first) * step, size.width(), size.height(),
                upright.bytesPerLine(), upright.format());
    if (upright.depth() == 8)
        move<uchar>(rows, part, orientation);
    else
        move<quint32>(rows, part, orientation);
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

QImage Raster::inSrgb(QImage image)
{
    return inSpace(std::move(image), QColorSpace::SRgb);
}

QImage Raster::inSpace(QImage image, const QColorSpace &wanted)
{
    if (!image.colorSpace().isValid() || image.colorSpace() == wanted)
        return image;
    if (!image.isDetached()) {
        QImage copy = blank(image.size(), image.format());
        if (copy.isNull() || copy.bytesPerLine() != image.bytesPerLine())
            return image.convertedToColorSpace(wanted);
        std::memcpy(copy.bits(), image.constBits(), size_t(image.sizeInBytes()));
        copy.setColorSpace(image.colorSpace());
        image = copy;
    }
    image.convertToColorSpace(wanted);
    return image;
}
