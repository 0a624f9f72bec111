#pragma once

#include "Engine/Plane.h"

namespace NativeQuality
{
// Below the first a photo is blurred, from the second on it's sharp; in between, globalSharpness() has the say. Of 487
// sharp photographs 8 lie below the first, and of 92 that were shaken 65.
constexpr double blurredFocus = 0.25;
constexpr double sharpFocus = 0.3;
// None of the sharp photographs lies below this one, and every second that was shaken.
constexpr double hopelessFocus = 0.21;

// How quickly the detail changes where the photo is sharpest, against how much of it there is: from 0 to about 0.7. The
// direction that has least counts, so that neither the contrast of the subject nor the edges along a movement matter.
// The limits hold for pictures that were fitted into this size.
constexpr int focusSide = 1024;
double focus(const Plane &grey);
} // namespace NativeQuality
