#pragma once

#include "Rendering/Geometry/EdgeField.h"

#include <optional>

namespace LevelAngle
{
// The angle of a crop, in steps of 0.1 degrees, that levels a photo; none when it is level or when nothing tells.
std::optional<double> of(const EdgeField &field);
} // namespace LevelAngle
