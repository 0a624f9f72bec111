#include "Library/BackgroundRating.h"

#include "Files/FolderHistory.h"
#include "Library/Analysis.h"
#include "Library/Decisions.h"
#include "Library/FileImport.h"
#include "Library/Grouping.h"
#include "Library/Library.h"
#include "Library/Loading.h"
#include "Library/Photos/SuggestedStars.h"

BackgroundRating::BackgroundRating(Library *library) : QObject(library), m_library(library)
{
    connect(library->analysis(), &Analysis::analyzedElsewhere, this, [this](const QString &folder) {
        if (!m_waiting.contains(folder))
            m_waiting.append(folder);
        next();
    });
}

void BackgroundRating::next()
{
    const LibraryServices &services = m_library->services();
    if (m_task.isRunning() || m_waiting.isEmpty() || !services.metadata)
        return;
    const QString folder = m_waiting.takeFirst();
    ReadingJob job;
    job.sources = {FolderSource{folder}};
    job.grouping = m_library->grouping()->params();
    job.databases = services.databases;
    const auto work = [job, writer = services.metadata](const std::stop_token &stop) {
        job.databases->wait(); // the user may have decided something there just now
        return rate(job, *writer, stop);
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this, folder](const Rated &rated) {
        if (!m_library->loading()->isShown(folder)) // else the open library does it
            store(folder, rated);
        next();
    });
}

BackgroundRating::Rated BackgroundRating::rate(const ReadingJob &job, const MetadataWriter &writer,
                                               const std::stop_token &stop)
{
    Rated rated;
    PhotoList photos = job.run(stop).photos;
    const PhotoList before = photos;
    for (int position = 0; position < photos.size() && !stop.stop_requested(); ++position) {
        if (!FileImport::isUndecided(photos[position]))
            continue;
        const auto file = writer.read(photos[position].path);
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
        const DecisionChange change{photo.id, photo.path, StoredDecision::of(before[position]),
                                    StoredDecision::of(photo)};
        if (change.before != change.after)
            rated.changes.append(change);
    }
    return rated;
}

void BackgroundRating::store(const QString &folder, const Rated &rated)
{
    const LibraryServices &services = m_library->services();
    FolderSources sources(services.databases, services.history);
    sources.set({FolderSource{.path = folder, .hasDatabase = true}});
    DecisionStorage(&sources).save(0, rated.changes, FolderSources::Missing::Skip);
    if (rated.learned > 0) {
        if (services.history)
            services.history->remember(folder);
        m_library->decisions()->countForTaste(rated.learned);
    }
    Q_EMIT finished(folder, rated.learned);
}
