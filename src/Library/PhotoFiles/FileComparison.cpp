#include "Library/PhotoFiles/FileComparison.h"

#include "Library/Decisions/DecisionChanges.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"

#include <QPointer>
#include <QThread>

using Desired = MetadataWriter::Desired;

FileComparison::FileComparison(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.loading, &Loading::opening, this, [this] {
        m_reading.cancel();
        ++m_generation;
    });
    connect(parts.photos, &PhotoStore::renamed, this, [this] { ++m_renames; });
}

void FileComparison::readMetadataFromFiles()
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
    m_reading.start(Threads::pool(Urgency::User), read, [this, renames = m_renames](const Difference &difference) {
        m_parts.status->clear();
        if (areNamesAsThen(renames))
            confirmRead(difference);
    });
}

// Decisions go by the names of photos: another one would get them.
bool FileComparison::areNamesAsThen(int renames) const
{
    if (renames != m_renames)
        m_parts.status->flash(
            tr("Another program has just renamed photos here. Nothing was done. Try again in a moment."));
    return renames == m_renames;
}

void FileComparison::confirmRead(const Difference &difference)
{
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
    question.isLate = true;
    const auto answered = [self = QPointer<FileComparison>(this), decisions = difference.decisions,
                           lesson = difference.lesson, generation = m_generation,
                           renames = m_renames](const Answer &answer) {
        if (!self || self->m_generation != generation || answer.cancelled || answer.choice != 0 ||
            !self->areNamesAsThen(renames))
            return;
        const auto change = [decisions](Photo &photo) { FileImport::take(decisions[photo.id], photo); };
        if (self->m_parts.changes->undoable(tr("Read Metadata"), decisions.keys(), change))
            Q_EMIT self->imported(lesson.folders.values(), lesson.analyzed);
    };
    prompts->ask(question, answered);
}
