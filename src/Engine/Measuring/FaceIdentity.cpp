#include "Engine/Measuring/FaceIdentity.h"

#include "Photos/DotProduct.h"
#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>

static constexpr int Side = 112;
// Where the network expects eyes, nose tip and mouth corners.
static constexpr FaceIdentity::Points Template = {
    {{38.2946, 51.6963}, {73.5318, 51.5014}, {56.0252, 71.7366}, {41.5493, 92.3655}, {70.7299, 92.2041}}};

static QPointF mean(const FaceIdentity::Points &points)
{
    QPointF sum;
    for (const QPointF &point : points)
        sum += point / double(points.size());
    return sum;
}

namespace
{
// Turn, scale and shift, without mirroring, that bring the points closest to the template.
struct Similarity {
    QPointF from, to;
    double a = 0, b = 0;

    explicit Similarity(const FaceIdentity::Points &points) : from(mean(points)), to(mean(Template))
    {
        double size = 0;
        for (size_t i = 0; i < points.size(); ++i) {
            const QPointF d = points[i] - from, e = Template[i] - to;
            size += QPointF::dotProduct(d, d);
            a += d.x() * e.x() + d.y() * e.y();
            b += d.x() * e.y() - d.y() * e.x();
        }
        a = size > 0 ? a / size : 0;
        b = size > 0 ? b / size : 0;
    }
    double scale() const { return std::hypot(a, b); }
    QPointF back(int u, int v) const
    {
        const double squared = a * a + b * b, x = u - to.x(), y = v - to.y();
        return from + QPointF(a * x + b * y, a * y - b * x) / squared;
    }
};
} // namespace

QImage FaceIdentity::align(const QImage &image, const Points &points)
{
    Similarity similarity(points);
    if (!(similarity.scale() > 0) || !std::isfinite(similarity.scale()))
        return {};
    if (similarity.scale() < 0.5) {
        // A large face is reduced first: picking single pixels out of it would lose its detail to chance.
        const QRectF around =
            QRectF(similarity.from, QSizeF()).marginsAdded(QMarginsF(1, 1, 1, 1) * (Side / similarity.scale()));
        const QRect part = around.toAlignedRect() & image.rect();
        const double reduction = std::min(1., 1.5 * similarity.scale());
        const QImage small =
            Raster::part(image, part).scaled(part.size() * reduction, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        if (small.isNull())
            return {};
        Points moved;
        for (size_t i = 0; i < points.size(); ++i) {
            moved[i] = {(points[i].x() - part.x()) * small.width() / part.width(),
                        (points[i].y() - part.y()) * small.height() / part.height()};
        }
        return align(small, moved);
    }

    const QImage source = image.convertToFormat(QImage::Format_RGBX8888);
    QImage aligned(Side, Side, QImage::Format_RGBX8888);
    aligned.fill(Qt::black);
    for (int v = 0; v < Side; ++v) {
        uchar *out = aligned.scanLine(v);
        for (int u = 0; u < Side; ++u, out += 4) {
            const QPointF place = similarity.back(u, v);
            const double left = std::floor(place.x()), top = std::floor(place.y());
            if (!(left >= 0 && top >= 0 && left + 1 < source.width() && top + 1 < source.height()))
                continue;
            const double fx = place.x() - left, fy = place.y() - top;
            const uchar *upper = source.constScanLine(int(top)) + qsizetype(left) * 4;
            const uchar *lower = source.constScanLine(int(top) + 1) + qsizetype(left) * 4;
            for (int channel = 0; channel < 3; ++channel) {
                const double value = (lower[channel + 4] * fx + lower[channel] * (1 - fx)) * fy +
                                     (upper[channel + 4] * fx + upper[channel] * (1 - fx)) * (1 - fy);
                out[channel] = uchar(std::clamp(std::round(value), 0., 255.));
            }
        }
    }
    return aligned;
}

FaceIdentity::Points FaceIdentity::points(const FoundFace &face)
{
    return {face.rightPupil, face.leftPupil, face.noseTip, face.rightMouthCorner, face.leftMouthCorner};
}

QImage FaceIdentity::align(const Vision &vision, const QImage &image, const QRectF &box)
{
    const QRectF face(box.x() * image.width(), box.y() * image.height(), box.width() * image.width(),
                      box.height() * image.height());
    const double across = 0.4 * face.width(), along = 0.4 * face.height();
    const QRect part = (face.marginsAdded({across, along, across, along}) & QRectF(image.rect())).toAlignedRect();
    if (std::min(part.width(), part.height()) < 24)
        return {};
    const QImage crop = Raster::part(image, part);
    const QList<FoundFace> faces = vision.faces(crop);
    const auto widest = std::ranges::max_element(faces, {}, [](const FoundFace &found) { return found.box.width(); });
    return widest == faces.end() ? QImage() : align(crop, points(*widest));
}

QList<float> FaceIdentity::embed(const Vision &vision, const QImage &aligned)
{
    return normalized(vision.identity(aligned));
}
