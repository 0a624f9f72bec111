/*
 * Turns colours into greys by moving their OKLab lightness up or down according to hue. The
 * weights for eight bands of hue come from the filter table or, for the automatic filter, from
 * autoMix; mix() scales them by the amount and adds the user's own. map() takes a pixel through it
 * all: to OKLab, shifted by the mix, stretched between black and white point, and back to a pixel
 * value. The bands have one order throughout, that of bands().
 */
#include "BlackWhite.h"

#include "Edits/OKLab.h"

#include <QCoreApplication>
#include <algorithm>
#include <cmath>

namespace
{
constexpr int bandCount = 8;

// Rows are found by the number of a MonochromeFilter, so their order must match that enum. The mix
// for Auto is empty because mix() takes autoMix instead.
constexpr struct {
    const char *title;
    const char *help;
    BlackWhite::Mix mix;
} filters[] = {
    {QT_TRANSLATE_NOOP("BlackWhite", "Auto"),
     QT_TRANSLATE_NOOP("BlackWhite", "Quirn's mix for this photo: its colours pulled apart in grey, skin kept "
                                     "luminous, a sky darkened, the full range from black to white"),
     {}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Neutral"),
     QT_TRANSLATE_NOOP("BlackWhite", "Every colour at its own brightness"),
     {}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Red"),
     QT_TRANSLATE_NOOP("BlackWhite", "Like a red filter: dramatic skies, strong contrast"),
     {0.8, 0.6, 0.3, -0.35, -0.5, -0.8, -0.3, 0.35}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Orange"),
     QT_TRANSLATE_NOOP("BlackWhite", "Like an orange filter: portraits and skin"),
     {0.5, 0.7, 0.4, -0.1, -0.35, -0.6, -0.25, 0.2}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Yellow"),
     QT_TRANSLATE_NOOP("BlackWhite", "Like a yellow filter: gentle landscapes"),
     {0.2, 0.4, 0.6, 0.15, -0.2, -0.45, -0.2, 0}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Green"),
     QT_TRANSLATE_NOOP("BlackWhite", "Like a green filter: foliage, freckles"),
     {-0.35, -0.1, 0.3, 0.7, 0.3, -0.2, -0.3, -0.4}},
    {QT_TRANSLATE_NOOP("BlackWhite", "Blue"),
     QT_TRANSLATE_NOOP("BlackWhite", "Like a blue filter: fog, moody"),
     {-0.5, -0.4, -0.3, 0, 0.4, 0.7, 0.4, 0}},
};

constexpr const char *bandNames[bandCount] = {
    QT_TRANSLATE_NOOP("BlackWhite", "Red"),    QT_TRANSLATE_NOOP("BlackWhite", "Orange"),
    QT_TRANSLATE_NOOP("BlackWhite", "Yellow"), QT_TRANSLATE_NOOP("BlackWhite", "Green"),
    QT_TRANSLATE_NOOP("BlackWhite", "Aqua"),   QT_TRANSLATE_NOOP("BlackWhite", "Blue"),
    QT_TRANSLATE_NOOP("BlackWhite", "Purple"), QT_TRANSLATE_NOOP("BlackWhite", "Magenta"),
};

// Degrees between two hues the short way round: 350 and 10 are 340 apart by subtraction, so 20.
double between(double a, double b)
{
    const double apart = std::fmod(std::abs(a - b), 360);
    return std::min(apart, 360 - apart);
}

QString translated(const char *text)
{
    return QCoreApplication::translate("BlackWhite", text);
}
} // namespace

const BlackWhite::Mix &BlackWhite::bands()
{
    // Must stay in rising order, as response() takes the entries before and after a band as its
    // neighbours.
    static constexpr Mix hues{29, 55, 95, 140, 195, 262, 300, 335};
    return hues;
}

double BlackWhite::response(int band, double hue)
{
    // A band ends where its neighbour on that side has its middle.
    const double center = bands()[band];
    // Adding 360 keeps the remainder positive, so below 180 means that the hue follows the middle
    // of the band. Hue 75 is halfway from orange (55) to yellow (95) and gets 1 - 20 / 40 = 0.5
    // from both.
    const bool isAfter = std::fmod(hue - center + 360, 360) < 180;
    const double neighbour = bands()[(band + (isAfter ? 1 : bandCount - 1)) % bandCount];
    return std::max(0.0, 1 - between(hue, center) / between(neighbour, center));
}

double BlackWhite::shift(const Mix &mix, double hue, double chroma)
{
    // Next to grey a hue means nothing, and following it would turn noise into spots.
    if (chroma <= 0.004)
        return 0;
    double sum = 0;
    for (int band = 0; band < bandCount; ++band) {
        if (mix[band] != 0)
            sum += mix[band] * response(band, hue);
    }
    // Effect grows with chroma up to 0.12. Red at 0.8 moves a colour of hue 29 and chroma 0.06 by
    // 0.22 * 0.5 * 0.8 = 0.088.
    return 0.22 * std::min(1.0, chroma / 0.12) * sum;
}

const BlackWhite::Mix &BlackWhite::mixOf(MonochromeFilter filter)
{
    return filters[int(filter)].mix;
}

BlackWhite::Mix BlackWhite::mix() const
{
    const Mix &base = filter == MonochromeFilter::Auto ? autoMix : mixOf(filter);
    Mix result;
    // The amount doesn't scale the manual part. Red at 0.8 with amount 0.7 and 0.6 by hand makes
    // 1.16, cut to 1.
    for (int band = 0; band < bandCount; ++band)
        result[band] = std::clamp(base[band] * amount + manual[band], -1.0, 1.0);
    return result;
}

ColorTriple BlackWhite::map(const ColorTriple &color) const
{
    const bool isAuto = filter == MonochromeFilter::Auto;
    const double blackPoint = isAuto ? black * amount : 0;
    const double whitePoint = isAuto ? 1 - (1 - white) * amount : 1;
    const ColorTriple lab = OKLab::fromPixel(color);
    const double lightness = lab.x + shift(mix(), OKLab::hueOf(lab), OKLab::chromaOf(lab));
    // The lower limit for the range prevents a division by zero when black and white point meet.
    const double level = std::max(0.0, (lightness - blackPoint) / std::max(0.05, whitePoint - blackPoint));
    // OKLab lightness is a cube root, so the cube leads back to linear light: a level of 0.5 is
    // 0.125 before encoding.
    const double grey = std::min(1.0, OKLab::encoded(std::pow(std::min(level, 1.2), 3)));
    return {grey, grey, grey};
}

QString BlackWhite::bandName(int band)
{
    return translated(bandNames[band]);
}

QString BlackWhite::titleOf(MonochromeFilter filter)
{
    return translated(filters[int(filter)].title);
}

QString BlackWhite::helpOf(MonochromeFilter filter)
{
    return translated(filters[int(filter)].help);
}
