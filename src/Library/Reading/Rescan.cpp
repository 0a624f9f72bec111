#include "Library/Reading/Rescan.h"

#include "Files/FolderDatabase.h"
#include "Files/FolderHistory.h"
#include "Files/PhotoMoves.h"
#include "Files/PhotoRenames.h"
#include "Images/ImagePipeline.h"
#include "Library/Library.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/Reloading.h"
#include "Library/Shown/Grouping.h"
#include "Library/StatusNotes.h"
#include "Photos/Setting.h"
#include "Platform/System/Files.h"
#include "Platform/System/NewFile.h"

#include <QPointer>

namespace
{
constexpr auto Pause = std::chrono::seconds(2);
constexpr auto AwayPause = std::chrono::seconds(5);
constexpr int MostWaits = 6;

struct Adoptions {
    int count = 0;
    QStringList touched;
    QList<PhotoFile> waiting;
};

Adoptions adopt(const QList<PhotoFile> &files, QStringList others, DatabaseWriter &writer)
{
    others.removeDuplicates();
    QHash<QString, QHash<QString, FileStatus>> wanted;
    for (const PhotoFile &file : files) {
        FileStatus status;
        status.size = file.stamp.size;
        status.modified = file.stamp.mtime;
        wanted[FileNames::folderOf(file.path)][FileNames::nameOf(file.path)] = status;
    }
    Adoptions result;
    QSet<QString> touched, waiting;
    for (auto folder = wanted.begin(); folder != wanted.end(); ++folder) {
        const QSet<QString> renamed = PhotoRenames::follow(*folder, folder.key(), writer);
        folder->removeIf([&](const auto &file) { return renamed.contains(file.key()); });
        if (!renamed.isEmpty())
            touched << folder.key();
        PhotoMoves::noteFiles(*folder, folder.key(), writer);
        const PhotoMoves::Adoption adoption = PhotoMoves::adopt(*folder, folder.key(), others, writer);
        result.count += adoption.count + int(renamed.size());
        if (adoption.count > 0)
            touched += adoption.givers + QSet<QString>{folder.key()};
        for (const QString &name : adoption.waiting)
            waiting << FileNames::join(folder.key(), name);
    }
    result.touched = touched.values();
    for (const PhotoFile &file : files) {
        if (waiting.contains(file.path))
            result.waiting << file;
    }
    return result;
}
} // namespace

Rescan::Rescan(Library *library) : QObject(library), m_library(library)
{
    connect(library->loading(), &Loading::opening, this, &Rescan::reset);
    // Nobody tells when a drive is back.
    connect(library->reloading(), &Reloading::isUnreadableChanged, this, [this] {
        if (m_library->reloading()->isUnreadable())
            lookSoon(AwayPause);
    });
}

void Rescan::reset()
{
    m_pause.cancel();
    m_lookAgain.cancel();
    m_task.cancel();
    m_fresh.clear();
    m_freshPhotos = 0;
    m_autoAnalyzed = 0;
    m_waits = 0;
    m_isTidy = false;
    m_waiting.clear();
    // Each opening asks again: a photo may have gone and come back meanwhile.
    Threads::dispose(std::exchange(m_offered, {}));
    setNewPhotoCount(0);
}

void Rescan::setNewPhotoCount(int count)
{
    if (m_newPhotoCount == count)
        return;
    m_newPhotoCount = count;
    Q_EMIT newPhotoCountChanged();
}

void Rescan::setUnusable(const QString &folder, const QMap<QString, FileStatus> &photos)
{
    for (auto photo = photos.cbegin(); photo != photos.cend(); ++photo)
        m_unusable.insert(FileNames::join(folder, photo.key()), {photo->size, photo->modified});
    if (!photos.isEmpty())
        Q_EMIT unusableChanged();
}

FileChanges::Known Rescan::known() const
{
    return {m_metadataDates ? m_metadataDates() : QHash<QString, double>(), m_offered, m_unusable};
}

void Rescan::folderChanged()
{
    lookSoon(Pause);
}

void Rescan::lookSoon(std::chrono::milliseconds pause)
{
    m_pause.after(pause, [this] { rescanFolder(); });
}

void Rescan::rescanFolder()
{
    const Loading *loading = m_library->loading();
    if (!loading->isOpen() || loading->offline() || loading->isWaitingForListing() || m_isBusy)
        return;
    if (m_library->reloading()->isReading())
        return folderChanged(); // it may have listed the files before they changed
    if (ImagePipeline *pipeline = m_library->services().pipeline)
        pipeline->recheck(m_library->sources()->paths());
    const auto work = [job = m_library->reloading()->job(), known = known(),
                       stamp = m_library->reloading()->databasesStamp(),
                       photos = m_library->photos()->list()](const std::stop_token &) {
        Look look;
        const auto files = job.files();
        look.isReadable = bool(files);
        if (!files)
            return look;
        QSet<QString> ids;
        for (const PhotoFile &file : *files)
            ids << file.id;
        look.isOutdated =
            job.databasesStamp() != stamp || ids.size() != photos.size() ||
            std::any_of(photos.begin(), photos.end(), [&](const Photo &photo) { return !ids.contains(photo.id); });
        if (!look.isOutdated)
            look.changes = FileChanges::find(*files, job.analyzedStamps(), known);
        return look;
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this](const Look &look) { looked(look); });
}

void Rescan::looked(const Look &look)
{
    // Reading the folder anew finds out the rest as well, and says when it is away or back.
    if (look.isOutdated || look.isReadable == m_library->reloading()->isUnreadable())
        m_library->reloading()->reload();
    else if (look.isReadable)
        take(look.changes);
    else
        lookSoon(AwayPause);
}

void Rescan::check(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed)
{
    if (!std::exchange(m_isTidy, true) && !m_library->loading()->listing())
        Threads::pool(Urgency::Utility)->start([folder = m_library->loading()->folder()] {
            NewFile::removeLeftovers(folder);
        });
    const auto work = [files, analyzed, known = known()](std::stop_token) {
        return FileChanges::find(files, analyzed, known);
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this](const FileChanges &changes) { take(changes); });
}

void Rescan::take(const FileChanges &changes)
{
    m_fresh = changes.fresh;
    m_freshPhotos = changes.fingerprint;
    Threads::dispose(std::exchange(m_offered, changes.offered));
    setNewPhotoCount(countNew());
    if (!changes.outdated.isEmpty())
        Q_EMIT metadataOutdated(changes.outdated);
    if (!changes.arrived.isEmpty()) {
        m_waits = 0;
        adoptMovedPhotos(changes.arrived);
    }
    analyzeNew();
}

void Rescan::analyzeNew()
{
    const bool isWanted = m_library->services().settings->get(Setting::analyzeNewAutomatically);
    const bool isAnalyzing = m_library->analysis()->isBusyWithShown();
    if (!isWanted || m_library->loading()->listing() || m_fresh.isEmpty() || m_adoptions > 0 || isAnalyzing ||
        m_autoAnalyzed == m_freshPhotos)
        return;
    m_autoAnalyzed = m_freshPhotos;
    m_library->analysis()->analyze(false);
}

int Rescan::countNew() const
{
    int count = 0;
    for (const FolderSource &source : m_library->sources()->list()) {
        const int fresh = m_fresh.value(source.prefix);
        if (fresh > 0 && !m_library->analysis()->isBusyWith(source.path))
            count += fresh;
    }
    return count;
}

void Rescan::adoptMovedPhotos(const QList<PhotoFile> &files)
{
    const LibraryServices &services = m_library->services();
    ++m_adoptions;
    const auto work = [files, others = m_library->catalog()->analyzedFolders(), history = services.history,
                       writer = services.databases, rescore = services.rescore,
                       grouping = m_library->grouping()->params(), lending = m_library->lending(),
                       self = QPointer<Rescan>(this)] {
        Adoptions result;
        lending->use([&] {
            result = adopt(files, others + (history ? history->known() : QStringList()), *writer);
            for (const QString &folder : result.touched) {
                if (rescore)
                    rescore(folder, grouping);
            }
        });
        Threads::onMain([self, result] {
            if (self)
                self->adopted(result.count, result.touched, result.waiting);
        });
    };
    Threads::pool(Urgency::Utility)->start(work);
}

void Rescan::adopted(int count, const QStringList &touched, const QList<PhotoFile> &waiting)
{
    --m_adoptions;
    // A move to another drive is a copy first: its original may be gone a little later.
    m_waiting << waiting;
    if (!m_waiting.isEmpty() && m_waits < MostWaits && !m_lookAgain.isWaiting()) {
        m_lookAgain.after(std::chrono::seconds(5 << m_waits), [this] {
            ++m_waits;
            adoptMovedPhotos(std::exchange(m_waiting, {}));
        });
    }
    if (count == 0)
        return analyzeNew(); // which waited for this
    for (const QString &folder : touched)
        m_library->catalog()->recheck(folder);
    m_library->status()->flash(tr("%Ln moved photo(s) kept their analysis and ratings", nullptr, count));
    m_library->reloading()->reload();
}
