#include "Engine/Plane.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace NativeQuality;

// Where a filter reads outside: the picture goes on mirrored, without its edge pixel twice.
static int reflected(int index, int length)
{
    if (length == 1)
        return 0;
    while (index < 0 || index >= length)
        index = index < 0 ? -index : 2 * length - 2 - index;
    return index;
}

Plane Plane::roundedToBytes() const
{
    Plane result(width, height);
    std::ranges::transform(values, result.values.begin(),
                           [](float value) { return std::clamp(std::nearbyint(value), 0.f, 255.f); });
    return result;
}

Plane NativeQuality::grey(const QImage &image, const QRect &box)
{
    Plane result(box.width(), box.height());
    for (int y = 0; y < box.height(); ++y) {
        const uchar *pixel = image.constScanLine(box.top() + y) + qsizetype(box.left()) * 4;
        float *row = result.row(y);
        for (int x = 0; x < box.width(); ++x)
            row[x] = float((pixel[x * 4] * 4899 + pixel[x * 4 + 1] * 9617 + pixel[x * 4 + 2] * 1868 + 8192) >> 14);
    }
    return result;
}

AreaTable NativeQuality::areaTable(int src, int dst, bool bothDown)
{
    AreaTable table(dst);
    const double scale = double(src) / dst;
    for (int i = 0; i < dst; ++i) {
        auto &pairs = table[i];
        if (!bothDown) {
            const int s = int(std::floor(i * scale));
            float f = float((i + 1) - (s + 1) / scale);
            f = f <= 0 ? 0 : f - std::floor(f);
            if (s < src - 1)
                pairs = {{s, 1 - f}, {s + 1, f}};
            else
                pairs = {{src - 1, 1.f}};
            continue;
        }
        const double f1 = i * scale, f2 = f1 + scale;
        const double cell = std::min(scale, src - f1);
        const int s2 = std::min(int(std::floor(f2)), src - 1);
        const int s1 = std::min(int(std::ceil(f1)), s2);
        if (s1 - f1 > 0.001)
            pairs.append({s1 - 1, float((s1 - f1) / cell)});
        for (int s = s1; s < s2; ++s)
            pairs.append({s, float(1 / cell)});
        if (f2 - s2 > 0.001)
            pairs.append({s2, float(std::min({f2 - s2, 1., cell}) / cell)});
    }
    return table;
}

Plane NativeQuality::resizeArea(const Plane &plane, int width, int height)
{
    const bool bothDown = plane.height >= height && plane.width >= width;
    const AreaTable columns = areaTable(plane.width, width, bothDown);
    const AreaTable rows = areaTable(plane.height, height, bothDown);
    Plane across(width, plane.height);
    for (int y = 0; y < plane.height; ++y) {
        const float *in = plane.row(y);
        float *out = across.row(y);
        for (const auto &pairs : columns) {
            float sum = 0;
            for (const auto &[index, weight] : pairs)
                sum += weight * in[index];
            *out++ = sum;
        }
    }
    Plane result(width, height);
    for (int y = 0; y < height; ++y) {
        float *out = result.row(y);
        for (const auto &[index, weight] : rows[y]) {
            const float *in = std::as_const(across).row(index);
            for (int x = 0; x < width; ++x)
                out[x] += weight * in[x];
        }
    }
    return result;
}

// The middle of the nine values around each pixel, by exchanges: the compiler does them for several pixels at once.
static void medians(const float *above, const float *here, const float *below, float *out, int count)
{
    for (int x = 0; x < count; ++x) {
        float v[] = {above[x - 1], above[x],     above[x + 1], here[x - 1], here[x],
                     here[x + 1],  below[x - 1], below[x],     below[x + 1]};
        const auto order = [&](int i, int j) {
            const float a = v[i], b = v[j];
            v[i] = a < b ? a : b;
            v[j] = a < b ? b : a;
        };
        order(1, 2), order(4, 5), order(7, 8), order(0, 1), order(3, 4), order(6, 7), order(1, 2);
        order(4, 5), order(7, 8), order(0, 3), order(5, 8), order(4, 7), order(3, 6), order(1, 4);
        order(2, 5), order(4, 7), order(4, 2), order(6, 4), order(4, 2);
        out[x] = v[4];
    }
}

Plane NativeQuality::median3(const Plane &plane)
{
    Plane result(plane.width, plane.height);
    // Three rows, each with its first and last value once more.
    const size_t length = size_t(plane.width) + 2;
    std::vector<float> lines(length * 3);
    for (int y = 0; y < plane.height; ++y) {
        for (int i = 0; i < 3; ++i) {
            const float *row = plane.row(std::clamp(y + i - 1, 0, plane.height - 1));
            float *line = lines.data() + length * size_t(i);
            std::copy_n(row, plane.width, line + 1);
            line[0] = row[0];
            line[length - 1] = row[plane.width - 1];
        }
        const float *first = lines.data() + 1;
        medians(first, first + length, first + 2 * length, result.row(y), plane.width);
    }
    return result;
}

Plane NativeQuality::filter1D(const Plane &plane, const QList<float> &kernel, bool vertical)
{
    Plane result(plane.width, plane.height);
    const int centre = int(kernel.size()) / 2;
    const int length = vertical ? plane.height : plane.width;
    for (int y = 0; y < plane.height; ++y) {
        float *out = result.row(y);
        for (int k = 0; k < kernel.size(); ++k) {
            const float weight = kernel[k];
            if (vertical) {
                const float *in = plane.row(reflected(y + k - centre, length));
                for (int x = 0; x < plane.width; ++x)
                    out[x] += weight * in[x];
                continue;
            }
            const float *in = plane.row(y);
            const int shift = k - centre;
            const int first = std::clamp(-shift, 0, length), last = std::clamp(length - shift, first, length);
            for (int x = 0; x < first; ++x)
                out[x] += weight * in[reflected(x + shift, length)];
            for (int x = first; x < last; ++x)
                out[x] += weight * in[x + shift];
            for (int x = last; x < length; ++x)
                out[x] += weight * in[reflected(x + shift, length)];
        }
    }
    return result;
}

Plane NativeQuality::gaussian(const Plane &plane, double sigma)
{
    const int size = int(std::round(8 * sigma + 1)) | 1;
    const int centre = size / 2;
    QList<float> kernel;
    float sum = 0;
    for (int i = 0; i < size; ++i) {
        kernel.append(float(std::exp(-(i - centre) * (i - centre) / (2 * sigma * sigma))));
        sum += kernel.last();
    }
    for (float &weight : kernel)
        weight /= sum;
    return filter1D(filter1D(plane, kernel, false), kernel, true);
}

Plane NativeQuality::laplacian(const Plane &plane)
{
    Plane result(plane.width, plane.height);
    for (int y = 0; y < plane.height; ++y) {
        const float *above = plane.row(reflected(y - 1, plane.height));
        const float *here = plane.row(y);
        const float *below = plane.row(reflected(y + 1, plane.height));
        float *out = result.row(y);
        const auto value = [&](int left, int x, int right) {
            return 2 * (above[left] + above[right] + below[left] + below[right]) - 8 * here[x];
        };
        for (int x = 1; x < plane.width - 1; ++x)
            out[x] = value(x - 1, x, x + 1);
        for (const int x : {0, plane.width - 1})
            out[x] = value(reflected(x - 1, plane.width), x, reflected(x + 1, plane.width));
    }
    return result;
}
