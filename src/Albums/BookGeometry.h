#pragma once

#include "Albums/Names.h"

#include <QList>
#include <QRectF>
#include <optional>

// Where photos stand on a page: the same rectangles for planning, for the screen and for the printer.
// Lengths are inches on the trimmed page, from its top left corner.
namespace BookGeometry
{
inline constexpr double pointsPerInch = 72;
inline constexpr double outerMargin = 0.5;
inline constexpr double gutter = 0.6; // the margin on the side of the spine
inline constexpr double gap = 0.15;   // between photos
// The foot of the page that belongs to a caption, with the margin below it.
inline constexpr double captionBand = 0.95;

// A rectangle for each photo of the layout, in the order of BookPage::slots. `right` is a right-hand page.
// `aspects` are the width-to-height ratios of the photos placed there, as far as known: a photo that has the page to
// itself keeps its shape.
QList<QRectF> slots(PageTemplate layout, BookFormat format, bool right,
                    const QList<std::optional<double>> &aspects = {}, bool caption = false);
} // namespace BookGeometry
