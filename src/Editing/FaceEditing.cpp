#include "Editing/FaceEditing.h"

#include "Edits/LocalAreas.h"

#include <algorithm>

namespace
{
constexpr auto PreviewTime = std::chrono::milliseconds(900);
constexpr int Faces = int(LocalArea::Faces);
} // namespace

FaceEditing::FaceEditing(CurrentEdit *current, AreaEditing *areas)
    : QObject(current), m_current(current), m_areas(areas)
{
    connect(current, &CurrentEdit::changed, this, &FaceEditing::changed);
    connect(current, &CurrentEdit::photoChanged, this, &FaceEditing::selectAll);
    connect(areas, &AreaEditing::selectedChanged, this, [this] {
        if (m_areas->selected() == Faces)
            selectAll();
    });
    connect(this, &FaceEditing::targetChanged, this, &FaceEditing::changed);
}

QList<double> FaceEditing::values() const
{
    const Tone tone = m_current->edit().faceTone(target());
    QList<double> values;
    for (const Adjustment adjustment : LocalAreas::adjustments(LocalArea::Faces))
        values << tone[adjustment];
    return values;
}

bool FaceEditing::isChanged() const
{
    return m_current->edit().hasFaceAdjustments() || m_areas->isChanged(LocalArea::Faces);
}

bool FaceEditing::hasEdits(const QRectF &face) const
{
    const QList<FaceAdjustment> &all = m_current->edit().faceAdjustments;
    const auto isMeant = [&](const FaceAdjustment &one) {
        return face.isEmpty() ? !one.target.rect : one.target.sameScope({face, one.target.part});
    };
    return (face.isEmpty() && m_areas->isChanged(LocalArea::Faces)) || std::any_of(all.begin(), all.end(), isMeant);
}

QString FaceEditing::title(FacePart part)
{
    return FaceParts::titleOf(part);
}

void FaceEditing::select(const QRectF &face, FacePart part, bool preview)
{
    m_current->endGesture(tr("Edit"));
    m_preview.cancel();
    m_areas->setSelected(-1);
    m_target = {face.isEmpty() ? std::nullopt : std::optional(face), part};
    Q_EMIT targetChanged();
    m_areas->setOverlay(preview ? Faces : -1);
    if (preview) {
        m_preview.after(PreviewTime, [this] {
            if (m_areas->overlay() == Faces)
                m_areas->setOverlay(-1);
        });
    }
}

void FaceEditing::selectAll()
{
    if (m_preview.isWaiting() && m_areas->overlay() == Faces)
        m_areas->setOverlay(-1);
    m_preview.cancel();
    m_target = {};
    Q_EMIT targetChanged();
}

void FaceEditing::toggleMask()
{
    m_preview.cancel();
    m_areas->setOverlay(m_areas->overlay() == Faces ? -1 : Faces);
}

void FaceEditing::adjust(Adjustment adjustment, double value)
{
    m_preview.cancel();
    m_areas->setOverlay(-1);
    const FaceTarget wanted = target();
    if (wanted.isFacesArea())
        return m_areas->adjust(LocalArea::Faces, adjustment, value);
    m_current->adjust([=](PhotoEdit &edit) {
        Tone tone = edit.faceTone(wanted);
        tone[adjustment] = AdjustmentInfo::of(adjustment).quantized(value);
        edit.setFaceTone(tone, wanted);
    });
}

void FaceEditing::reset(Adjustment adjustment)
{
    const FaceTarget wanted = target();
    if (wanted.isFacesArea())
        return m_areas->reset(LocalArea::Faces, adjustment);
    m_current->perform(tr("Reset %1").arg(title(wanted.part)), [=](PhotoEdit &edit) {
        Tone tone = edit.faceTone(wanted);
        tone[adjustment] = 0;
        edit.setFaceTone(tone, wanted);
    });
}

void FaceEditing::resetTarget()
{
    const FaceTarget wanted = target();
    if (wanted.isFacesArea())
        return m_areas->resetArea(LocalArea::Faces);
    m_current->perform(tr("Reset %1").arg(title(wanted.part)), [=](PhotoEdit &edit) { edit.resetFace(wanted); });
}

void FaceEditing::resetAll()
{
    m_current->perform(tr("Reset Faces"), [](PhotoEdit &edit) {
        edit.areas.remove(LocalArea::Faces);
        edit.faceAdjustments.clear();
    });
}
