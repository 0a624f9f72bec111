#pragma once

#include "Engine/Measuring/Plane.h"

namespace NativeQuality
{
// Below the first a photo is blurred, from the second on it's sharp; in between, globalSharpness() has the say. Of 405
// sharp photographs none lies below the first, with much noise 3; shaken by 1.5 % of their width 334, with noise 364.
constexpr double blurredFocus = 0.25;
constexpr double sharpFocus = 0.29;

// How quickly the detail changes where the photo is sharpest, against how much of it there is: from 0 to about 0.7. The
// direction that has least counts, so that neither the contrast of the subject nor the edges along a movement matter.
// The limits hold for pictures that were fitted into this size.
constexpr int focusSide = 1024;
double focus(const Plane &grey);
// The same for the middle of a face: hair and what is behind it don't count.
double faceFocus(const Plane &face);
} // namespace NativeQuality
