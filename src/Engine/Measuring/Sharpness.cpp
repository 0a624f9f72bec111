#include "Engine/Measuring/Sharpness.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

// Of the part of a plane, in doubles; never below 0.
static double variance(const NativeQuality::Plane &plane, const QRect &part)
{
    double sum = 0, squares = 0;
    for (int y = part.top(); y <= part.bottom(); ++y) {
        const float *row = plane.row(y);
        for (int x = part.left(); x <= part.right(); ++x) {
            const double value = row[x];
            sum += value;
            squares += value * value;
        }
    }
    const double count = double(part.width()) * part.height();
    return count > 0 ? std::max(0., squares / count - sum / count * (sum / count)) : 0;
}

double NativeQuality::globalSharpness(const Plane &grey)
{
    const double scale = 1024. / std::max(grey.width, grey.height);
    const int width = std::max(1, int(std::nearbyint(grey.width * scale)));
    const int height = std::max(1, int(std::nearbyint(grey.height * scale)));
    const Plane small = resizeArea(grey, width, height).roundedToBytes();
    const Plane edges = laplacian(small);
    std::array<double, 64> tiles;
    const QSize tile(width / 8, height / 8);
    for (int i = 0; i < 64; ++i)
        tiles[size_t(i)] = variance(edges, QRect(QPoint(i % 8 * tile.width(), i / 8 * tile.height()), tile));
    // The sharpest tenth: a photo may be sharp in one place only.
    constexpr int Counted = 6;
    std::ranges::sort(tiles);
    return std::accumulate(tiles.end() - Counted, tiles.end(), 0.) / Counted;
}

// How much of the contrast between neighbours is left after one more blur.
static double remainingBlur(const NativeQuality::Plane &plane, const NativeQuality::Plane &blurred, int dx, int dy)
{
    double contrast = 0, lost = 0;
    for (int y = 0; y + dy < plane.height; ++y) {
        const float *row = plane.row(y), *next = plane.row(y + dy) + dx;
        const float *blurredRow = blurred.row(y), *blurredNext = blurred.row(y + dy) + dx;
        for (int x = 0; x + dx < plane.width; ++x) {
            const double before = std::abs(double(next[x]) - row[x]);
            const double after = std::abs(double(blurredNext[x]) - blurredRow[x]);
            contrast += before;
            lost += std::max(0., before - after);
        }
    }
    contrast = std::max(0.000001, contrast);
    return (contrast - lost) / contrast;
}

double NativeQuality::reblurSharpness(const Plane &plane)
{
    const Plane calm = median3(plane);
    const QList<float> box(9, 1 / 9.f);
    const double vertical = remainingBlur(calm, filter1D(calm, box, true), 0, 1);
    const double horizontal = remainingBlur(calm, filter1D(calm, box, false), 1, 0);
    return 1 - std::max({0., vertical, horizontal});
}

std::optional<double> NativeQuality::faceSharpness(const QImage &image, const QRect &box)
{
    constexpr int Side = 192;
    if (std::min(box.width(), box.height()) < 48)
        return {};
    const Plane face = grey(image, box);
    const double reblur = reblurSharpness(resizeArea(face, Side, Side).roundedToBytes());
    const Plane edges = laplacian(resizeArea(gaussian(face, 1), Side, Side));
    const double spread = std::max(0.000001, variance(edges, QRect(0, 0, Side, Side)));
    // 0 at a variance of 60, 1 at 350; 0 at a reblur sharpness of 0.32, 1 at 0.60. Both must agree.
    const double byEdges = (std::log10(spread) - 1.7781512503836436) / 0.765916793966632;
    const double byReblur = (reblur - 0.32) / 0.28;
    return std::clamp(std::min(byEdges, byReblur), 0., 1.);
}
