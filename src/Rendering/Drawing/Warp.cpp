#include "Warp.h"

#include "Platform/Image/PictureMemory.h"
#include "Platform/System/FrameThreads.h"
#include "Rendering/Drawing/Sampler.h"

#include <cmath>

namespace Drawing
{
static bool isNear(double a, double b)
{
    return std::abs(a - b) < 1e-6;
}

bool Warp::isPlain(const QSize &photo) const
{
    const double x = frame.dx();
    const double y = frame.dy();
    return upright.isIdentity() && frame.isAffine() && isNear(frame.m11(), 1) && isNear(frame.m22(), 1) &&
           isNear(frame.m12(), 0) && isNear(frame.m21(), 0) && isNear(x, std::round(x)) && isNear(y, std::round(y)) &&
           QRect(QPoint(), photo).contains(QRect(QPoint(qRound(x), qRound(y)), size));
}

QRect Warp::part(const QSize &photo) const
{
    const QRect whole(QPoint(), photo);
    if (isPlain(photo))
        return {QPoint(qRound(frame.dx()), qRound(frame.dy())), size};
    const QRectF covered = frame.mapRect(QRectF(QPointF(), size)).intersected(whole);
    // Beyond the photo its outermost pixels are read.
    const QRectF seen = covered.isEmpty() ? QRectF(whole) : upright.map(QPolygonF(covered)).boundingRect();
    const QRect part = seen.toAlignedRect().adjusted(-2, -2, 2, 2).intersected(whole);
    return part.width() >= 2 && part.height() >= 2 ? part : whole;
}

QImage warped(const QImage &part, const QSize &photo, const Warp &warp)
{
    const QPoint corner = warp.part(photo).topLeft();
    const QTransform to = warp.upright * QTransform::fromTranslate(-corner.x() - .5, -corner.y() - .5);
    const Sampler::Source source{reinterpret_cast<const uint32_t *>(part.constBits()),
                                 part.width(),
                                 part.height(),
                                 float(photo.width()),
                                 float(photo.height()),
                                 {float(to.m11()), float(to.m21()), float(to.m31()), float(to.m12()), float(to.m22()),
                                  float(to.m32()), float(to.m13()), float(to.m23()), float(to.m33())}};
    const auto format = warp.edgesGoOn ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied;
    QImage result = PictureMemory::image(warp.size, format);
    auto *const pixels = reinterpret_cast<uint32_t *>(result.bits());
    const QTransform &frame = warp.frame;
    FrameThreads::bands(result.height(), 16, [&](int begin, int end) {
        for (int y = begin; y < end; ++y) {
            const QPointF start = frame.map(QPointF(.5, y + .5));
            const Sampler::Line line{float(start.x()), float(start.y()), float(frame.m11()), float(frame.m12())};
            uint32_t *const row = pixels + size_t(y) * size_t(warp.size.width());
            (warp.isFine ? Sampler::cubic : Sampler::linear)(row, warp.size.width(), source, line);
            if (!warp.edgesGoOn)
                Sampler::clear(row, warp.size.width(), source, line);
        }
    });
    return result;
}
} // namespace Drawing
