#include "Engine/Exposure.h"

#include <algorithm>
#include <numeric>

NativeQuality::Exposure NativeQuality::exposure(const Plane &grey)
{
    const Plane small = resizeArea(grey, 256, 256).roundedToBytes();
    const double count = double(small.values.size());
    return {std::accumulate(small.values.begin(), small.values.end(), 0.) / count / 255,
            double(std::ranges::count_if(small.values, [](float value) { return value >= 250; })) / count,
            double(std::ranges::count_if(small.values, [](float value) { return value <= 5; })) / count};
}
