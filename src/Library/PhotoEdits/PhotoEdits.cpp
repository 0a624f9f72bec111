#include "Library/PhotoEdits/PhotoEdits.h"

#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Library/UndoHistory.h"

namespace
{
constexpr qsizetype MostTold = 200; // photos, one by one
constexpr auto Pause = std::chrono::seconds(5);

// Most photos have none, which takes no room then.
std::shared_ptr<const PhotoEdit> shared(const std::optional<PhotoEdit> &edit)
{
    return edit ? std::make_shared<const PhotoEdit>(*edit) : nullptr;
}

// Changes with their photos, in the order of these: databases store neighbours much faster.
template <typename Changes, typename Find>
auto inOrder(Changes &changes, const Find &find)
{
    QList<std::pair<const Photo *, decltype(changes.begin())>> all;
    all.reserve(changes.size());
    for (auto change = changes.begin(); change != changes.end(); ++change) {
        if (const Photo *photo = find(change))
            all.append({photo, change});
    }
    std::sort(all.begin(), all.end(), [](const auto &a, const auto &b) { return std::less()(a.first, b.first); });
    return all;
}
} // namespace

PhotoEdits::PhotoEdits(const Parts &parts, QObject *parent)
    : QObject(parent), m_parts(parts), m_storage(new EditStorage(parts.sources, parts.databases, this))
{
    // The photo of a drag must be stored while its folder is still known.
    connect(parts.loading, &Loading::leaving, this, &PhotoEdits::finish);
    connect(parts.loading, &Loading::opening, this, [this] {
        m_loading.cancel();
        m_again.cancel();
        m_steps.clear();
        m_turns.clear();
        m_intents.clear();
        m_isRead = false;
        putAll({});
    });
    connect(parts.photos, &PhotoStore::renamed, this, &PhotoEdits::followNames);
    connect(m_storage, &EditStorage::finished, this, &PhotoEdits::written);
    connect(m_storage, &EditStorage::stored, this, &PhotoEdits::storedIn);
    connect(m_storage, &EditStorage::failed, this, [this](QString reason) {
        if (reason.endsWith(u'.'))
            reason.chop(1);
        m_parts.status->flash(tr("The edit couldn't be stored yet: %1. Quirn keeps it and tries again.").arg(reason));
    });
}

void PhotoEdits::announce(const QString &photoID)
{
    Q_EMIT changed(photoID);
    if (adjustingID() != photoID)
        Q_EMIT settled(photoID);
}

void PhotoEdits::setEnabled(bool enabled)
{
    if (enabled == m_isEnabled)
        return;
    finish();
    m_loading.cancel();
    m_intents.clear();
    m_isRead = false;
    m_isEnabled = enabled;
    putAll({});
    load();
    Q_EMIT enabledChanged();
}

bool PhotoEdits::canEdit() const
{
    return m_isEnabled && m_isRead && m_parts.loading->acceptsDecisions();
}

bool PhotoEdits::canEdit(const Photo &photo) const
{
    return !m_parts.sources->unreadable().contains(photo.source) && m_known.contains(photo.id) && canEdit() &&
           (m_edits.contains(photo.id) || m_isFileRead(photo));
}

PhotoEdits::Edit PhotoEdits::stored(const QString &photoID) const
{
    const auto found = m_edits.constFind(photoID);
    return found == m_edits.cend() ? Edit() : Edit(*found);
}

PhotoEdits::Edit PhotoEdits::edit(const Photo &photo) const
{
    if (!m_isEnabled)
        return {};
    const Edit own = stored(photo.id);
    return withIntents(photo.id, own ? own : m_fileEdit(photo));
}

PhotoEdits::Edit PhotoEdits::withIntents(const QString &photoID, Edit edit) const
{
    const auto measured = m_intents.constFind(photoID);
    if (measured == m_intents.cend())
        return edit;
    if (!edit)
        edit.emplace();
    for (auto intent = measured->begin(); intent != measured->end(); ++intent) {
        auto &own = edit->areas[intent.key()].intent;
        if (!own)
            own = *intent;
    }
    return edit;
}

PhotoEdits::Edit PhotoEdits::settledEdit(const Photo &photo) const
{
    if (!m_gesture || m_gesture->id != photo.id)
        return edit(photo);
    return m_gesture->before ? m_gesture->before : m_fileEdit(photo);
}

PhotoEdits::IsUnsaved PhotoEdits::isUnsaved() const
{
    return [edits = m_edits](const Photo &photo, const MetadataWriter::Current &file) {
        const auto own = edits.constFind(photo.id);
        return own != edits.cend() && (own->promised || file.misses(*own, photo.rotation));
    };
}

void PhotoEdits::change(const Photo &photo, const PhotoEdit &edit)
{
    if (m_gesture && m_gesture->id != photo.id)
        endGesture(tr("Edit"));
    const bool isFirst = !m_gesture;
    if (isFirst)
        m_gesture = Change{photo.id, photo.path, stored(photo.id), {}, shared(m_fileEdit(photo))};
    put(photo.id, edit);
    if (isFirst)
        Q_EMIT adjustingChanged();
    Q_EMIT edited({photo.id});
}

void PhotoEdits::finish()
{
    if (!m_gesture)
        return;
    const Change change = *std::exchange(m_gesture, {});
    const Photo *photo = find(change);
    const Edit now = stored(change.id);
    if (photo && now && !own(*photo, change.before, *now))
        put(photo->id, {});
    if (photo && (change.before || stored(change.id)))
        save(*photo);
    Q_EMIT adjustingChanged();
    Q_EMIT settled(change.id);
}

void PhotoEdits::endGesture(const QString &label)
{
    if (!m_gesture)
        return;
    Change change = *m_gesture;
    finish();
    change.after = stored(change.id);
    remember(label, std::make_shared<Step::element_type>(Step::element_type{{change.path, change}}));
}

void PhotoEdits::dropGesture()
{
    if (!m_gesture)
        return;
    const Change change = *std::exchange(m_gesture, {});
    put(change.id, change.before);
    Q_EMIT adjustingChanged();
}

quint64 PhotoEdits::perform(const QString &label, const Edits &edits)
{
    endGesture(tr("Edit"));
    const auto step = std::make_shared<Step::element_type>();
    step->reserve(edits.size());
    const auto byID = [this](const auto &edit) { return m_parts.photos->photo(edit.key()); };
    changeAll(edits.size(), [&] {
        for (const auto &[photo, edit] : inOrder(edits, byID)) {
            Change &change =
                *step->insert(photo->path, {photo->id, photo->path, stored(photo->id), {}, shared(m_fileEdit(*photo))});
            put(photo->id, own(*photo, change.before, *edit));
            change.after = stored(photo->id);
            if (change.before || change.after)
                save(*photo);
        }
    });
    Q_EMIT edited(edits.keys());
    return remember(label, step);
}

void PhotoEdits::keepPromise(const Photo &photo, const PromisedAuto &promised, const AutoAdjustment &found)
{
    refine(photo, [&](PhotoEdit &edit) {
        if (edit.promised == promised)
            edit.keepPromise(found);
    });
}

void PhotoEdits::refine(const Photo &photo, const std::function<void(PhotoEdit &)> &change)
{
    const auto refined = [&](PhotoEdit edit) {
        change(edit);
        return edit.quantized();
    };
    const auto refine = [&](PhotoEdit &edit) { edit = refined(edit); };
    changeSteps(photo.path, refine);
    if (m_gesture && m_gesture->path == photo.path && m_gesture->before)
        refine(*m_gesture->before);
    const Edit now = stored(photo.id);
    if (!now || refined(*now) == *now)
        return;
    put(photo.id, refined(*now));
    if (adjustingID() != photo.id)
        save(photo); // else the end of the drag does
}

void PhotoEdits::changeAll(qsizetype photos, const std::function<void()> &change)
{
    m_tellsEach = photos <= MostTold;
    if (!m_tellsEach)
        m_edits.reserve(m_parts.photos->count());
    m_parts.sources->batched(change);
    if (!std::exchange(m_tellsEach, true))
        Q_EMIT replaced();
}

void PhotoEdits::replace(const Photo &photo, const PhotoEdit &edit)
{
    put(photo.id, edit);
    save(photo);
}

void PhotoEdits::keep(const Photo &photo, LocalArea area, const AreaIntent &intent)
{
    m_intents[photo.id].insert(area, intent);
    Q_EMIT changed(photo.id);
}

void PhotoEdits::put(const QString &photoID, const Edit &edit)
{
    // A value that isn't a number differs from itself: it could never be stored.
    if (edit && !(*edit == *edit))
        return;
    if (edit)
        m_edits.insert(photoID, edit->quantized());
    else
        m_edits.remove(photoID);
    if (m_loading.isRunning())
        m_changedWhileLoading.insert(photoID);
    if (m_tellsEach)
        announce(photoID);
}

void PhotoEdits::putAll(const Edits &edits)
{
    if (edits == m_edits)
        return;
    Threads::dispose(std::exchange(m_edits, edits));
    Q_EMIT replaced();
}

void PhotoEdits::save(const Photo &photo)
{
    const auto edit = m_edits.constFind(photo.id);
    const QString unreadable = m_unreadable.value(photo.id);
    if (edit != m_edits.cend())
        m_storage->save(photo, *edit);
    else if (!unreadable.isEmpty())
        m_storage->saveText(photo, unreadable);
    else
        m_storage->remove(photo);
}

quint64 PhotoEdits::remember(const QString &label, const Step &step)
{
    step->removeIf([](auto change) { return change->before == change->after; });
    for (Change &change : *step)
        change.turns = m_turns.value(change.path);
    if (step->isEmpty())
        return 0;
    m_steps.removeIf([](const auto &old) { return old.expired(); });
    m_steps << step;
    return m_parts.undoHistory->registerUndo(
        label, [this, step] { restore(step, true); }, [this, step] { restore(step, false); });
}

void PhotoEdits::restore(const Step &step, bool before)
{
    if (!m_isEnabled)
        return;
    finish();
    QStringList photoIDs;
    changeAll(step->size(), [&] {
        for (const auto &[photo, change] : inOrder(*step, [this](const auto &change) { return find(*change); })) {
            photoIDs << photo->id;
            follow(*change);
            const Edit &edit = before ? change->before : change->after;
            // Without one, the photo follows its file. What was written there since mustn't take the place of what it
            // held then, but what another program made of it stays.
            put(photo->id, edit || !isOurs(*photo) ? edit : change->file ? *change->file : PhotoEdit());
            save(*photo);
        }
    });
    Q_EMIT edited(photoIDs);
    if (step->size() == 1)
        Q_EMIT restored(step->begin()->id);
}

// Kept nevertheless, it would one day replace what another program makes of the photo.
PhotoEdits::Edit PhotoEdits::own(const Photo &photo, const Edit &before, const PhotoEdit &edit) const
{
    const Edit file = m_fileEdit(photo);
    const bool isFree = !file && m_isFileRead(photo) && !isOurs(photo);
    if (before && !isFree)
        return edit;
    static const PhotoEdit none = PhotoEdit().quantized();
    const Edit given = withIntents(photo.id, file);
    const bool isBack = withIntents(photo.id, edit.quantized()) == (given ? given->quantized() : none);
    return isBack ? Edit() : edit;
}

const Photo *PhotoEdits::find(const Change &change) const
{
    // Another folder can have a photo with the same name, and so can a file that came since and isn't read yet.
    const Photo *photo = m_parts.photos->photo(change.id);
    return photo && photo->path == change.path && !photo->isUnread ? photo : nullptr;
}

void PhotoEdits::load()
{
    m_again.cancel();
    if (!m_isEnabled || m_parts.photos->count() == 0) {
        Q_EMIT loaded();
        return;
    }
    const QList<FolderSource> sources = m_parts.sources->list();
    m_changedWhileLoading.clear();
    const auto read = [sources, photos = m_parts.photos->list(), wait = m_parts.sources->barrier(sources)] {
        if (wait)
            wait();
        return EditStorage::read(sources, photos);
    };
    m_loading.start(
        Threads::pool(Urgency::User),
        [read, lending = m_parts.lending](const std::stop_token &) {
            EditStorage::Stored stored;
            lending->use([&] { stored = read(); });
            return stored;
        },
        [this](EditStorage::Stored &&stored) {
            take(stored);
            const QHash<QString, EditStorage::Edit> waiting = m_storage->waiting();
            for (auto edit = waiting.begin(); edit != waiting.end(); ++edit) {
                const QString id = m_parts.sources->photoID(edit.key());
                if (id.isEmpty())
                    continue;
                if (*edit)
                    stored.edits.insert(id, **edit);
                else
                    stored.edits.remove(id);
            }
            // What the user did meanwhile is newer than what was read.
            for (const QString &id : std::exchange(m_changedWhileLoading, {})) {
                if (const Edit edit = this->stored(id))
                    stored.edits.insert(id, *edit);
                else
                    stored.edits.remove(id);
            }
            if (m_gesture && m_edits.contains(m_gesture->id))
                stored.edits.insert(m_gesture->id, m_edits.value(m_gesture->id));
            m_unreadable = stored.unreadable;
            m_isRead = true;
            putAll(stored.edits);
            Q_EMIT loaded();
        });
}

// What can't be read now isn't gone: another program may have locked the database a moment ago.
void PhotoEdits::take(EditStorage::Stored &stored)
{
    Threads::dispose(std::exchange(m_known, stored.known));
    if (stored.unread.isEmpty())
        return;
    for (auto edit = m_edits.cbegin(); edit != m_edits.cend(); ++edit) {
        if (m_parts.photos->photo(edit.key()) && !m_known.contains(edit.key()))
            stored.edits.insert(edit.key(), *edit);
    }
    // Where the stars can't be read either, the folder's next reading comes here, too.
    if (!m_parts.sources->unreadable().contains(stored.unread))
        m_again.after(Pause, [this] { load(); });
}

void PhotoEdits::follow(Change &change) const
{
    const int now = m_turns.value(change.path);
    const int by = now - std::exchange(change.turns, now);
    if ((by & 3) == 0)
        return;
    for (Edit *edit : {&change.before, &change.after}) {
        if (*edit)
            *edit = (*edit)->turned(by);
    }
    if (change.file)
        change.file = shared(change.file->turned(by));
}

void PhotoEdits::changeSteps(const QString &path, const std::function<void(PhotoEdit &)> &change)
{
    for (const auto &known : std::as_const(m_steps)) {
        const Step step = known.lock();
        const auto found = step ? step->find(path) : Step::element_type::iterator();
        if (!step || found == step->end())
            continue;
        follow(*found);
        for (Edit *edit : {&found->before, &found->after}) {
            if (*edit)
                change(**edit);
        }
    }
}

void PhotoEdits::followNames(const RenamedPhotos &renamed)
{
    m_loading.cancel(); // it goes by the old names; the photos are about to be read anew
    m_storage->followNames(renamed);
    renamed.follow(m_edits);
    renamed.follow(m_intents);
    renamed.follow(m_unreadable);
    renamed.follow(m_known);
    renamed.follow(m_changedWhileLoading);
    if (m_gesture)
        renamed.follow(m_gesture->id, m_gesture->path);
    for (const auto &known : std::as_const(m_steps)) {
        const Step step = known.lock();
        for (Change change : step ? std::exchange(*step, {}) : Step::element_type()) {
            follow(change);
            change.turns = 0;
            renamed.follow(change.id, change.path);
            step->insert(change.path, change);
        }
    }
    m_turns.clear();
}

void PhotoEdits::turn(const QHash<QString, int> &turns)
{
    if (turns.contains(adjustingID()))
        endGesture(tr("Edit"));
    changeAll(turns.size(), [&] {
        const auto byID = [this](const auto &turned) { return m_parts.photos->photo(turned.key()); };
        for (const auto &[photo, turned] : inOrder(turns, byID)) {
            m_turns[photo->path] += *turned;
            if (const Edit edit = stored(photo->id))
                put(photo->id, edit->turned(*turned));
            m_storage->turn(*photo, *turned, stored(photo->id));
        }
    });
    if (m_loading.isRunning())
        load();
}
