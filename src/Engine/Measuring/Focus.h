#pragma once

#include "Engine/Measuring/Plane.h"

namespace NativeQuality
{
// With a lower focus() than the first a photo is blurred, from the second on it's sharp; in between, globalSharpness()
// has the say. Tried on 405 sharp photographs: none is lower than the first, and 3 are when much noise is added. When
// they are shaken by 1.5 % of their width, 334 are, and 364 with noise.
constexpr double blurredFocus = 0.25;
constexpr double sharpFocus = 0.29;

// How sharp a photo is where it is sharpest, from 0 to about 0.7: how suddenly its edges begin and end, against how
// strong they are, so that a subject of little contrast isn't taken for a blurred one. Of several directions the least
// sharp one counts: in a shaken photo, the edges along the movement stay sharp.
// Fit the photo into this size first, for which the limits hold.
constexpr int focusSide = 1024;
double focus(const Plane &grey);
// The same for the middle of a face: hair and what is behind it don't count.
double faceFocus(const Plane &face);
} // namespace NativeQuality
