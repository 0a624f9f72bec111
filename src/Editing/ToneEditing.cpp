/*
 * Stands between the sliders and the photo edit in CurrentEdit. It holds no values of its own:
 * readings are worked out from the current edit at each call, and CurrentEdit's changed signal is
 * passed on so that bindings read them again. Drags go through CurrentEdit::adjust(), resets
 * through perform(), which also takes a title. A slider shows the manual and automatic parts added
 * up, but dragging it changes the manual part alone.
 */
#include "Editing/ToneEditing.h"

namespace
{
void clear(PhotoEdit &edit, Adjustment adjustment)
{
    // Both parts go to zero, as the slider would otherwise stop at the automatic share.
    edit.manual[adjustment] = 0;
    if (edit.automatic)
        (*edit.automatic)[adjustment] = 0;
}

// The sliders that a panel with only the most needed ones has.
bool isMostNeeded(Adjustment adjustment)
{
    using A = Adjustment;
    return adjustment == A::Exposure || adjustment == A::Contrast || adjustment == A::Temperature ||
           adjustment == A::Vibrance;
}

QList<double> listed(const Tone &tone)
{
    QList<double> values;
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        values << tone.*info.value;
    return values;
}
} // namespace

ToneEditing::ToneEditing(CurrentEdit *current) : QObject(current), m_current(current)
{
    connect(current, &CurrentEdit::changed, this, &ToneEditing::changed);
}

QList<double> ToneEditing::values() const
{
    return listed(m_current->edit().globalTone());
}

QList<double> ToneEditing::automatic() const
{
    const PhotoEdit &edit = m_current->edit();
    return listed(edit.automatic.value_or(Tone()).scaled(edit.autoAmount));
}

int ToneEditing::hiddenChanges() const
{
    const PhotoEdit &edit = m_current->edit();
    const Tone tone = edit.globalTone();
    int count = edit.grade ? 1 : 0;
    // Less than 0.5 either way counts as unchanged: 0.4 is left out, -0.5 counts.
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        count += !isMostNeeded(info.adjustment) && std::abs(tone.*info.value) >= 0.5;
    for (const LocalEdit &area : edit.areas)
        count += !area.manual.isNeutral();
    for (const FaceAdjustment &face : edit.faceAdjustments) {
        // Exposure on the skin of a face doesn't count by itself; an adjustment of another part
        // counts even when its tone is neutral.
        Tone beyondLight = face.tone;
        beyondLight.exposure = 0;
        count += face.target.part != FacePart::Skin || !beyondLight.isNeutral();
    }
    return count;
}

void ToneEditing::adjust(Adjustment adjustment, double value)
{
    m_current->adjust([=](PhotoEdit &edit) {
        // The slider's value includes the automatic share, which is taken off again: 30 with 20
        // automatic at strength 0.5 leaves 30 - 10 = 20 for the manual part.
        const double found = edit.automatic ? (*edit.automatic)[adjustment] * edit.autoAmount : 0;
        edit.manual[adjustment] = AdjustmentInfo::of(adjustment).quantized(value - found);
    });
}

void ToneEditing::setAutoAmount(double amount)
{
    m_current->adjust([=](PhotoEdit &edit) { edit.autoAmount = amount; });
}

void ToneEditing::setDepth(double depth)
{
    // Zero is stored as no value, the same state that resetDepth() leaves.
    m_current->adjust([=](PhotoEdit &edit) { edit.depth = depth == 0 ? std::nullopt : std::optional(depth); });
}

void ToneEditing::reset(Adjustment adjustment)
{
    m_current->perform(tr("Reset %1").arg(label(adjustment)), [=](PhotoEdit &edit) { clear(edit, adjustment); });
}

void ToneEditing::resetSection(const QVariantList &adjustments, const QString &title)
{
    // Numbers are forced into the range of the list before the cast, as clear() uses them as an
    // index.
    const int last = int(AdjustmentInfo::all().size()) - 1;
    m_current->perform(tr("Reset %1").arg(title), [&](PhotoEdit &edit) {
        for (const QVariant &adjustment : adjustments)
            clear(edit, Adjustment(std::clamp(adjustment.toInt(), 0, last)));
    });
}

void ToneEditing::resetAutoAmount()
{
    // Back to full strength; the automatic values themselves stay.
    m_current->perform(tr("Auto Strength"), [](PhotoEdit &edit) { edit.autoAmount = 1; });
}

void ToneEditing::resetDepth()
{
    m_current->perform(tr("Depth"), [](PhotoEdit &edit) { edit.depth.reset(); });
}

void ToneEditing::removeAuto()
{
    m_current->perform(tr("Remove Auto"), [](PhotoEdit &edit) { edit.removeAuto(); });
}

QString ToneEditing::label(Adjustment adjustment)
{
    return AdjustmentInfo::of(adjustment).label();
}

QString ToneEditing::text(Adjustment adjustment, double value)
{
    return AdjustmentInfo::of(adjustment).format(value);
}

double ToneEditing::limit(Adjustment adjustment)
{
    return AdjustmentInfo::of(adjustment).limit;
}

double ToneEditing::step(Adjustment adjustment)
{
    return AdjustmentInfo::of(adjustment).step;
}
