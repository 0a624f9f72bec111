#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Rendering/Masks/MaskRaster.h"

#include <QTransform>

// Outlines of faces and their parts as masks.
namespace Polygons
{
// Grown away from its middle.
QPolygonF grown(const QPolygonF &polygon, double horizontally, double vertically);
void fill(QImage &grey, const QPolygonF &polygon, int value);
MaskMap map(const QImage &grey);
FoundFace moved(const FoundFace &face, const QTransform &transform);
} // namespace Polygons
