#include "Editing/AutoEdit.h"

#include "Edits/LocalAreas.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/System/HangingDrives.h"
#include "Rendering/Automatic/AutoAdjust.h"

namespace
{
constexpr int PromisesAtOnce = 2; // while one is measured, the next one's areas are found

QString keyOf(const Photo &photo, LocalArea area)
{
    return CurrentEdit::keyOf(photo) + u'|' + LocalAreas::nameOf(area);
}
} // namespace

AutoEdit::AutoEdit(Library *library, CurrentEdit *current, PhotoProbe *probe, MasksAtHand *masks)
    : QObject(current), m_library(library), m_current(current), m_probe(probe), m_masks(masks),
      m_promiseProbe(new PhotoProbe(library->services().pipeline, masks, this))
{
    connect(current, &CurrentEdit::photoChanged, this, &AutoEdit::runningChanged);
    connect(current, &CurrentEdit::photoChanged, this, &AutoEdit::changeAreas);
    connect(library->edits(), &PhotoEdits::enabledChanged, this, &AutoEdit::restart);
    // What is being measured would reach the photo that has the name now.
    connect(library->photos(), &PhotoStore::renamed, this, [this] {
        m_probe->cancel();
        m_promiseProbe->cancel();
        QMetaObject::invokeMethod(this, &AutoEdit::restart, Qt::QueuedConnection);
    });
    // Photos on them would be measured for ever, and the others wait for that.
    connect(HangingDrives::instance(), &HangingDrives::changed, this, &AutoEdit::restartPromises);
    connect(library->loading(), &Loading::opening, this, &AutoEdit::clear);
    connect(library->edits(), &PhotoEdits::settled, this, [this](const QString &photoID) { takePromises({photoID}); });
    connect(library->edits(), &PhotoEdits::replaced, this, &AutoEdit::takeAllPromises);
    takeAllPromises();
}

void AutoEdit::restart()
{
    clear();
    m_waiting.clear();
    m_measured.clear();
    restartPromises();
}

void AutoEdit::restartPromises()
{
    m_promiseProbe->cancel();
    m_promised.clear();
    m_promisedCount = 0;
    // Those of folders that were open before are known here alone.
    for (const Promise &promise : std::exchange(m_measured, {}).values() + std::exchange(m_waiting, {})) {
        if (!m_current->find(promise.photo))
            take(promise);
    }
    takeAllPromises();
    Q_EMIT runningChanged();
}

void AutoEdit::clear()
{
    m_probe->cancel();
    m_running.clear();
    m_usedFaces.clear();
    m_preparing.clear();
    m_nothing.clear();
    m_asked.clear();
    Q_EMIT runningChanged();
    changeAreas();
}

void AutoEdit::forget(const QString &path)
{
    for (const QString &key : CurrentEdit::keysOf(path))
        m_nothing.removeIf([start = key + u'|'](const QString &area) { return area.startsWith(start); });
}

void AutoEdit::setRunning(const QString &photoID, bool running)
{
    if (running)
        m_running.insert(photoID);
    else
        m_running.remove(photoID);
    Q_EMIT runningChanged();
}

AutoEdit::Found AutoEdit::analyze(const PhotoProbe::Material &material, bool withMasks, double amount)
{
    return AutoAdjust::analyze(material.thumbnail, material.faces, withMasks ? material.known() : nullptr, amount);
}

double AutoEdit::amountOf(const Photo &photo) const
{
    const auto edit = m_library->edits()->edit(photo);
    return edit ? AutoAdjust::strengthOf(*edit) : 0;
}

bool AutoEdit::isRunning() const
{
    const Photo *photo = m_current->photo();
    return photo && (m_running.contains(photo->id) || m_promised.contains(photo->path));
}

void AutoEdit::runAuto()
{
    const Photo *photo = m_current->photo();
    if (!photo || isRunning() || !m_library->edits()->canEdit())
        return;
    setRunning(photo->id, true);
    if (m_masks->allMasksFound(CurrentEdit::keyOf(*photo)))
        full(*photo);
    else
        quick(*photo);
}

// The rest is promised, and belongs to the same step: who takes it back meanwhile has taken back both.
void AutoEdit::quick(const Photo &photo)
{
    m_probe->measure(
        photo, PhotoProbe::Needs::Thumbnail,
        [](const PhotoProbe::Material &material) { return analyze(material, false, 1); },
        [this, photo](const Found &found) {
            const auto change = [&](PhotoEdit &edit) {
                edit.automatic = found->tone;
                edit.autoAmount = 1;
                edit.promised.emplace();
            };
            if (found)
                m_current->perform(tr("Auto Edit"), photo, change);
            setRunning(photo.id, false);
        });
}

void AutoEdit::full(const Photo &photo)
{
    m_probe->measure(
        photo, PhotoProbe::Needs::Masks,
        [](const PhotoProbe::Material &material) { return analyze(material, true, 1); },
        [this, photo](const Found &found) {
            setUsedFaces(photo.id, found);
            if (found)
                m_current->perform(tr("Auto Edit"), photo,
                                   [&](PhotoEdit &edit) { edit.applyAuto(*found, 1, {}, true); });
            setRunning(photo.id, false);
        });
}

void AutoEdit::setUsedFaces(const QString &photoID, const Found &found)
{
    if (found && found->usedFaces)
        m_usedFaces.insert(photoID);
    else
        m_usedFaces.remove(photoID);
}

std::optional<AutoEdit::Promise> AutoEdit::promiseOf(const QString &photoID) const
{
    const Photo *photo = m_library->photos()->photo(photoID);
    const auto edit = m_library->edits()->stored(photoID);
    if (!photo || !edit || !edit->promised)
        return {};
    return Promise{*photo, *edit->promised, AutoAdjust::strengthOf(*edit)};
}

void AutoEdit::takePromises(const QStringList &photoIDs)
{
    for (const QString &id : photoIDs) {
        if (const auto promise = promiseOf(id))
            take(*promise);
    }
    if (!m_waiting.isEmpty())
        keepNext();
}

void AutoEdit::take(const Promise &promise)
{
    const QString &path = promise.photo.path;
    if (m_promised.contains(path) || HangingDrives::instance()->contains(path))
        return;
    m_promised.insert(path);
    m_waiting << promise;
    ++m_promisedCount;
}

void AutoEdit::takeAllPromises()
{
    const PhotoEdits::Edits &all = m_library->edits()->all();
    QStringList promised;
    for (auto edit = all.begin(); edit != all.end(); ++edit) {
        if (edit->promised)
            promised << edit.key();
    }
    promised.sort();
    takePromises(promised);
}

void AutoEdit::keepNext()
{
    const auto isShown = [id = m_current->photoID()](const Promise &one) { return one.photo.id == id; };
    const auto shown = std::find_if(m_waiting.begin(), m_waiting.end(), isShown);
    if (shown != m_waiting.end()) // somebody looks at it
        m_waiting.move(shown - m_waiting.begin(), 0);
    while (!m_waiting.isEmpty() && m_promised.size() - m_waiting.size() < PromisesAtOnce) {
        const Promise promise = m_waiting.takeFirst();
        const bool isOpen = m_current->find(promise.photo);
        const auto now = isOpen ? promiseOf(promise.photo.id) : promise;
        if (now)
            keep(*now);
        else
            m_promised.remove(promise.photo.path); // taken back
    }
    if (m_promised.isEmpty())
        m_promisedCount = 0;
    Q_EMIT runningChanged();
}

void AutoEdit::keep(const Promise &promise)
{
    m_measured.insert(promise.photo.path, promise);
    m_promiseProbe->measure(
        promise.photo, PhotoProbe::Needs::Masks,
        [amount = promise.amount](const PhotoProbe::Material &material) { return analyze(material, true, amount); },
        [this, promise](const Found &found) {
            m_promised.remove(promise.photo.path);
            m_measured.remove(promise.photo.path);
            if (found) // else the photo can't be read now, and keeps its promise for another time
                finish(promise, *found);
            keepNext();
        });
}

void AutoEdit::finish(const Promise &promise, const AutoAdjustment &found)
{
    const Photo *now = m_current->find(promise.photo);
    if (!now)
        return m_library->edits()->keepPromiseElsewhere(promise.photo.path, promise.promised, found);
    if (promise.promised.global)
        setUsedFaces(now->id, found);
    m_library->edits()->keepPromise(*now, promise.promised, found);
    takePromises({promise.photo.id}); // it may promise something else by now
}

void AutoEdit::changeAreas()
{
    ++m_areaRevision;
    Q_EMIT areasChanged();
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
    if (hasNothing(area) && !m_current->edit().areas.value(area).intent)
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
    if (!photo)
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
    changeAreas();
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
                m_library->edits()->keep(*now, area, answer.found->intents.value(area));
            } else if (answer.found && answer.isWhole) {
                m_nothing.insert(key);
            }
            changeAreas();
            if (!isFound && m_asked.remove(key))
                Q_EMIT areaHasNothing();
            for (const auto &next : isFound ? waiting : decltype(waiting)())
                next(photo);
        });
}
