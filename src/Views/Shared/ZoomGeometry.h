#pragma once

#include <QPointF>
#include <QRectF>

// Where a photo lies in a view, whole or at 100 %. Sizes are in points; a center is the point of the photo in the
// middle of the view, as a share of its width and height.
namespace ZoomGeometry
{
// Keeps the photo's edges outside the view; a side that is shorter than the view is centred.
QPointF bounded(const QPointF &center, const QSizeF &photo, const QSizeF &view);
QRectF zoomed(const QPointF &center, const QSizeF &photo, const QSizeF &view);
// The center that leaves the point of the photo under the pointer where it is, as far as the edges allow; `frame` is
// where the whole photo lay.
QPointF centerAt(const QPointF &pointer, const QRectF &frame, const QSizeF &photo, const QSizeF &view);
// The center after the photo was dragged by this much.
QPointF dragged(const QPointF &center, const QPointF &by, const QSizeF &photo, const QSizeF &view);
QPointF withinPhoto(const QPointF &point);
} // namespace ZoomGeometry
