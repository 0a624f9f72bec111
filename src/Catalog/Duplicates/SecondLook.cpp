#include "SecondLook.h"

#include "Catalog/Duplicates/DetailField.h"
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

DetailField detail(const QImage &image, const QSize &size)
{
    return DetailField::grey(image, size).detail(1, 4);
}

DetailField product(const DetailField &a, const DetailField &b)
{
    DetailField result(a.width, a.height);
    for (size_t i = 0; i < result.values.size(); ++i)
        result.values[i] = a.values[i] * b.values[i];
    return result;
}

double mean(const DetailField &field)
{
    double sum = 0;
    for (const float value : field.values)
        sum += value;
    return sum / double(field.values.size());
}

// How much of the detail around any point is in one of the pictures alone.
double mostMissing(const DetailField &xx, const DetailField &yy, const DetailField &xy, int side)
{
    const std::vector<float> box(size_t(side | 1), 1.f / float(side | 1));
    const DetailField a = xx.filtered(box), b = yy.filtered(box), both = xy.filtered(box);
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
    const DetailField x = detail(a, size), y = detail(b, size);
    const DetailField xx = product(x, x), yy = product(y, y), xy = product(x, y);
    if (mean(xy) / std::sqrt(mean(xx) * mean(yy) + 1e-6) < LeastLikeness ||
        mostMissing(xx, yy, xy, std::max(8, longest / 16)) > MostMissing)
        return Verdict::Different;
    return hasTonesOf(a, b) ? Verdict::Copy : Verdict::Retouched;
}
