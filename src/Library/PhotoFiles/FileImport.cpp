#include "Library/PhotoFiles/FileImport.h"

#include "Library/Decisions/DecisionChanges.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <QThread>

using Desired = MetadataWriter::Desired;

bool FileImport::isUndecided(const Photo &photo)
{
    return !photo.hasDecision || photo.isOnlySuggested();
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
    connect(parts.fileState, &FileState::refreshed, this, &FileImport::importFileMetadata);
    connect(parts.reloading, &Reloading::loaded, this, &FileImport::importFileMetadata);
}

void FileImport::clear()
{
    m_look.cancel();
    m_reading.cancel();
    m_told = 0;
    ++m_generation;
    Threads::dispose(std::make_pair(std::exchange(m_checked, {}), std::exchange(m_shown, {})));
}

void FileImport::importFileMetadata()
{
    if (!m_parts.loading->isOpen() || m_parts.loading->offline() || m_parts.reloading->isReading())
        return;
    const auto look = [photos = m_parts.photos->list(), files = m_parts.fileState->fileMeta(),
                       sources = m_parts.sources->list(), checked = m_checked,
                       shown = m_shown](const std::stop_token &) {
        Look look{.checked = checked, .shown = shown};
        for (const Photo &photo : photos) {
            const auto file = files.constFind(photo.id);
            const FolderSource source = sources.value(photo.source);
            if (file == files.cend() || !isUndecided(photo) || checked.contains(photo.id) || source.isUnreadable)
                continue;
            const Desired decision = MetadataWriter::decision(*file);
            const bool isDecided = decision.rating > 0 || decision.flag;
            if (!isDecided || source.hasDatabase) // else it isn't stored, so a reading brings the old state back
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
        if (changed > 0 && told > 0)
            m_parts.status->flash(tr("Imported stars and flags of %Ln photo(s) from the files", nullptr, told));
        StepTimer::done(QStringLiteral("imported stars and flags of %1 photos from the files (%2 saved)")
                            .arg(changed)
                            .arg(lesson.photos));
        if (changed > 0)
            Q_EMIT imported(lesson.folders.values(), lesson.analyzed);
    };
    // A folder gets no database for this alone.
    m_parts.changes->changeMany(change, FolderSources::Missing::Skip, done);
}

void FileImport::readMetadataFromFiles()
{
    const Loading *loading = m_parts.loading;
    const MetadataWriter *writer = m_parts.metadata;
    if (loading->isOpen() && loading->offline())
        m_parts.status->flashOffline();
    if (!m_parts.reloading->isComplete() || loading->offline() || !writer || !m_parts.prompts)
        return;
    const PhotoList photos = m_parts.photos->list();
    m_parts.status->flash(tr("Reading metadata from %Ln file(s)…", nullptr, int(photos.size())));
    const auto read = [photos, writer, lending = m_parts.lending,
                       sources = m_parts.sources->list()](const std::stop_token &stop) {
        std::vector<std::optional<Desired>> decisions(photos.size());
        Threads::parallel(int(photos.size()), QThread::idealThreadCount(), [&](int position) {
            if (stop.stop_requested())
                return;
            lending->use([&] {
                if (const auto file = writer->read(photos[position].path))
                    decisions[position] = MetadataWriter::decision(*file);
            });
        });
        Difference difference;
        for (int position = 0; position < photos.size(); ++position) {
            const Photo &photo = photos[position];
            const auto &decision = decisions[position];
            if (!decision || (decision->rating == photo.rating && decision->flag == photo.flag) ||
                sources.value(photo.source).isUnreadable)
                continue;
            difference.decisions.insert(photo.id, *decision);
            difference.lesson.add(photo, sources.value(photo.source).path);
            difference.stars += decision->rating != photo.rating;
            difference.flags += decision->flag != photo.flag;
            difference.cleared += photo.flag && !decision->flag;
        }
        return difference;
    };
    m_reading.start(Threads::pool(Urgency::User), read,
                    [this](const Difference &difference) { confirmRead(difference); });
}

void FileImport::confirmRead(const Difference &difference)
{
    m_parts.status->clear();
    UserPrompts *prompts = m_parts.prompts;
    Question question;
    if (difference.decisions.isEmpty()) {
        question.message = tr("Everything already matches the files");
        return prompts->ask(question, [](const Answer &) {});
    }
    question.message = tr("Update %Ln photo(s) from their files?", nullptr, int(difference.decisions.size()));
    question.info = tr("Star ratings that will change to match the files: %1. Flags: %2.")
                        .arg(difference.stars)
                        .arg(difference.flags);
    if (difference.cleared > 0)
        question.info += u' ' + tr("Flags not in the files, which will be cleared: %1.").arg(difference.cleared);
    question.info += u'\n' + tr("You can undo this with Edit ▸ Undo (Ctrl+Z).");
    question.buttons = {tr("Read from Files")};
    question.cancellable = true;
    const auto answered = [self = QPointer<FileImport>(this), decisions = difference.decisions,
                           lesson = difference.lesson, generation = m_generation](const Answer &answer) {
        if (!self || self->m_generation != generation || answer.cancelled || answer.choice != 0)
            return;
        const auto change = [decisions](Photo &photo) { take(decisions[photo.id], photo); };
        if (self->m_parts.changes->undoable(tr("Read Metadata"), decisions.keys(), change))
            Q_EMIT self->imported(lesson.folders.values(), lesson.analyzed);
    };
    prompts->ask(question, answered);
}

void FileImport::Lesson::add(const Photo &photo, const QString &folder)
{
    folders.insert(folder);
    ++photos;
    analyzed += photo.analyzed;
}
