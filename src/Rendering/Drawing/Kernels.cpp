#include "Kernels.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
#include <cmath>

namespace Drawing::Kernels
{

namespace
{

// Polynomials in place of pow(): at most 0.05 of an 8-bit level off the sRGB curve.
inline float encoded(float x)
{
    x = std::min(std::max(x, 0.f), 1.f);
    const float q = std::sqrt(std::sqrt(x));
    const float curve =
        -.06148334f + q * (.16349549f + q * (1.24977997f + q * (-.56738774f + q * (.28097105f - q * .06538064f))));
    return x > .0031308f ? curve : 12.92f * x;
}

inline float decoded(float v)
{
    const float curve =
        .00091976f +
        v * (.03294894f + v * (.51325449f + v * (.71004817f + v * (-.42192918f + v * (.21590615f - v * .0511523f)))));
    return v > .04045f ? curve : v * (1 / 12.92f);
}

inline float lightness(float r, float g, float b)
{
    return std::sqrt(std::max(.2126f * r + .7152f * g + .0722f * b, 0.f));
}

} // namespace

FOR_EACH_PROCESSOR void load(Row row, const uint32_t *pixels)
{
    float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    for (int i = 0; i < row.count; ++i) {
        const int p = int(pixels[i]);
        r[i] = decoded(float((p >> 16) & 255) * (1 / 255.f));
        g[i] = decoded(float((p >> 8) & 255) * (1 / 255.f));
        b[i] = decoded(float(p & 255) * (1 / 255.f));
    }
}

FOR_EACH_PROCESSOR void addLight(Row sums, const uint32_t *pixels, float factor)
{
    float *__restrict r = sums.r, *__restrict g = sums.g, *__restrict b = sums.b;
    for (int i = 0; i < sums.count; ++i) {
        const int p = int(pixels[i]);
        r[i] += factor * decoded(float((p >> 16) & 255) * (1 / 255.f));
        g[i] += factor * decoded(float((p >> 8) & 255) * (1 / 255.f));
        b[i] += factor * decoded(float(p & 255) * (1 / 255.f));
    }
}

FOR_EACH_PROCESSOR void store(Row row, uint32_t *__restrict pixels)
{
    const float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    for (int i = 0; i < row.count; ++i) {
        const int red = int(encoded(r[i]) * 255 + .5f), green = int(encoded(g[i]) * 255 + .5f),
                  blue = int(encoded(b[i]) * 255 + .5f);
        pixels[i] = uint32_t(blue | green << 8 | red << 16) | 0xff000000u;
    }
}

FOR_EACH_PROCESSOR void toLevels(Row row)
{
    for (float *__restrict channel : {row.r, row.g, row.b})
        for (int i = 0; i < row.count; ++i)
            channel[i] = encoded(channel[i]) * 255;
}

FOR_EACH_PROCESSOR void loadLevels(Row row, const uint32_t *pixels)
{
    float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    for (int i = 0; i < row.count; ++i) {
        const int p = int(pixels[i]);
        r[i] = float((p >> 16) & 255), g[i] = float((p >> 8) & 255), b[i] = float(p & 255);
    }
}

FOR_EACH_PROCESSOR void expose(Row row, float gain)
{
    for (int i = 0; i < row.count; ++i)
        row.r[i] *= gain;
    for (int i = 0; i < row.count; ++i)
        row.g[i] *= gain;
    for (int i = 0; i < row.count; ++i)
        row.b[i] *= gain;
}

FOR_EACH_PROCESSOR void lightness(const float *__restrict r, const float *__restrict g, const float *__restrict b,
                                  int count, float *__restrict out)
{
    for (int i = 0; i < count; ++i)
        out[i] = lightness(r[i], g[i], b[i]);
}

FOR_EACH_PROCESSOR void highlightsShadows(Row row, const float *__restrict slope, const float *__restrict offset,
                                          float highlights, float shadows, float white)
{
    float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    const float recovered = (white - 1) * highlights / .85f;
    for (int i = 0; i < row.count; ++i) {
        const float base = std::max(slope[i] * lightness(r[i], g[i], b[i]) + offset[i], 0.f);
        const float dark = std::max(1 - base, 0.f), bright = std::min(base / white, 1.f);
        const float change =
            (1 + shadows * dark * dark * dark - highlights * 2.5f * bright * bright * bright * (1 - bright)) /
            (1 + recovered * bright * bright);
        const float gain = change * change;
        r[i] *= gain, g[i] *= gain, b[i] *= gain;
    }
}

FOR_EACH_PROCESSOR void sharpen(Row row, const float *__restrict blurred, float amount)
{
    float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    const float more = 1 + amount, less = 1 - amount;
    for (int i = 0; i < row.count; ++i) {
        const float light = lightness(r[i], g[i], b[i]) + .01f, around = blurred[i] + .01f;
        const float change = (more * light + less * around) / (less * light + more * around);
        const float gain = change * change;
        r[i] *= gain, g[i] *= gain, b[i] *= gain;
    }
}

FOR_EACH_PROCESSOR void depth(Row row, const float *const slopes[3], const float *const offsets[3], float amount)
{
    float *const channels[3] = {row.r, row.g, row.b};
    for (int c = 0; c < 3; ++c) {
        float *__restrict x = channels[c];
        const float *__restrict slope = slopes[c], *__restrict offset = offsets[c];
        for (int i = 0; i < row.count; ++i) {
            const float base = slope[i] * x[i] + offset[i];
            x[i] += .9f * amount * (x[i] - base) + .3f * amount * (.18f - base);
        }
    }
}

FOR_EACH_PROCESSOR void tint(Row row, const float color[3], float share)
{
    float *const channels[3] = {row.r, row.g, row.b};
    for (int c = 0; c < 3; ++c) {
        float *__restrict x = channels[c];
        const float wanted = color[c];
        for (int i = 0; i < row.count; ++i)
            x[i] += share * (wanted - x[i]);
    }
}

FOR_EACH_PROCESSOR void blend(Row row, const Row &before, const float *__restrict mask)
{
    float *const channels[3] = {row.r, row.g, row.b};
    const float *const old[3] = {before.r, before.g, before.b};
    for (int c = 0; c < 3; ++c) {
        float *__restrict x = channels[c];
        const float *__restrict from = old[c];
        for (int i = 0; i < row.count; ++i)
            x[i] = from[i] + mask[i] * (x[i] - from[i]);
    }
}

FOR_EACH_PROCESSOR void colorCube(Row row, const float *cube)
{
    typedef float Color __attribute__((vector_size(16)));
    constexpr int Part = 64, Red = 1, Green = 33, Blue = 33 * 33;
    float *__restrict r = row.r, *__restrict g = row.g, *__restrict b = row.b;
    const auto *const corners = reinterpret_cast<const Color *>(cube);

    for (int start = 0; start < row.count; start += Part) {
        const int count = std::min(Part, row.count - start);
        int first[Part], second[Part], third[Part];
        float w0[Part], w1[Part], w2[Part], w3[Part];
        for (int i = 0; i < count; ++i) {
            const float x = encoded(r[start + i]) * 32, y = encoded(g[start + i]) * 32, z = encoded(b[start + i]) * 32;
            const int ix = std::min(int(x), 31), iy = std::min(int(y), 31), iz = std::min(int(z), 31);
            const float fx = x - float(ix), fy = y - float(iy), fz = z - float(iz);
            // From the corner nearest to black towards the one nearest to white, along the largest share first.
            const float most = std::max(fx, std::max(fy, fz)), least = std::min(fx, std::min(fy, fz));
            const float middle = fx + fy + fz - most - least;
            const int along = fx == most ? Red : fy == most ? Green : Blue;
            const int last = fz == least ? Blue : fy == least ? Green : Red;
            first[i] = ix * Red + iy * Green + iz * Blue;
            second[i] = first[i] + along;
            third[i] = first[i] + Red + Green + Blue - last;
            w0[i] = 1 - most, w1[i] = most - middle, w2[i] = middle - least, w3[i] = least;
        }
        Color colors[Part];
        for (int i = 0; i < count; ++i)
            colors[i] = w0[i] * corners[first[i]] + w1[i] * corners[second[i]] + w2[i] * corners[third[i]] +
                        w3[i] * corners[first[i] + Red + Green + Blue];
        for (int i = 0; i < count; ++i) {
            r[start + i] = decoded(colors[i][0]);
            g[start + i] = decoded(colors[i][1]);
            b[start + i] = decoded(colors[i][2]);
        }
    }
}

FOR_EACH_PROCESSOR void sumRows(float *__restrict out, int count, const float *const *__restrict in,
                                const float *__restrict weights, int rows)
{
    constexpr int Block = 64;
    int x = 0;
    for (; x + Block <= count; x += Block) {
        float sum[Block] = {};
        for (int k = 0; k < rows; ++k) {
            const float *__restrict row = in[k] + x;
            const float weight = weights[k];
            for (int i = 0; i < Block; ++i)
                sum[i] += weight * row[i];
        }
        for (int i = 0; i < Block; ++i)
            out[x + i] = sum[i];
    }
    for (; x < count; ++x) {
        float sum = 0;
        for (int k = 0; k < rows; ++k)
            sum += weights[k] * in[k][x];
        out[x] = sum;
    }
}

FOR_EACH_PROCESSOR void sumNeighbours(float *__restrict out, int count, const float *__restrict in,
                                      const float *weights, int neighbours)
{
    constexpr int Block = 64;
    int x = 0;
    for (; x + Block <= count; x += Block) {
        float sum[Block] = {};
        for (int k = 0; k < neighbours; ++k)
            for (int i = 0; i < Block; ++i)
                sum[i] += weights[k] * in[x + k + i];
        for (int i = 0; i < Block; ++i)
            out[x + i] = sum[i];
    }
    for (; x < count; ++x) {
        float sum = 0;
        for (int k = 0; k < neighbours; ++k)
            sum += weights[k] * in[x + k];
        out[x] = sum;
    }
}

FOR_EACH_PROCESSOR void mix(float *__restrict out, int count, const float *__restrict a, const float *__restrict b,
                            float share)
{
    for (int i = 0; i < count; ++i)
        out[i] = a[i] + share * (b[i] - a[i]);
}

FOR_EACH_PROCESSOR void stretch(float *__restrict out, int count, const float *__restrict in, int width, float first,
                                float step)
{
    for (int i = 0; i < count; ++i) {
        const float x = std::min(std::max(first + step * float(i), 0.f), float(width - 1));
        const int left = std::min(int(x), width - 2);
        out[i] = in[left] + (x - float(left)) * (in[left + 1] - in[left]);
    }
}

template <int Step>
static inline void rampBy(float *__restrict out, int count, const float *__restrict points)
{
    for (int cell = 0; cell * Step < count; ++cell)
        for (int i = 0; i < Step; ++i)
            out[cell * Step + i] = points[cell] + (points[cell + 1] - points[cell]) * (float(i) / Step);
}

FOR_EACH_PROCESSOR void ramp(float *out, int count, const float *points, int step)
{
    if (step == 8)
        rampBy<8>(out, count, points);
    else if (step == 4)
        rampBy<4>(out, count, points);
    else
        rampBy<2>(out, count, points);
}

} // namespace Drawing::Kernels
