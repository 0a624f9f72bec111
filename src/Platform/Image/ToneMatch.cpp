#include "ToneMatch.h"

#include "Platform/Image/Raster.h"

#include <array>

namespace
{
constexpr int SampleSide = 512;
using Curve = std::array<double, 256>;

// For each value the share of pixels at or below it, counting half of those that have it.
Curve shares(const QImage &image, int shift)
{
    Curve counts{};
    for (int y = 0; y < image.height(); ++y) {
        const auto *pixels = reinterpret_cast<const QRgb *>(image.constScanLine(y));
        for (int x = 0; x < image.width(); ++x)
            ++counts[pixels[x] >> shift & 0xFF];
    }
    const double all = double(image.width()) * image.height();
    double below = 0;
    for (double &count : counts) {
        const double own = count;
        count = (below + own / 2) / all;
        below += own;
    }
    return counts;
}

// The value of the look that as many pixels lie below.
std::array<quint8, 256> matching(const Curve &from, const Curve &to)
{
    std::array<quint8, 256> table{};
    int at = 0;
    for (int value = 0; value < 256; ++value) {
        while (at < 255 && to[at] < from[value])
            ++at;
        const double step = at > 0 ? to[at] - to[at - 1] : 0;
        const double exact = step > 0 ? at - std::clamp((to[at] - from[value]) / step, 0., 1.) : at;
        table[value] = quint8(qRound(exact));
    }
    return table;
}
} // namespace

void ToneMatch::apply(QImage &image, const QImage &look)
{
    if (image.isNull() || look.isNull())
        return;
    const QImage sample = Raster::fitted(image, SampleSide);
    const QImage wanted = Raster::fitted(look, SampleSide);
    std::array<std::array<quint8, 256>, 3> tables;
    for (int channel = 0; channel < 3; ++channel)
        tables[channel] = matching(shares(sample, 8 * channel), shares(wanted, 8 * channel));
    for (int y = 0; y < image.height(); ++y) {
        auto *pixels = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x)
            pixels[x] = qRgb(tables[2][qRed(pixels[x])], tables[1][qGreen(pixels[x])], tables[0][qBlue(pixels[x])]);
    }
}
