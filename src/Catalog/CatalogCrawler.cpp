#include "CatalogCrawler.h"

#include "Catalog/AnalysisCounts.h"
#include "Catalog/CrawlRules.h"
#include "Catalog/PhotoHeader.h"
#include "Photos/Photo.h"

#include <QDateTime>
#include <QElapsedTimer>

namespace
{
constexpr double ReportPause = 0.25;
constexpr double ChangePause = 10; // while headers are read
constexpr int HeadersAtOnce = 128;
constexpr int HeaderReaders = 2;

double now()
{
    return double(QDateTime::currentMSecsSinceEpoch()) / 1000;
}
} // namespace

CatalogCrawler::CatalogCrawler(const QString &directory, std::function<MountTable()> mounts, CatalogThumbs &thumbs,
                               Reports reports)
    : m_directory(directory), m_mounts(std::move(mounts)), m_thumbs(thumbs), m_reports(std::move(reports)),
      m_events(Photo::isPhotoName,
               [this](const TreeEvents::Changes &changes) { async([this, changes] { follow(changes); }); })
{
}

CatalogCrawler::~CatalogCrawler()
{
    m_isStopping = true;
    m_queue.wait();
}

void CatalogCrawler::async(std::function<void()> work, std::function<void()> otherwise)
{
    m_queue.async([this, work = std::move(work), otherwise = std::move(otherwise)] {
        Threads::stepBack(Urgency::Background);
        if (m_db && !m_isStopping)
            work();
        else if (otherwise)
            otherwise();
    });
}

void CatalogCrawler::open()
{
    m_queue.async([this] {
        const auto opened = CatalogDatabase::create(m_directory);
        if (!opened) {
            qWarning("Catalog: %s", qPrintable(opened.reason()));
            return m_reports.failed(opened.reason());
        }
        m_db = *opened;
        m_reports.changed();
    });
}

void CatalogCrawler::report(CatalogProgress progress)
{
    const double time = now();
    if (progress.step != CatalogProgress::Idle && time - m_lastReport < ReportPause)
        return;
    m_lastReport = time;
    m_reports.progress(progress);
}

std::optional<CatalogDatabase::RootRow> CatalogCrawler::addRoot(CatalogChanges &changes, const QString &folder,
                                                                bool recursive)
{
    const QString path = FileNames::resolved(folder);
    const MountTable mounts = m_mounts();
    const Volume *volume = mounts.holding(path);
    const auto status = Files::status(path);
    if (!volume || !status || status->kind != FileStatus::Kind::Folder)
        return {};
    const qint64 id = changes.noteVolume(*volume);
    const QString place = MountTable::relative(path, volume->mount);
    const auto excluded = m_db->excluded(id);
    const auto roots = m_db->roots();
    if (!excluded || !roots)
        return {};
    // With its subfolders, a folder brings back all that was taken out above and below it.
    for (const QString &other : *excluded) {
        if (other == place || (recursive && (CrawlRules::isBelow(place, other) || CrawlRules::isBelow(other, place))))
            changes.include(id, other);
    }
    const bool isHidden = !recursive && std::any_of(excluded->begin(), excluded->end(), [&](const QString &other) {
        return other != place && CrawlRules::isBelow(place, other);
    });
    for (const CatalogDatabase::RootRow &root : *roots) {
        if (root.volume != id || !root.covers(place) || isHidden || (recursive && !root.recursive))
            continue;
        return root;
    }
    for (const CatalogDatabase::RootRow &root : *roots) {
        if (recursive && root.volume == id && CrawlRules::isBelow(root.path, place))
            changes.removeRoot(root.id);
    }
    changes.addRoot(id, place, recursive);
    changes.addFolder(id, {}, place, place.isEmpty() ? volume->name : FileNames::nameOf(place));
    return CatalogDatabase::RootRow{0, id, place, recursive};
}

void CatalogCrawler::add(const QStringList &folders, bool recursive, const std::function<void()> &done)
{
    const auto work = [this, folders, recursive, done] {
        QList<Target> targets;
        for (const QString &folder : folders) {
            CatalogChanges changes(*m_db);
            const auto root = addRoot(changes, folder, recursive);
            const auto stored = changes.commit();
            if (root && stored)
                targets.append({*root, root->path, root->recursive});
            else
                qWarning("Catalog: %s can't be added: %s", qPrintable(folder), qPrintable(stored.reason()));
        }
        m_reports.changed();
        // Photos of a root that has gone may be here now.
        targets += wholeRoots([this](const CatalogDatabase::RootRow &root) {
            const auto volumes = connectedVolumes();
            const auto volume = volumes.constFind(root.volume);
            return volume != volumes.cend() && Files::isGone(MountTable::absolute(volume->mount, root.path));
        });
        scan(targets, done);
    };
    async(work, done);
}

// What other roots cover stays.
void CatalogCrawler::removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path)
{
    const auto roots = m_db->roots();
    const auto folders = m_db->folders({volume, path, true});
    if (!roots || !folders)
        return;
    QList<qint64> gone;
    for (const CatalogDatabase::FolderRow &folder : *folders) {
        const bool isCovered = std::any_of(roots->begin(), roots->end(), [&](const CatalogDatabase::RootRow &root) {
            return root.volume == volume && root.covers(folder.path);
        });
        if (!isCovered)
            gone << folder.id;
    }
    changes.removeFolders(gone);
}

void CatalogCrawler::remove(qint64 id, const std::function<void()> &done)
{
    ++m_interruptions;
    const auto work = [this, id, done] {
        --m_interruptions;
        const auto roots = m_db->roots().value_or(QList<CatalogDatabase::RootRow>());
        for (const CatalogDatabase::RootRow &root : roots) {
            if (root.id != id)
                continue;
            CatalogChanges changes(*m_db);
            changes.removeRoot(id);
            removeSubtree(changes, root.volume, root.path);
            if (const auto stored = changes.commit(); !stored)
                qWarning("Catalog: %s", qPrintable(stored.reason()));
        }
        m_reports.changed();
        done();
    };
    async(work, done);
}

void CatalogCrawler::exclude(qint64 volume, const QString &path, const std::function<void()> &done)
{
    ++m_interruptions;
    const auto work = [this, volume, path, done] {
        --m_interruptions;
        const auto roots = m_db->roots().value_or(QList<CatalogDatabase::RootRow>());
        CatalogChanges changes(*m_db);
        for (const CatalogDatabase::RootRow &root : roots) {
            if (root.volume == volume && CrawlRules::isBelow(root.path, path))
                changes.removeRoot(root.id);
            else if (root.volume == volume && root.covers(path))
                changes.exclude(volume, path);
        }
        QList<qint64> gone;
        for (const auto &folder : m_db->folders({volume, path, true}).value_or(QList<CatalogDatabase::FolderRow>()))
            gone << folder.id;
        changes.removeFolders(gone);
        changes.removeEmptyFolders();
        if (const auto stored = changes.commit(); !stored)
            qWarning("Catalog: %s", qPrintable(stored.reason()));
        m_reports.changed();
        done();
    };
    async(work, done);
}

void CatalogCrawler::scanAll()
{
    async([this] {
        m_isWatchingAll = true;
        scan(wholeRoots());
    });
}

void CatalogCrawler::scanUnwatched()
{
    async([this] {
        if (!m_isWatchingAll)
            scan(wholeRoots());
    });
}

// Something happened on the disks.
void CatalogCrawler::follow(const TreeEvents::Changes &changes)
{
    const auto roots = m_db->roots();
    const auto volumes = connectedVolumes();
    QHash<qint64, QStringList> excluded;
    for (auto volume = volumes.cbegin(); volume != volumes.cend(); ++volume)
        excluded[volume.key()] = m_db->excluded(volume.key()).value_or(QStringList());
    const QList<Target> places = roots ? SyncPlan(*roots, volumes, excluded).places(changes) : QList<Target>();
    if (!places.isEmpty())
        scan(places);
}

QList<CatalogCrawler::Target>
CatalogCrawler::wholeRoots(const std::function<bool(const CatalogDatabase::RootRow &)> &isWanted)
{
    QList<Target> targets;
    for (const auto &root : m_db->roots().value_or(QList<CatalogDatabase::RootRow>())) {
        if (!isWanted || isWanted(root))
            targets.append({root, root.path, root.recursive});
    }
    return targets;
}

QHash<qint64, Volume> CatalogCrawler::connectedVolumes()
{
    QHash<qint64, Volume> volumes;
    const MountTable mounts = m_mounts();
    for (const auto &row : m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
        if (const Volume *volume = mounts.withKey(row.key))
            volumes[row.id] = *volume;
    }
    return volumes;
}

void CatalogCrawler::scan(const QList<Target> &targets, const std::function<void()> &done)
{
    QElapsedTimer timer;
    timer.start();
    QString name;
    CatalogWalk walk(*m_db,
                     {.isStopped = [this] { return m_isStopping || m_interruptions > 0; },
                      .mounts = m_mounts,
                      .listing = [this](const QStringList &folders) { m_isWatchingAll &= m_events.watch(folders); },
                      .found =
                          [&](int photos) {
                              report({CatalogProgress::Indexing, name, photos, 0});
                          }});
    const auto volumes = connectedVolumes();
    const auto roots = m_db->roots();
    for (const Target &target : targets) {
        const auto volume = volumes.constFind(target.root.volume);
        const bool isRoot =
            roots && std::any_of(roots->begin(), roots->end(), [&](const CatalogDatabase::RootRow &row) {
                return row.volume == target.root.volume && row.path == target.root.path;
            });
        if (volume == volumes.cend() || !isRoot)
            continue;
        name = target.path.isEmpty() ? volume->name : FileNames::nameOf(target.path);
        walk.compare(target.root, *volume, target.path, target.recursive);
    }
    const auto counts = walk.store();
    if (!counts && m_interruptions > 0)
        return async([this, targets, done] { scan(targets, done); });
    if (!counts && !m_isStopping) {
        qWarning("Catalog: %s", qPrintable(counts.reason()));
        m_isWatchingAll = false; // what was missed now is found when the user comes back
    }
    if (counts) {
        qInfo("Catalog: walked %d folder(s) in %.2f s: %d photos (%d new, %d changed, %d moved, %d gone)",
              int(targets.size()), double(timer.elapsed()) / 1000, counts->photos, counts->added, counts->changed,
              counts->moved, counts->gone);
        dropPreviews(walk.outdated());
        countAnalysis(targets);
    }
    m_reports.progress({});
    m_reports.changed();
    if (done)
        done();
    m_db->settle();
    readHeaders();
}

void CatalogCrawler::dropPreviews(const QHash<qint64, QList<qint64>> &photos)
{
    for (const auto &volume : m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>()))
        m_thumbs.remove(photos.value(volume.id), volume.key);
}

void CatalogCrawler::countAnalysis(const QList<Target> &targets)
{
    const auto volumes = connectedVolumes();
    QList<std::pair<qint64, AnalysisCounts>> counted;
    for (const Target &target : targets) {
        const auto folders = m_db->folders({target.root.volume, target.path, target.recursive});
        const auto volume = volumes.constFind(target.root.volume);
        if (!folders || volume == volumes.cend())
            continue;
        for (const CatalogDatabase::FolderRow &folder : *folders) {
            if (folder.photos == 0 || m_isStopping)
                continue;
            const QString path = MountTable::absolute(volume->mount, folder.path);
            if (const auto counts = AnalysisCounts::read(path, folder.analysisStamp))
                counted.append({folder.id, *counts});
        }
    }
    if (counted.isEmpty())
        return;
    CatalogChanges changes(*m_db);
    for (const auto &[folder, counts] : std::as_const(counted))
        changes.setAnalysis(folder, counts.analyzed, counts.rated, counts.stamp);
    if (const auto stored = changes.commit(); !stored)
        qWarning("Catalog: %s", qPrintable(stored.reason()));
}

void CatalogCrawler::recheck(const QString &folder)
{
    async([this, folder] {
        const QString path = FileNames::resolved(folder);
        const MountTable mounts = m_mounts();
        const Volume *volume = mounts.holding(path);
        for (const auto &row : m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
            if (!volume || row.key != volume->key)
                continue;
            const QString place = MountTable::relative(path, volume->mount);
            countAnalysis({{{0, row.id, place, false}, place, false}});
            m_reports.changed();
        }
    });
}

void CatalogCrawler::readHeaders()
{
    m_hasNewHeaders = true;
    if (std::exchange(m_isReadingHeaders, true))
        return;
    m_hasNewHeaders = false;
    m_lastHeader = 0;
    m_headersRead = 0;
    m_headersToRead = m_db->countUnread(connectedVolumes().keys()).value_or(0);
    m_lastChange = now();
    async([this] { readSomeHeaders(); });
}

// A few at a time, so that a new folder or a removal doesn't wait for thousands of files.
void CatalogCrawler::readSomeHeaders()
{
    const auto volumes = connectedVolumes();
    const auto photos = m_db->unread(m_lastHeader, HeadersAtOnce, volumes.keys());
    if (!photos || photos->isEmpty())
        return finishHeaders();
    QList<PhotoHeader> headers(photos->size());
    Threads::parallel(int(photos->size()), HeaderReaders, [&, all = headers.data()](int i) {
        const CatalogDatabase::Unread &photo = photos->at(i);
        if (!m_isStopping)
            all[i] = PhotoHeader::read(photo.id, MountTable::absolute(volumes[photo.volume].mount, photo.path));
    });
    QHash<QString, QList<CatalogThumbs::Item>> previews;
    CatalogChanges changes(*m_db);
    for (qsizetype i = 0; i < headers.size(); ++i) {
        if (!headers[i].isOpened)
            continue;
        changes.setHeader(headers[i].header);
        if (!headers[i].preview.jpeg.isEmpty())
            previews[volumes[photos->at(i).volume].key] << headers[i].preview;
    }
    if (const auto stored = changes.commit(); !stored) {
        qWarning("Catalog: %s", qPrintable(stored.reason()));
        return finishHeaders();
    }
    for (auto volume = previews.cbegin(); volume != previews.cend(); ++volume)
        m_thumbs.store(*volume, volume.key(), CatalogThumbs::Existing::Keep);
    m_lastHeader = photos->last().id;
    m_headersRead += int(photos->size());
    const QString folder = FileNames::nameOf(FileNames::folderOf(photos->last().path));
    report({CatalogProgress::ReadingPreviews, folder.isEmpty() ? volumes[photos->last().volume].name : folder,
            m_headersRead, std::max(m_headersRead, m_headersToRead)});
    if (now() - m_lastChange > ChangePause) {
        m_lastChange = now();
        m_reports.changed();
    }
    async([this] { readSomeHeaders(); });
}

void CatalogCrawler::finishHeaders()
{
    m_isReadingHeaders = false;
    if (m_headersRead > 0) {
        m_reports.progress({});
        m_reports.changed();
        m_db->settle();
    }
    if (m_hasNewHeaders)
        readHeaders();
}
