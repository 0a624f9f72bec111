#include "ToneCube.h"

#include "Edits/OKLab.h"

#include <cmath>
#include <deque>
#include <mutex>

namespace
{
constexpr int Points = 33;
using Curve = std::array<double, Points>;

double lifted(double x, double highlights)
{
    const double s = std::clamp(2 * (x - 0.5), 0., 1.);
    return x + 2 * 0.12 * highlights / 100 * s * s * (3 - 2 * s) * std::max(0., 1 - x);
}

// What becomes of the values of one channel, before the saturation.
Curve curveOf(const Tone &tone, double gain)
{
    const double haze = tone.dehaze / 100;
    const double black = -0.08 * tone.blacks / 100;
    const double white = 1 - 0.12 * tone.whites / 100;
    Curve curve;
    for (int i = 0; i < Points; ++i) {
        double x = OKLab::decoded(i / double(Points - 1)) * gain;
        x = haze > 0 ? (x - 0.035 * haze) / (1 - 0.035 * haze) : x * (1 + 0.06 * haze) - 0.06 * haze;
        x = (OKLab::encoded(std::max(0., x)) - black) / (white - black);
        if (tone.highlights > 0)
            x = lifted(x, tone.highlights);
        const double c = std::clamp(x, 0., 1.);
        x += 1.8 * tone.contrast / 100 * c * (1 - c) * (c - 0.46);
        curve[size_t(i)] = std::clamp(x, 0., 1.);
    }
    return curve;
}

double saturationOf(const Tone &tone, double r, double g, double b)
{
    double factor = 1 + tone.saturation / 100 + 0.15 * std::max(0., tone.dehaze) / 100;
    if (tone.vibrance != 0) {
        const double spread = std::max({r, g, b}) - std::min({r, g, b});
        const bool isLikeSkin = r > g && g > b && spread > 0.05 && spread < 0.5;
        factor += (1 - std::min(1., spread)) * tone.vibrance / 100 * (isLikeSkin ? 0.5 : 1);
    }
    return std::max(0., factor);
}

Drawing::Cube made(const Tone &tone)
{
    const auto gains = ToneCube::gains(tone);
    const Curve red = curveOf(tone, gains[0]);
    const Curve green = curveOf(tone, gains[1]);
    const Curve blue = curveOf(tone, gains[2]);
    auto cube = std::make_shared<std::vector<float>>();
    cube->reserve(4 * Points * Points * Points);
    for (const double b : blue) {
        for (const double g : green) {
            for (const double r : red) {
                const double factor = saturationOf(tone, r, g, b);
                const double grey = 0.2126 * r + 0.7152 * g + 0.0722 * b;
                for (const double value : {r, g, b})
                    cube->push_back(float(std::clamp(grey + (value - grey) * factor, 0., 1.)));
                cube->push_back(1);
            }
        }
    }
    return cube;
}
} // namespace

Drawing::Cube ToneCube::data(const Tone &tone)
{
    // The other sliders are no matter of single colours.
    Tone key;
    key.contrast = tone.contrast;
    key.highlights = std::max(0., tone.highlights);
    key.whites = tone.whites;
    key.blacks = tone.blacks;
    key.temperature = tone.temperature;
    key.tint = tone.tint;
    key.vibrance = tone.vibrance;
    key.saturation = tone.saturation;
    key.dehaze = tone.dehaze;
    if (key.isNeutral())
        return {};

    struct Entry {
        Tone tone;
        Drawing::Cube cube;
    };
    constexpr size_t mostKept = 4;
    static std::mutex mutex;
    static std::deque<Entry> kept;
    {
        const std::lock_guard lock(mutex);
        const auto found = std::ranges::find(kept, key, &Entry::tone);
        if (found != kept.end())
            return found->cube;
    }
    Entry entry{key, made(key)};
    const std::lock_guard lock(mutex);
    kept.push_front(entry);
    if (kept.size() > mostKept)
        kept.pop_back();
    return entry.cube;
}

std::array<double, 3> ToneCube::gains(const Tone &tone)
{
    const double r = std::exp2(0.5 * tone.temperature / 100);
    const double g = std::exp2(tone.tint / 100 * -0.7 * 2 / 3);
    const double b = std::exp2(-0.5 * tone.temperature / 100);
    const double luminance = 0.2126 * r + 0.7152 * g + 0.0722 * b;
    return {r / luminance, g / luminance, b / luminance};
}
