#include "Library/Decisions/Rotation.h"

#include "Files/FolderDatabase.h"
#include "Files/PhotoTable.h"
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
    connect(parts.storage, &DecisionStorage::lost, this, &Rotation::takeBack);
}

void Rotation::rotate(const QStringList &photoIDs, int by)
{
    if (!m_parts.loading->acceptsDecisions() || (by & 3) == 0)
        return;
    QSet<QString> known;
    for (const QString &id : photoIDs) {
        if (m_parts.photos->photo(id))
            known.insert(id);
    }
    // By how much, not to where: writing to the files takes the turns off the photos. A turn that couldn't be stored
    // takes its step along, which would turn the photo once more.
    const auto step = std::make_shared<quint64>(0);
    const auto turning = [=, this](int by) { return [=, this] { turn(known, by, *step); }; };
    if (!known.isEmpty())
        *step = m_parts.undoHistory->registerUndo(tr("Rotate"), turning(-by), turning(by));
    turn(known, by, *step);
}

void Rotation::turn(const QSet<QString> &photoIDs, int by, quint64 step)
{
    m_parts.sources->batched([&] {
        for (const QString &id : photoIDs) {
            if (const Photo *photo = m_parts.photos->photo(id))
                setRotation(id, photo->rotation + by, step);
        }
    });
    Q_EMIT rotated();
    scheduleReanalysis();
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
        setRotation(photoID, photo->rotation);
}

void Rotation::setRotation(const QString &photoID, int turns, quint64 step)
{
    const int position = m_parts.photos->position(photoID);
    const Photo &photo = m_parts.photos->list()[position];
    DecisionChange change{photo.id, photo.path, StoredDecision::of(photo), StoredDecision::of(photo)};
    change.after.rotation = turns & 3;
    change.after.rotationSet = true;
    const int source = photo.source;
    m_rotated[m_parts.sources->list()[source].path] = m_parts.loading->listing().has_value();
    put(position, change.after);
    m_parts.storage->save(source, {change}, FolderSources::Missing::Create, step);
}

void Rotation::put(int position, const StoredDecision &decision)
{
    const Photo before = m_parts.photos->list()[position];
    Q_EMIT turning(before, decision.rotation - before.rotation);
    if (m_parts.pipeline)
        m_parts.pipeline->setRotation(decision.rotation, before.path);
    m_parts.photos->patch(position, [&](Photo &photo) { decision.applyTo(photo); });
}

void Rotation::takeBack(const QList<DecisionChange> &photos)
{
    for (const DecisionChange &change : photos) {
        const int position = m_parts.photos->position(change.id);
        if (change.before.hasSameRotation(change.after) || position < 0)
            continue;
        const Photo &photo = m_parts.photos->list()[position];
        StoredDecision held = StoredDecision::of(photo);
        held.rotation = change.after.rotation;
        held.rotationSet = change.after.rotationSet;
        if (photo.path == change.path)
            put(position, held);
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
    const auto chosen = [rotated = std::exchange(m_rotated, {})](auto) {
        QStringList chosen;
        for (auto folder = rotated.begin(); folder != rotated.end(); ++folder) {
            if (!folder.value() || wasAnalyzed(folder.key()))
                chosen << folder.key();
        }
        return chosen;
    };
    m_look.start(Threads::pool(Urgency::Utility), chosen, [this](const QStringList &chosen) {
        for (const QString &folder : chosen)
            m_parts.analysis->run(folder, false);
    });
}
