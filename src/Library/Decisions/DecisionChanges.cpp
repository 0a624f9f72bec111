#include "Library/Decisions/DecisionChanges.h"

#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"

#include <algorithm>

namespace
{
constexpr qsizetype MostAtOnce = 200; // photos that are changed one by one, on the main thread
constexpr auto StoredPause = std::chrono::milliseconds(1500);

int countOf(const QMap<int, QList<DecisionChange>> &changes)
{
    qsizetype count = 0;
    for (const QList<DecisionChange> &list : changes)
        count += list.size();
    return int(count);
}

// Those that undo can bring back: not the ones that only became decided.
QList<DecisionChange> undoableOf(const QMap<int, QList<DecisionChange>> &changes)
{
    QList<DecisionChange> all;
    for (const QList<DecisionChange> &list : changes) {
        std::copy_if(list.begin(), list.end(), std::back_inserter(all),
                     [](const DecisionChange &change) { return change.before.decision != change.after.decision; });
    }
    return all;
}

void note(DecisionChange change, const Photo &photo, QMap<int, QList<DecisionChange>> &changes)
{
    change.after = StoredDecision::of(photo);
    if (photo.isUnread)
        change.replaced = std::make_shared<ReplacedDecision>();
    if (change.before != change.after)
        changes[photo.source] << std::move(change);
}

// Their databases hold what the undone changes replaced, which may not be known here yet.
void noteReturned(const QList<DecisionChange> &undone, QMap<int, QList<DecisionChange>> &changes)
{
    QHash<QString, std::shared_ptr<const ReplacedDecision>> replaced;
    for (const DecisionChange &change : undone) {
        if (change.replaced)
            replaced.insert(change.id, change.replaced);
    }
    if (replaced.isEmpty())
        return;
    for (QList<DecisionChange> &photos : changes) {
        for (DecisionChange &photo : photos)
            photo.returned = replaced.value(photo.id);
    }
}
} // namespace

DecisionChanges::DecisionChanges(const Parts &parts, QObject *parent)
    : QObject(parent), m_parts(parts), m_storage(new DecisionStorage(parts.sources, this))
{
    connect(m_storage, &DecisionStorage::written, this, &DecisionChanges::tellStored);
    connect(parts.photos, &PhotoStore::renamed, m_storage, &DecisionStorage::followNames);
    connect(m_storage, &DecisionStorage::lost, this, &DecisionChanges::takeBack);
    connect(m_storage, &DecisionStorage::found, this, &DecisionChanges::showHeld);
    connect(parts.loading, &Loading::leaving, this, [this] {
        finish();
        m_parts.undoHistory->clear();
    });
}

std::optional<quint64> DecisionChanges::undoable(const QString &label, const QStringList &photoIDs,
                                                 const Change &change)
{
    if (!canShowAtOnce(photoIDs.size()))
        return undoableMany(label, each(photoIDs, change));
    if (!m_parts.loading->acceptsDecisions())
        return {};
    const Changes changes = patch(photoIDs, change);
    const auto step = std::make_shared<QList<DecisionChange>>(undoableOf(changes));
    const quint64 number = step->isEmpty() ? 0 : remember(label, step);
    save(changes, FolderSources::Missing::Create, number);
    return number;
}

// Few photos wait as well while the user's last change of many is worked out: it would come out on top of theirs.
bool DecisionChanges::canShowAtOnce(qsizetype photos) const
{
    const auto isWanted = [](const std::shared_ptr<Bulk> &bulk) { return bulk->order.isWanted; };
    return photos <= MostAtOnce && std::none_of(m_running.begin(), m_running.end(), isWanted);
}

// The step is there at once: an undo that comes before the change is worked out waits for it.
std::optional<quint64> DecisionChanges::undoableMany(const QString &label, const Work &work)
{
    if (!m_parts.loading->acceptsDecisions())
        return {};
    const auto undo = std::make_shared<QList<DecisionChange>>();
    const quint64 step = remember(label, undo);
    start({work, FolderSources::Missing::Create, step, true, [this, undo](Bulk &bulk) {
               *undo = std::exchange(bulk.undoable, {});
               if (undo->isEmpty())
                   m_parts.undoHistory->forgetEmpty(bulk.order.step);
           }});
    return step;
}

void DecisionChanges::changeMany(Work work, Found found, std::function<void(int)> done)
{
    const auto careful = [work = std::move(work), unreadable = m_parts.sources->unreadable()](PhotoList &photos) {
        const PhotoList before = photos;
        QList<int> changed = work(photos);
        changed.removeIf([&](int position) {
            const bool isKept = unreadable.contains(photos[position].source);
            if (isKept)
                photos.edit(position) = before[position];
            return isKept;
        });
        return changed;
    };
    const bool isImported = found == Found::InFiles;
    const auto missing = isImported ? FolderSources::Missing::Skip : FolderSources::Missing::Create;
    const auto ended = [done = std::move(done)](Bulk &bulk) {
        if (done)
            done(countOf(bulk.changes));
    };
    start({.work = careful, .missing = missing, .done = ended, .isImported = isImported});
}

void DecisionChanges::change(const QStringList &photoIDs, const Change &change, quint64 step, const Ready &ready,
                             const Step &undone)
{
    if (photoIDs.size() > MostAtOnce)
        return start(
            {.work = each(photoIDs, change), .step = step, .isWanted = true, .ready = ready, .undone = undone});
    Changes changes;
    for (const QString &id : photoIDs) {
        if (const Photo *photo = m_parts.photos->photo(id)) {
            Photo changed = *photo;
            change(changed);
            note({photo->id, photo->path, StoredDecision::of(*photo), {}}, changed, changes);
        }
    }
    if (undone)
        noteReturned(*undone, changes);
    ready(changes);
    for (const QList<DecisionChange> &photos : std::as_const(changes)) {
        for (const DecisionChange &photo : photos)
            m_parts.photos->patch(m_parts.photos->position(photo.id),
                                  [&](Photo &shown) { photo.after.applyTo(shown); });
    }
    save(changes, FolderSources::Missing::Create, step);
}

DecisionChanges::Work DecisionChanges::each(const QStringList &photoIDs, const Change &change)
{
    return [photoIDs, change](PhotoList &photos) {
        const QSet<QString> ids(photoIDs.begin(), photoIDs.end());
        QList<int> changed;
        for (int position = 0; position < photos.size(); ++position) {
            if (!ids.contains(photos[position].id))
                continue;
            change(photos.edit(position));
            changed << position;
        }
        return changed;
    };
}

void DecisionChanges::Bulk::run(PhotoList &photos)
{
    const PhotoList before = photos;
    changes.clear();
    for (const int position : order.work(photos)) {
        const Photo &old = before[position];
        const DecisionChange change{old.id, old.path, StoredDecision::of(old), {}, {}, order.isImported};
        if (!change.before.hasSameStarsAndFlag(StoredDecision::of(photos[position])))
            settleDecision(photos.edit(position));
        note(change, photos[position], changes);
    }
    if (order.step != 0)
        undoable = undoableOf(changes);
    if (order.undone)
        noteReturned(*order.undone, changes);
}

void DecisionChanges::start(const Bulk::Order &order)
{
    const auto bulk = std::make_shared<Bulk>(Bulk{order});
    m_running << bulk;
    m_parts.photos->changeMany([bulk](PhotoList &photos) { bulk->run(photos); },
                               [this, bulk] {
                                   if (m_running.removeOne(bulk))
                                       end(*bulk);
                               },
                               [bulk] { announce(*bulk); });
}

void DecisionChanges::announce(const Bulk &bulk)
{
    if (bulk.order.ready)
        bulk.order.ready(bulk.changes);
}

void DecisionChanges::end(Bulk &bulk)
{
    save(bulk.changes, bulk.order.missing, bulk.order.step);
    if (bulk.order.done)
        bulk.order.done(bulk);
    Threads::dispose(std::exchange(bulk.changes, {}));
}

void DecisionChanges::finish()
{
    PhotoList photos = m_parts.photos->list();
    for (const auto &running : std::exchange(m_running, {})) {
        if (!running->order.isWanted)
            continue;
        Bulk bulk{running->order}; // a worker may be at the other one
        bulk.run(photos);
        announce(bulk);
        end(bulk); // the next one may take this one back
    }
}

DecisionChanges::Changes DecisionChanges::patch(const QStringList &photoIDs, const Change &change)
{
    PhotoStore *photos = m_parts.photos;
    Changes changes;
    for (const QString &id : photoIDs) {
        const int position = photos->position(id);
        if (position < 0)
            continue;
        photos->patch(position, [&](Photo &photo) {
            const DecisionChange before{photo.id, photo.path, StoredDecision::of(photo), {}};
            change(photo);
            if (!before.before.hasSameStarsAndFlag(StoredDecision::of(photo)))
                settleDecision(photo);
            note(before, photo, changes);
        });
    }
    return changes;
}

void DecisionChanges::save(const Changes &changes, FolderSources::Missing missing, quint64 step)
{
    for (auto source = changes.begin(); source != changes.end(); ++source)
        m_storage->save(source.key(), *source, missing, changes.size() == 1 ? step : 0);
}

quint64 DecisionChanges::remember(const QString &label, const Step &step)
{
    const auto follow = [step](const RenamedPhotos &renamed) {
        for (DecisionChange &change : *step)
            renamed.follow(change.id, change.path);
    };
    return m_parts.undoHistory->registerUndo(
        label, [this, step] { restore(step, true); }, [this, step] { restore(step, false); }, follow);
}

void DecisionChanges::restore(const Step &step, bool before)
{
    const auto changes = [step] {
        QHash<QString, DecisionChange> changes;
        for (DecisionChange change : std::as_const(*step)) {
            change.before = change.former();
            changes.insert(change.id, change);
        }
        return changes;
    };
    // Stars that were suggested anew since a flag was set aren't part of that step.
    const auto bringBack = [before](const DecisionChange &change, Photo &photo) {
        if (photo.isUnread && !change.replaced) // its file came since: the next card's photo may have the name
            return;
        StoredDecision now = StoredDecision::of(photo);
        now.take(before ? change.before : change.after, change.before.differences(change.after));
        now.decision.applyTo(photo);
    };
    const auto tell = [this, step] {
        if (step->size() == 1)
            Q_EMIT restored(step->first().id);
    };
    if (step->isEmpty() || !canShowAtOnce(step->size())) {
        const auto work = [changes, bringBack](PhotoList &photos) {
            const QHash<QString, DecisionChange> wanted = changes();
            return each(wanted.keys(), [&](Photo &photo) { bringBack(wanted[photo.id], photo); })(photos);
        };
        return start(
            {.work = work, .isWanted = true, .done = [tell](Bulk &) { tell(); }, .undone = before ? step : nullptr});
    }
    const QHash<QString, DecisionChange> wanted = changes();
    Changes restored = patch(wanted.keys(), [&](Photo &photo) { bringBack(wanted[photo.id], photo); });
    if (before)
        noteReturned(*step, restored);
    save(restored, FolderSources::Missing::Create);
    tell();
}

void DecisionChanges::takeBack(const QList<DecisionChange> &photos, const QList<quint64> &steps, const QString &reason)
{
    for (const quint64 step : steps)
        m_parts.undoHistory->forget(step);
    showHeld(photos);
    if (!photos.isEmpty())
        m_parts.status->flash(
            tr("%Ln change(s) couldn't be stored and were taken back: %1", nullptr, int(photos.size())).arg(reason));
}

void DecisionChanges::showHeld(const QList<DecisionChange> &photos)
{
    QHash<QString, DecisionChange> held;
    for (const DecisionChange &photo : photos)
        held.insert(photo.id, photo);
    const auto change = [held](Photo &photo) {
        const auto found = held.find(photo.id);
        if (found == held.end() || found->path != photo.path) // another folder may be open by now
            return;
        if (found->before.hasSameStarsAndFlag(found->after)) // only turned, and its stars may have been read since
            return;
        found->after.decision.applyTo(photo);
        photo.hasDecision = found->after.hasDecision;
    };
    PhotoStore *store = m_parts.photos;
    if (held.size() > MostAtOnce)
        store->changeMany([work = each(held.keys(), change)](PhotoList &list) { work(list); });
    for (auto photo = held.begin(); held.size() <= MostAtOnce && photo != held.end(); ++photo) {
        if (const int position = store->position(photo.key()); position >= 0)
            store->patch(position, change);
    }
}

void DecisionChanges::tellStored(const QString &folder)
{
    m_storedFolders << folder;
    m_pause.after(StoredPause, [this] {
        for (const QString &written : std::exchange(m_storedFolders, {}))
            Q_EMIT stored(written);
    });
}
