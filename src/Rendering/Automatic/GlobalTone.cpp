#include "GlobalTone.h"

#include "Rendering/Looks/ToneCube.h"

#include <cmath>
#include <utility>

using Light::shifted;
using Light::stops;
using Light::White;

namespace
{
constexpr double MiddleGrey = 0.44; // where the median of a well exposed photo lies

struct Exposure {
    double ev = 0;
    double lift = 0; // how far faces want their shadows lifted
    double heldBack = 0;
};

// Never lowered: white skies, paper and lamps would turn grey.
Exposure exposureOf(const PictureMeasures &photo)
{
    Exposure result;
    const double median = photo.percentile(0.5);
    if (median < MiddleGrey) {
        const double room = stops(White, photo.peak(0.99));
        // The darkest photos are nights more often than mistakes.
        const double most = std::clamp(0.4 + 4 * median, 0.6, 1.2);
        result.ev = room > 0 ? std::min({0.6 * stops(MiddleGrey, median), room, most}) : 0;
    }
    if (photo.usesFaces()) {
        const double dark = stops(median, photo.face(0.5));
        if (dark > 0.5) {
            result.ev = std::max(result.ev, std::min(0.4 * dark, 1.));
            result.lift = std::min(20 * dark, 35.);
        }
        result.ev = std::min(photo.faceRoom(0), result.ev);
        // What is bright behind a dark face keeps its clouds: people and faces have their own light.
        const double wanted = std::exchange(result.ev, photo.light().unburnt(result.ev, 0));
        result.heldBack = wanted - result.ev;
    }
    if (std::abs(result.ev) < 0.08)
        result.ev = 0;
    return result;
}

// Skin must not turn cold or green.
void protectSkin(const PictureMeasures &photo, Tone &tone)
{
    const ColorTriple &skin = photo.skin();
    if (!photo.usesFaces() || skin.x <= 0)
        return;
    const auto gains = ToneCube::gains({.temperature = tone.temperature, .tint = tone.tint});
    const double red = skin.x * gains[0];
    const double green = skin.y * gains[1];
    const double blue = skin.z * gains[2];
    if (green < 1.05 * blue || red < 1.15 * green)
        tone.temperature = std::max(0., tone.temperature);
    if (green > 0.95 * red)
        tone.tint = std::max(0., tone.tint);
}

void balanceWhite(const PictureMeasures &photo, Tone &tone)
{
    const ColorTriple &cast = photo.cast();
    if (std::min({cast.x, cast.y, cast.z}) <= 0)
        return;
    tone.temperature = 100 * std::log2(cast.z / cast.x) * (photo.isNeutral() ? 0.6 : 0.15);
    if (photo.isNeutral())
        tone.tint = std::log2(cast.y / std::sqrt(cast.x * cast.z)) * 150 / 0.7 * 0.6 * 0.5;
    protectSkin(photo, tone);
    // A few bluish greys in a warm scene say nothing about its light, nor does the reverse.
    if ((cast.z - cast.x) * (photo.middle().z - photo.middle().x) < 0)
        tone.temperature = 0;
    const double trust = std::min(1., photo.percentile(0.5) / MiddleGrey); // dim light may be coloured
    const auto limited = [&](double value, double most) {
        const double result = trust * std::clamp(value, -most, most);
        return std::abs(result) < 3 ? 0 : result;
    };
    // Where nothing is grey, a field or a wall has its own colour.
    tone.temperature = limited(tone.temperature, photo.isNeutral() ? 25 : 8);
    tone.tint = limited(tone.tint, 10);
}

// Highlights, shadows and both ends of the scale, as the photo looks after its exposure.
void setRange(const PictureMeasures &photo, const Exposure &exposure, bool isBright, Tone &tone)
{
    if (const double clipped = photo.light().brighter(White, exposure.ev); clipped > 0.005) {
        tone.highlights = -(isBright ? 0.5 : 1) * std::min(40., 300 * clipped + 8);
        tone.whites = std::min(25., -0.5 * tone.highlights);
    }
    const double dark = photo.light().darker(0.12, exposure.ev);
    const double day = std::clamp(photo.percentile(0.5) / 0.15, 0.3, 1.); // a night is dark on purpose
    tone.shadows = std::min(50., exposure.lift + day * (dark > 0.08 ? std::min(45., 140 * (dark - 0.08) + 8) : 0));
    const double top = shifted(photo.percentile(0.995), exposure.ev);
    const double floor = shifted(photo.percentile(0.005), exposure.ev);
    if (top < 0.9)
        tone.whites = std::max(tone.whites, std::min(40., 160 * (0.95 - top)));
    if (floor > 0.05)
        tone.blacks = -std::min(40., 260 * (floor - 0.02));
    else if (tone.shadows > 15 && floor > 0.015)
        tone.blacks = -std::min(15., 0.3 * tone.shadows);
}
} // namespace

GlobalTone GlobalTone::of(const PictureMeasures &photo)
{
    const Exposure exposure = exposureOf(photo);
    const bool isBright = photo.percentile(0.5) > 0.6;
    Tone tone{.exposure = exposure.ev};
    setRange(photo, exposure, isBright, tone);

    const double spread = shifted(photo.percentile(0.75), exposure.ev) - shifted(photo.percentile(0.25), exposure.ev);
    const double contrast = std::min(25., std::min(10., 0.125 * (tone.shadows - tone.highlights)) +
                                              (spread < 0.3 ? 90 * (0.3 - spread) : 0));
    tone.contrast = contrast < 2 ? 0 : contrast;
    balanceWhite(photo, tone);
    if (photo.chroma() < 0.16)
        tone.vibrance = (isBright ? 0.5 : 1) * std::min(25., 160 * (0.2 - photo.chroma()));
    return {tone.quantized(), exposure.ev, exposure.heldBack};
}
