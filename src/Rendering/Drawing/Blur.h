#pragma once

#include "Rendering/Drawing/Plane.h"

namespace Drawing
{
// Gaussian blur of planes of one size; `sigma` is a share of their longer side, at least one pixel. Beyond the edge the
// outermost pixels go on. Planes that are blurred widely come back at half their size.
void blur(const std::vector<Plane *> &planes, double sigma);
// The same for one plane at its own size, with `sigma` in pixels and no least value.
void soften(Plane &plane, double sigma);
// Half as wide and high, at least 2 x 2.
Plane halved(const Plane &plane);
} // namespace Drawing
