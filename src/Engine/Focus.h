#pragma once

#include "Engine/Plane.h"

namespace NativeQuality
{
// Below the first a photo is blurred, from the second on it's sharp; in between, globalSharpness() has the say. So 2 of
// 79 sharp photographs are blamed, and found are 74 that were shaken by 1 % of their width.
constexpr double blurredFocus = 0.19;
constexpr double sharpFocus = 0.24;
// None of the sharp photographs lies below this one, and every fourth that was shaken by 1 % of its width.
constexpr double hopelessFocus = 0.12;

// How quickly the detail changes where the photo is sharpest, against how much of it there is: from 0 to about 0.6. The
// direction that has least counts, so that neither the contrast of the subject nor the edges along a movement matter.
double focus(const Plane &grey);
} // namespace NativeQuality
