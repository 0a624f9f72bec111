#include "Editing/AreaEditing.h"

#include "Edits/LocalAreas.h"

namespace
{
QList<double> listed(LocalArea area, const Tone &tone)
{
    QList<double> values;
    for (const Adjustment adjustment : LocalAreas::adjustments(area))
        values << tone[adjustment];
    return values;
}
} // namespace

AreaEditing::AreaEditing(CurrentEdit *current) : QObject(current), m_current(current)
{
    connect(current, &CurrentEdit::changed, this, [this] {
        ++m_revision;
        Q_EMIT changed();
    });
}

QList<int> AreaEditing::adjustments(LocalArea area)
{
    QList<int> all;
    for (const Adjustment adjustment : LocalAreas::adjustments(area))
        all << int(adjustment);
    return all;
}

QList<double> AreaEditing::values(LocalArea area) const
{
    return listed(area, m_current->edit().localTone(area));
}

QList<double> AreaEditing::automatic(LocalArea area) const
{
    return listed(area, m_current->edit().areaAuto(area));
}

bool AreaEditing::isChanged(LocalArea area) const
{
    return !m_current->edit().localTone(area).isNeutral();
}

bool AreaEditing::hasIntent(LocalArea area) const
{
    return m_current->edit().areas.value(area).intent.has_value();
}

double AreaEditing::level(LocalArea area) const
{
    return m_current->edit().areas.value(area).level.value_or(0);
}

double AreaEditing::pick(LocalArea area) const
{
    const auto intent = m_current->edit().areas.value(area).intent;
    return intent ? intent->pick : 0;
}

QString AreaEditing::title(LocalArea area)
{
    return LocalAreas::titleOf(area);
}

QString AreaEditing::note(LocalArea area)
{
    return LocalAreas::noteOf(area);
}

QString AreaEditing::leftEnd(LocalArea area)
{
    return LocalAreas::intentsOf(area).left;
}

QString AreaEditing::rightEnd(LocalArea area)
{
    return LocalAreas::intentsOf(area).right;
}

void AreaEditing::setSelected(int area)
{
    if (area == m_selected)
        return;
    m_selected = area;
    Q_EMIT selectedChanged();
}

void AreaEditing::setOverlay(int area)
{
    if (area == m_overlay)
        return;
    m_overlay = area;
    Q_EMIT overlayChanged();
}

void AreaEditing::setPointed(int area)
{
    if (area == m_pointed)
        return;
    m_pointed = area;
    Q_EMIT overlayChanged();
}

void AreaEditing::adjust(LocalArea area, Adjustment adjustment, double value)
{
    m_current->adjust([=](PhotoEdit &edit) {
        const double found = edit.areaAuto(area)[adjustment];
        edit.areas[area].manual[adjustment] = AdjustmentInfo::of(adjustment).quantized(value - found);
    });
}

void AreaEditing::setLevel(LocalArea area, double level)
{
    if (!hasIntent(area))
        return;
    m_current->adjust([=](PhotoEdit &edit) {
        edit.areas[area].level = level;
        edit.areas[area].automatic.reset();
    });
}

void AreaEditing::reset(LocalArea area, Adjustment adjustment)
{
    const QString label = tr("Reset %1 %2").arg(title(area), AdjustmentInfo::of(adjustment).label());
    m_current->perform(label, [=](PhotoEdit &edit) {
        const auto local = edit.areas.find(area);
        if (local == edit.areas.end())
            return;
        local->manual[adjustment] = 0;
        if (local->automatic)
            (*local->automatic)[adjustment] = 0;
    });
}

void AreaEditing::resetArea(LocalArea area)
{
    m_current->perform(tr("Reset %1").arg(title(area)), [=](PhotoEdit &edit) { edit.areas.remove(area); });
}

void AreaEditing::resetLevel(LocalArea area)
{
    m_current->perform(tr("Reset %1 Smart Filter").arg(title(area)), [=](PhotoEdit &edit) {
        if (const auto local = edit.areas.find(area); local != edit.areas.end()) {
            local->level.reset();
            local->automatic.reset();
        }
    });
}
