#include "Library/Reading/Reloading.h"

#include "Files/Identity/RenamedFiles.h"
#include "Files/Tables/DecisionTable.h"
#include "Images/ImagePipeline.h"
#include "Library/Shown/Grouping.h"
#include "Library/Shown/Selection.h"
#include "Library/StatusNotes.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>

namespace
{
constexpr auto FirstShowPause = std::chrono::milliseconds(150);
constexpr auto FolderShowPause = std::chrono::seconds(1); // most are read by then, and show in their order at once
} // namespace

Reloading::Reloading(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    const PhotoStore *photos = parts.photos;
    parts.sources->setSeen([this]() -> FolderSources::Seen {
        const auto place = m_place();
        return [shown = m_shown, isOld = place && place->listing](const QString &id, const QString &path) {
            return SeenPhoto{path, shown ? shown->stamp(id) : FileStamp(), isOld};
        };
    });
    connect(photos, &PhotoStore::changed, this, [this, photos](int position, const Photo &before) {
        const Photo &photo = photos->list()[position];
        if (m_isReading || m_listed.isRunning())
            m_decided[photo.id] |= StoredDecision::of(photo).differences(StoredDecision::of(before));
    });
    connect(photos, &PhotoStore::aboutToPublish, this, [this, photos] { m_before = photos->list(); });
    connect(photos, &PhotoStore::published, this, [this, photos](const QList<int> &, const QList<int> &changed) {
        const PhotoList before = std::exchange(m_before, {});
        if (m_isReading && !m_isPublishing && !changed.isEmpty())
            m_manyDecided << Changed{before, photos->list(), changed};
    });
    connect(photos, &PhotoStore::renamed, this, [this, photos](const RenamedPhotos &renamed) {
        for (const QString &id : renamed.ids()) {
            if (const Photo *photo = photos->photo(id); photo && m_parts.pipeline)
                m_parts.pipeline->setRotation(photo->rotation, photo->path);
        }
    });
    connect(parts.databases, &DatabaseWriter::lockedOut, this, [this] { m_isLockedOut = true; });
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
    m_named.clear();
    m_wasAnalyzed = false;
    m_failures = 0;
    m_lookAgain.cancel();
    m_renewal.cancel();
    m_isOutdated = false;
    m_relisted.reset();
    m_isComplete = false;
    m_isRenaming = false;
    m_misnamed.clear();
    m_gone = {};
    Threads::dispose(
        std::make_tuple(std::exchange(m_rowIDs, {}), std::exchange(m_seen, {}), std::exchange(m_shown, {})));
    m_parts.grouping->setEmbeddings(std::make_shared<FolderEmbeddings>());
    m_parts.photos->clear();
    setUnreadable(false);
    setReading(false);
    m_lastReading = 0;
}

void Reloading::selectNamed(const QString &path)
{
    const QString id = m_parts.sources->photoID(path);
    if (!m_parts.photos->photo(id)) {
        m_reselect = m_named = path;
        return;
    }
    m_parts.selection->reveal(id);
    m_parts.selection->setSelectedID(id);
}

void Reloading::stop()
{
    m_reading.cancel();
    m_listed.cancel();
    m_firstShow.cancel();
}

ReadingJob Reloading::job() const
{
    const Place place = m_place().value_or(Place());
    ReadingJob job;
    job.listing = place.listing;
    job.sources = job.listing ? m_parts.sources->sourcesOf(*job.listing) : m_parts.sources->list();
    job.offline = place.isOffline;
    job.grouping = m_parts.grouping->params();
    job.databases = m_parts.databases;
    job.ownWrites = m_parts.databases->ownWrites();
    job.pipeline = m_parts.pipeline;
    job.decide = m_waiting();
    job.seen = m_seen;
    return job;
}

void Reloading::reload(bool scoresOnly)
{
    if (!m_place() || m_isRenaming) // which ends with a reading
        return;
    ++m_generation;
    m_scoresOnly = scoresOnly && (m_scoresOnly || !m_isReading); // a reading that this one replaces may be for more
    m_isOutdated &= scoresOnly;
    m_isLockedOut = false;
    m_decided.clear();
    m_manyDecided.clear();
    setReading(true);

    ReadingJob job = this->job();
    job.isAboutFiles = !m_scoresOnly;
    job.replaced = m_parts.grouping->embeddings();
    const QStringList locked = m_parts.sources->locked();
    if (job.listing) // else there is nothing else to read
        job.misnamed = m_misnamed & QSet<QString>(locked.begin(), locked.end());
    m_beingRead = job.sources;
    m_relisted.reset();
    m_isArriving = false;
    showListed(job);
    job.shown = m_parts.photos->list();
    const auto work = [job, revision = m_parts.photos->listRevision(), barrier = m_parts.sources->barrier(job.sources),
                       lending = m_parts.lending](const std::stop_token &stop) {
        auto answer = std::make_shared<Answer>();
        lending->use([&] {
            // What was decided just now must be in the databases before they are read.
            if (barrier)
                barrier();
            answer->read = job.run(stop);
        });
        answer->listRevision = revision;
        answer->grouping = job.grouping;
        answer->misnamed = job.misnamed;
        if (!stop.stop_requested())
            answer->prepared = PhotoStore::prepare(std::exchange(answer->read.photos, {}), job.shown);
        return answer;
    };
    m_reading.start(Threads::pool(Urgency::User), work, [this](const auto &answer) { arrived(answer); });
}

void Reloading::renew(bool scoresOnly)
{
    m_areScoresNews = scoresOnly && (m_areScoresNews || !m_isOutdated);
    m_isOutdated = true;
    if (!m_isReading) // else its end leads here
        renewLater();
}

void Reloading::replace(const RenamedPhotos &gone)
{
    for (const QString &id : gone.ids().keys())
        m_gone.add(id, {});
    renew();
}

void Reloading::renewLater()
{
    // After a long one, others have as much time as it took.
    constexpr qint64 Long = 100; // milliseconds
    const qint64 pause = m_lastReading > Long ? m_lastReading - m_sinceReading.elapsed() : 0;
    const auto renew = [this] {
        if (!m_isReading && std::exchange(m_isOutdated, false))
            reload(m_areScoresNews);
    };
    if (pause > 0)
        m_renewal.after(std::chrono::milliseconds(pause), renew);
    else
        renew();
}

void Reloading::relist()
{
    const ReadingJob job = this->job();
    QHash<QString, QString> folders;
    for (const FolderSource &source : job.sources)
        folders[source.prefix] = source.path;
    const auto isListed = [&](const FolderSource &source) { return folders.value(source.prefix) == source.path; };
    // What is read of a folder that isn't listed any more may never come: its drive has stopped answering.
    if (m_isReading && !std::all_of(m_beingRead.begin(), m_beingRead.end(), isListed))
        return reload();
    const int generation = m_generation;
    renew();
    // Where photos come one after the other, a reading would never be done with them.
    if (generation != m_generation || m_isRenaming || m_isArriving)
        return;
    m_relisted = job;
    ++m_listings;
    if (!m_listed.isRunning()) // else its end leads here
        showListed(job);
}

// The catalog knows the photos of a listing long before all its databases are read. And a folder whose photos were
// exchanged since may take a while.
void Reloading::showListed(const ReadingJob &job)
{
    m_listed.cancel();
    m_firstShow.cancel();
    if (!job.listing && m_parts.photos->count() > 0)
        return;
    const auto show = [this, job] {
        const PhotoStore *photos = m_parts.photos;
        m_listed.start(
            Threads::pool(Urgency::User),
            [job, before = photos->list()](std::stop_token) {
                const auto files = job.files();
                const FileLook look = files ? job.look(*files) : FileLook();
                return std::make_pair(look, PhotoStore::prepare(job.listed(before), before));
            },
            [this, sources = job.sources, revision = photos->listRevision(),
             number = m_listings](std::pair<FileLook, PhotoStore::Prepared> &&listed) {
                auto &[look, prepared] = listed;
                if (revision == m_parts.photos->listRevision() && look.renamed.isEmpty()) {
                    keepDecisions(prepared);
                    put(std::move(prepared), sources);
                }
                if (m_relisted && number != m_listings)
                    showListed(*m_relisted);
            });
    };
    // With nothing on show, quick databases are worth a short wait: the photos then come in one piece.
    if (m_parts.photos->count() > 0)
        show();
    else
        m_firstShow.after(job.listing ? FirstShowPause : FolderShowPause, show);
}

void Reloading::arrived(const std::shared_ptr<Answer> &answer)
{
    m_firstShow.cancel();
    m_listed.cancel();
    if (answer->read.isUnreadable) {
        setUnreadable(true);
        return setReading(false);
    }
    // What was decided before the reading isn't stored after all, and isn't in what was read.
    if (m_isLockedOut)
        return reload(m_scoresOnly);
    // A lock keeps new names out: what was read of a photo there is another one's, and what is on show is right.
    if (!answer->misnamed.contains(m_misnamed))
        return setReading(false);
    if (const FileLook &look = answer->read.look; !look.renamed.isEmpty()) {
        // Somebody may have looked meanwhile, before the photos were renamed.
        return look.before == m_seen ? void(follow(look)) : reload(m_scoresOnly);
    }
    if (m_relisted || !m_manyDecided.isEmpty() || answer->listRevision != m_parts.photos->listRevision())
        return prepareAgain(answer);
    publish(*answer);
}

DecisionParts Reloading::Changed::partsOf(int position, const PhotoStore::Prepared &read) const
{
    if (position >= before.size() || before[position].id != photos[position].id)
        return {.stars = true, .flag = true};
    DecisionParts parts = StoredDecision::of(photos[position]).differences(StoredDecision::of(before[position]));
    // Somebody else's stars, or what was suggested with the whole folder in view, are better than a first guess.
    const bool isGuess = before[position].rating == 0 && photos[position].ratingAuto;
    const int at = isGuess ? read.indexes.positions.value(photos[position].id, -1) : -1;
    parts.stars &= at < 0 || read.photos[at].rating == 0;
    return parts;
}

bool Reloading::follow(const FileLook &look)
{
    if (look.before != m_seen)
        return true; // followed already
    if (look.renamed.isEmpty()) {
        setSeen(look.now);
        return false;
    }
    m_seen = look.now;
    stop(); // what is being read goes by the old names
    m_isRenaming = true;
    setReading(true);
    m_parts.photos->rename(look.renamed, [this, look] {
        m_isRenaming = false;
        m_shown = look.now;
        carryRows(look);
        reload();
    });
    return true;
}

// In one step with the names on show: what was decided before goes to the old names, and what comes after to the new
// ones.
void Reloading::carryRows(const FileLook &look)
{
    QHash<int, RenamePlan::Renames> bySource;
    const QHash<QString, QString> &ids = look.renamed.ids();
    for (auto id = ids.cbegin(); id != ids.cend(); ++id)
        bySource[m_parts.sources->index(id.key().left(id.key().lastIndexOf(u'/') + 1))].insert(
            FileNames::nameOf(id.key()), FileNames::nameOf(*id));
    bySource.remove(-1);
    for (auto source = bySource.cbegin(); source != bySource.cend(); ++source) {
        const QString folder = m_parts.sources->list()[source.key()].path;
        const auto carry = [folder, renames = *source](SQLiteDB::Transaction &transaction) {
            RenamedFiles::settle(folder, transaction, renames);
        };
        const auto carried = [self = QPointer(this), folder](const Result<void> &) {
            if (!self)
                return;
            self->m_misnamed.remove(folder);
            self->renew(); // what is being read may go by the old names
        };
        if (m_parts.sources->writeDB(source.key(), FolderSources::Missing::Skip, carry, carried))
            m_misnamed << folder;
    }
}

void Reloading::setSeen(const SeenPhotos::Shared &seen)
{
    m_seen = seen;
    if (!m_isRenaming)
        m_shown = seen;
}

void Reloading::noteWritten(QList<PhotoFile> files)
{
    const auto place = m_place();
    if (!m_seen || !place)
        return;
    for (PhotoFile &file : files)
        file.number = place->listing ? 0 : file.number; // the catalog has numbers of its own
    setSeen(std::make_shared<const SeenPhotos>(m_seen->with(files)));
}

// Photos that were listed since stay on show, though nothing was read of them.
void Reloading::Answer::relist(const ReadingJob &job, const PhotoList &shown)
{
    if (const auto files = job.files()) {
        read.files = *files;
        read.look = job.look(*files);
    }
    QHash<QString, FolderSource> known;
    for (const FolderSource &source : std::as_const(read.sources))
        known[source.prefix] = source;
    read.sources = job.sources;
    for (FolderSource &source : read.sources)
        source = known.value(source.prefix, source);
    prepared = PhotoStore::prepare(job.listed(prepared.photos), shown);
}

// The photos on show aren't those any more that the answer was made to replace.
void Reloading::prepareAgain(const std::shared_ptr<Answer> &answer)
{
    const PhotoStore *photos = m_parts.photos;
    const auto work = [answer, shown = photos->list(), positions = photos->indexes().positions,
                       decided = std::exchange(m_manyDecided, {}),
                       relisted = std::exchange(m_relisted, {})](std::stop_token) {
        if (relisted)
            answer->relist(*relisted, shown);
        QHash<QString, DecisionParts> parts; // by photo id
        for (const Changed &changed : decided) {
            for (const int position : changed.positions)
                parts[changed.photos[position].id] |= changed.partsOf(position, answer->prepared);
        }
        PhotoList fresh = answer->prepared.photos;
        for (auto photo = parts.cbegin(); photo != parts.cend(); ++photo) {
            const int at = answer->prepared.indexes.positions.value(photo.key(), -1);
            const int before = positions.value(photo.key(), -1);
            if (at < 0 || before < 0)
                continue;
            StoredDecision kept = StoredDecision::of(fresh[at]);
            kept.take(StoredDecision::of(shown[before]), *photo);
            kept.applyTo(fresh.edit(at));
            if (photo->rotation)
                answer->turned.insert(fresh[at].path, kept.rotation);
        }
        answer->prepared = PhotoStore::prepare(std::move(fresh), shown);
        return answer;
    };
    answer->listRevision = photos->listRevision();
    m_isArriving = true;
    m_reading.start(Threads::pool(Urgency::User), work, [this](const auto &again) { arrived(again); });
}

void Reloading::keepDecisions(PhotoStore::Prepared &prepared)
{
    ImagePipeline *pipeline = m_parts.pipeline;
    for (auto decided = m_decided.cbegin(); decided != m_decided.cend(); ++decided) {
        const Photo *shown = m_parts.photos->photo(decided.key());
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
    answer.prepared.renamed = std::exchange(m_gone, {});
    answer.prepared.renamed.follow(m_decided);
    keepDecisions(answer.prepared);
    for (auto photo = answer.turned.cbegin(); m_parts.pipeline && photo != answer.turned.cend(); ++photo)
        m_parts.pipeline->setRotation(*photo, photo.key());
    m_wasAnalyzed = !answer.read.rowIDs.isEmpty();
    m_databasesStamp = answer.read.databasesStamp;
    Threads::dispose(std::exchange(m_rowIDs, std::move(answer.read.rowIDs)));
    m_parts.grouping->setEmbeddings(answer.read.embeddings);

    // Photos that came with new scores are new in all that is known of them.
    const QList<int> &moved = answer.prepared.moved;
    m_scoresOnly &= answer.prepared.photos.size() == moved.size() - moved.count(-1);
    put(std::move(answer.prepared), answer.read.sources);
    m_reselect.clear();
    m_parts.selection->reveal(m_parts.sources->photoID(std::exchange(m_named, {})));
    m_isComplete = true;
    const auto place = m_place();
    StepTimer::mark(place && place->listing ? QStringLiteral("analysis merged into the grid")
                                            : QStringLiteral("reload: publish photos"));
    if (answer.grouping != m_parts.grouping->params()) // the user went on moving the slider
        m_parts.grouping->requestRegroup();

    setUnreadable(false);
    setReading(false);
    storeFlags(answer.read.drifted);
    lookAgain();
    Q_EMIT loaded(m_scoresOnly);
    if (!m_scoresOnly)
        Q_EMIT listed(answer.read.files, answer.read.analyzed);
    if (m_isOutdated && !m_isReading)
        m_areScoresNews ? renewLater() : relist();
}

// Another program may hold a database for a while: its decisions are missing until it lets go. One that is damaged
// stays so: the pauses grow, and end.
void Reloading::lookAgain()
{
    const bool isAnyUnreadable = !m_parts.sources->unreadable().isEmpty();
    m_failures = isAnyUnreadable ? m_failures + 1 : 0;
    if (isAnyUnreadable) // photos without their stars look as if these were lost
        m_parts.status->flash(tr("Stars and flags can't be read now. They stay as they are."));
    if (isAnyUnreadable && m_failures <= 5)
        m_lookAgain.after(std::chrono::seconds(1 << m_failures), [this] { reload(); });
}

void Reloading::storeFlags(const QList<ReadingJob::DriftedFlag> &flags)
{
    m_parts.sources->batched([&] {
        for (const ReadingJob::DriftedFlag &drifted : flags) {
            const auto write = [drifted](SQLiteDB::Transaction &transaction) {
                DecisionTable::setFlag(transaction, drifted.filename, drifted.flag);
            };
            m_parts.sources->writeDB(m_parts.sources->index(drifted.prefix), FolderSources::Missing::Skip, write);
        }
    });
}

// A photo's source is a position among the sources: both change together, or a decision would reach another folder.
void Reloading::put(PhotoStore::Prepared prepared, const QList<FolderSource> &sources)
{
    m_isPublishing = true;
    m_parts.sources->set(sources);
    if (const QString id = m_parts.sources->photoID(m_reselect); prepared.indexes.positions.contains(id)) {
        m_reselect.clear();
        m_parts.selection->setSelectedID(id);
    }
    m_parts.photos->publish(std::move(prepared));
    m_isPublishing = false;
}

void Reloading::setReading(bool reading)
{
    if (m_isReading == reading)
        return;
    m_isReading = reading;
    m_isArriving = false;
    if (!reading)
        m_lastReading = m_sinceReading.elapsed();
    m_sinceReading.start();
    Q_EMIT isReadingChanged();
}

void Reloading::setUnreadable(bool unreadable)
{
    if (m_isUnreadable == unreadable)
        return;
    m_isUnreadable = unreadable;
    Q_EMIT isUnreadableChanged();
}
