#include "Sampler.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
#include <cmath>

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

inline uint32_t byte(float level)
{
    return uint32_t(std::min(std::max(int(level + .5f), 0), 255));
}

// How much of a pixel counts at this distance from it (Catmull and Rom).
inline float cubicWeight(float distance)
{
    const float d = std::abs(distance);
    const float inner = 1 + d * d * (1.5f * d - 2.5f);
    const float outer = 2 + d * (-4 + d * (2.5f - .5f * d));
    return d < 1 ? inner : d < 2 ? outer : 0;
}
} // namespace

FOR_EACH_PROCESSOR void linear(uint32_t *__restrict out, int count, const uint32_t *pixels, const Source &source,
                               Line line)
{
    const int *__restrict in = reinterpret_cast<const int *>(pixels);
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

// Neighbours in the finished picture are nearly neighbours in the photo. So all pixels of a run read the same rows and
// columns, those too far away without any weight: numbers that lie side by side are read much faster than single ones.
FOR_EACH_PROCESSOR void cubic(uint32_t *__restrict out, int count, const Levels &levels, const Source &source,
                              Line line)
{
    constexpr int Run = 16;
    const Source from = source;
    const Levels in = levels;
    for (int start = 0; start < count; start += Run) {
        float x[Run], y[Run], sums[3][Run] = {};
        int left = from.width, right = -Run;
        for (int i = 0; i < Run; ++i) {
            locate(from, line, start + i, x[i], y[i]);
            left = std::min(left, int(x[i]) - i), right = std::max(right, int(x[i]) - i);
        }
        const auto [top, bottom] = std::minmax({int(y[0]), int(y[Run - 1])});
        for (int column = left - 1; column <= right + 2; column += 4) {
            float across[4][Run];
            for (int k = 0; k < 4; ++k)
                for (int i = 0; i < Run; ++i)
                    across[k][i] = cubicWeight(x[i] - float(column + k + i));
            for (int row = top - 1; row <= bottom + 2; ++row) {
                const int at = std::min(std::max(row, 0), from.height - 1) * in.stride + column;
                const float *__restrict r = in.channels[0] + at, *__restrict g = in.channels[1] + at,
                                        *__restrict b = in.channels[2] + at;
                for (int i = 0; i < Run; ++i) {
                    const float down = cubicWeight(y[i] - float(row));
                    const float w0 = across[0][i], w1 = across[1][i], w2 = across[2][i], w3 = across[3][i];
                    sums[0][i] += down * (w0 * r[i] + w1 * r[i + 1] + w2 * r[i + 2] + w3 * r[i + 3]);
                    sums[1][i] += down * (w0 * g[i] + w1 * g[i + 1] + w2 * g[i + 2] + w3 * g[i + 3]);
                    sums[2][i] += down * (w0 * b[i] + w1 * b[i + 1] + w2 * b[i + 2] + w3 * b[i + 3]);
                }
            }
        }
        uint32_t pixels[Run];
        for (int i = 0; i < Run; ++i)
            pixels[i] = byte(sums[0][i]) << 16 | byte(sums[1][i]) << 8 | byte(sums[2][i]) | 0xff000000u;
        if (count - start >= Run)
            std::copy_n(pixels, Run, out + start);
        else
            std::copy_n(pixels, count - start, out + start);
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
