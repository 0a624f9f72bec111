#pragma once

#include "Platform/Vision/Vision.h"

#include <array>

// Who a face belongs to: two prints of one person have a high cosine (see Platform/Vision/Calibration.h).
namespace FaceIdentity
{
// Eyes, nose tip and mouth corners, each pair from left to right in the upright picture.
using Points = std::array<QPointF, 5>;
Points points(const FoundFace &face);

// The face brought to 112 x 112 pixels with its points where the network expects them; null when it is too small.
QImage align(const QImage &image, const Points &points);
// The same for a face known by its box alone, in fractions of the picture.
QImage align(const Vision &vision, const QImage &image, const QRectF &box);
// Of unit length; empty when the model isn't there.
QList<float> embed(const Vision &vision, const QImage &aligned);
} // namespace FaceIdentity
