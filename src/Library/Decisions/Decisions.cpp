#include "Library/Decisions/Decisions.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"

#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"
#include "Photos/Setting.h"

#include <algorithm>

namespace
{
constexpr qsizetype MostAtOnce = 200; // photos that are changed one by one, on the main thread
constexpr auto RecountPause = std::chrono::milliseconds(1500);

Decisions::Change flagChange(FlagMark::Mark mark)
{
    return [flag = FlagMark::flag(mark)](Photo &photo) {
        photo.flag = flag;
        photo.flagFollowsStars = false;
    };
}

QString flagLabel(FlagMark::Mark flag)
{
    return flag == FlagMark::Pick     ? Decisions::tr("Pick")
           : flag == FlagMark::Reject ? Decisions::tr("Reject")
                                      : Decisions::tr("Unflag");
}

// What is no flag at all changes nothing.
bool isKnown(FlagMark::Mark flag)
{
    return flag >= FlagMark::None && flag <= FlagMark::Reject;
}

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
    if (change.before != change.after)
        changes[photo.source] << std::move(change);
}
} // namespace

Decisions::Decisions(Library *library)
    : QObject(library), m_library(library), m_storage(new DecisionStorage(library->sources(), this))
{
    connect(m_storage, &DecisionStorage::written, this, &Decisions::recount);
    connect(m_storage, &DecisionStorage::lost, this, &Decisions::takeBack);
    connect(library->loading(), &Loading::leaving, this, [this] {
        finish();
        m_library->undoHistory()->clear();
    });
}

void Decisions::setRating(int stars, bool advance)
{
    const auto change = [stars = std::clamp(stars, 0, 5)](Photo &photo) {
        photo.rating = stars;
        photo.ratingAuto = false;
        photo.ratingConfirmed = false;
    };
    decide(stars > 0 ? tr("Rating") : tr("Clear Rating"), change, advance);
}

void Decisions::setFlag(FlagMark::Mark flag, bool advance)
{
    if (isKnown(flag))
        decide(flagLabel(flag), flagChange(flag), advance);
}

QStringList Decisions::targets(const QString &clickedID) const
{
    const Selection *selection = m_library->selection();
    const QString id = clickedID.isEmpty() ? selection->selectedID() : clickedID;
    const bool showsSelection = m_library->view()->screen() == ViewState::Screen::Grid;
    if (showsSelection && selection->count() > 1 && selection->contains(id))
        return selection->selection();
    const Photo *photo = clickedID.isEmpty() ? selection->selected() : m_library->photos()->photo(id);
    return photo ? QStringList{id} : QStringList();
}

void Decisions::decide(const QString &label, const Change &change, bool advance)
{
    const VisiblePhotos *visible = m_library->visible();
    const QStringList ids = targets();
    if (ids.isEmpty())
        return;
    const int index = visible->indexOf(ids.first());
    const bool isFollowed = ids.size() == 1 && index >= 0 && index + 1 < visible->count();
    const QString next = isFollowed ? visible->at(index + 1).id : QString();
    const auto decided = [&](Photo &photo) {
        change(photo);
        photo.hasDecision = true;
    };
    if (!undoable(label, ids, decided))
        return;
    countForTaste(int(ids.size()));
    // When the filter hides the photo now, the selection has moved on by itself.
    if (advance && !next.isEmpty() && visible->indexOf(ids.first()) >= 0)
        m_library->selection()->setSelectedID(next);
}

void Decisions::setFlagOf(const QString &photoID, FlagMark::Mark flag)
{
    if (isKnown(flag))
        undoable(flagLabel(flag), {photoID}, flagChange(flag));
}

void Decisions::toggleFlag(const QString &photoID, FlagMark::Mark flag)
{
    const Photo *photo = m_library->photos()->photo(photoID);
    if (!photo)
        return;
    const bool isSuggested = photo->isOnlySuggested();
    const FlagMark::Mark wanted = photo->flagMark() == flag && !isSuggested ? FlagMark::None : flag;
    const QStringList selected = targets();
    if (isKnown(flag))
        undoable(flagLabel(wanted), selected.contains(photoID) ? selected : QStringList{photoID}, flagChange(wanted));
}

void Decisions::clearFlags()
{
    const FilterCounts &counts = m_library->photos()->counts();
    if (counts[Filter::Picked] + counts[Filter::Rejected] == 0)
        return;
    undoableMany(tr("Clear All Flags"), [](PhotoList &photos) {
        QList<int> changed;
        for (int position = 0; position < photos.size(); ++position) {
            // Also one without a flag: no stars give it one again.
            if (!photos[position].flag && !photos[position].flagFollowsStars)
                continue;
            flagChange(FlagMark::None)(photos.edit(position));
            changed << position;
        }
        return changed;
    });
}

std::optional<quint64> Decisions::undoable(const QString &label, const QStringList &photoIDs, const Change &change)
{
    if (photoIDs.size() > MostAtOnce)
        return undoableMany(label, each(photoIDs, change));
    if (!m_library->acceptsDecisions())
        return {};
    const Changes changes = patch(photoIDs, change);
    const auto step = std::make_shared<QList<DecisionChange>>(undoableOf(changes));
    const quint64 number = step->isEmpty() ? 0 : remember(label, step);
    save(changes, FolderSources::Missing::Create, number);
    return number;
}

// The step is there at once: an undo that comes before the change is worked out waits for it.
std::optional<quint64> Decisions::undoableMany(const QString &label, const Work &work)
{
    if (!m_library->acceptsDecisions())
        return {};
    const auto undo = std::make_shared<QList<DecisionChange>>();
    const auto bulk =
        std::make_shared<Bulk>(Bulk{work, FolderSources::Missing::Create, remember(label, undo), {}, true, undo});
    start(bulk, [this, bulk](int) {
        *bulk->undo = std::exchange(bulk->undoable, {});
        if (bulk->undo->isEmpty())
            m_library->undoHistory()->forget(bulk->step);
    });
    return bulk->step;
}

void Decisions::changeMany(Work work, FolderSources::Missing missing, std::function<void(int)> done)
{
    const auto careful = [work = std::move(work), unreadable = m_library->sources()->unreadable()](PhotoList &photos) {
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
    start(std::make_shared<Bulk>(Bulk{careful, missing, 0, {}}), std::move(done));
}

Decisions::Work Decisions::each(const QStringList &photoIDs, const Change &change)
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

void Decisions::Bulk::run(PhotoList &photos)
{
    const PhotoList before = photos;
    changes.clear();
    for (const int position : work(photos)) {
        const Photo &old = before[position];
        if (DecisionSnapshot::of(old) == DecisionSnapshot::of(photos[position]))
            continue;
        settleDecision(photos.edit(position));
        note({old.id, old.path, StoredDecision::of(old), {}}, photos[position], changes);
    }
    if (step != 0)
        undoable = undoableOf(changes);
}

void Decisions::start(const std::shared_ptr<Bulk> &bulk, std::function<void(int)> done)
{
    m_running << bulk;
    m_library->photos()->changeMany([bulk](PhotoList &photos) { bulk->run(photos); },
                                    [this, bulk, done = std::move(done)] {
                                        if (!m_running.removeOne(bulk))
                                            return;
                                        save(bulk->changes, bulk->missing, bulk->step);
                                        if (done)
                                            done(countOf(bulk->changes));
                                        Threads::dispose(std::exchange(bulk->changes, {}));
                                    });
}

void Decisions::finish()
{
    PhotoList photos = m_library->photos()->list();
    for (const auto &running : std::exchange(m_running, {})) {
        if (!running->isWanted)
            continue;
        Bulk bulk{running->work, running->missing, running->step}; // a worker may be at the other one
        bulk.run(photos);
        save(bulk.changes, bulk.missing);
        if (running->undo)
            *running->undo = bulk.undoable; // the next one may take this one back
    }
}

Decisions::Changes Decisions::patch(const QStringList &photoIDs, const Change &change)
{
    PhotoStore *photos = m_library->photos();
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

void Decisions::save(const Changes &changes, FolderSources::Missing missing, quint64 step)
{
    for (auto source = changes.begin(); source != changes.end(); ++source)
        m_storage->save(source.key(), *source, missing, changes.size() == 1 ? step : 0);
}

quint64 Decisions::remember(const QString &label, const Step &step)
{
    return m_library->undoHistory()->registerUndo(
        label, [this, step] { restore(step, true); }, [this, step] { restore(step, false); });
}

void Decisions::restore(const Step &step, bool before)
{
    const auto changes = [step] {
        QHash<QString, DecisionChange> changes;
        for (const DecisionChange &change : std::as_const(*step))
            changes.insert(change.id, change);
        return changes;
    };
    // Stars that were suggested anew since a flag was set aren't part of that step.
    const auto bringBack = [before](const DecisionChange &change, Photo &photo) {
        StoredDecision now = StoredDecision::of(photo);
        now.take(before ? change.before : change.after, change.before.differences(change.after));
        now.decision.applyTo(photo);
    };
    if (step->isEmpty() || step->size() > MostAtOnce) {
        const auto work = [changes, bringBack](PhotoList &photos) {
            const QHash<QString, DecisionChange> wanted = changes();
            return each(wanted.keys(), [&](Photo &photo) { bringBack(wanted[photo.id], photo); })(photos);
        };
        return start(std::make_shared<Bulk>(Bulk{work, FolderSources::Missing::Create, 0, {}, true}), {});
    }
    const QHash<QString, DecisionChange> wanted = changes();
    save(patch(wanted.keys(), [&](Photo &photo) { bringBack(wanted[photo.id], photo); }),
         FolderSources::Missing::Create);
    const QString id = step->first().id;
    if (step->size() == 1 && m_library->visible()->indexOf(id) >= 0)
        m_library->selection()->setSelectedID(id);
}

void Decisions::countForTaste(int decisions)
{
    SettingsStore *settings = m_library->services().settings;
    const int count = int(settings->get(Setting::tasteNewDecisions)) + decisions;
    settings->set(Setting::tasteNewDecisions, count);
    Q_EMIT decided(count);
}

void Decisions::takeBack(const QList<DecisionChange> &photos, const QList<quint64> &steps, const QString &reason)
{
    for (const quint64 step : steps)
        m_library->undoHistory()->forget(step);
    QHash<QString, DecisionChange> held;
    for (const DecisionChange &photo : photos)
        held.insert(photo.id, photo);
    const auto change = [held](Photo &photo) {
        const auto found = held.find(photo.id);
        if (found == held.end() || found->path != photo.path) // another folder may be open by now
            return;
        found->after.decision.applyTo(photo);
        photo.hasDecision = found->after.hasDecision;
    };
    PhotoStore *store = m_library->photos();
    if (held.size() > MostAtOnce)
        store->changeMany([work = each(held.keys(), change)](PhotoList &list) { work(list); });
    for (auto photo = held.begin(); held.size() <= MostAtOnce && photo != held.end(); ++photo) {
        if (const int position = store->position(photo.key()); position >= 0)
            store->patch(position, change);
    }
    if (!photos.isEmpty())
        m_library->status()->flash(
            tr("%Ln change(s) couldn't be stored and were taken back: %1", nullptr, int(photos.size())).arg(reason));
}

void Decisions::recount(const QString &folder)
{
    m_ratedFolders << folder;
    m_recount.after(RecountPause, [this] {
        for (const QString &rated : std::exchange(m_ratedFolders, {}))
            m_library->catalog()->recheck(rated);
    });
}
