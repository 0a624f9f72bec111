#include "Library/PhotoFiles/FileTransfers.h"

#include "Files/DatabaseWriter.h"
#include "Files/FolderHistory.h"
#include "Files/Identity/PhotoMoves.h"
#include "Library/PhotoFiles/FileWork.h"
#include "Library/PhotoFiles/LatestDecisions.h"
#include "Library/PhotoFiles/PhotoTransfer.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Shown/PhotoStore.h"
#include "Library/StatusNotes.h"
#include "Library/UserPrompts.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QPointer>

namespace
{
const QString rejectsFolder = QStringLiteral("_Rejected");

QString rejectsOf(const Photo &photo)
{
    return FileNames::join(FileNames::folderOf(photo.path), rejectsFolder);
}

// Their stars and edits go along at once: their new folder may be the next thing that is moved.
void carryDecisions(const QList<Photo> &moved, DatabaseWriter &writer)
{
    QHash<QString, QHash<QString, FileStamp>> folders;
    for (const Photo &photo : moved) {
        const QString name = FileNames::nameOf(photo.path);
        if (const auto file = Files::status(FileNames::join(rejectsOf(photo), name)))
            folders[FileNames::folderOf(photo.path)].insert(name, FileStamp::of(*file));
    }
    for (auto folder = folders.cbegin(); folder != folders.cend(); ++folder) {
        writer.wait({folder.key()});
        (void)PhotoMoves::adopt(*folder, FileNames::join(folder.key(), rejectsFolder), {folder.key()}, writer);
    }
}
} // namespace

FileTransfers::FileTransfers(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts) {}

FileTransfers::Photos FileTransfers::flagged(Flag flag) const
{
    Photos photos;
    for (const Photo &photo : m_parts.photos->list()) {
        if (photo.flag == flag)
            photos.append(photo);
    }
    return photos;
}

void FileTransfers::moveRejects()
{
    const Loading *loading = m_parts.loading;
    if (loading->isOpen() && loading->offline())
        m_parts.status->flashOffline();
    if (!loading->isOpen() || loading->offline() || m_parts.fileWork->isRunning())
        return;
    const QString info =
        m_parts.sources->count() < 2
            ? tr("They are moved into a subfolder of %1, not deleted.").arg(FileNames::nameOf(loading->folder()))
            : tr("Each is moved into a “_Rejected” subfolder of its own folder, not deleted.");
    const Photos rejects = flagged(Flag::Reject);
    const auto moveLatest = [this, place = m_parts.latest->place()](const Photos &photos) {
        withLatest(place, photos, Flag::Reject, [this](const Photos &latest) { move(latest); });
    };
    if (std::any_of(rejects.begin(), rejects.end(), std::mem_fn(&Photo::isOnlySuggested)))
        return choose(rejects, Flag::Reject, info, moveLatest);
    if (rejects.isEmpty())
        return;
    Question question;
    question.message = tr("Move %Ln rejected photo(s) to “_Rejected”?", nullptr, int(rejects.size()));
    question.info = info;
    question.buttons = {tr("Move")};
    question.cancellable = true;
    m_parts.prompts->ask(question, [self = QPointer<FileTransfers>(this), rejects, moveLatest](const Answer &answer) {
        if (self && !answer.cancelled && answer.choice == 0)
            moveLatest(rejects);
    });
}

void FileTransfers::copyPicks()
{
    const Loading *loading = m_parts.loading;
    if (loading->offline())
        return m_parts.status->flashOffline();
    if (!loading->isOpen() || m_parts.fileWork->isRunning())
        return;
    choose(flagged(Flag::Pick), Flag::Pick, {}, [this, place = m_parts.latest->place()](const Photos &photos) {
        const auto chosen = [self = QPointer<FileTransfers>(this), place, photos](const QString &folder) {
            if (self && !folder.isEmpty())
                self->withLatest(place, photos, Flag::Pick,
                                 [self, folder](const Photos &latest) { self->copy(latest, folder); });
        };
        m_parts.prompts->chooseFolder(tr("Copy %Ln Pick(s) Here", nullptr, int(photos.size())), true, chosen);
    });
}

void FileTransfers::choose(const Photos &photos, Flag flag, const QString &info,
                           std::function<void(const Photos &)> chosen)
{
    const bool picks = flag == Flag::Pick;
    Photos yours = photos;
    yours.removeIf(std::mem_fn(&Photo::isOnlySuggested));
    const int suggested = int(photos.size() - yours.size());
    if (suggested == 0) {
        if (!photos.isEmpty())
            chosen(photos);
        return;
    }
    Question question;
    question.message = (picks ? tr("Picks that only follow Quirn's suggested stars: %1")
                              : tr("Rejects that only follow Quirn's suggested stars: %1"))
                           .arg(suggested);
    question.info = tr("Yours: %1. Suggested: %2 (outlined; confirm them with V or Cull ▸ Confirm Suggested Ratings to "
                       "make them yours).")
                        .arg(yours.size())
                        .arg(suggested);
    if (!info.isEmpty())
        question.info += QStringLiteral("\n\n") + info;
    if (!yours.isEmpty())
        question.buttons.append((picks ? tr("Copy Your %1 Only") : tr("Move Your %1 Only")).arg(yours.size()));
    question.buttons.append(
        (picks ? tr("Copy All %1, Suggested Included") : tr("Move All %1, Suggested Included")).arg(photos.size()));
    question.cancellable = true;
    const int all = int(question.buttons.size()) - 1;
    m_parts.prompts->ask(question,
                         [self = QPointer<FileTransfers>(this), photos, yours, all, chosen](const Answer &answer) {
                             if (self && !answer.cancelled)
                                 chosen(answer.choice == all ? photos : yours);
                         });
}

void FileTransfers::withLatest(const QString &place, const Photos &photos, Flag flag,
                               std::function<void(const Photos &)> act)
{
    m_parts.latest->then(place, [this, photos, flag, act = std::move(act)](const SeenPhotos::Shared &files) {
        Photos latest = photos;
        latest.removeIf([&](const Photo &photo) {
            const Photo *now = m_parts.photos->photo(photo.id);
            return !now || now->path != photo.path || now->flag != flag;
        });
        m_seen = files;
        act(latest);
    });
}

void FileTransfers::run(const QString &title, const Photos &photos, const Step &step,
                        const std::function<void(const Photos &, const QStringList &)> &finished,
                        const std::function<void(const Photos &)> &settle)
{
    struct Run {
        Photos photos;
        SeenPhotos::Shared seen;
        PhotoTransfer transfer;
        Photos done;
        QStringList failures;
    };
    const auto run = std::make_shared<Run>();
    run->photos = photos;
    run->seen = std::exchange(m_seen, {});
    FileWork::Job job;
    job.title = title;
    job.count = int(photos.size());
    job.changesPhotos = true;
    job.step = [run, step](int number) {
        const Photo &photo = run->photos[number];
        const bool isChanged = run->seen && run->seen->isChanged(photo.id, SeenPhoto::now(photo.path).file);
        const Failure changed{
            QCoreApplication::translate("MetadataWriter", "another program changed the file meanwhile")};
        if (const auto result = isChanged ? changed : step(run->transfer, photo))
            run->done.append(photo);
        else if (result.reason().startsWith(photo.filename)) // most reasons begin with the file that they are about
            run->failures.append(result.reason());
        else
            run->failures.append(photo.id + QStringLiteral(": ") + result.reason());
    };
    if (settle)
        job.settle = [run, settle] { settle(run->done); };
    job.finished = [run, finished](int) { finished(run->done, run->failures); };
    m_parts.fileWork->start(std::move(job));
}

void FileTransfers::move(const Photos &photos)
{
    // Where they are looked for when they come back, also when the program quits before all are moved.
    for (const Photo &photo : photos) {
        if (FolderHistory *history = m_parts.history)
            history->remember(rejectsOf(photo));
    }
    const auto step = [](PhotoTransfer &transfer, const Photo &photo) {
        return transfer.move(photo.path, rejectsOf(photo));
    };
    const auto settle = [writer = m_parts.databases](const Photos &moved) { carryDecisions(moved, *writer); };
    const auto finished = [this](const Photos &moved, const QStringList &failures) {
        QSet<QString> ids;
        QStringList paths;
        for (const Photo &photo : moved) {
            paths << photo.path;
            if (m_parts.photos->find(photo.id).path == photo.path) // another folder may be open by now
                ids.insert(photo.id);
        }
        m_parts.loading->removeFromListing(ids);
        Q_EMIT rejectsMoved(paths);
        if (!moved.isEmpty())
            m_parts.status->flash(tr("%Ln photo(s) moved to “_Rejected”", nullptr, int(moved.size())));
        tellFailures(tr("%Ln photo(s) could not be moved", nullptr, int(failures.size())), failures);
    };
    run(tr("Moving rejects"), photos, step, finished, settle);
}

void FileTransfers::copy(const Photos &photos, const QString &folder)
{
    const QString destination = FileNames::standardized(folder);
    const auto step = [destination](PhotoTransfer &transfer, const Photo &photo) -> Result<void> {
        // Photos of subfolders land in the same subfolders there, and nowhere else.
        const QString target = FileNames::standardized(FileNames::join(destination, photo.id));
        if (!FileNames::isInside(target, destination))
            return Failure{FileTransfers::tr("it would land outside the folder")};
        return transfer.copy(photo.path, target);
    };
    run(tr("Copying picks"), photos, step, [this, destination](const Photos &done, const QStringList &failures) {
        if (!done.isEmpty()) {
            m_parts.status->flash(tr("%Ln photo(s) copied", nullptr, int(done.size())));
            Q_EMIT copied(destination);
        }
        tellFailures(tr("%Ln photo(s) could not be copied", nullptr, int(failures.size())), failures);
    });
}

void FileTransfers::tellFailures(const QString &message, const QStringList &failures) const
{
    if (failures.isEmpty())
        return;
    Question question;
    question.message = message;
    question.details = failures;
    question.warning = true;
    m_parts.prompts->ask(question, [](const Answer &) {});
}
