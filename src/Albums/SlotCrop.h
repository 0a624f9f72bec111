#pragma once

#include <QPointF>
#include <QRectF>
#include <algorithm>

// Which part of a photo a place on a page shows. The screen and the print both ask here, so that they agree.
namespace SlotCrop
{
// In shares of the photo. A place is always filled: what is left over on one side is cut off around the focus, as far
// as the photo reaches. Aspects are width to height.
inline QRectF shown(double photoAspect, double placeAspect, double zoom, const QPointF &focus)
{
    const double photo = photoAspect > 0 ? photoAspect : 1.5;
    const double place = placeAspect > 0 ? placeAspect : photo;
    const double closer = std::max(1.0, zoom);
    const double width = (photo > place ? place / photo : 1) / closer;
    const double height = (photo > place ? 1 : photo / place) / closer;
    return {std::clamp(focus.x() - width / 2, 0.0, 1 - width), std::clamp(focus.y() - height / 2, 0.0, 1 - height),
            width, height};
}
} // namespace SlotCrop
