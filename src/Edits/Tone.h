#pragma once

#include "Edits/Names.h"

#include <QString>
#include <array>

// The sliders of a tone. Exposure is in stops, the others run from -100 to 100; 0 changes nothing. Values
// beyond that can stand here until quantized() brings them back.
struct Tone {
    double exposure = 0;
    double contrast = 0;
    double highlights = 0;
    double shadows = 0;
    double whites = 0;
    double blacks = 0;
    double temperature = 0;
    double tint = 0;
    double vibrance = 0;
    double saturation = 0;
    double texture = 0;
    double clarity = 0;
    double dehaze = 0;

    bool operator==(const Tone &) const = default;
    double &operator[](Adjustment adjustment);
    double operator[](Adjustment adjustment) const;

    bool isNeutral() const { return *this == Tone(); }
    Tone quantized() const;
    Tone scaled(double factor) const;
};

// All there is to know of a slider, said once: views, databases and photo files go by it.
struct AdjustmentInfo {
    Adjustment adjustment;
    double Tone::*value;
    const char *name;           // in databases
    const char *title;          // in English
    double limit;               // the slider runs from -limit to limit, and rests at 0
    double step;                // its smallest change
    const char *developSetting; // in the photo's XMP, for the whole photo
    const char *localSetting;   // the same for an area; none for vibrance
    double localScale;          // what other programs note for 1

    static constexpr std::size_t Count = sizeof(Tone) / sizeof(double);
    static const std::array<AdjustmentInfo, Count> &all();
    static const AdjustmentInfo &of(Adjustment adjustment);

    // In the language of the program.
    QString label() const;
    // The nearest value that the slider has, halves away from 0.
    double quantized(double value) const;
    // "+0.35", "-12" or "0", whatever the locale.
    QString format(double value) const;
};
