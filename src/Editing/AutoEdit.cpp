#include "Editing/AutoEdit.h"

#include "Edits/LocalAreas.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/Loading.h"
#include "Library/UndoHistory.h"
#include "Rendering/Automatic/AutoAdjust.h"

namespace
{
QString keyOf(const Photo &photo, LocalArea area)
{
    return CurrentEdit::keyOf(photo) + u'|' + LocalAreas::nameOf(area);
}
} // namespace

AutoEdit::AutoEdit(Library *library, CurrentEdit *current, PhotoProbe *probe, MasksAtHand *masks)
    : QObject(current), m_library(library), m_current(current), m_probe(probe), m_masks(masks)
{
    connect(current, &CurrentEdit::photoChanged, this, &AutoEdit::runningChanged);
    connect(current, &CurrentEdit::photoChanged, this, &AutoEdit::areasChanged);
    connect(library->edits(), &PhotoEdits::enabledChanged, this, &AutoEdit::clear);
    connect(library->loading(), &Loading::opening, this, &AutoEdit::clear);
    connect(library->undoHistory(), &UndoHistory::undone, this, [this](quint64 step) {
        if (!m_running.isEmpty())
            m_undone.insert(step);
    });
}

void AutoEdit::clear()
{
    m_probe->cancel();
    m_running.clear();
    m_usedFaces.clear();
    m_undone.clear();
    m_preparing.clear();
    m_nothing.clear();
    m_asked.clear();
    Q_EMIT runningChanged();
    Q_EMIT areasChanged();
}

void AutoEdit::setRunning(const QString &photoID, bool running)
{
    if (running)
        m_running.insert(photoID);
    else
        m_running.remove(photoID);
    if (m_running.isEmpty())
        m_undone.clear();
    Q_EMIT runningChanged();
}

AutoEdit::Found AutoEdit::analyze(const PhotoProbe::Material &material, bool withMasks, double amount)
{
    return AutoAdjust::analyze(material.thumbnail, material.faces, withMasks ? material.known() : nullptr, amount);
}

double AutoEdit::amountOf(const Photo &photo) const
{
    const auto edit = m_library->edits()->edit(photo);
    return edit && edit->automatic ? edit->autoAmount : 0;
}

void AutoEdit::runAuto()
{
    const Photo *photo = m_current->photo();
    if (!photo || m_running.contains(photo->id) || !m_library->edits()->canEdit())
        return;
    setRunning(photo->id, true);
    if (m_masks->kept(CurrentEdit::keyOf(*photo)))
        full(*photo, 0);
    else
        quick(*photo);
}

void AutoEdit::quick(const Photo &photo)
{
    m_probe->measure(
        photo, PhotoProbe::Needs::Thumbnail,
        [](const PhotoProbe::Material &material) { return analyze(material, false, 1); },
        [this, photo](const Found &found) {
            const auto change = [&](PhotoEdit &edit) {
                edit.automatic = found->tone;
                edit.autoAmount = 1;
            };
            full(photo, found ? m_current->perform(tr("Auto Edit"), photo, change) : 0);
        });
}

void AutoEdit::full(const Photo &photo, quint64 quickStep)
{
    m_probe->measure(
        photo, PhotoProbe::Needs::Masks,
        [](const PhotoProbe::Material &material) { return analyze(material, true, 1); },
        [this, photo, quickStep](const Found &found) { finish(photo, found, quickStep); });
}

void AutoEdit::finish(const Photo &photo, const Found &found, quint64 quickStep)
{
    const bool isUndone = m_undone.contains(quickStep);
    setRunning(photo.id, false);
    const Photo *now = m_current->find(photo);
    if (!found || !now || isUndone)
        return;
    if (found->usedFaces)
        m_usedFaces.insert(photo.id);
    else
        m_usedFaces.remove(photo.id);
    const auto change = [&](PhotoEdit &edit) { edit.applyAuto(*found, 1, {}, true); };
    PhotoEdit edit = m_library->edits()->edit(*now).value_or(PhotoEdit());
    change(edit);
    // Both looks are one step, unless the user did something in between.
    if (!m_library->edits()->extend(quickStep, *now, edit))
        m_current->perform(tr("Auto Edit"), photo, change);
    Q_EMIT runningChanged();
}

void AutoEdit::measure(const Photo &photo, const Transfer &transfer)
{
    if (m_running.contains(photo.id))
        return;
    setRunning(photo.id, true);
    const double amount = transfer.global ? transfer.amount : amountOf(photo);
    m_probe->measure(
        photo, PhotoProbe::Needs::Masks,
        [amount](const PhotoProbe::Material &material) { return analyze(material, true, amount); },
        [this, photo, transfer](const Found &found) {
            const bool isUndone = m_undone.contains(transfer.step);
            setRunning(photo.id, false);
            const Photo *now = m_current->find(photo);
            if (!found || !now || isUndone)
                return;
            PhotoEdit edit = m_library->edits()->edit(*now).value_or(PhotoEdit());
            edit.applyAuto(*found, transfer.amount, transfer.levels, transfer.global);
            if (!m_library->edits()->extend(transfer.step, *now, edit))
                m_library->edits()->replace(*now, edit);
        });
}

bool AutoEdit::isPreparing(LocalArea area) const
{
    const Photo *photo = m_current->photo();
    return photo && m_preparing.contains(keyOf(*photo, area));
}

bool AutoEdit::hasNothing(LocalArea area) const
{
    const Photo *photo = m_current->photo();
    return photo && m_nothing.contains(keyOf(*photo, area));
}

void AutoEdit::prepareArea(LocalArea area)
{
    prepare(area, {});
}

void AutoEdit::applyRecommendedArea(LocalArea area)
{
    if (hasNothing(area))
        return Q_EMIT areaHasNothing();
    if (const Photo *photo = m_current->photo())
        m_asked.insert(keyOf(*photo, area));
    prepare(area, [this, area](const Photo &photo) { apply(area, photo); });
}

void AutoEdit::apply(LocalArea area, const Photo &photo)
{
    m_asked.remove(keyOf(photo, area));
    const Photo *now = m_current->find(photo);
    const auto edit = now ? m_library->edits()->edit(*now) : std::nullopt;
    if (!edit || !edit->areas.value(area).intent)
        return;
    m_current->perform(tr("%1 Smart Filter").arg(LocalAreas::titleOf(area)), photo,
                       [area](PhotoEdit &changed) { changed.applyRecommendedAreaAuto(area); });
    const auto changed = m_library->edits()->edit(*now);
    Q_EMIT areaApplied(int(area), changed ? changed->areas.value(area).level.value_or(0) : 0);
}

void AutoEdit::prepare(LocalArea area, const std::function<void(const Photo &)> &done)
{
    const Photo *photo = m_current->photo();
    if (!photo || !m_library->edits()->canEdit())
        return;
    if (m_current->edit().areas.value(area).intent) {
        if (done)
            done(*photo);
        return;
    }
    const QString key = keyOf(*photo, area);
    if (m_nothing.contains(key))
        return;
    const bool isRunning = m_preparing.contains(key);
    m_preparing[key] << (done ? done : [](const Photo &) {});
    if (isRunning)
        return;
    Q_EMIT areasChanged();
    struct Answer {
        Found found;
        bool isWhole = false; // else it is worth another look later
    };
    m_probe->measure(
        *photo, PhotoProbe::Needs::Masks,
        [amount = amountOf(*photo)](const PhotoProbe::Material &material) {
            return Answer{analyze(material, true, amount), material.masks && material.masks->complete};
        },
        [this, photo = *photo, area, key](const Answer &answer) {
            const auto waiting = m_preparing.take(key);
            const Photo *now = m_current->find(photo);
            const bool isFound = answer.found && answer.found->intents.contains(area);
            if (now && isFound) {
                PhotoEdit edit = m_library->edits()->edit(*now).value_or(PhotoEdit());
                if (!edit.areas[area].intent)
                    edit.areas[area].intent = answer.found->intents.value(area);
                m_library->edits()->keep(*now, edit);
            } else if (answer.found && answer.isWhole) {
                m_nothing.insert(key);
            }
            ++m_areaRevision;
            Q_EMIT areasChanged();
            if (!isFound && m_asked.remove(key))
                Q_EMIT areaHasNothing();
            for (const auto &next : isFound ? waiting : decltype(waiting)())
                next(photo);
        });
}
