#include "Library/Decisions/Rotation.h"

#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Images/ImagePipeline.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/UndoHistory.h"

#include <algorithm>
#include <memory>

namespace
{
constexpr auto AnalysisPause = std::chrono::milliseconds(1500);
constexpr auto BusyPause = std::chrono::seconds(1);

bool wasAnalyzed(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    return db && *db && PhotoTable::hasAnalyzed(**db);
}
} // namespace

Rotation::Rotation(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.changes->storage(), &DecisionStorage::lost, this, &Rotation::takeBack);
    connect(parts.changes->storage(), &DecisionStorage::found, this, &Rotation::takeBack);
    connect(parts.changes->storage(), &DecisionStorage::turnedMore, this, &Rotation::turning);
    connect(parts.photos, &PhotoStore::renamed, this,
            [this](const RenamedPhotos &renamed) { renamed.follow(m_turned); });
}

void Rotation::rotate(const QStringList &photoIDs, int by)
{
    if (!m_parts.loading->acceptsDecisions() || (by & 3) == 0)
        return;
    const auto before = std::make_shared<Turns>();
    const auto after = std::make_shared<Turns>();
    const auto changes = std::make_shared<QList<DecisionChange>>(); // of photos that weren't read yet
    for (const QString &id : photoIDs) {
        if (m_parts.photos->photo(id)) {
            before->insert(id, m_turned.value(id));
            after->insert(id, m_turned.value(id) + by);
        }
    }
    quint64 step = 0;
    const auto turning = [this](const std::shared_ptr<Turns> &turned, const Step &undone) {
        return [this, turned, undone] {
            turnTo(*turned, 0, undone);
            if (turned->size() == 1)
                Q_EMIT restored(turned->begin().key());
        };
    };
    const auto follow = [before, after, changes](const RenamedPhotos &renamed) {
        renamed.follow(*before);
        renamed.follow(*after);
        for (DecisionChange &change : *changes)
            renamed.follow(change.id, change.path);
    };
    if (!after->isEmpty())
        step = m_parts.undoHistory->registerUndo(tr("Rotate"), turning(before, changes), turning(after, {}), follow);
    turnTo(*after, step, changes);
}

void Rotation::turnTo(const Turns &turned, quint64 step, const Step &changes)
{
    Turns turns;
    for (auto photo = turned.begin(); photo != turned.end(); ++photo) {
        const int by = *photo - std::exchange(m_turned[photo.key()], *photo);
        if ((by & 3) != 0) // else that turn couldn't be stored
            turns.insert(photo.key(), by);
    }
    turn(turns, step, changes);
    Q_EMIT rotated();
    scheduleReanalysis();
}

void Rotation::turn(const Turns &turns, quint64 step, const Step &changes)
{
    for (auto photo = turns.begin(); photo != turns.end(); ++photo) {
        if (const Photo *known = m_parts.photos->photo(photo.key()))
            m_rotated[m_parts.sources->list()[known->source].path] = m_parts.loading->listing().has_value();
    }
    const auto change = [turns](Photo &photo) {
        StoredDecision turned = StoredDecision::of(photo);
        turned.rotation = (turned.rotation + turns.value(photo.id)) & 3;
        turned.rotationSet = true;
        turned.applyTo(photo);
    };
    const auto ready = [this, made = step == 0 ? nullptr : changes](const DecisionChanges::Changes &all) {
        for (const QList<DecisionChange> &photos : made ? all : DecisionChanges::Changes())
            std::copy_if(photos.begin(), photos.end(), std::back_inserter(*made),
                         [](const DecisionChange &photo) { return photo.replaced != nullptr; });
        announce(all);
    };
    m_parts.changes->change(turns.keys(), change, step, ready, step == 0 ? changes : nullptr);
}

void Rotation::announce(const DecisionChanges::Changes &changes)
{
    Turns turns;
    for (const QList<DecisionChange> &photos : changes) {
        for (const DecisionChange &photo : photos) {
            if (const int by = photo.after.rotation - photo.before.rotation; by != 0)
                turns.insert(photo.id, by);
            if (m_parts.pipeline)
                m_parts.pipeline->setRotation(photo.after.rotation, photo.path);
        }
    }
    if (!turns.isEmpty())
        Q_EMIT turning(turns);
}

void Rotation::acceptSuggestedRotation(const QString &photoID)
{
    const Photo *photo = m_parts.photos->photo(photoID);
    if (const auto turns = photo ? photo->suggestedTurns() : std::nullopt)
        rotate({photoID}, *turns);
}

void Rotation::dismissSuggestedRotation(const QString &photoID)
{
    const Photo *photo = m_parts.photos->photo(photoID);
    if (photo && m_parts.loading->acceptsDecisions())
        turn({{photoID, 0}});
}

void Rotation::takeBack(const QList<DecisionChange> &photos)
{
    DecisionChanges::Changes lost;
    for (const DecisionChange &change : photos) {
        const Photo *photo = m_parts.photos->photo(change.id);
        if (change.before.hasSameRotation(change.after) || !photo || photo->path != change.path)
            continue;
        StoredDecision held = StoredDecision::of(*photo);
        held.rotation = change.after.rotation;
        held.rotationSet = change.after.rotationSet;
        m_turned[change.id] += held.rotation - photo->rotation;
        lost[photo->source] << DecisionChange{change.id, change.path, StoredDecision::of(*photo), held};
    }
    announce(lost);
    for (const QList<DecisionChange> &changes : std::as_const(lost)) {
        for (const DecisionChange &change : changes)
            m_parts.photos->patch(m_parts.photos->position(change.id),
                                  [&](Photo &photo) { change.after.applyTo(photo); });
    }
}

void Rotation::scheduleReanalysis()
{
    m_pause.after(AnalysisPause, [this] { reanalyze(); });
}

// The folders are those of the turned photos, whatever is open by now.
void Rotation::reanalyze()
{
    const auto isBusy = [this](const QString &folder) { return m_parts.analysis->isBusyWith(folder); };
    const QStringList folders = m_rotated.keys();
    if (std::any_of(folders.begin(), folders.end(), isBusy))
        return m_pause.after(BusyPause, [this] { reanalyze(); });
    m_asked.insert(std::exchange(m_rotated, {})); // this look replaces one that isn't finished
    const auto chosen = [asked = m_asked](auto) {
        QStringList chosen;
        for (auto folder = asked.begin(); folder != asked.end(); ++folder) {
            if (!folder.value() || wasAnalyzed(folder.key()))
                chosen << folder.key();
        }
        return chosen;
    };
    m_look.start(Threads::pool(Urgency::Utility), chosen, [this](const QStringList &chosen) {
        m_asked.clear();
        for (const QString &folder : chosen)
            m_parts.analysis->run(folder, false);
    });
}
