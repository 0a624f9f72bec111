#pragma once

#include <array>

// How a mask is shown over the photo: a green veil, the same in light and dark surroundings.
namespace MaskHighlight
{
inline constexpr std::array<double, 3> color{166 / 255., 198 / 255., 155 / 255.}; // as pixels have it
inline constexpr double opacity = 0.45;
} // namespace MaskHighlight
