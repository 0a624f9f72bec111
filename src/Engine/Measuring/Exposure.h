#pragma once

#include "Engine/Measuring/Plane.h"

namespace NativeQuality
{
struct Exposure {
    double mean = 0;     // 0 to 1
    double clipHigh = 0; // share of blown highlights
    double clipLow = 0;  // share of blocked shadows

    bool operator==(const Exposure &) const = default;
};

Exposure exposure(const Plane &grey);
Exposure exposure(const QImage &image);

// What tells a wrong exposure from a dark or a light subject.
struct Lights {
    double top = 0;   // how strong a colour gets in the brightest half percent, 0 to 1
    double blown = 0; // share of the photo in which a colour has reached its end
};
Lights lights(const QImage &image);
// A photo with a lower Lights::top is too dark: every subject has its lights, even if they are blue. Tried on 211
// photographs: all are lower when they are made two stops darker, and none as it was.
constexpr double darkestTop = 0.6;
// A photo with more Lights::blown than this is too light, if there is also more white (Exposure::clipHigh) than
// leastWhite: a red flower has no more red to give without being too bright. So are 75 of 81 photographs made two stops
// lighter, and none as it was.
constexpr double mostBlown = 0.25;
constexpr double leastWhite = 0.01;
} // namespace NativeQuality
