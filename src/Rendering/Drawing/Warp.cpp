/*
 * Draws a photo into a finished picture by looking up each finished pixel through two transforms:
 * frame leads to a place in the photo, upright from there to the source pixels. part() tells which
 * pixels that takes, sourceOf() prepares the second transform for the sampler, and FinishedPicture
 * walks the rows. warped() reads a ready image in bands of rows; warpedFinely() goes tile by tile
 * and fetches the levels for each.
 */
#include "Warp.h"

#include "Platform/Image/PictureMemory.h"
#include "Platform/System/FrameThreads.h"
#include "Rendering/Drawing/Guide.h"
#include "Rendering/Drawing/Sampler.h"

#include <cmath>

namespace Drawing
{
static bool isNear(double a, double b)
{
    // Combined transforms may miss 1 by rounding. An error of this size adds up to 0.01 pixels
    // over 10000.
    return std::abs(a - b) < 1e-6;
}

bool Warp::isPlain(const QSize &photo) const
{
    const double x = frame.dx();
    const double y = frame.dy();
    // Plain means that each finished pixel is one photo pixel, moved by whole pixels and inside
    // the photo.
    return upright.isIdentity() && frame.isAffine() && isNear(frame.m11(), 1) && isNear(frame.m22(), 1) &&
           isNear(frame.m12(), 0) && isNear(frame.m21(), 0) && isNear(x, std::round(x)) && isNear(y, std::round(y)) &&
           QRect(QPoint(), photo).contains(QRect(QPoint(qRound(x), qRound(y)), size));
}

QRect Warp::part(const QSize &photo) const
{
    const QRect whole(QPoint(), photo);
    if (isPlain(photo))
        return {QPoint(qRound(frame.dx()), qRound(frame.dy())), size};
    // Beyond the photo its outermost pixels are read.
    const QRectF shown = frame.mapRect(QRectF(QPointF(), size));
    const auto inside = [&](const QPointF &at) {
        return QPointF(std::clamp<double>(at.x(), 0, photo.width()), std::clamp<double>(at.y(), 0, photo.height()));
    };
    const QRectF covered(inside(shown.topLeft()), inside(shown.bottomRight()));
    // Perspective can make a slanted shape of the rectangle, so its corners are mapped and then
    // enclosed.
    const QRectF seen = upright.map(QPolygonF(covered)).boundingRect();
    // cubic() reads one pixel before a place and two behind it, which 2 on each side covers.
    const QRect part = seen.toAlignedRect().adjusted(-2, -2, 2, 2).intersected(whole);
    // linear() needs two columns and two rows.
    return part.width() >= 2 && part.height() >= 2 ? part : whole;
}

static Sampler::Source sourceOf(const QRect &part, const QSize &photo, const Warp &warp)
{
    // The middle of pixel 10 lies at 10.5; in a part that starts at 4 it becomes 6. QTransform
    // takes a point as a row, so its columns become the sampler's rows.
    const QTransform to = warp.upright * QTransform::fromTranslate(-part.x() - .5, -part.y() - .5);
    return {part.width(),
            part.height(),
            float(photo.width()),
            float(photo.height()),
            {float(to.m11()), float(to.m21()), float(to.m31()), float(to.m12()), float(to.m22()), float(to.m32()),
             float(to.m13()), float(to.m23()), float(to.m33())}};
}

namespace
{
// Empty at first.
class FinishedPicture
{
public:
    explicit FinishedPicture(const Warp &warp)
        : m_warp(warp), m_image(PictureMemory::image(warp.size, warp.edgesGoOn ? QImage::Format_RGB32
                                                                               : QImage::Format_ARGB32_Premultiplied)),
          m_pixels(reinterpret_cast<uint32_t *>(m_image.bits()))
    {
    }

    // Calls sample(pixels, line) for each row of an area.
    template <typename Sample>
    void fill(const QRect &area, const Sampler::Source &source, Sample sample) const
    {
        const QTransform &frame = m_warp.frame;
        for (int y = area.y(); y < area.y() + area.height(); ++y) {
            const QPointF start = frame.map(QPointF(area.x() + .5, y + .5));
            // One pixel to the right moves by m11 and m12 in the photo. That is the same
            // everywhere only while frame is affine.
            const Sampler::Line line{float(start.x()), float(start.y()), float(frame.m11()), float(frame.m12())};
            uint32_t *const row = m_pixels + qsizetype(y) * m_warp.size.width() + area.x();
            sample(row, line);
            if (!m_warp.edgesGoOn)
                Sampler::clear(row, area.width(), source, line);
        }
    }

    // Leaves no image behind, so it comes last, after the rows are filled.
    QImage take() { return std::move(m_image); }

private:
    const Warp &m_warp;
    QImage m_image;
    // Taken once, before threads write through it, as bits() can detach the image. Must stay
    // declared after m_image, from which it is set.
    uint32_t *const m_pixels;
};

// A part of the photo, read for the sampler.
class Part
{
public:
    Part(const QRect &part, const ReadLevels &read)
        : m_stride(part.width() + 2 * Room), m_size(size_t(m_stride) * size_t(part.height())), m_values(3 * m_size)
    {
        // The three channels follow each other, m_size values apart, and each row has Room on both
        // sides.
        for (int y = 0; y < part.height(); ++y) {
            float *const row = &m_values[size_t(y) * size_t(m_stride) + Room];
            for (int x = 0; x < part.width(); x += Piece)
                read({row + x, row + m_size + x, row + 2 * m_size + x, std::min(Piece, part.width() - x)}, part.x() + x,
                     part.y() + y);
            // At the photo's edge cubic() gives weight to one or two of these places, so the
            // outermost pixel goes on there. The others only need a finite number.
            for (float *channel : {row, row + m_size, row + 2 * m_size}) {
                std::fill_n(channel - Room, Room, channel[0]);
                std::fill_n(channel + part.width(), Room, channel[part.width() - 1]);
            }
        }
    }
    Sampler::Levels levels() const
    {
        // The pointers are valid only while this part lives.
        const float *const first = &m_values[Room];
        return {{first, first + m_size, first + 2 * m_size}, m_stride};
    }

private:
    static constexpr int Room = Sampler::Levels::Room;
    int m_stride;
    size_t m_size;
    PictureMemory::Values<float> m_values;
};
} // namespace

QImage warped(const QImage &part, const QSize &photo, const Warp &warp)
{
    // The image must begin where warp.part() does and have no gaps between its rows; its own size
    // is the one that counts.
    const Sampler::Source source = sourceOf({warp.part(photo).topLeft(), part.size()}, photo, warp);
    const auto *const in = reinterpret_cast<const uint32_t *>(part.constBits());
    const int width = warp.size.width();
    FinishedPicture result(warp);
    FrameThreads::bands(warp.size.height(), 16, [&](int begin, int end) {
        result.fill({0, begin, width, end - begin}, source,
                    [&](uint32_t *row, Sampler::Line line) { Sampler::linear(row, width, in, source, line); });
    });
    return result.take();
}

// The last pixels of a row that don't fill a processor's vector take as long as many others.
static QRect inWholeVectors(const QRect &part, int mostWidth)
{
    constexpr int vector = 16;
    // 35 pixels become 48. At x = 60 in a photo 100 wide they begin at 52 instead and still cover
    // 60 to 94.
    const int width = std::min((part.width() + vector - 1) / vector * vector, mostWidth);
    return {std::min(part.x(), mostWidth - width), part.y(), width, part.height()};
}

QImage warpedFinely(const QSize &photo, const Warp &warp, const ReadLevels &read)
{
    constexpr int Side = 192;
    const QRect whole(QPoint(), warp.size);
    // Rounded up: a width of 1000 gives 6 tiles, the last one 40 wide.
    const int across = (whole.width() + Side - 1) / Side;
    const int down = (whole.height() + Side - 1) / Side;
    FinishedPicture result(warp);
    FrameThreads::bands(across * down, 1, [&](int begin, int end) {
        for (int tile = begin; tile < end; ++tile) {
            const QRect area = QRect(tile % across * Side, tile / across * Side, Side, Side) & whole;
            Warp there = warp;
            // The shift comes first, so pixel 0 of the tile is pixel area.x() of the picture. This
            // copy serves only to find the part; fill() keeps to the frame of the whole picture,
            // so neighbouring tiles fit together.
            there.frame = QTransform::fromTranslate(area.x(), area.y()) * warp.frame;
            there.size = area.size();
            const QRect seen = inWholeVectors(there.part(photo), photo.width());
            const Sampler::Source source = sourceOf(seen, photo, warp);
            const Part part(seen, read);
            result.fill(area, source, [&, levels = part.levels()](uint32_t *row, Sampler::Line line) {
                Sampler::cubic(row, area.width(), levels, source, line);
            });
        }
    });
    return result.take();
}
} // namespace Drawing
