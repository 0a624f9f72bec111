/*
 * Turns the crop and upright correction of an edit into a mapping from pixels of the finished
 * picture back to the photo. warp makes it for the whole picture; part narrows that to a region at
 * another resolution. Matrices are multiplied in the order in which they act on a point.
 */
#include "EditFrame.h"

#include "Rendering/Geometry/UprightCorrection.h"

#include <cmath>

namespace
{
// A frame from a strange database may lie anywhere.
std::optional<Crop> soundCrop(const PhotoEdit &edit)
{
    if (!edit.crop || edit.crop->isFull())
        return {};
    Crop crop = *edit.crop;
    const QRectF rect = crop.rect.normalized();
    // A sum is finite only if no term is infinite or NaN, so one number tests all five values. It
    // has to be taken before the intersection cuts them off.
    const double sum = rect.x() + rect.y() + rect.width() + rect.height() + crop.angle;
    crop.rect = rect.intersected({0, 0, 1, 1});
    return std::isfinite(sum) && !crop.rect.isEmpty() ? std::optional(crop) : std::nullopt;
}

QTransform turned(double angle, const QPointF &from, const QPointF &to)
{
    return QTransform::fromTranslate(-from.x(), -from.y()) * QTransform().rotate(-angle) *
           QTransform::fromTranslate(to.x(), to.y());
}
} // namespace

Drawing::Warp EditFrame::warp(const PhotoEdit &edit, EditMode mode, const QSize &photo)
{
    Drawing::Warp warp{.size = photo};
    if (edit.upright)
        warp.upright = UprightCorrection::toPhoto(*edit.upright, photo);
    const auto crop = soundCrop(edit);
    if (!crop)
        return warp;
    if (mode == EditMode::Straightened) {
        const QPointF middle(photo.width() / 2., photo.height() / 2.);
        warp.edgesGoOn = false;
        warp.frame = turned(crop->angle, middle, middle);
        return warp;
    }
    const QRectF frame(crop->rect.x() * photo.width(), crop->rect.y() * photo.height(),
                       crop->rect.width() * photo.width(), crop->rect.height() * photo.height());
    warp.size = QSize(std::max(1, qRound(frame.width())), std::max(1, qRound(frame.height())));
    if (crop->angle == 0) { // whole pixels, so that nothing is mixed
        // Position and size are rounded apart and can overshoot together: 2.5 and 2.5 in a width
        // of 5 become 3 and 3, so the position is held at 2.
        const int x = std::min(qRound(frame.x()), photo.width() - warp.size.width());
        const int y = std::min(qRound(frame.y()), photo.height() - warp.size.height());
        warp.frame = QTransform::fromTranslate(x, y);
    } else {
        warp.frame = turned(crop->angle, QPointF(warp.size.width() / 2., warp.size.height() / 2.), frame.center());
    }
    return warp;
}

Drawing::Warp EditFrame::part(const Drawing::Warp &whole, const QRectF &region, const QSize &size)
{
    Drawing::Warp warp = whole;
    // Half of a picture 2000 pixels wide, shown in 500 pixels, gives 2: so many pixels of the
    // whole for one of the part. Neither side of size may be 0.
    const double x = region.width() * whole.size.width() / size.width();
    const double y = region.height() * whole.size.height() / size.height();
    warp.frame = QTransform::fromScale(x, y) *
                 QTransform::fromTranslate(region.x() * whole.size.width(), region.y() * whole.size.height()) *
                 whole.frame;
    warp.size = size;
    return warp;
}
