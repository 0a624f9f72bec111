#pragma once

#include "Edits/PhotoEdit.h"

#include <QTransform>

// Sets leaning verticals upright: buildings that were photographed from below. The picture keeps its size.
namespace UprightCorrection
{
// Where the corners of the corrected picture lie in the photo, as shares of it: clockwise from the top left.
std::array<QPointF, 4> sourceCorners(const Upright &upright, double aspect);
// From pixels of the corrected picture to those of the photo. Changes nothing when the values make no sense.
QTransform toPhoto(const Upright &upright, const QSize &photo);
} // namespace UprightCorrection
