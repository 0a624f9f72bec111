/*
 * Judges a photo by a grid of colour samples with lightness, hue and chroma. blackWhite works in a
 * fixed order: the mix of the bands, corrections for faces and sky, and last the levels, which are
 * measured on the resulting greys. suggestsBlackWhite first rules photos out by their colours,
 * then turns the samples grey with that look and checks contrast, large shapes and edges. palette
 * counts the samples in a few ranges of colour.
 */
#include "PhotoLooks.h"

#include "Rendering/Looks/Samples.h"

#include <QCoreApplication>
#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

namespace
{
constexpr double SmallestFace = 0.002; // of the photo
constexpr size_t Bands = std::tuple_size_v<BlackWhite::Mix>;
constexpr size_t Red = 0, Orange = 1, Aqua = 4, Blue = 5;

bool hasFace(const QList<QRectF> &faces)
{
    return std::ranges::any_of(faces, [](const QRectF &face) { return face.width() * face.height() >= SmallestFace; });
}

double greyOf(const Samples::Color &color, const BlackWhite::Mix &mix)
{
    return color.lab.x + BlackWhite::shift(mix, color.hue, color.chroma);
}

// The list must not be empty and share must be below 1, or the index runs past the end. A share of
// 0.95 of 1000 values takes index 950.
double at(const std::vector<double> &sorted, double share)
{
    return sorted[size_t(share * double(sorted.size()))];
}

// Pushes bands apart that would become the same grey.
BlackWhite::Mix separating(const Samples &samples)
{
    std::array<double, Bands> weights{}, light{}, chroma{};
    for (const Samples::Color &color : samples.colors) {
        // The hue of a nearly grey sample says little; the chroma test in the loop condition skips
        // it for every band.
        for (size_t band = 0; band < Bands && color.chroma > 0.03; ++band) {
            const double weight = BlackWhite::response(int(band), color.hue) * color.chroma;
            weights[band] += weight;
            light[band] += color.lab.x * weight;
            chroma[band] += weight * color.chroma;
        }
    }
    const double total = std::accumulate(weights.begin(), weights.end(), 0.);
    // Without coloured samples the total is 0 and every band would pass the 6%; asking for more
    // than 0 also protects the divisions below.
    const auto isPresent = [&](size_t band) { return weights[band] > 0 && weights[band] >= 0.06 * total; };
    const auto rank = [&](size_t band) { return (light[band] + 0.3 * chroma[band]) / weights[band]; };
    BlackWhite::Mix mix{};
    for (size_t i = 0; i < Bands; ++i) {
        for (size_t j = i + 1; j < Bands; ++j) {
            if (!isPresent(i) || !isPresent(j))
                continue;
            const double distance = std::abs(light[i] / weights[i] - light[j] / weights[j]);
            if (distance >= 0.1)
                continue;
            // Bands 0.045 apart are pushed by 0.055 / 0.22 * 0.8 = 0.2 each, the one with the
            // higher rank up and the other down. The pushes of several pairs add up; blackWhite
            // clamps the result.
            const double push = (0.1 - distance) / 0.22 * 1.6 * 0.5;
            const bool isFirst = rank(i) >= rank(j);
            mix[i] += isFirst ? push : -push;
            mix[j] -= isFirst ? push : -push;
        }
    }
    return mix;
}

// Black and white where the photo's own darkest and lightest greys lie.
void setLevels(const Samples &samples, const std::vector<double> &sky, BlackWhite &look)
{
    if (samples.colors.size() < 21)
        return;
    // Reads autoMix and sky of the look, so both must be set before. The mask has one value for
    // each sample: at 1, a look.sky of -0.3 multiplies the grey by 2^-0.1, about 0.93.
    std::vector<double> greys;
    for (size_t i = 0; i < samples.colors.size(); ++i)
        greys.push_back(greyOf(samples.colors[i], look.autoMix) * std::exp2(sky[i] * look.sky / 3));
    std::ranges::sort(greys);
    // About 0.4% of the samples at either end are passed over, so that single specks don't set the
    // levels. The clamps leave at least 0.65 between black and white.
    const double low = at(greys, 0.004) - 0.01;
    const double high = at(greys, 0.996) + 0.01;
    look.black = std::clamp(low, 0., 0.15);
    look.white = std::clamp(high, 0.8, 1.);
}

// How the greys of a photo compare with its colours at edges.
struct Edges {
    double pairs = 0;
    double grey = 0;  // pairs that differ in grey
    double color = 0; // distances of those that differ in colour
    double lost = 0;  // the part of that which grey doesn't show

    Edges(const Samples &samples, const std::vector<double> &greys)
    {
        // Both loops end 3 before the border, so that neither neighbour leaves its row or the
        // picture.
        for (int y = 0; y < samples.height - 3; y += 2) {
            for (int x = 0; x < samples.width - 3; x += 2) {
                const int here = y * samples.width + x;
                compare(samples, greys, size_t(here), size_t(here + 3));
                compare(samples, greys, size_t(here), size_t(here + 3 * samples.width));
            }
        }
    }

private:
    void compare(const Samples &samples, const std::vector<double> &greys, size_t a, size_t b)
    {
        const ColorTriple &one = samples.colors[a].lab;
        const ColorTriple &other = samples.colors[b].lab;
        const double inGrey = std::abs(greys[a] - greys[b]);
        const double inColor = std::hypot(one.x - other.x, one.y - other.y, one.z - other.z);
        ++pairs;
        grey += inGrey > 0.06;
        if (inColor > 0.06) {
            color += inColor;
            // The whole distance counts as lost when grey shows less than 55% of it: for 0.2 in
            // colour, 0.1 in grey loses 0.2, and 0.12 loses nothing.
            lost += inGrey < 0.55 * inColor ? inColor : 0;
        }
    }
};

// Whether light and shade lie in areas, not only in fine detail.
bool hasLargeShapes(const Samples &samples, const std::vector<double> &greys)
{
    // Fine detail averages out within a tile, and the spread of the tile means is what remains:
    // half of them at 0.3 and half at 0.6 give 0.15. Rounding can put the variance just below 0,
    // which the square root wouldn't take. Strips narrower than a tile at the right and bottom are
    // left out.
    constexpr int side = 8;
    double sum = 0, squares = 0, count = 0;
    for (int top = 0; top + side <= samples.height; top += side) {
        for (int left = 0; left + side <= samples.width; left += side) {
            double mean = 0;
            for (int i = 0; i < side * side; ++i)
                mean += greys[size_t((top + i / side) * samples.width + left + i % side)] / (side * side);
            sum += mean;
            squares += mean * mean;
            ++count;
        }
    }
    return count > 0 && std::sqrt(std::max(0., squares / count - std::pow(sum / count, 2))) >= 0.1;
}

double shareAbove(const Samples &samples, double chroma)
{
    const auto count =
        std::ranges::count_if(samples.colors, [=](const Samples::Color &color) { return color.chroma > chroma; });
    return double(count) / double(samples.colors.size());
}
} // namespace

BlackWhite PhotoLooks::blackWhite(const QImage &photo, const QImage &sky, const QList<QRectF> &faces)
{
    const Samples samples(photo, 200);
    const std::vector<double> skyMask = samples.maskValues(sky);
    BlackWhite look;
    BlackWhite::Mix mix = separating(samples);
    if (hasFace(faces)) {
        mix[Red] += 0.12;
        mix[Orange] += 0.25;
        look.skin = 0.15;
    }
    const auto inSky = std::ranges::count_if(skyMask, [](double value) { return value > 0.5; });
    // An empty mask would pass the 5% test with 0 >= 0, so there must be some sky as well.
    if (inSky > 0 && double(inSky) >= 0.05 * double(skyMask.size())) {
        mix[Aqua] -= 0.15;
        mix[Blue] -= 0.35;
        look.sky = -0.3;
    }
    std::ranges::transform(mix, look.autoMix.begin(), [](double value) { return std::clamp(value, -0.8, 0.8); });
    setLevels(samples, skyMask, look);
    return look;
}

std::optional<PhotoLooks::MonochromeReason> PhotoLooks::suggestsBlackWhite(const QImage &photo,
                                                                           const QList<QRectF> &faces)
{
    const Samples samples(photo, 160);
    // This also makes sure that there are samples to divide by, and at least four tiles for
    // hasLargeShapes.
    if (samples.width < 16 || samples.height < 16)
        return {};
    double chroma = 0;
    for (const Samples::Color &color : samples.colors)
        chroma += color.chroma / double(samples.colors.size());
    if (shareAbove(samples, 0.1) >= 0.25 || chroma <= 0.006 || chroma >= 0.075)
        return {};
    // A few strong colours in a muted photo are what it is about.
    if (const double strong = shareAbove(samples, 0.13); strong > 0.003 && strong < 0.12 && chroma < 0.045)
        return {};

    const BlackWhite look = blackWhite(photo, {}, faces);
    const BlackWhite::Mix mix = look.mix();
    const double black = look.black * look.amount;
    // At full amount, black at 0.05 and white at 0.9 leave a range of 0.85, and a grey of 0.475
    // becomes 0.5. The lower limit keeps the divisor away from 0.
    const double range = std::max(0.05, 1 - (1 - look.white) * look.amount - black);
    std::vector<double> greys;
    for (const Samples::Color &color : samples.colors)
        greys.push_back(std::clamp((greyOf(color, mix) - black) / range, 0., 1.));
    // Only a copy is sorted, because hasLargeShapes and Edges find the greys by the position of
    // their samples.
    std::vector<double> sorted = greys;
    std::ranges::sort(sorted);
    if (at(sorted, 0.95) - at(sorted, 0.05) < 0.32 || !hasLargeShapes(samples, greys))
        return {};
    const Edges edges(samples, greys);
    // Without edges in colour there is nothing to divide by, and no suggestion. Otherwise it fails
    // when 20% of the colour distance is lost, or when fewer than 1.5% of the pairs differ clearly
    // in grey.
    if (edges.color == 0 || edges.lost / edges.color >= 0.2 || edges.grey / std::max(1., edges.pairs) < 0.015)
        return {};
    return chroma >= 0.035 ? MonochromeReason::TonalStructure : MonochromeReason::MutedContrast;
}

QString PhotoLooks::helpOf(MonochromeReason reason)
{
    return reason == MonochromeReason::MutedContrast
               ? QCoreApplication::translate("PhotoLooks",
                                             "Muted colours and strong light and shade: try Quirn's Auto black & white "
                                             "mix. You can undo the change.")
               : QCoreApplication::translate("PhotoLooks",
                                             "The photo's shapes stay distinct in black & white, with little colour "
                                             "lost. Try Quirn's Auto mix. You can undo the change.");
}

ColorGrade::Palette PhotoLooks::palette(const QImage &photo, const QList<QRectF> &faces)
{
    const Samples samples(photo, 120);
    ColorGrade::Palette palette{.people = hasFace(faces)};
    const auto count = double(std::max<size_t>(1, samples.colors.size()));
    double upperWarm = 0;
    for (size_t i = 0; i < samples.colors.size(); ++i) {
        const auto &[lab, hue, chroma] = samples.colors[i];
        if (lab.x > 0.45 && chroma > 0.06 && hue > 35 && hue < 100) {
            palette.warm += 1 / count;
            upperWarm += int(i) / samples.width < samples.height / 2;
        }
        palette.snow += lab.x > 0.86 && chroma < 0.03 ? 1 / count : 0;
        palette.blue += chroma > 0.05 && hue > 215 && hue < 285 ? 1 / count : 0;
    }
    // The upper half holds about half of the samples: of 9600, more than 1200 warm ones above the
    // middle make a sunset.
    palette.sunset = upperWarm / (count * 0.5) > 0.25;
    return palette;
}
