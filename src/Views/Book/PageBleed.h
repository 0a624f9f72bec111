#pragma once

#include "Albums/BookFormats.h"

#include <QRectF>

// Printers trim a page a little off its mark: what reaches its edge is printed beyond it, except at the spine.
namespace PageBleed
{
inline constexpr double inches = 0.125;

// What is printed of a place, in inches from the corner of the trimmed page.
inline QRectF area(const QRectF &place, BookFormat format, bool right)
{
    constexpr double near = 0.01;
    const QSizeF page = BookFormats::size(format);
    return place.adjusted(!right && place.left() < near ? -inches : 0, place.top() < near ? -inches : 0,
                          right && place.right() > page.width() - near ? inches : 0,
                          place.bottom() > page.height() - near ? inches : 0);
}
} // namespace PageBleed
