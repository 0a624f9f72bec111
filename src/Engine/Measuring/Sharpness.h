#pragma once

#include "Engine/Measuring/Plane.h"

#include <optional>

// Sharpness as the contrast between neighbouring pixels. It takes smooth things for blurred ones, and the edges along a
// movement for sharp ones: see focus().
namespace NativeQuality
{
// How fine the detail is where the photo is sharpest, from 0 upwards.
double globalSharpness(const Plane &grey);
// 0 to 1; nothing for a box of fewer than 48 pixels on a side, which says too little.
std::optional<double> faceSharpness(const QImage &image, const QRect &box);
// 0 to 1: how much contrast between neighbours is lost when the plane is blurred once more.
double reblurSharpness(const Plane &plane);
} // namespace NativeQuality
