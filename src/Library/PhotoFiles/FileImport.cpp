#include "Library/PhotoFiles/FileImport.h"

#include "Files/Identity/SeenPhoto.h"
#include "Library/Decisions/DecisionChanges.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Platform/System/StepTimer.h"

using Desired = MetadataWriter::Desired;

bool FileImport::isUndecided(const Photo &photo)
{
    return !photo.isUnread && (!photo.hasDecision || photo.isOnlySuggested());
}

void FileImport::take(const Desired &decision, Photo &photo)
{
    photo.rating = decision.rating;
    photo.ratingAuto = false;
    photo.ratingConfirmed = false;
    photo.flag = decision.flag;
    photo.flagFollowsStars = !decision.flag;
}

FileImport::FileImport(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.loading, &Loading::opening, this, &FileImport::clear);
    connect(parts.photos, &PhotoStore::renamed, this, [this](const RenamedPhotos &renamed) {
        m_look.cancel();
        renamed.follow(m_checked);
        renamed.follow(m_shown);
    });
    connect(parts.fileState, &FileState::refreshed, this, &FileImport::importFileMetadata);
    connect(parts.reloading, &Reloading::loaded, this, &FileImport::importFileMetadata);
}

void FileImport::clear()
{
    m_look.cancel();
    m_told = 0;
    Threads::dispose(std::make_pair(std::exchange(m_checked, {}), std::exchange(m_shown, {})));
}

void FileImport::importFileMetadata()
{
    if (!m_parts.loading->isOpen() || m_parts.loading->offline() || m_parts.reloading->isReading())
        return;
    const auto look = [photos = m_parts.photos->list(), files = m_parts.fileState->fileMeta(),
                       dates = m_parts.fileState->fileDates(), sources = m_parts.sources->list(), checked = m_checked,
                       shown = m_shown](const std::stop_token &) {
        Look look{.checked = checked, .shown = shown};
        for (const Photo &photo : photos) {
            const auto file = files.constFind(photo.id);
            const FolderSource source = sources.value(photo.source);
            if (file == files.cend() || !isUndecided(photo) || checked.contains(photo.id) || source.isUnreadable)
                continue;
            const Desired decision = MetadataWriter::decision(*file);
            const bool isDecided = decision.rating > 0 || decision.flag;
            // Perhaps the next card's photo has this name by now, and its file will be read soon.
            if (isDecided && SeenPhoto::now(photo.path).file.mtime != dates.value(photo.id))
                continue;
            if (source.hasDatabase) // else nothing is stored, so a reading brings the old state back
                look.checked.insert(photo.id);
            if (!isDecided)
                continue;
            look.decisions.insert(photo.id, decision);
            look.news += !shown.contains(photo.id);
            look.shown.insert(photo.id);
            if (source.hasDatabase)
                look.lesson.add(photo, source.path);
        }
        return look;
    };
    m_look.start(Threads::pool(Urgency::Utility), look, [this](Look &&look) {
        if (m_parts.reloading->isReading())
            return; // its end leads here again, and the databases may know more by then
        Threads::dispose(std::make_pair(std::exchange(m_checked, std::move(look.checked)),
                                        std::exchange(m_shown, std::move(look.shown))));
        m_told += look.news;
        if (!look.decisions.isEmpty())
            applyImported(look, look.news > 0 ? m_told : 0);
        if (!m_parts.fileState->isReading())
            m_told = 0;
    });
}

void FileImport::applyImported(const Look &look, int told)
{
    const auto change = [decisions = look.decisions](PhotoList &photos) {
        QList<int> changed;
        for (int position = 0; position < photos.size(); ++position) {
            const auto decision = decisions.constFind(photos[position].id);
            if (decision == decisions.cend() || !isUndecided(photos[position]))
                continue;
            take(*decision, photos.edit(position));
            changed.append(position);
        }
        return changed;
    };
    const auto done = [this, told, lesson = look.lesson](int changed) {
        if (changed > 0 && m_parts.reloading->isReading())
            m_parts.reloading->renew(); // this one keeps them, whatever the databases know by now
        if (changed > 0 && told > 0)
            m_parts.status->flash(tr("Imported stars and flags of %Ln photo(s) from the files", nullptr, told));
        StepTimer::done(QStringLiteral("imported stars and flags of %1 photos from the files (%2 saved)")
                            .arg(changed)
                            .arg(lesson.photos));
        if (changed > 0)
            Q_EMIT imported(lesson.folders.values(), lesson.analyzed);
    };
    m_parts.changes->changeMany(change, DecisionChanges::Found::InFiles, done);
}

void FileImport::Lesson::add(const Photo &photo, const QString &folder)
{
    folders.insert(folder);
    ++photos;
    analyzed += photo.analyzed;
}
