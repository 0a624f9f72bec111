/*
 * Tints a colour by how dark or light it is. map() works in OKLab, where it pushes the two colour
 * axes towards the hue of each tint and leaves lightness alone, except for the fade. The presets
 * come from a constant table, which presets() turns into complete grades once; named() and
 * suggestions() deal in the ids of that table.
 */
#include "ColorGrade.h"

#include "Edits/OKLab.h"

#include <QCoreApplication>
#include <algorithm>
#include <cmath>

namespace
{
struct Preset {
    const char *id;
    const char *title;
    Tint shadows;
    Tint midtones;
    Tint highlights;
    double balance = 0;
    double fade = 0;
    bool monochrome = false;
};

// With an amount of 0 the hue has no effect.
constexpr Tint none{60, 0};

// The ids are also spelled out in suggestions() and stored in the grades, so a new name for one
// has to be carried through. Values left out at the end of a row are those of Preset.
constexpr Preset table[] = {
    {"warm", QT_TRANSLATE_NOOP("ColorGrade", "Warm Highlights"), {220, 0}, none, {65, 0.55}},
    {"cool", QT_TRANSLATE_NOOP("ColorGrade", "Cool Shadows"), {235, 0.55}, none, none},
    {"teal-orange", QT_TRANSLATE_NOOP("ColorGrade", "Teal & Orange"), {200, 0.6}, none, {58, 0.5}},
    {"golden", QT_TRANSLATE_NOOP("ColorGrade", "Golden"), {50, 0.15}, {72, 0.25}, {82, 0.6}},
    {"cinematic", QT_TRANSLATE_NOOP("ColorGrade", "Cinematic"), {205, 0.45}, none, {55, 0.35}, -0.2},
    {"film", QT_TRANSLATE_NOOP("ColorGrade", "Faded Film"), {210, 0.3}, none, {75, 0.3}, 0, 0.6},
    {"blue-hour", QT_TRANSLATE_NOOP("ColorGrade", "Blue Hour"), {255, 0.5}, {245, 0.2}, {220, 0.2}},
    {"split", QT_TRANSLATE_NOOP("ColorGrade", "Split Tone"), {240, 0.4}, none, {65, 0.4}, 0, 0, true},
    {"sepia", QT_TRANSLATE_NOOP("ColorGrade", "Sepia"), {55, 0.45}, none, {75, 0.4}, 0, 0, true},
    {"selenium", QT_TRANSLATE_NOOP("ColorGrade", "Selenium"), {300, 0.35}, none, {40, 0.1}, 0, 0, true},
};

// How much a colour is skin, 0 to 1.
double skinShare(double lightness, double hue, double chroma)
{
    // Full at hue 52 and falling evenly to nothing 27 degrees away: hue 61 gives 1 - 9 / 27, about
    // 0.67.
    const bool canBe = hue > 25 && hue < 80 && chroma > 0.025 && chroma < 0.2 && lightness > 0.35 && lightness < 0.92;
    return canBe ? std::max(0.0, 1 - std::abs(hue - 52) / 27) : 0;
}
} // namespace

bool ColorGrade::isInEffect() const
{
    return intensity != 0 && (fade != 0 || shadows.amount + midtones.amount + highlights.amount != 0);
}

ColorTriple ColorGrade::map(const ColorTriple &color, bool protectSkin) const
{
    ColorTriple lab = OKLab::fromPixel(color);
    const double light = std::clamp(lab.x, 0.0, 1.0);
    // How much each tint counts at this lightness. With balance 0 a light of 0.5 gives 0.25, 1 and
    // 0.25; balance 1 changes the outer factors from 1 to 0.4 for shadows and 1.6 for highlights.
    const struct {
        const Tint &tint;
        double weight;
    } layers[] = {
        {shadows, (1 - 0.6 * balance) * (1 - light) * (1 - light)},
        {midtones, 4 * light * (1 - light)},
        {highlights, (1 + 0.6 * balance) * light * light},
    };
    // Skin keeps at least 0.3 of the push, so that it doesn't fall out of the picture's mood. It
    // is measured before the first tint moves the colour.
    const double guard = protectSkin ? 1 - 0.7 * skinShare(lab.x, OKLab::hueOf(lab), OKLab::chromaOf(lab)) : 1;
    for (const auto &[tint, weight] : layers) {
        const double angle = tint.hue * M_PI / 180;
        // A negative amount counts as none. Amount 0.5 at weight 1, without guard and at intensity
        // 1, pushes by 0.035.
        const double push = std::max(0.0, tint.amount) * weight * 0.07 * guard * intensity;
        lab.y += push * std::cos(angle);
        lab.z += push * std::sin(angle);
    }
    if (fade > 0) {
        // Lifts black most and white not at all: a full fade adds 0.09 at lightness 0 and 0.0225
        // at 0.5.
        const double dark = lab.x > 0 ? 1 - std::min(lab.x, 1.0) : 1;
        lab.x += dark * dark * fade * 0.09;
    }
    return OKLab::toPixel(lab);
}

const QList<ColorGrade::Named> &ColorGrade::presets()
{
    // Made at the first call and never changed, so the pointers that named() returns stay valid.
    static const QList<Named> all = [] {
        QList<Named> made;
        for (const Preset &row : table) {
            const QString id = QString::fromLatin1(row.id);
            made.append(
                {id, {row.shadows, row.midtones, row.highlights, row.balance, 1, row.fade, true, id}, row.monochrome});
        }
        return made;
    }();
    return all;
}

const ColorGrade::Named *ColorGrade::named(const QString &id)
{
    const auto found = std::find_if(presets().begin(), presets().end(), [&](const Named &one) { return one.id == id; });
    return found == presets().end() ? nullptr : &*found;
}

QString ColorGrade::Named::title() const
{
    // Looked up at each call rather than stored, so the title follows a change of language. An id
    // that isn't in the table is its own title.
    const auto row = std::find_if(std::begin(table), std::end(table),
                                  [&](const Preset &one) { return id == QLatin1String(one.id); });
    return row == std::end(table) ? id : QCoreApplication::translate("ColorGrade", row->title);
}

QList<QString> ColorGrade::suggestions(const Palette &palette, bool monochrome)
{
    if (monochrome)
        return {QStringLiteral("split"), QStringLiteral("sepia")};
    QList<QString> ids;
    if (palette.people)
        ids.append(QStringLiteral("teal-orange"));
    if (palette.sunset || palette.warm > 0.3)
        ids.append(QStringLiteral("golden"));
    if (palette.snow > 0.15 || palette.blue > 0.3)
        ids.append(QStringLiteral("blue-hour"));
    // Without a stronger hint the larger share decides; equal shares give the cool one.
    if (ids.isEmpty())
        ids.append(palette.blue < palette.warm ? QStringLiteral("warm") : QStringLiteral("cool"));
    return ids;
}
