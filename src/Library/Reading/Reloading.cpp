#include "Library/Reading/Reloading.h"

#include "Files/DecisionTable.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Rescan.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Library/StatusNotes.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/StepTimer.h"

namespace
{
constexpr auto FirstShowPause = std::chrono::milliseconds(150);
} // namespace

Reloading::Reloading(Library *library) : QObject(library), m_library(library)
{
    const PhotoStore *photos = library->photos();
    connect(photos, &PhotoStore::changed, this, [this, photos](int position, const Photo &before) {
        const Photo &photo = photos->list()[position];
        if (m_isReading)
            m_decided[photo.id] |= StoredDecision::of(photo).differences(StoredDecision::of(before));
    });
    connect(photos, &PhotoStore::published, this, [this, photos](const QList<int> &, const QList<int> &changed) {
        if (m_isReading && !m_isPublishing && !changed.isEmpty())
            m_manyDecided << Changed{photos->list(), changed};
    });
}

Reloading::~Reloading() = default;

std::optional<qint64> Reloading::rowID(const QString &photoID) const
{
    const auto found = m_rowIDs.constFind(photoID);
    return found == m_rowIDs.cend() ? std::nullopt : std::optional(*found);
}

void Reloading::clear()
{
    ++m_generation;
    stop();
    m_reselect.clear();
    m_wasAnalyzed = false;
    m_failures = 0;
    m_lookAgain.cancel();
    m_isComplete = false;
    Threads::dispose(std::exchange(m_rowIDs, {}));
    m_library->grouping()->setEmbeddings(std::make_shared<FolderEmbeddings>());
    m_library->photos()->clear();
    setUnreadable(false);
    setReading(false);
}

void Reloading::stop()
{
    m_reading.cancel();
    m_listed.cancel();
    m_firstShow.cancel();
}

ReadingJob Reloading::job() const
{
    ReadingJob job;
    job.listing = m_library->loading()->listing();
    job.sources = job.listing ? m_library->sources()->sourcesOf(*job.listing) : m_library->sources()->list();
    job.offline = m_library->loading()->offline();
    job.grouping = m_library->grouping()->params();
    job.databases = m_library->services().databases;
    job.ownWrites = job.databases->ownWrites();
    job.pipeline = m_library->services().pipeline;
    return job;
}

void Reloading::reload(bool scoresOnly)
{
    const Loading *loading = m_library->loading();
    if (!loading->isOpen() || loading->isWaitingForListing())
        return;
    ++m_generation;
    m_scoresOnly = scoresOnly && (m_scoresOnly || !m_isReading); // a reading that this one replaces may be for more
    m_decided.clear();
    m_manyDecided.clear();
    setReading(true);

    const ReadingJob job = this->job();
    showListed(job);
    const auto work = [job, before = m_library->photos()->list(), revision = m_library->photos()->listRevision(),
                       barrier = m_library->sources()->barrier(job.sources),
                       lending = m_library->lending()](const std::stop_token &stop) {
        auto answer = std::make_shared<Answer>();
        lending->use([&] {
            // What was decided just now must be in the databases before they are read.
            if (barrier)
                barrier();
            answer->read = job.run(stop);
        });
        answer->listRevision = revision;
        answer->grouping = job.grouping;
        if (!stop.stop_requested())
            answer->prepared = PhotoStore::prepare(std::exchange(answer->read.photos, {}), before);
        return answer;
    };
    m_reading.start(Threads::pool(Urgency::User), work, [this](const auto &answer) { arrived(answer); });
}

// The catalog knows the photos of a listing long before all its databases are read.
void Reloading::showListed(const ReadingJob &job)
{
    m_listed.cancel();
    m_firstShow.cancel();
    if (!job.listing)
        return;
    const auto show = [this, job] {
        const PhotoStore *photos = m_library->photos();
        m_listed.start(
            Threads::pool(Urgency::User),
            [job, before = photos->list()](std::stop_token) { return PhotoStore::prepare(job.listed(before), before); },
            [this, sources = job.sources, revision = photos->listRevision()](PhotoStore::Prepared &&prepared) {
                if (revision != m_library->photos()->listRevision())
                    return;
                keepDecisions(prepared);
                put(std::move(prepared), sources);
            });
    };
    // With nothing on show, quick databases are worth a short wait: the photos then come in one piece.
    if (m_library->photos()->count() > 0)
        show();
    else
        m_firstShow.after(FirstShowPause, show);
}

void Reloading::arrived(const std::shared_ptr<Answer> &answer)
{
    m_firstShow.cancel();
    m_listed.cancel();
    if (answer->read.isUnreadable) {
        setUnreadable(true);
        return setReading(false);
    }
    if (!m_manyDecided.isEmpty() || answer->listRevision != m_library->photos()->listRevision())
        return prepareAgain(answer);
    publish(*answer);
}

// The photos on show aren't those any more that the answer was made to replace.
void Reloading::prepareAgain(const std::shared_ptr<Answer> &answer)
{
    const PhotoStore *photos = m_library->photos();
    const auto work = [answer, shown = photos->list(), positions = photos->indexes().positions,
                       decided = std::exchange(m_manyDecided, {})](std::stop_token) {
        QSet<QString> ids;
        for (const Changed &changed : decided) {
            for (const int position : changed.positions)
                ids << changed.photos[position].id;
        }
        PhotoList fresh = answer->prepared.photos;
        for (const QString &id : std::as_const(ids)) {
            const int at = answer->prepared.indexes.positions.value(id, -1);
            const int before = positions.value(id, -1);
            if (at < 0 || before < 0)
                continue;
            StoredDecision kept = StoredDecision::of(fresh[at]);
            kept.take(StoredDecision::of(shown[before]), {.stars = true, .flag = true});
            kept.applyTo(fresh.edit(at));
        }
        answer->prepared = PhotoStore::prepare(std::move(fresh), shown);
        return answer;
    };
    answer->listRevision = photos->listRevision();
    m_reading.start(Threads::pool(Urgency::User), work, [this](const auto &again) { arrived(again); });
}

void Reloading::keepDecisions(PhotoStore::Prepared &prepared)
{
    ImagePipeline *pipeline = m_library->services().pipeline;
    for (auto decided = m_decided.cbegin(); decided != m_decided.cend(); ++decided) {
        const Photo *shown = m_library->photos()->photo(decided.key());
        const int at = prepared.indexes.positions.value(decided.key(), -1);
        if (!shown || at < 0)
            continue;
        prepared.patch(at, [&](Photo &photo) {
            StoredDecision kept = StoredDecision::of(photo);
            kept.take(StoredDecision::of(*shown), *decided);
            kept.applyTo(photo);
            if (pipeline)
                pipeline->setRotation(photo.rotation, photo.path);
        });
    }
}

void Reloading::publish(Answer &answer)
{
    keepDecisions(answer.prepared);
    m_wasAnalyzed = !answer.read.rowIDs.isEmpty();
    m_databasesStamp = answer.read.databasesStamp;
    Threads::dispose(std::exchange(m_rowIDs, std::move(answer.read.rowIDs)));
    m_library->grouping()->setEmbeddings(answer.read.embeddings);

    put(std::move(answer.prepared), answer.read.sources);
    m_reselect.clear();
    m_isComplete = true;
    StepTimer::mark(m_library->loading()->listing() ? QStringLiteral("analysis merged into the grid")
                                                    : QStringLiteral("reload: publish photos"));
    if (answer.grouping != m_library->grouping()->params()) // the user went on moving the slider
        m_library->grouping()->requestRegroup();

    setUnreadable(false);
    setReading(false);
    storeFlags(answer.read.drifted);
    lookAgain();
    Q_EMIT loaded(m_scoresOnly);
    if (!m_scoresOnly)
        m_library->rescan()->check(answer.read.files, answer.read.analyzed);
}

// Another program may hold a database for a while: its decisions are missing until it lets go. One that is damaged
// stays so: the pauses grow, and end.
void Reloading::lookAgain()
{
    const bool isAnyUnreadable = !m_library->sources()->unreadable().isEmpty();
    m_failures = isAnyUnreadable ? m_failures + 1 : 0;
    if (isAnyUnreadable) // photos without their stars look as if these were lost
        m_library->status()->flash(tr("Stars and flags can't be read now. They stay as they are."));
    if (isAnyUnreadable && m_failures <= 5)
        m_lookAgain.after(std::chrono::seconds(1 << m_failures), [this] { reload(); });
}

void Reloading::storeFlags(const QList<ReadingJob::DriftedFlag> &flags)
{
    m_library->sources()->batched([&] {
        for (const ReadingJob::DriftedFlag &drifted : flags) {
            const auto write = [drifted](SQLiteDB::Transaction &transaction) {
                DecisionTable::setFlag(transaction, drifted.filename, drifted.flag);
            };
            m_library->sources()->writeDB(drifted.source, FolderSources::Missing::Skip, write);
        }
    });
}

// A photo's source is a position among the sources: both change together, or a decision would reach another folder.
void Reloading::put(PhotoStore::Prepared prepared, const QList<FolderSource> &sources)
{
    m_isPublishing = true;
    m_library->sources()->set(sources);
    if (const QString id = m_library->sources()->photoID(m_reselect); prepared.indexes.positions.contains(id)) {
        m_reselect.clear();
        m_library->selection()->setSelectedID(id);
    }
    m_library->photos()->publish(std::move(prepared));
    m_isPublishing = false;
}

void Reloading::setReading(bool reading)
{
    if (m_isReading == reading)
        return;
    m_isReading = reading;
    Q_EMIT isReadingChanged();
}

void Reloading::setUnreadable(bool unreadable)
{
    if (m_isUnreadable == unreadable)
        return;
    m_isUnreadable = unreadable;
    Q_EMIT isUnreadableChanged();
}
