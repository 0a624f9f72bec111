#include "Editing/LookEditing.h"

#include "Edits/OKLab.h"

#include <algorithm>

namespace
{
using Value = double ColorGrade::*;

struct GradeControl {
    Value value;
    const char *label;
};

GradeControl controlOf(LookEditing::GradeValue which)
{
    switch (which) {
    case LookEditing::GradeValue::Intensity:
        return {&ColorGrade::intensity, QT_TRANSLATE_NOOP("LookEditing", "Grade Strength")};
    case LookEditing::GradeValue::Balance:
        return {&ColorGrade::balance, QT_TRANSLATE_NOOP("LookEditing", "Grade Balance")};
    case LookEditing::GradeValue::Fade:
        break;
    }
    return {&ColorGrade::fade, QT_TRANSLATE_NOOP("LookEditing", "Fade")};
}

ColorGrade &gradeOf(PhotoEdit &edit)
{
    if (!edit.grade)
        edit.grade.emplace();
    return *edit.grade;
}
} // namespace

LookEditing::LookEditing(CurrentEdit *current) : QObject(current), m_current(current)
{
    connect(current, &CurrentEdit::changed, this, &LookEditing::changed);
}

QList<double> LookEditing::mix() const
{
    const BlackWhite::Mix mix = blackWhite().mix();
    return {mix.begin(), mix.end()};
}

QList<double> LookEditing::tintHues() const
{
    const ColorGrade now = grade();
    return {now.shadows.hue, now.midtones.hue, now.highlights.hue};
}

QList<double> LookEditing::tintAmounts() const
{
    const ColorGrade now = grade();
    return {now.shadows.amount, now.midtones.amount, now.highlights.amount};
}

void LookEditing::setBlackWhiteAmount(double amount)
{
    m_current->adjust([=](PhotoEdit &edit) {
        if (edit.blackWhite)
            edit.blackWhite->amount = std::clamp(amount, 0.0, 1.0);
    });
}

void LookEditing::setBand(int band, double value)
{
    const int last = int(BlackWhite::Mix().size()) - 1;
    const int at = std::clamp(band, 0, last);
    m_current->adjust([=](PhotoEdit &edit) {
        if (!edit.blackWhite)
            return;
        double &manual = edit.blackWhite->manual[at];
        // The slider shows the whole value, the filter's part included.
        BlackWhite base = *edit.blackWhite;
        base.manual = {};
        manual = std::clamp(value, -1.0, 1.0) - base.mix()[at];
    });
}

void LookEditing::setTint(int range, double hue, double amount)
{
    m_current->adjust([=](PhotoEdit &edit) {
        ColorGrade &grade = gradeOf(edit);
        (range == 0 ? grade.shadows : range == 1 ? grade.midtones : grade.highlights) = {hue, amount};
        grade.preset.reset();
    });
}

void LookEditing::setGradeValue(GradeValue which, double value)
{
    m_current->adjust([=](PhotoEdit &edit) { gradeOf(edit).*controlOf(which).value = value; });
}

void LookEditing::removeBlackWhite()
{
    m_current->perform(tr("Colour"), [](PhotoEdit &edit) { edit.blackWhite.reset(); });
}

void LookEditing::setFilter(MonochromeFilter filter)
{
    m_current->perform(tr("Black & White Filter"), [=](PhotoEdit &edit) {
        if (edit.blackWhite)
            edit.blackWhite->filter = filter;
    });
}

void LookEditing::resetBlackWhiteAmount()
{
    m_current->perform(tr("Black & White Strength"), [](PhotoEdit &edit) {
        if (edit.blackWhite)
            edit.blackWhite->amount = BlackWhite().amount;
    });
}

void LookEditing::resetBand(int band)
{
    const int last = int(BlackWhite::Mix().size()) - 1;
    m_current->perform(tr("Black & White Mix"), [=](PhotoEdit &edit) {
        if (edit.blackWhite)
            edit.blackWhite->manual[std::clamp(band, 0, last)] = 0;
    });
}

void LookEditing::applyGrade(const QString &preset)
{
    const ColorGrade::Named *chosen = ColorGrade::named(preset);
    if (!chosen)
        return;
    m_current->perform(chosen->title(), [=](PhotoEdit &edit) { gradeWith(edit, *chosen); });
}

void LookEditing::gradeWith(PhotoEdit &edit, const ColorGrade::Named &look)
{
    ColorGrade grade = look.grade;
    if (edit.grade) {
        grade.intensity = edit.grade->intensity;
        grade.skinSafe = edit.grade->skinSafe;
    }
    edit.grade = grade;
}

void LookEditing::removeGrade()
{
    m_current->perform(tr("Remove Colour Grade"), [](PhotoEdit &edit) { edit.grade.reset(); });
}

void LookEditing::resetGradeValue(GradeValue which)
{
    const GradeControl control = controlOf(which);
    m_current->perform(tr(control.label), [=](PhotoEdit &edit) {
        if (edit.grade)
            (*edit.grade).*control.value = ColorGrade().*control.value;
    });
}

void LookEditing::setSkinSafe(bool on)
{
    m_current->perform(tr("Keep Skin Natural"), [=](PhotoEdit &edit) { gradeOf(edit).skinSafe = on; });
}

QVariantList LookEditing::presets()
{
    QVariantList list;
    for (const ColorGrade::Named &one : ColorGrade::presets())
        list << QVariantMap{{QStringLiteral("id"), one.id},
                            {QStringLiteral("title"), one.title()},
                            {QStringLiteral("monochrome"), one.monochrome}};
    return list;
}

QVariantList LookEditing::filters()
{
    QVariantList list;
    for (int number = 0; number <= int(MonochromeFilter::Blue); ++number) {
        const auto filter = MonochromeFilter(number);
        list << QVariantMap{{QStringLiteral("filter"), number},
                            {QStringLiteral("title"), BlackWhite::titleOf(filter)},
                            {QStringLiteral("help"), BlackWhite::helpOf(filter)}};
    }
    return list;
}

QString LookEditing::bandName(int band)
{
    return BlackWhite::bandName(std::clamp(band, 0, 7));
}

double LookEditing::bandHue(int band)
{
    return BlackWhite::bands()[std::clamp(band, 0, 7)];
}

QColor LookEditing::swatch(double hue)
{
    const ColorTriple color = OKLab::swatch(hue);
    return QColor::fromRgbF(float(color.x), float(color.y), float(color.z));
}
