#include "Library/Decisions/BackgroundRating.h"

#include "Files/FolderHistory.h"
#include "Library/PhotoFiles/FileImport.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Grouping.h"
#include "Photos/SuggestedStars.h"

BackgroundRating::BackgroundRating(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.analysis, &Analysis::analyzedElsewhere, this, [this](const QString &folder) {
        if (!m_waiting.contains(folder))
            m_waiting.append(folder);
        next();
    });
    connect(parts.sources, &FolderSources::changed, this, &BackgroundRating::leaveShown);
}

// Once the user can decide in a folder, what was read of it is out of date; and opening it does all this as well.
void BackgroundRating::leaveShown()
{
    if (!m_task.isRunning() || !m_parts.loading->isWhollyShown(m_folder))
        return;
    m_task.cancel();
    next();
}

void BackgroundRating::next()
{
    if (m_task.isRunning() || !m_parts.metadata)
        return;
    m_waiting.removeIf([this](const QString &folder) { return m_parts.loading->isWhollyShown(folder); });
    if (m_waiting.isEmpty())
        return;
    m_folder = m_waiting.takeFirst();
    ReadingJob job;
    job.sources = {FolderSource{m_folder}};
    job.grouping = m_parts.grouping->params();
    job.databases = m_parts.databases;
    const auto work = [job, writer = m_parts.metadata, lending = m_parts.lending](const std::stop_token &stop) {
        return rate(job, *writer, *lending, stop);
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this](const Rated &rated) {
        store(rated);
        next();
    });
}

BackgroundRating::Rated BackgroundRating::rate(const ReadingJob &job, const MetadataWriter &writer, Lending &lending,
                                               const std::stop_token &stop)
{
    Rated rated;
    ReadingJob::Result read;
    lending.use([&] {
        job.databases->wait({job.sources.first().path}); // the user may have decided something there just now
        read = job.run(stop);
    });
    if (read.sources.isEmpty() || read.sources.first().isUnreadable)
        return rated;
    PhotoList photos = read.photos;
    const PhotoList before = photos;
    for (int position = 0; position < photos.size() && !stop.stop_requested(); ++position) {
        if (!FileImport::isUndecided(photos[position]))
            continue;
        std::optional<MetadataWriter::Current> file;
        lending.use([&] { file = writer.read(photos[position].path); });
        const auto decision = file ? MetadataWriter::decision(*file) : MetadataWriter::Desired();
        if (decision.rating == 0 && !decision.flag)
            continue;
        FileImport::take(decision, photos.edit(position));
        settleDecision(photos.edit(position));
        rated.learned += photos[position].analyzed;
    }
    for (const int position : SuggestedStars::refresh(photos))
        settleDecision(photos.edit(position));
    for (int position = 0; position < photos.size(); ++position) {
        const Photo &photo = photos[position];
        DecisionChange change{photo.id, photo.path, StoredDecision::of(before[position]), StoredDecision::of(photo)};
        if (change.before == change.after)
            continue;
        // Where some of the folder's photos are on show, they may have got first guesses meanwhile.
        change.before.decision.ratingAuto |= change.after.decision.ratingAuto;
        change.isImported = !change.after.decision.ratingAuto;
        rated.changes.append(change);
    }
    return rated;
}

void BackgroundRating::store(const Rated &rated)
{
    FolderSources own(m_parts.databases, m_parts.history);
    own.set({FolderSource{.path = m_folder, .hasDatabase = true}});
    const int shown = int(m_parts.sources->paths().indexOf(m_folder));
    if (shown < 0) {
        DecisionStorage(&own).save(0, rated.changes, FolderSources::Missing::Skip);
    } else if (!rated.changes.isEmpty()) {
        // The reading that finds its new database may still be on its way.
        DecisionStorage(m_parts.sources).save(shown, rated.changes, FolderSources::Missing::Create);
        m_parts.reloading->renew();
    }
    Q_EMIT finished(m_folder, rated.learned);
}
