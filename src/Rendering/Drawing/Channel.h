#pragma once

#include "Platform/Image/PictureMemory.h"

#include <algorithm>

namespace Drawing
{
// One number for each pixel of a small copy of the photo: a mask, or what a filter measured around it.
struct Channel {
    int width = 0;
    int height = 0;
    PictureMemory::Values<float> values;

    Channel() = default;
    Channel(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)) {}
    float *row(int y) { return values.data() + size_t(y) * size_t(width); }
    const float *row(int y) const { return values.data() + size_t(y) * size_t(width); }
    int longSide() const { return std::max(width, height); }
};
} // namespace Drawing
