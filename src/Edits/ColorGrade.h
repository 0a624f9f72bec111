#pragma once

#include "Edits/ColorTriple.h"

#include <QList>
#include <QString>
#include <optional>

struct Tint {
    double hue = 0;    // OKLab degrees, 0 to 360
    double amount = 0; // 0: none; presets go to 0.6

    bool operator==(const Tint &) const = default;
};

// Colours laid over dark, middle and light tones.
struct ColorGrade {
    Tint shadows{220, 0};
    Tint midtones{60, 0};
    Tint highlights{60, 0};
    double balance = 0;   // -1 to 1: from shadows to highlights
    double intensity = 1; // 0 to 2: of the three tints
    double fade = 0;      // 0 to 1: lifts the dark tones
    bool skinSafe = true; // skin stays close to its own colour
    std::optional<QString> preset;

    bool operator==(const ColorGrade &) const = default;

    bool isInEffect() const;
    // Both colours as pixels have them.
    ColorTriple map(const ColorTriple &color, bool protectSkin) const;

    struct Named;
    static const QList<Named> &presets();
    static const Named *named(const QString &id);

    // What the colours of a photo say about the presets that suit it.
    struct Palette {
        bool people = false; // with a face large enough to matter
        double warm = 0;     // shares of the pixels
        double blue = 0;
        double snow = 0;
        bool sunset = false;

        bool operator==(const Palette &) const = default;
    };
    // Ids of presets, the best first.
    static QList<QString> suggestions(const Palette &palette, bool monochrome);
};

struct ColorGrade::Named {
    QString id;
    ColorGrade grade;
    bool monochrome = false; // meant for black and white

    // In the language of the program.
    QString title() const;
};
