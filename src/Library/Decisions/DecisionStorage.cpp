#include "Library/Decisions/DecisionStorage.h"

#include "Files/Identity/RowNames.h"
#include "Files/Tables/DecisionTable.h"

#include <QPointer>
#include <algorithm>

namespace
{
constexpr qsizetype MostPhotos = 200; // in one transaction, so that it ends within a few milliseconds

// What a write changed and no more: a turn that was stored says nothing of stars that weren't.
void follow(StoredDecision &held, const DecisionChange &change)
{
    if (!change.after.hasSameStarsAndFlag(change.before)) {
        held.decision = change.after.decision;
        held.hasDecision = change.after.hasDecision;
    }
    if (!change.after.hasSameRotation(change.before)) {
        held.rotation = change.after.rotation;
        held.rotationSet = change.after.rotationSet;
    }
}

void store(const DecisionChange &change, const QString &filename, SQLiteDB::Transaction &transaction)
{
    const bool isAsked = change.replaced || change.isImported;
    const auto row = isAsked ? DecisionTable::find(transaction.database(), filename) : std::nullopt;
    if (change.replaced) {
        change.replaced->decision = row ? row->decision() : StoredDecision();
        change.replaced->turns = change.replaced->decision->rotation - change.before.rotation;
    }
    if (!change.isImported || !row || row->isOnlySuggested())
        DecisionTable::save(transaction, filename, change.before, change.held());
}
} // namespace

StoredDecision DecisionChange::former() const
{
    StoredDecision former = before;
    if (replaced && replaced->isKnown)
        former.take(*replaced->decision, before.differences(after));
    return former;
}

StoredDecision DecisionChange::held() const
{
    StoredDecision held = after;
    if (!returned || !returned->decision)
        return held;
    const DecisionParts parts = after.differences(before);
    held.take(*returned->decision, {.stars = parts.stars, .flag = parts.flag});
    if (parts.rotation) // of which some may be in the photo's file by now
        held.rotation = (after.rotation + returned->turns) & 3;
    return held;
}

DecisionStorage::DecisionStorage(FolderSources *sources, QObject *parent) : QObject(parent), m_sources(sources) {}

void DecisionStorage::save(int source, const QList<DecisionChange> &changes, FolderSources::Missing missing,
                           quint64 step)
{
    if (source < 0 || source >= m_sources->count())
        return;
    const QString folder = m_sources->list()[source].path;
    const FolderSources::Seen seen = m_sources->seen();
    for (qsizetype first = 0; first < changes.size(); first += MostPhotos) {
        const QList<DecisionChange> part = changes.mid(first, MostPhotos);
        const auto work = [part, seen](SQLiteDB::Transaction &transaction) {
            RowNames names(transaction);
            for (const DecisionChange &change : part)
                store(change, names.claim(seen(change.id, change.path)), transaction);
        };
        const auto answer = [self = QPointer(this), folder, part](const Result<void> &result) {
            for (const DecisionChange &change : part) {
                if (change.replaced && result)
                    change.replaced->isKnown = true;
            }
            if (self)
                self->answered(folder, result);
            if (self && result)
                self->tellFound(folder, part);
        };
        if (m_sources->writeDB(source, missing, work, answer))
            m_writes[folder] << Write{part, part.size() == changes.size() ? step : 0, {}};
    }
}

std::function<void(QList<Photo> &)> DecisionStorage::waiting() const
{
    QList<Write> writes;
    for (const QString &folder : m_sources->locked())
        writes << m_writes.value(folder);
    if (writes.isEmpty())
        return {};
    return [writes](QList<Photo> &photos) {
        QHash<QString, QList<DecisionChange>> changes;
        for (const Write &write : writes) {
            for (const DecisionChange &change : write.result ? QList<DecisionChange>() : write.changes)
                changes[change.path] << change;
        }
        for (Photo &photo : photos) {
            for (const DecisionChange &change : changes.value(photo.path)) {
                StoredDecision decision = StoredDecision::of(photo);
                decision.take(change.after, change.after.differences(change.before));
                decision.applyTo(photo);
            }
        }
    };
}

void DecisionStorage::followNames(const RenamedPhotos &renamed)
{
    for (QList<Write> &writes : m_writes) {
        for (Write &write : writes) {
            for (DecisionChange &change : write.changes) {
                if (m_sources->photoID(change.path) == change.id) // else another folder's
                    renamed.follow(change.id, change.path);
            }
        }
    }
}

// Answers come in the order of the writes.
void DecisionStorage::answered(const QString &folder, const Result<void> &result)
{
    QList<Write> &writes = m_writes[folder];
    const auto isOpen = [](const Write &write) { return !write.result; };
    const auto first = std::find_if(writes.begin(), writes.end(), isOpen);
    if (result && first == writes.begin())
        writes.removeFirst();
    else
        first->result = result;
    // After a failure, the later writes decide what the database holds in the end.
    if (std::none_of(writes.begin(), writes.end(), isOpen)) {
        const QList<Write> ended = m_writes.take(folder);
        if (!ended.isEmpty())
            takeBack(ended);
    }
    Q_EMIT written(folder);
}

// Nothing of photos that were decided on once more.
void DecisionStorage::tellFound(const QString &folder, const QList<DecisionChange> &changes)
{
    QHash<QString, DecisionChange> photos;
    QHash<QString, int> turns;
    for (const DecisionChange &change : changes) {
        const bool isTurned = change.replaced && change.before.rotation != change.after.rotation;
        if (isTurned && change.replaced->turns != 0 && m_sources->photoID(change.path) == change.id)
            turns.insert(change.id, -change.replaced->turns);
        if (change.returned && change.held() != change.after)
            photos.insert(change.path, {change.id, change.path, change.after, change.held()});
    }
    for (const Write &write : photos.isEmpty() ? QList<Write>() : m_writes.value(folder)) {
        for (const DecisionChange &later : write.changes)
            photos.remove(later.path);
    }
    if (!turns.isEmpty())
        Q_EMIT turnedMore(turns);
    if (!photos.isEmpty())
        Q_EMIT found(photos.values());
}

void DecisionStorage::takeBack(const QList<Write> &writes)
{
    QHash<QString, DecisionChange> photos;
    QList<quint64> steps;
    for (const Write &write : writes) {
        if (!*write.result && write.step != 0)
            steps << write.step;
        for (const DecisionChange &change : write.changes) {
            auto photo = photos.find(change.path);
            if (photo == photos.end())
                photo = photos.insert(change.path, {change.id, change.path, {}, change.before});
            photo->before = change.after;
            if (*write.result)
                follow(photo->after, change);
        }
    }
    photos.removeIf([](const auto &photo) { return photo->before == photo->after; });
    Q_EMIT lost(photos.values(), steps, writes.first().result->reason());
}
