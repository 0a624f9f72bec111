#include "Sampler.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>

namespace Drawing::Sampler
{
namespace
{
inline float limited(float value, float most)
{
    return std::min(std::max(value, 0.f), most);
}

// Where a pixel of the finished picture lies among the pixels of the source.
inline void locate(const Source &source, Line line, int i, float &x, float &y)
{
    const float *const to = source.toPixels;
    const float u = limited(line.x + line.dx * float(i), source.photoWidth);
    const float v = limited(line.y + line.dy * float(i), source.photoHeight);
    const float away = 1 / (to[6] * u + to[7] * v + to[8]);
    x = limited((to[0] * u + to[1] * v + to[2]) * away, float(source.width - 1));
    y = limited((to[3] * u + to[4] * v + to[5]) * away, float(source.height - 1));
}

inline float channel(int pixel, int shift)
{
    return float((pixel >> shift) & 255);
}

// The weights of four neighbours for a place between the middle two (Catmull and Rom).
inline void cubicWeights(float t, float weights[4])
{
    weights[0] = t * (-.5f + t * (1 - .5f * t));
    weights[1] = 1 + t * t * (-2.5f + 1.5f * t);
    weights[2] = t * (.5f + t * (2 - 1.5f * t));
    weights[3] = t * t * (-.5f + .5f * t);
}
} // namespace

FOR_EACH_PROCESSOR void linear(uint32_t *__restrict out, int count, const Source &source, Line line)
{
    const int *__restrict in = reinterpret_cast<const int *>(source.pixels);
    const Source from = source;
    for (int i = 0; i < count; ++i) {
        float x, y;
        locate(from, line, i, x, y);
        const int ix = std::min(int(x), from.width - 2);
        const int iy = std::min(int(y), from.height - 2);
        const int at = iy * from.width + ix;
        const float fx = x - float(ix);
        const float fy = y - float(iy);
        const int a = in[at], b = in[at + 1], c = in[at + from.width], d = in[at + from.width + 1];
        int result = 255 << 24;
        for (int shift = 0; shift < 24; shift += 8) {
            const float top = channel(a, shift) + fx * (channel(b, shift) - channel(a, shift));
            const float bottom = channel(c, shift) + fx * (channel(d, shift) - channel(c, shift));
            result |= int(top + fy * (bottom - top) + .5f) << shift;
        }
        out[i] = uint32_t(result);
    }
}

FOR_EACH_PROCESSOR void cubic(uint32_t *__restrict out, int count, const Source &source, Line line)
{
    constexpr int Part = 64;
    const int *__restrict in = reinterpret_cast<const int *>(source.pixels);
    const Source from = source;
    for (int start = 0; start < count; start += Part) {
        const int size = std::min(Part, count - start);
        int columns[4][Part], rows[4][Part];
        float across[4][Part], down[4][Part], sums[3][Part] = {};
        for (int i = 0; i < size; ++i) {
            float x, y, weights[4];
            locate(from, line, start + i, x, y);
            const int ix = int(x), iy = int(y);
            cubicWeights(x - float(ix), weights);
            for (int k = 0; k < 4; ++k) {
                across[k][i] = weights[k];
                columns[k][i] = std::min(std::max(ix + k - 1, 0), from.width - 1);
            }
            cubicWeights(y - float(iy), weights);
            for (int k = 0; k < 4; ++k) {
                down[k][i] = weights[k];
                rows[k][i] = std::min(std::max(iy + k - 1, 0), from.height - 1) * from.width;
            }
        }
        for (int tap = 0; tap < 16; ++tap) {
            const int row = tap / 4, column = tap % 4;
            for (int i = 0; i < size; ++i) {
                const int pixel = in[rows[row][i] + columns[column][i]];
                const float weight = down[row][i] * across[column][i];
                sums[0][i] += weight * channel(pixel, 0);
                sums[1][i] += weight * channel(pixel, 8);
                sums[2][i] += weight * channel(pixel, 16);
            }
        }
        for (int i = 0; i < size; ++i) {
            const int low = int(limited(sums[0][i], 255) + .5f), middle = int(limited(sums[1][i], 255) + .5f);
            const int high = int(limited(sums[2][i], 255) + .5f);
            out[start + i] = uint32_t(low | middle << 8 | high << 16) | 0xff000000u;
        }
    }
}

void clear(uint32_t *pixels, int count, const Source &source, Line line)
{
    for (int i = 0; i < count; ++i) {
        const float x = line.x + line.dx * float(i);
        const float y = line.y + line.dy * float(i);
        const float inside = std::min(std::min(x, source.photoWidth - x), std::min(y, source.photoHeight - y)) + .5f;
        if (inside >= 1)
            continue;
        const auto share = uint32_t(limited(inside, 1) * 256);
        uint32_t result = 0;
        for (int shift = 0; shift < 32; shift += 8)
            result |= ((pixels[i] >> shift & 255) * share >> 8) << shift;
        pixels[i] = result;
    }
}
} // namespace Drawing::Sampler
