#pragma once

#include <cstdint>

// Reads a picture between its pixels, along a straight line.
namespace Drawing::Sampler
{
struct Source {
    int width, height;
    float photoWidth, photoHeight; // of which the pixels may be a part
    float toPixels[9];             // from a place in the photo to the middle of a pixel, in perspective
};

struct Line {
    float x, y, dx, dy; // in the photo
};

// Format_RGB32, without gaps between the rows.
void linear(uint32_t *out, int count, const uint32_t *pixels, const Source &source, Line line);

// Red, green and blue from 0 to 255. Each row has room on both sides, with any finite numbers in it.
struct Levels {
    static constexpr int Room = 24;
    const float *channels[3]; // the first pixel of each
    int stride;
};
// Keeps more of what is fine.
void cubic(uint32_t *out, int count, const Levels &levels, const Source &source, Line line);
// Takes away what lies outside the photo.
void clear(uint32_t *pixels, int count, const Source &source, Line line);
} // namespace Drawing::Sampler
