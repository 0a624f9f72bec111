#include "Engine/Measuring/Plane.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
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

static void toGrey(const uchar *pixel, float *row, int width)
{
    for (int x = 0; x < width; ++x)
        row[x] = float((pixel[x * 4] * 4899 + pixel[x * 4 + 1] * 9617 + pixel[x * 4 + 2] * 1868 + 8192) >> 14);
}

Plane NativeQuality::grey(const QImage &image, const QRect &box)
{
    Plane result(box.width(), box.height());
    for (int y = 0; y < box.height(); ++y)
        toGrey(image.constScanLine(box.top() + y) + qsizetype(box.left()) * 4, result.row(y), box.width());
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

namespace
{
// An AreaTable with equally many weights for each destination, filled up with zeros: quicker to go through.
struct Shares {
    int count = 0;
    std::vector<int> first;
    std::vector<float> weights;

    Shares(const AreaTable &table, int source);
};

Shares::Shares(const AreaTable &table, int source)
{
    for (const auto &pairs : table)
        count = std::max(count, int(pairs.size()));
    for (const auto &pairs : table) {
        first.push_back(std::min(pairs.first().first, source - count));
        const size_t begin = weights.size() + size_t(pairs.first().first - first.back());
        weights.resize(weights.size() + size_t(count));
        for (qsizetype i = 0; i < pairs.size(); ++i)
            weights[begin + size_t(i)] = pairs[i].second;
    }
}

template <int Count>
void across(const float *in, float *out, const Shares &shares)
{
    const float *weight = shares.weights.data();
    const int count = Count > 0 ? Count : shares.count;
    for (const int first : shares.first) {
        float sum = 0;
        for (int i = 0; i < count; ++i)
            sum += weight[i] * in[first + i];
        weight += count;
        *out++ = sum;
    }
}

FOR_EACH_PROCESSOR void add(const float *__restrict in, float weight, float *__restrict out, int length)
{
    for (int x = 0; x < length; ++x)
        out[x] += weight * in[x];
}

// rowAt(y) gives a row of the source, until the next call.
template <typename RowAt>
Plane resized(const QSize &source, const RowAt &rowAt, int width, int height)
{
    const bool bothDown = source.height() >= height && source.width() >= width;
    const Shares columns(areaTable(source.width(), width, bothDown), source.width());
    const AreaTable rows = areaTable(source.height(), height, bothDown);
    const auto scaleRow = columns.count == 2 ? across<2> : columns.count == 3 ? across<3> : across<0>;
    Plane result(width, height);
    // Neighbouring rows share no more than two of the source.
    std::vector<float> lines[] = {std::vector<float>(size_t(width)), std::vector<float>(size_t(width))};
    int made[] = {-1, -1};
    for (int y = 0; y < height; ++y) {
        float *out = result.row(y);
        std::fill_n(out, width, 0.f);
        for (const auto &[index, weight] : rows[y]) {
            float *line = lines[index % 2].data();
            if (std::exchange(made[index % 2], index) != index)
                scaleRow(rowAt(index), line, columns);
            add(line, weight, out, width);
        }
    }
    return result;
}

// The size that fits, unless it would be larger.
QSize fittedSize(const QSize &size, int longestSide)
{
    const double scale = double(longestSide) / std::max(size.width(), size.height());
    const auto side = [scale](int length) { return std::max(1, int(std::nearbyint(length * scale))); };
    return scale < 1 ? QSize(side(size.width()), side(size.height())) : size;
}
} // namespace

Plane NativeQuality::resizeArea(const Plane &plane, int width, int height)
{
    if (plane.width == width && plane.height == height)
        return plane;
    return resized(
        {plane.width, plane.height}, [&](int y) { return plane.row(y); }, width, height);
}

Plane NativeQuality::fitted(const Plane &plane, int longestSide)
{
    const QSize size = fittedSize({plane.width, plane.height}, longestSide);
    return resizeArea(plane, size.width(), size.height());
}

Plane NativeQuality::resizeArea(const QImage &image, int width, int height)
{
    if (image.size() == QSize(width, height))
        return grey(image, image.rect());
    std::vector<float> row(size_t(image.width()));
    const auto rowAt = [&](int y) {
        toGrey(image.constScanLine(y), row.data(), image.width());
        return row.data();
    };
    return resized(image.size(), rowAt, width, height);
}

Plane NativeQuality::fitted(const QImage &image, int longestSide)
{
    const QSize size = fittedSize(image.size(), longestSide);
    return resizeArea(image, size.width(), size.height());
}

// The middle of the nine values around each pixel, by exchanges: the compiler does them for several pixels at once.
FOR_EACH_PROCESSOR static void medians(const float *above, const float *here, const float *below, float *out, int count)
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

// Eight sums at a time, each in the order of the weights.
FOR_EACH_PROCESSOR static void weigh(const float *const *in, const QList<float> &weights, float *out, int length)
{
    using Eight = float __attribute__((vector_size(32), aligned(4)));
    const int count = int(weights.size());
    const float *const weight = weights.data();
    int x = 0;
    for (; x + 8 <= length; x += 8) {
        Eight sum = {};
        for (int k = 0; k < count; ++k)
            sum += weight[k] * *reinterpret_cast<const Eight *>(in[k] + x);
        *reinterpret_cast<Eight *>(out + x) = sum;
    }
    for (; x < length; ++x) {
        float sum = 0;
        for (int k = 0; k < count; ++k)
            sum += weight[k] * in[k][x];
        out[x] = sum;
    }
}

Plane NativeQuality::filter1D(const Plane &plane, const QList<float> &kernel, bool vertical)
{
    Plane result(plane.width, plane.height);
    const int centre = int(kernel.size()) / 2;
    std::vector<float> line(size_t(plane.width + 2 * centre)); // a row with what lies beyond its ends
    std::vector<const float *> in(size_t(kernel.size()));
    for (int y = 0; y < plane.height; ++y) {
        if (!vertical) {
            const float *row = plane.row(y);
            std::copy_n(row, plane.width, line.begin() + centre);
            for (int i = 1; i <= centre; ++i) {
                line[size_t(centre - i)] = row[reflected(-i, plane.width)];
                line[size_t(centre + plane.width - 1 + i)] = row[reflected(plane.width - 1 + i, plane.width)];
            }
        }
        for (int k = 0; k < kernel.size(); ++k)
            in[size_t(k)] = vertical ? plane.row(reflected(y + k - centre, plane.height)) : line.data() + k;
        weigh(in.data(), kernel, result.row(y), plane.width);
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

static void edges(const float *above, const float *here, const float *below, float *out, int length)
{
    const auto value = [&](int left, int x, int right) {
        return 2 * (above[left] + above[right] + below[left] + below[right]) - 8 * here[x];
    };
    for (int x = 1; x < length - 1; ++x)
        out[x] = value(x - 1, x, x + 1);
    for (const int x : {0, length - 1})
        out[x] = value(reflected(x - 1, length), x, reflected(x + 1, length));
}

Plane NativeQuality::laplacian(const Plane &plane)
{
    Plane result(plane.width, plane.height);
    for (int y = 0; y < plane.height; ++y) {
        edges(plane.row(reflected(y - 1, plane.height)), plane.row(y), plane.row(reflected(y + 1, plane.height)),
              result.row(y), plane.width);
    }
    return result;
}
