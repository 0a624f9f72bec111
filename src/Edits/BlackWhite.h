#pragma once

#include "Edits/ColorTriple.h"
#include "Edits/Names.h"

#include <QString>
#include <array>

// A photo in black and white: how bright each of its colours becomes. Mixes hold a value for each of eight bands of
// colour, from -1 (dark) to 1 (bright).
struct BlackWhite {
    using Mix = std::array<double, 8>;

    MonochromeFilter filter = MonochromeFilter::Auto;
    double amount = 0.7; // 0 to 1
    // Measured on the photo; they count for the automatic filter only.
    Mix autoMix{};
    double sky = 0;  // stops by which the sky is exposed, at full amount
    double skin = 0; // the same for faces
    double black = 0;
    double white = 1;
    Mix manual{}; // what the user adds

    bool operator==(const BlackWhite &) const = default;

    // Filter, amount and the user's own values together.
    Mix mix() const;
    // The grey that a colour becomes; both as pixels have them.
    ColorTriple map(const ColorTriple &color) const;

    // Hues of the bands: red, orange, yellow, green, aqua, blue, purple, magenta.
    static const Mix &bands();
    // By how much a mix lightens a colour, in OKLab lightness.
    static double shift(const Mix &mix, double hue, double chroma);
    // How much a colour of that hue belongs to a band, 0 to 1.
    static double response(int band, double hue);
    static const Mix &mixOf(MonochromeFilter filter);
    static QString bandName(int band);
    static QString titleOf(MonochromeFilter filter);
    static QString helpOf(MonochromeFilter filter);
};
