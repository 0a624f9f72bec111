#include "Engine/Scoring/SceneMatch.h"

#include "Platform/Image/Raster.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

namespace
{
constexpr int Side = 32;
constexpr int Reach = 2;  // how far a hand moves the picture between two frames
constexpr int Around = 3; // how far a detail's surroundings go
constexpr double LeastAlike = 0.53;
constexpr double LeastGain = 1.2; // half a stop

// Red, green and blue side by side, 0 to 255.
using Picture = std::array<float, 3 * Side * Side>;

size_t place(int x, int y)
{
    return 3 * size_t(y * Side + x);
}

Picture pictureOf(const QImage &image)
{
    const QImage small = Raster::scaled(image, {Side, Side}).convertToFormat(QImage::Format_RGB888);
    Picture picture;
    for (int y = 0; y < Side; ++y)
        std::copy_n(small.constScanLine(y), 3 * Side, picture.begin() + std::ptrdiff_t(place(0, y)));
    return picture;
}

// As if it had been given more light; there is an end to what a photo can take.
Picture lit(Picture picture, double gain)
{
    for (float &value : picture)
        value = std::min(255.f, value * float(gain));
    return picture;
}

double light(const Picture &picture)
{
    return std::accumulate(picture.cbegin(), picture.cend(), 0.);
}

// That makes a dark picture as light as wanted.
double gainTo(double wanted, const Picture &dark)
{
    double low = 1, high = 40;
    for (int step = 0; step < 12; ++step) {
        const double middle = std::sqrt(low * high);
        (light(lit(dark, middle)) < wanted ? low : high) = middle;
    }
    return low;
}

// How everything differs from its surroundings: light sky over dark ground says little about a scene.
Picture details(const Picture &picture)
{
    Picture result;
    for (int y = 0; y < Side; ++y) {
        for (int x = 0; x < Side; ++x) {
            std::array<float, 3> sums = {};
            float count = 0;
            for (int v = std::max(0, y - Around); v <= std::min(Side - 1, y + Around); ++v) {
                for (int u = std::max(0, x - Around); u <= std::min(Side - 1, x + Around); ++u, ++count) {
                    for (size_t colour = 0; colour < 3; ++colour)
                        sums[colour] += picture[place(u, v) + colour];
                }
            }
            for (size_t i = place(x, y), colour = 0; colour < 3; ++colour)
                result[i + colour] = picture[i + colour] - sums[colour] / count;
        }
    }
    return result;
}

// The correlation of two pictures of which the second is moved.
double correlation(const Picture &a, const Picture &b, int dx, int dy)
{
    float ab = 0, aa = 0, bb = 0;
    for (int y = std::max(0, -dy); y < Side - std::max(0, dy); ++y) {
        const float *p = &a[place(std::max(0, -dx), y)], *q = &b[place(std::max(0, dx), y + dy)];
        for (int i = 0; i < 3 * (Side - std::abs(dx)); ++i) {
            ab += p[i] * q[i];
            aa += p[i] * p[i];
            bb += q[i] * q[i];
        }
    }
    constexpr double Noise = 3 * Side * Side; // all that there is in black and white areas
    return double(ab) / std::sqrt((double(aa) + Noise) * (double(bb) + Noise));
}

bool areAlike(const Picture &a, const Picture &b, double leastGain)
{
    const auto [darker, lighter] = std::minmax(a, b, [](const auto &p, const auto &q) { return light(p) < light(q); });
    const double gain = gainTo(light(lighter), darker);
    if (gain < leastGain)
        return false;
    const Picture one = details(lit(darker, gain)), other = details(lighter);
    for (int dy = -Reach; dy <= Reach; ++dy) {
        for (int dx = -Reach; dx <= Reach; ++dx) {
            if (correlation(one, other, dx, dy) >= LeastAlike)
                return true;
        }
    }
    return false;
}
} // namespace

bool SceneMatch::isSame(const QImage &a, const QImage &b)
{
    if (a.isNull() || b.isNull())
        return false;
    const auto isUpright = [](const QImage &image) { return image.height() > image.width(); };
    const Picture picture = pictureOf(a);
    if (isUpright(a) == isUpright(b))
        return areAlike(picture, pictureOf(b), LeastGain);
    return std::ranges::any_of(std::array{1, 3},
                               [&](int turns) { return areAlike(picture, pictureOf(Raster::turned(b, turns)), 1); });
}
