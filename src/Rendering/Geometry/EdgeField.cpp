/*
 * Finds spots in a photo where edges run clearly one way, with their angle and weight. The photo
 * is shrunk and made grey, products of its gradients go into sum tables, and a window slides over
 * them, keeping spots with enough contrast and a clear direction.
 */
#include "EdgeField.h"

#include "Platform/Image/Raster.h"

#include <array>
#include <cmath>
#include <numbers>

namespace
{
constexpr int LongestSide = 640;
constexpr int Reach = 3; // of the window over which directions are averaged
constexpr double LeastEnergy = 176'400;
constexpr double LeastCoherence = 0.75;

// Sums over any rectangle in four steps.
class SumTable
{
public:
    SumTable(int width, int height) : m_width(width + 1), m_sums(size_t(width + 1) * size_t(height + 1)) {}

    // Builds on the entries to the left and above, so it has to be called row by row from the top
    // left. The extra row and column stay 0.
    void set(int x, int y, double value) { at(x + 1, y + 1) = value + at(x, y + 1) + at(x + 1, y) - at(x, y); }
    double around(int x, int y) const
    {
        const int left = x - Reach, top = y - Reach, right = x + Reach + 1, bottom = y + Reach + 1;
        return at(right, bottom) - at(left, bottom) - at(right, top) + at(left, top);
    }

private:
    double &at(int x, int y) { return m_sums[size_t(y) * size_t(m_width) + size_t(x)]; }
    double at(int x, int y) const { return m_sums[size_t(y) * size_t(m_width) + size_t(x)]; }

    int m_width;
    std::vector<double> m_sums;
};

std::vector<int> greyOf(const QImage &image)
{
    std::vector<int> values;
    values.reserve(size_t(image.width()) * size_t(image.height()));
    for (int y = 0; y < image.height(); ++y) {
        const auto *const row = reinterpret_cast<const QRgb *>(image.constScanLine(y));
        for (int x = 0; x < image.width(); ++x)
            values.push_back(int(0.299 * qRed(row[x]) + 0.587 * qGreen(row[x]) + 0.114 * qBlue(row[x]) + 0.5));
    }
    return values;
}
} // namespace

EdgeField::EdgeField(const QImage &photo)
{
    if (photo.isNull())
        return;
    const double scale = std::min(1., double(LongestSide) / std::max(photo.width(), photo.height()));
    // 1280 by 960 becomes 640 by 480. At least 8 leaves the window some room even in a narrow
    // strip.
    width = std::max(8, int(photo.width() * scale));
    height = std::max(8, int(photo.height() * scale));
    const QImage small = photo.size() == QSize(width, height) ? photo : Raster::scaled(photo, {width, height});
    const std::vector<int> grey = greyOf(small.convertToFormat(QImage::Format_RGB32));

    SumTable across(width, height), down(width, height), both(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            double gx = 0;
            double gy = 0;
            // Pixels at the rim lack neighbours and count as flat. They are entered all the same,
            // because later sums build on them.
            if (x > 0 && y > 0 && x < width - 1 && y < height - 1) {
                const int *const p = &grey[size_t(y * width + x)];
                const int w = width;
                // Weights of 3, 10 and 3: with 1, 2 and 1 sharp edges are measured up to a fifth too flat.
                gx = (3 * (p[1 - w] - p[-1 - w]) + 10 * (p[1] - p[-1]) + 3 * (p[w + 1] - p[w - 1])) / 4.;
                gy = (3 * (p[w - 1] - p[-w - 1]) + 10 * (p[w] - p[-w]) + 3 * (p[w + 1] - p[1 - w])) / 4.;
            }
            across.set(x, y, gx * gx);
            down.set(x, y, gy * gy);
            both.set(x, y, gx * gy);
        }
    }
    for (int y = Reach; y < height - Reach; ++y) {
        for (int x = Reach; x < width - Reach; ++x) {
            const double xx = across.around(x, y);
            const double yy = down.around(x, y);
            const double energy = xx + yy;
            if (energy <= LeastEnergy)
                continue;
            const double xy = both.around(x, y);
            // From 0 for no preferred direction to 1 for a single one. The energy is above 0 here,
            // so the division holds.
            const double coherence = std::sqrt(4 * xy * xy + (xx - yy) * (xx - yy)) / energy;
            if (coherence <= LeastCoherence)
                continue;
            // Half the doubled angle is the gradient's direction, and the edge lies a quarter turn
            // from it. The result is above -90 and up to 90: a vertical edge gives 0 - 90 + 180 =
            // 90, a horizontal one 90 - 90 = 0.
            double angle = std::atan2(2 * xy, xx - yy) * 90 / std::numbers::pi - 90;
            if (angle <= -90)
                angle += 180;
            edges.push_back({double(x), double(y), angle, std::pow(coherence, 4) * std::sqrt(energy)});
        }
    }
}
