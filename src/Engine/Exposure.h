#pragma once

#include "Engine/Plane.h"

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
    double top = 0;   // how bright the brightest half percent is, 0 to 1
    double blown = 0; // share of the photo in which a colour has reached its end
};
Lights lights(const QImage &image);
// Every photo has its lights: with a lower top it is too dark. So are 79 of 79 photographs made two stops darker, and
// one of them as it was.
constexpr double darkestTop = 0.55;
// 75 of 81 photographs made two stops lighter, and none as it was, when some of it is white as well: a red flower has
// no more red to give without being too bright.
constexpr double mostBlown = 0.25;
constexpr double leastWhite = 0.01;
} // namespace NativeQuality
