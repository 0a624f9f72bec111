#include "Library/Reading/Rescan.h"

#include "Files/FolderWatcher.h"
#include "Files/Identity/KeptWork.h"
#include "Images/ImagePipeline.h"
#include "Library/Reading/Analysis.h"
#include "Library/Reading/FolderSources.h"
#include "Library/Reading/Loading.h"
#include "Library/Reading/MovedPhotos.h"
#include "Library/Reading/Reloading.h"
#include "Photos/Setting.h"
#include "Platform/System/Files.h"
#include "Platform/System/NewFile.h"

#include <QPointer>

namespace
{
constexpr auto Pause = std::chrono::seconds(2);
constexpr auto AwayPause = std::chrono::seconds(5);
constexpr std::chrono::milliseconds LongestPause = std::chrono::seconds(6);

FileChanges changesOf(const ReadingJob &job, const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed,
                      const FileChanges::Known &known)
{
    const FileChanges changes = FileChanges::find(files, analyzed, known);
    if (!changes.look.isAnyMissing || job.listing)
        return changes;
    const auto settled = job.settledFiles();
    return settled ? FileChanges::find(*settled, analyzed, known) : changes;
}
} // namespace

Rescan::Rescan(const Parts &parts, QObject *parent) : QObject(parent), m_parts(parts)
{
    connect(parts.loading, &Loading::opening, this, &Rescan::reset);
    connect(parts.reloading, &Reloading::listed, this, &Rescan::check);
    connect(parts.reloading, &Reloading::isUnreadableChanged, this, [this] {
        if (m_parts.reloading->isUnreadable())
            lookSoon(AwayPause); // nobody tells when a drive is back
        else
            watch(); // it may have come back as another one
    });
    // Pictures go by the photos' paths, and nobody watches the folders of an album.
    connect(parts.photos, &PhotoStore::renamed, this, &Rescan::recheckPictures);
    parts.analysis->setFresh([this](const QString &prefix) { return m_fresh.contains(prefix); });
    connect(parts.analysis, &Analysis::started, this, [this](const QString &folder) {
        if (m_parts.loading->isShown(folder))
            setNewPhotoCount(0);
    });
    connect(parts.analysis, &Analysis::finished, this, [this](const QString &folder, const auto &failures) {
        setUnusable(folder, failures);
        m_parts.analysis->isBusyWithShown() ? folderChanged() : rescanFolder(); // once for all of them
    });
    connect(parts.analysis, &Analysis::stopped, this, [this] { m_hasArrivals = false; });
    connect(parts.movedPhotos, &MovedPhotos::noneFound, this, &Rescan::analyzeNew); // which waited for this
}

Rescan::~Rescan() = default;

void Rescan::watch()
{
    m_watcher.reset();
    const QString folder = m_parts.loading->folder();
    if (!m_parts.loading->offline() && !folder.isEmpty())
        m_watcher = std::make_unique<FolderWatcher>(folder, [this] { folderChanged(); });
}

void Rescan::leave(const QString &volume)
{
    if (FileNames::isInside(m_parts.loading->folder(), volume))
        m_watcher.reset();
}

void Rescan::reset()
{
    m_pause.cancel();
    m_task.cancel();
    m_fresh.clear();
    m_hasArrivals = false;
    m_isOpened = false;
    m_noted.clear();
    // Each opening asks again: a photo may have gone and come back meanwhile.
    Threads::dispose(std::exchange(m_offered, {}));
    m_parts.movedPhotos->clear();
    setNewPhotoCount(0);
    watch();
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

void Rescan::noteFiles(const QString &folder)
{
    if (m_offered.isEmpty() || m_noted.contains(folder) || !m_parts.loading->isShown(folder))
        return;
    m_noted << folder;
    m_parts.movedPhotos->settle(folder);
}

void Rescan::forgetOffered(const QStringList &paths)
{
    m_task.cancel(); // it goes by them
    for (const QString &path : paths)
        m_offered.remove(path);
}

FileChanges::Known Rescan::known() const
{
    return {m_metadataDates ? m_metadataDates() : QHash<QString, double>(), m_offered, m_unusable,
            m_parts.reloading->job().seen};
}

void Rescan::folderChanged()
{
    lookSoon(Pause);
}

void Rescan::lookSoon(std::chrono::milliseconds pause)
{
    if (!m_pause.isWaiting())
        m_sinceFirstChange.start();
    const auto left = LongestPause - std::chrono::milliseconds(m_sinceFirstChange.elapsed());
    m_pause.after(std::clamp(left, std::chrono::milliseconds(0), pause), [this] { rescanFolder(); });
}

void Rescan::recheckPictures()
{
    if (ImagePipeline *pipeline = m_parts.pipeline)
        pipeline->recheck(m_parts.sources->paths());
}

void Rescan::rescanFolder()
{
    const Loading *loading = m_parts.loading;
    if (!loading->isOpen() || loading->offline() || loading->isWaitingForListing() || m_isBusy)
        return;
    if (m_parts.reloading->isReading())
        return folderChanged(); // it may have listed the files before they changed
    recheckPictures();
    const auto work = [job = m_parts.reloading->job(), known = known(), stamp = m_parts.reloading->databasesStamp(),
                       photos = m_parts.photos->list()](const std::stop_token &) {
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
            look.changes = changesOf(job, *files, job.analyzedStamps(), known);
        return look;
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this](const Look &look) { looked(look); });
}

void Rescan::looked(const Look &look)
{
    // Reading the folder anew finds out the rest as well, and says when it is away or back.
    if (look.isOutdated || look.isReadable == m_parts.reloading->isUnreadable())
        m_parts.reloading->reload();
    else if (look.isReadable)
        take(look.changes);
    else
        lookSoon(AwayPause);
}

void Rescan::check(const QList<PhotoFile> &files, const QHash<QString, FileStamp> &analyzed)
{
    // Nobody watched the folder while another one was open, and nobody watches those of the Library.
    recheckPictures();
    if (!std::exchange(m_isOpened, true)) {
        const QStringList folders = m_parts.sources->paths();
        const size_t stamp = m_parts.reloading->databasesStamp();
        const bool isNews = folders.size() == 1 && std::exchange(m_kept[folders.first()], stamp) != stamp;
        Threads::pool(Urgency::Utility)->start([folders, isNews] {
            for (const QString &folder : folders)
                NewFile::removeLeftovers(folder);
            if (isNews)
                KeptWork::keepAll(folders.first());
        });
        if (isNews) // earlier versions noted no pictures
            m_parts.movedPhotos->settle(folders.first());
    }
    const auto work = [job = m_parts.reloading->job(), files, analyzed, known = known()](std::stop_token) {
        return changesOf(job, files, analyzed, known);
    };
    m_task.start(Threads::pool(Urgency::Utility), work, [this](const FileChanges &changes) { take(changes); });
}

void Rescan::take(const FileChanges &changes)
{
    if (m_parts.reloading->follow(changes.look))
        return;
    m_fresh = changes.fresh;
    Threads::dispose(std::exchange(m_offered, changes.offered));
    setNewPhotoCount(countNew());
    if (!changes.outdated.isEmpty())
        Q_EMIT metadataOutdated(changes.outdated);
    if (!changes.arrived.isEmpty()) {
        m_hasArrivals = true;
        m_parts.movedPhotos->adoptMovedPhotos(changes.arrived);
    }
    analyzeNew();
}

void Rescan::analyzeNew()
{
    const bool isWanted = m_parts.settings->get(Setting::analyzeNewAutomatically);
    const bool isAnalyzing = m_parts.analysis->isBusyWithShown();
    if (!isWanted || m_parts.loading->listing() || m_fresh.isEmpty() || m_parts.movedPhotos->isLooking() ||
        isAnalyzing || !m_hasArrivals)
        return;
    m_hasArrivals = false;
    m_parts.analysis->analyze(false);
}

int Rescan::countNew() const
{
    int count = 0;
    for (const FolderSource &source : m_parts.sources->list()) {
        const int fresh = m_fresh.value(source.prefix);
        if (fresh > 0 && !m_parts.analysis->isBusyWith(source.path))
            count += fresh;
    }
    return count;
}
