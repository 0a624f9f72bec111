#include "Library/FileImport.h"

#include "Files/FolderHistory.h"
#include "Library/Decisions.h"
#include "Library/Library.h"
#include "Library/Loading.h"
#include "Library/PhotoStore.h"
#include "Library/Reloading.h"
#include "Library/StatusNotes.h"
#include "Library/TasteStatus.h"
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

FileImport::FileImport(Library *library) : QObject(library), m_library(library)
{
    connect(library->loading(), &Loading::opening, this, &FileImport::clear);
    connect(library->fileState(), &FileState::refreshed, this, &FileImport::importFileMetadata);
    connect(library->reloading(), &Reloading::loaded, this, &FileImport::importFileMetadata);
}

void FileImport::clear()
{
    m_look.cancel();
    m_reading.cancel();
    ++m_generation;
    Threads::dispose(std::make_pair(std::exchange(m_checked, {}), std::exchange(m_shown, {})));
}

void FileImport::importFileMetadata()
{
    if (!m_library->loading()->isOpen() || m_library->loading()->offline() || m_library->reloading()->isReading())
        return;
    const auto look = [photos = m_library->photos()->list(), files = m_library->fileState()->fileMeta(),
                       checked = m_checked](const std::stop_token &) {
        Look look;
        for (const Photo &photo : photos) {
            const auto file = files.constFind(photo.id);
            if (file == files.cend() || !isUndecided(photo) || checked.contains(photo.id))
                continue;
            look.checked.insert(photo.id);
            const Desired decision = MetadataWriter::decision(*file);
            if (decision.rating > 0 || decision.flag)
                look.decisions.insert(photo.id, decision);
        }
        return look;
    };
    m_look.start(Threads::pool(Urgency::Utility), look, [this](const Look &look) {
        m_checked.unite(look.checked); // some of the others may be wanted again by now
        if (!look.decisions.isEmpty())
            applyImported(look.decisions);
    });
}

void FileImport::applyImported(const FileDecisions &decisions)
{
    const auto change = [decisions](PhotoList &photos) {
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
    // A folder gets no database for this alone.
    m_library->decisions()->changeMany(change, FolderSources::Missing::Skip,
                                       [this, decisions](int changed) { imported(decisions, changed); });
}

void FileImport::imported(const FileDecisions &decisions, int changed)
{
    const QList<FolderSource> &sources = m_library->sources()->list();
    QStringList saved;
    bool isNews = false;
    for (auto decision = decisions.begin(); decision != decisions.end(); ++decision) {
        const Photo *photo = m_library->photos()->photo(decision.key());
        if (photo && sources.value(photo->source).hasDatabase)
            saved.append(decision.key());
        else
            m_checked.remove(decision.key()); // it wasn't stored, so a reading brings the old state back
        isNews |= !m_shown.contains(decision.key());
        m_shown.insert(decision.key());
    }
    if (changed > 0 && isNews)
        m_library->status()->flash(tr("Imported stars and flags of %Ln photo(s) from the files", nullptr, changed));
    StepTimer::done(QStringLiteral("imported stars and flags of %1 photos from the files (%2 saved)")
                        .arg(changed)
                        .arg(saved.size()));
    if (changed > 0)
        learnFromFiles(saved);
}

void FileImport::readMetadataFromFiles()
{
    const Loading *loading = m_library->loading();
    const MetadataWriter *writer = m_library->services().metadata;
    if (loading->isOpen() && loading->offline())
        m_library->status()->flashOffline();
    if (!m_library->reloading()->isComplete() || loading->offline() || !writer || !m_library->services().prompts)
        return;
    const PhotoList photos = m_library->photos()->list();
    m_library->status()->flash(tr("Reading metadata from %Ln file(s)…", nullptr, int(photos.size())));
    const auto read = [photos, writer, lending = m_library->lending(),
                       unreadable = m_library->sources()->unreadable()](const std::stop_token &stop) {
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
                unreadable.contains(photo.source))
                continue;
            difference.decisions.insert(photo.id, *decision);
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
    m_library->status()->clear();
    UserPrompts *prompts = m_library->services().prompts;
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
                           generation = m_generation](const Answer &answer) {
        if (!self || self->m_generation != generation || answer.cancelled || answer.choice != 0)
            return;
        const auto change = [decisions](Photo &photo) { take(decisions[photo.id], photo); };
        if (self->m_library->decisions()->undoable(tr("Read Metadata"), decisions.keys(), change))
            self->learnFromFiles(decisions.keys());
    };
    prompts->ask(question, answered);
}

// The taste learns from these decisions as from those made by hand.
void FileImport::learnFromFiles(const QStringList &photoIDs)
{
    FolderHistory *history = m_library->services().history;
    const QList<FolderSource> &sources = m_library->sources()->list();
    QSet<int> folders;
    int analyzed = 0;
    for (const QString &id : photoIDs) {
        const Photo *photo = m_library->photos()->photo(id);
        if (!photo)
            continue;
        folders.insert(photo->source);
        analyzed += photo->analyzed;
    }
    for (const int folder : std::as_const(folders)) {
        if (history && folder < sources.size())
            history->remember(sources[folder].path);
    }
    m_library->taste()->learnFromFiles(analyzed);
}
