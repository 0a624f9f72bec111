#include "SecondLook.h"

#include "Platform/Image/Raster.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace
{
// Tried on bursts, copies and thousands of plain pictures.
constexpr double LeastLikeness = 0.8;
constexpr double MostMissing = 0.22;
constexpr int MostToneStep = 12;

struct Field {
    int width = 0;
    int height = 0;
    std::vector<float> values;

    Field(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)) {}
    float *row(int y) { return values.data() + size_t(y) * size_t(width); }
    const float *row(int y) const { return values.data() + size_t(y) * size_t(width); }
};

// Beyond an edge the picture goes on as in a mirror.
int mirrored(int place, int count)
{
    if (count == 1)
        return 0;
    const int period = 2 * (count - 1);
    place = (place % period + period) % period;
    return place < count ? place : period - place;
}

std::vector<float> gaussian(double sigma)
{
    const int radius = int(std::lround(4 * sigma));
    std::vector<float> weights(size_t(2 * radius + 1));
    double sum = 0;
    for (int i = -radius; i <= radius; ++i)
        sum += weights[size_t(i + radius)] = float(std::exp(-i * i / (2 * sigma * sigma)));
    for (float &weight : weights)
        weight = float(weight / sum);
    return weights;
}

// The weighted sum of each value and its neighbours, first in columns, then in rows.
Field filtered(const Field &field, const std::vector<float> &weights)
{
    const int radius = int(weights.size()) / 2;
    Field columns(field.width, field.height), result(field.width, field.height);
    std::vector<float> line(size_t(field.width + 2 * radius));
    for (int y = 0; y < field.height; ++y) {
        float *sums = columns.row(y);
        for (int i = 0; i < int(weights.size()); ++i) {
            const float *source = field.row(mirrored(y + i - radius, field.height));
            for (int x = 0; x < field.width; ++x)
                sums[x] += weights[size_t(i)] * source[x];
        }
    }
    for (int y = 0; y < field.height; ++y) {
        for (int x = 0; x < int(line.size()); ++x)
            line[size_t(x)] = columns.row(y)[mirrored(x - radius, field.width)];
        float *sums = result.row(y);
        for (size_t i = 0; i < weights.size(); ++i) {
            for (int x = 0; x < field.width; ++x)
                sums[x] += weights[i] * line[size_t(x) + i];
        }
    }
    return result;
}

Field detail(const QImage &image, const QSize &size)
{
    const QImage source = Raster::scaled(image, size).convertToFormat(QImage::Format_RGB32);
    Field grey(size.width(), size.height());
    for (int y = 0; y < grey.height; ++y) {
        const auto *pixels = reinterpret_cast<const QRgb *>(source.constScanLine(y));
        for (int x = 0; x < grey.width; ++x)
            grey.row(y)[x] =
                0.299f * float(qRed(pixels[x])) + 0.587f * float(qGreen(pixels[x])) + 0.114f * float(qBlue(pixels[x]));
    }
    Field fine = filtered(grey, gaussian(1));
    const Field coarse = filtered(grey, gaussian(4));
    for (size_t i = 0; i < fine.values.size(); ++i)
        fine.values[i] -= coarse.values[i];
    return fine;
}

Field product(const Field &a, const Field &b)
{
    Field result(a.width, a.height);
    for (size_t i = 0; i < result.values.size(); ++i)
        result.values[i] = a.values[i] * b.values[i];
    return result;
}

double mean(const Field &field)
{
    double sum = 0;
    for (const float value : field.values)
        sum += value;
    return sum / double(field.values.size());
}

// How much of the detail around any point is in one of the pictures alone.
double mostMissing(const Field &xx, const Field &yy, const Field &xy, int side)
{
    const std::vector<float> box(size_t(side | 1), 1.f / float(side | 1));
    const Field a = filtered(xx, box), b = filtered(yy, box), both = filtered(xy, box);
    float most = 0;
    for (size_t i = 0; i < both.values.size(); ++i) {
        const float strongest = std::max(a.values[i], b.values[i]);
        const float likeness = both.values[i] / std::sqrt(std::max(a.values[i] * b.values[i], 1e-3f));
        most = std::max(most, (1 - likeness) * strongest / (strongest + 4));
    }
    return most;
}

bool hasTonesOf(const QImage &a, const QImage &b)
{
    constexpr int Fields = 8;
    const QImage x = Raster::scaled(a, {Fields, Fields}), y = Raster::scaled(b, {Fields, Fields});
    for (int i = 0; i < Fields * Fields; ++i) {
        const QRgb first = x.pixel(i % Fields, i / Fields), second = y.pixel(i % Fields, i / Fields);
        const int step = std::max({std::abs(qRed(first) - qRed(second)), std::abs(qGreen(first) - qGreen(second)),
                                   std::abs(qBlue(first) - qBlue(second))});
        if (step > MostToneStep)
            return false;
    }
    return true;
}
} // namespace

SecondLook::Verdict SecondLook::compare(const QImage &first, const QImage &second)
{
    if (first.isNull() || second.isNull())
        return Verdict::Different;
    const QImage a = Raster::inSrgb(first), b = Raster::inSrgb(second);
    const int longest = std::min({Side, std::max(a.width(), a.height()), std::max(b.width(), b.height())});
    const double scale = double(longest) / std::max(a.width(), a.height());
    const QSize size(std::max(16, int(std::lround(a.width() * scale))),
                     std::max(16, int(std::lround(a.height() * scale))));
    const Field x = detail(a, size), y = detail(b, size);
    const Field xx = product(x, x), yy = product(y, y), xy = product(x, y);
    if (mean(xy) / std::sqrt(mean(xx) * mean(yy) + 1e-6) < LeastLikeness ||
        mostMissing(xx, yy, xy, std::max(8, longest / 16)) > MostMissing)
        return Verdict::Different;
    return hasTonesOf(a, b) ? Verdict::Copy : Verdict::Retouched;
}
