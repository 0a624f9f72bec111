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
} // namespace NativeQuality
