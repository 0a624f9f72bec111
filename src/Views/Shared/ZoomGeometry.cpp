/*
 * Works out where a zoomed photo lies, without keeping any state. The functions build on each
 * other: centerAt() turns the pointer's place into a drag, dragged() shifts the center, and
 * bounded() then holds it within the edges, one axis at a time.
 */
#include "Views/Shared/ZoomGeometry.h"

#include <QSizeF>
#include <algorithm>

namespace
{
double boundedSide(double center, double photo, double view)
{
    // Half the view as a share of the photo: a view of 800 and a photo of 2000 give 0.2, so the
    // center stays between 0.2 and 0.8.
    const double margin = view / (2 * photo);
    return photo > view ? std::min(std::max(center, margin), 1 - margin) : 0.5;
}
} // namespace

QPointF ZoomGeometry::bounded(const QPointF &center, const QSizeF &photo, const QSizeF &view)
{
    return {boundedSide(center.x(), photo.width(), view.width()),
            boundedSide(center.y(), photo.height(), view.height())};
}

QRectF ZoomGeometry::zoomed(const QPointF &center, const QSizeF &photo, const QSizeF &view)
{
    const QPointF at = bounded(center, photo, view);
    return {QPointF(view.width() / 2 - at.x() * photo.width(), view.height() / 2 - at.y() * photo.height()), photo};
}

QPointF ZoomGeometry::centerAt(const QPointF &pointer, const QRectF &frame, const QSizeF &photo, const QSizeF &view)
{
    if (frame.isEmpty())
        return {0.5, 0.5};
    const QPointF point =
        withinPhoto({(pointer.x() - frame.x()) / frame.width(), (pointer.y() - frame.y()) / frame.height()});
    // Dragging the point from the middle of the view to the pointer leaves it where it was.
    return dragged(point, pointer - QPointF(view.width(), view.height()) / 2, photo, view);
}

QPointF ZoomGeometry::dragged(const QPointF &center, const QPointF &by, const QSizeF &photo, const QSizeF &view)
{
    return bounded(center - QPointF(by.x() / photo.width(), by.y() / photo.height()), photo, view);
}

QPointF ZoomGeometry::withinPhoto(const QPointF &point)
{
    return {std::clamp(point.x(), 0.0, 1.0), std::clamp(point.y(), 0.0, 1.0)};
}
