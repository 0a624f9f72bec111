#include "UprightCorrection.h"

#include <algorithm>
#include <cmath>

// At x and y from the middle (a height is 1), the corrected picture shows what lies at x(1 + convergence y) + tilt y.
std::array<QPointF, 4> UprightCorrection::sourceCorners(const Upright &upright, double aspect)
{
    const double half = aspect / 2;
    const std::array<QPointF, 4> corners{QPointF(-half, -.5), {half, -.5}, {half, .5}, {-half, .5}};
    const auto source = [&](const QPointF &at) {
        return at.x() * (1 + upright.convergence * at.y()) + upright.tilt * at.y();
    };
    double shrink = 1;
    for (const QPointF &corner : corners) {
        if (const double away = std::abs(source(corner)); away > half)
            shrink = std::min(shrink, half / away);
    }
    std::array<QPointF, 4> result;
    std::ranges::transform(corners, result.begin(), [&](const QPointF &corner) {
        const QPointF at = corner * shrink;
        return QPointF((source(at) + half) / aspect, at.y() + .5);
    });
    return result;
}

QTransform UprightCorrection::toPhoto(const Upright &upright, const QSize &photo)
{
    // Beyond this the picture would fold over itself.
    if (!(std::abs(upright.convergence) < 1.5 && std::abs(upright.tilt) < 1.5))
        return {};
    const QRectF whole(QPointF(), photo);
    QPolygonF corners;
    for (const QPointF &corner : sourceCorners(upright, whole.width() / whole.height()))
        corners.append({corner.x() * whole.width(), corner.y() * whole.height()});
    const QPolygonF target{{whole.topLeft(), whole.topRight(), whole.bottomRight(), whole.bottomLeft()}};
    QTransform result;
    return QTransform::quadToQuad(target, corners, result) ? result : QTransform();
}
