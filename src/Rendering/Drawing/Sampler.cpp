/*
 * Works out a row of finished pixels, 16 at a time, from places along a straight line in the
 * photo. locate() turns these into places among the source pixels and finds the rows and columns a
 * run needs. linear() weighs 2 by 2 neighbours and cubic() 4 by 4; both round the sums to bytes
 * and write opaque pixels. clear() comes afterwards, along the same line, and fades what lies
 * beyond the photo.
 */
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
    // Places beyond the photo move to its edge, so the outermost pixels go on. The second limit,
    // after perspective, keeps reads inside the source, which may be only a part.
    const float u = limited(line.x + line.dx * float(i), source.photoWidth);
    const float v = limited(line.y + line.dy * float(i), source.photoHeight);
    const float away = 1 / (to[6] * u + to[7] * v + to[8]);
    x = limited((to[0] * u + to[1] * v + to[2]) * away, float(source.width - 1));
    y = limited((to[3] * u + to[4] * v + to[5]) * away, float(source.height - 1));
}

// Neighbours in the finished picture are nearly neighbours in the photo. So all pixels of a run read the same rows and
// columns, those too far away without any weight: numbers that lie side by side are read much faster than single ones.
struct Run {
    static constexpr int Size = 16;
    float x[Size], y[Size];
    int left, right; // the least and the most that a pixel lies right of its place in the run
    int top, bottom;
};

[[gnu::always_inline]] inline void locate(const Source &source, Line line, int start, Run &run)
{
    // Both start beyond what a pixel can give. If x goes from 10 in steps of 1.25, pixel 15 lies
    // at 28.75: left stays 10 and right becomes 28 - 15 = 13.
    int left = source.width, right = -Run::Size;
    for (int i = 0; i < Run::Size; ++i) {
        locate(source, line, start + i, run.x[i], run.y[i]);
        left = std::min(left, int(run.x[i]) - i), right = std::max(right, int(run.x[i]) - i);
    }
    run.left = left, run.right = right;
    // Inside the photo a straight line stays straight in perspective and y goes one way along it,
    // so the ends are enough.
    const int first = int(run.y[0]), last = int(run.y[Run::Size - 1]);
    run.top = std::min(first, last), run.bottom = std::max(first, last);
}

[[gnu::always_inline]] inline void put(const uint32_t *pixels, int count, uint32_t *out)
{
    if (count >= Run::Size)
        std::copy_n(pixels, Run::Size, out);
    else
        std::copy_n(pixels, count, out);
}

inline float channel(int pixel, int shift)
{
    return float((pixel >> shift) & 255);
}

inline float linearWeight(float distance)
{
    return std::max(1 - std::abs(distance), 0.f);
}

inline uint32_t byte(float level)
{
    return uint32_t(std::min(std::max(int(level + .5f), 0), 255));
}

// How much of a pixel counts at this distance from it (Catmull and Rom).
inline float cubicWeight(float distance)
{
    const float d = std::abs(distance);
    // Halfway between two pixels, the near ones at 0.5 get 0.5625 each and the far ones at 1.5 get
    // -0.0625: together 1.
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
    // A last run of fewer than 16 pixels is worked out in full. Its surplus places are limited
    // too, so they read inside the picture, and put() leaves them out.
    for (int start = 0; start < count; start += Run::Size) {
        Run run;
        locate(from, line, start, run);
        // The next rows of the result begin to read there: a processor doesn't foresee that along a slanted line.
        __builtin_prefetch(in + std::min(run.bottom + 4, from.height - 1) * from.width + int(run.x[0]));
        float sums[3][Run::Size] = {};
        // The last column read is right + 1, and pixel 15 reads one further beyond it: right + 17,
        // which must be below the width. With a width of 100, right may be 82.
        if (run.left >= 0 && run.right + Run::Size + 2 <= from.width) {
            for (int column = run.left; column <= run.right + 1; column += 2) {
                for (int row = run.top; row <= run.bottom + 1; ++row) {
                    // The row below the last one would weigh nothing, but it must not be read.
                    const int *__restrict first = in + std::min(row, from.height - 1) * from.width + column;
                    for (int i = 0; i < Run::Size; ++i) {
                        const float down = linearWeight(run.y[i] - float(row));
                        const float a = down * linearWeight(run.x[i] - float(column + i));
                        const float b = down * linearWeight(run.x[i] - float(column + i + 1));
                        for (int c = 0; c < 3; ++c)
                            sums[c][i] += a * channel(first[i], 8 * c) + b * channel(first[i + 1], 8 * c);
                    }
                }
            }
        } else {
            for (int i = 0; i < Run::Size; ++i) {
                // Near the sides each pixel finds its own four. At the last column it starts one
                // earlier and right becomes 1, which gives that column's colour. Needs a source of
                // at least 2 by 2.
                const int column = std::min(int(run.x[i]), from.width - 2);
                const int row = std::min(int(run.y[i]), from.height - 2);
                const int *const first = in + row * from.width + column;
                const float right = run.x[i] - float(column), down = run.y[i] - float(row);
                for (int c = 0; c < 3; ++c) {
                    const float top = channel(first[0], 8 * c) * (1 - right) + channel(first[1], 8 * c) * right;
                    const float bottom =
                        channel(first[from.width], 8 * c) * (1 - right) + channel(first[from.width + 1], 8 * c) * right;
                    sums[c][i] = top + down * (bottom - top);
                }
            }
        }
        uint32_t result[Run::Size];
        // Blue is sums[0] here, as it has the lowest byte; in cubic() red is.
        for (int i = 0; i < Run::Size; ++i)
            result[i] = byte(sums[2][i]) << 16 | byte(sums[1][i]) << 8 | byte(sums[0][i]) | 0xff000000u;
        put(result, count - start, out + start);
    }
}

FOR_EACH_PROCESSOR void cubic(uint32_t *__restrict out, int count, const Levels &levels, const Source &source,
                              Line line)
{
    const Source from = source;
    const Levels in = levels;
    for (int start = 0; start < count; start += Run::Size) {
        Run run;
        locate(from, line, start, run);
        float sums[3][Run::Size] = {};
        // Reads from left - 1 to at most right + 20. With left down to -15 and right up to width -
        // 1 that is 16 places before a row and 20 behind it, within Levels::Room. They must be
        // finite, since infinity times a weight of 0 isn't 0.
        for (int column = run.left - 1; column <= run.right + 2; column += 4) {
            float across[4][Run::Size];
            for (int k = 0; k < 4; ++k)
                for (int i = 0; i < Run::Size; ++i)
                    across[k][i] = cubicWeight(run.x[i] - float(column + k + i));
            for (int row = run.top - 1; row <= run.bottom + 2; ++row) {
                // There is no room above and below, so the first and last row are repeated.
                const int at = std::min(std::max(row, 0), from.height - 1) * in.stride + column;
                const float *__restrict r = in.channels[0] + at, *__restrict g = in.channels[1] + at,
                                        *__restrict b = in.channels[2] + at;
                for (int i = 0; i < Run::Size; ++i) {
                    const float down = cubicWeight(run.y[i] - float(row));
                    const float w0 = across[0][i], w1 = across[1][i], w2 = across[2][i], w3 = across[3][i];
                    sums[0][i] += down * (w0 * r[i] + w1 * r[i + 1] + w2 * r[i + 2] + w3 * r[i + 3]);
                    sums[1][i] += down * (w0 * g[i] + w1 * g[i + 1] + w2 * g[i + 2] + w3 * g[i + 3]);
                    sums[2][i] += down * (w0 * b[i] + w1 * b[i + 1] + w2 * b[i + 2] + w3 * b[i + 3]);
                }
            }
        }
        uint32_t result[Run::Size];
        // Negative weights can lead below 0 or above 255 beside an edge; byte() cuts that off.
        for (int i = 0; i < Run::Size; ++i)
            result[i] = byte(sums[0][i]) << 16 | byte(sums[1][i]) << 8 | byte(sums[2][i]) | 0xff000000u;
        put(result, count - start, out + start);
    }
}

void clear(uint32_t *pixels, int count, const Source &source, Line line)
{
    for (int i = 0; i < count; ++i) {
        const float x = line.x + line.dx * float(i);
        const float y = line.y + line.dy * float(i);
        // How much of a pixel counts as inside, by its nearest edge: a middle 0.25 outside gives
        // 0.25, one 0.25 inside gives 0.75. That is a share of 192, and 200 becomes 150.
        const float inside = std::min(std::min(x, source.photoWidth - x), std::min(y, source.photoHeight - y)) + .5f;
        if (inside >= 1)
            continue;
        const auto share = uint32_t(limited(inside, 1) * 256);
        uint32_t result = 0;
        // Alpha shrinks with the colours, as premultiplied pixels need.
        for (int shift = 0; shift < 32; shift += 8)
            result |= ((pixels[i] >> shift & 255) * share >> 8) << shift;
        pixels[i] = result;
    }
}
} // namespace Drawing::Sampler
