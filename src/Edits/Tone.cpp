#include "Tone.h"

#include <QCoreApplication>
#include <cmath>

namespace
{
using A = Adjustment;
using T = Tone;
constexpr double hundredth = 0.01;
constexpr std::array<AdjustmentInfo, AdjustmentInfo::Count> table{{
    // clang-format off
    {A::Exposure, &T::exposure, "exposure", QT_TRANSLATE_NOOP("Adjustment", "Exposure"), 5, hundredth, "Exposure2012", "LocalExposure2012", 0.25},
    {A::Contrast, &T::contrast, "contrast", QT_TRANSLATE_NOOP("Adjustment", "Contrast"), 100, 1, "Contrast2012", "LocalContrast2012", hundredth},
    {A::Highlights, &T::highlights, "highlights", QT_TRANSLATE_NOOP("Adjustment", "Highlights"), 100, 1, "Highlights2012", "LocalHighlights2012", hundredth},
    {A::Shadows, &T::shadows, "shadows", QT_TRANSLATE_NOOP("Adjustment", "Shadows"), 100, 1, "Shadows2012", "LocalShadows2012", hundredth},
    {A::Whites, &T::whites, "whites", QT_TRANSLATE_NOOP("Adjustment", "Whites"), 100, 1, "Whites2012", "LocalWhites2012", hundredth},
    {A::Blacks, &T::blacks, "blacks", QT_TRANSLATE_NOOP("Adjustment", "Blacks"), 100, 1, "Blacks2012", "LocalBlacks2012", hundredth},
    {A::Temperature, &T::temperature, "temperature", QT_TRANSLATE_NOOP("Adjustment", "Temp"), 100, 1, "IncrementalTemperature", "LocalTemperature", hundredth},
    {A::Tint, &T::tint, "tint", QT_TRANSLATE_NOOP("Adjustment", "Tint"), 100, 1, "IncrementalTint", "LocalTint", hundredth},
    {A::Vibrance, &T::vibrance, "vibrance", QT_TRANSLATE_NOOP("Adjustment", "Vibrance"), 100, 1, "Vibrance", nullptr, 0},
    {A::Saturation, &T::saturation, "saturation", QT_TRANSLATE_NOOP("Adjustment", "Saturation"), 100, 1, "Saturation", "LocalSaturation", hundredth},
    {A::Texture, &T::texture, "texture", QT_TRANSLATE_NOOP("Adjustment", "Texture"), 100, 1, "Texture", "LocalTexture", hundredth},
    {A::Clarity, &T::clarity, "clarity", QT_TRANSLATE_NOOP("Adjustment", "Clarity"), 100, 1, "Clarity2012", "LocalClarity2012", hundredth},
    {A::Dehaze, &T::dehaze, "dehaze", QT_TRANSLATE_NOOP("Adjustment", "Dehaze"), 100, 1, "Dehaze", "LocalDehaze", hundredth},
    // clang-format on
}};

constexpr bool isInOrder()
{
    for (std::size_t at = 0; at < std::size(table); ++at) {
        if (table[at].adjustment != Adjustment(at))
            return false;
    }
    return true;
}
static_assert(isInOrder(), "The table names a slider for each value of a tone, in the order of Adjustment");
} // namespace

const std::array<AdjustmentInfo, AdjustmentInfo::Count> &AdjustmentInfo::all()
{
    return table;
}

const AdjustmentInfo &AdjustmentInfo::of(Adjustment adjustment)
{
    return all()[std::size_t(adjustment)];
}

QString AdjustmentInfo::label() const
{
    return QCoreApplication::translate("Adjustment", title);
}

double AdjustmentInfo::quantized(double number) const
{
    if (number == 0) // as most are
        return 0;
    // Everybody must round this one way: edits are compared exactly.
    const double result = std::round(std::clamp(number, -limit, limit) / step) * step;
    return result == 0 ? 0 : result; // never -0
}

QString AdjustmentInfo::format(double number) const
{
    const bool isFine = step < 1;
    const double shown = isFine ? number : std::round(number);
    const QString text = QString::number(shown == 0 ? 0 : shown, 'f', isFine ? 2 : 0);
    return shown > 0 ? u'+' + text : text;
}

double &Tone::operator[](Adjustment adjustment)
{
    return this->*AdjustmentInfo::of(adjustment).value;
}

double Tone::operator[](Adjustment adjustment) const
{
    return this->*AdjustmentInfo::of(adjustment).value;
}

Tone Tone::quantized() const
{
    Tone result;
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        result.*info.value = info.quantized(this->*info.value);
    return result;
}

Tone Tone::scaled(double factor) const
{
    Tone result;
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        result.*info.value = this->*info.value * factor;
    return result;
}
