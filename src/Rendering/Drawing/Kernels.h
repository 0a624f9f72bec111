#pragma once

#include <cstdint>

// Loops over the pixels of one row. They read nothing but the same pixel of each input, so the compiler vectorises them
// and a row can be cut anywhere. Colours are linear light, one array for each channel; pixels are those of
// QImage::Format_RGB32.
namespace Drawing::Kernels
{
struct Row {
    float *r, *g, *b;
    int count;
};

void load(Row row, const uint32_t *pixels);
void addLight(Row sums, const uint32_t *pixels, float factor);
void store(Row row, uint32_t *pixels);
// What store() would write, as numbers from 0 to 255.
void toLevels(Row row);
void loadLevels(Row row, const uint32_t *pixels);
void expose(Row row, float gain);
// The square root of the luminance: even steps of it look even, and it costs one instruction.
void lightness(const float *r, const float *g, const float *b, int count, float *out);
void highlightsShadows(Row row, const float *slope, const float *offset, float highlights, float shadows, float white);
void colorCube(Row row, const float *cube);
void sharpen(Row row, const float *blurred, float amount);
void depth(Row row, const float *const slopes[3], const float *const offsets[3], float amount);
void tint(Row row, const float color[3], float share);
void blend(Row row, const Row &before, const float *mask);

// out[x] = the weighted sum of the rows in[0], in[1], …
void sumRows(float *out, int count, const float *const *in, const float *weights, int rows);
// out[x] = the weighted sum of in[x], in[x + 1], …
void sumNeighbours(float *out, int count, const float *in, const float *weights, int neighbours);
void mix(float *out, int count, const float *a, const float *b, float share);
// Reads a row of `width` values at first, first + step, …, between its values too.
void stretch(float *out, int count, const float *in, int width, float first, float step);
// Straight lines between points that lie `step` (2, 4 or 8) pixels apart; the last one is finished.
void ramp(float *out, int count, const float *points, int step);
} // namespace Drawing::Kernels
