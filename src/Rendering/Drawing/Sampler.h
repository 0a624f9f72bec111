#pragma once

#include <cstdint>

// Reads a picture between its pixels, along a straight line.
namespace Drawing::Sampler
{
struct Source {
    const uint32_t *pixels; // Format_RGB32, without gaps between the rows
    int width, height;
    float photoWidth, photoHeight; // of which the pixels may be a part
    float toPixels[9];             // from a place in the photo to the middle of a pixel, in perspective
};

struct Line {
    float x, y, dx, dy; // in the photo
};

void linear(uint32_t *out, int count, const Source &source, Line line);
// Keeps more of what is fine, at about three times the cost.
void cubic(uint32_t *out, int count, const Source &source, Line line);
// Takes away what lies outside the photo.
void clear(uint32_t *pixels, int count, const Source &source, Line line);
} // namespace Drawing::Sampler
