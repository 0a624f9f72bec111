#include "CatalogCrawler.h"

#include "Catalog/AnalysisRecount.h"
#include "Catalog/CrawlRules.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/Database/KeptRoots.h"
#include "Catalog/NestedDrives.h"
#include "Catalog/RootChanges.h"
#include "Photos/Photo.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Unsaved.h"

#include <QDateTime>
#include <QElapsedTimer>
#include <QThread>

namespace
{
constexpr int MostMendings = 3;    // a disk may lose data faster than it can be read again
constexpr int MostAttempts = 4;    // at folders in which something goes on
constexpr int MostRepeated = 5000; // milliseconds that reading them may take
constexpr int MovePause = 50;
constexpr double ReportPause = 0.25;
constexpr double ChangePause = 10; // while headers are read

double now()
{
    return double(QDateTime::currentMSecsSinceEpoch()) / 1000;
}

void warn(const Result<void> &stored)
{
    if (!stored)
        qWarning("Catalog: %s", qPrintable(stored.reason()));
}

// Desktops show drives there that somebody plugs in. One with the same photos in the same place is often their backup.
bool isPluggedIn(const QString &mount)
{
    return FileNames::isInside(mount, QStringLiteral("/media")) ||
           FileNames::isInside(mount, QStringLiteral("/run/media"));
}

// Somebody waits for the answer: it comes too when the search is dropped.
class Search
{
public:
    explicit Search(std::function<void(const QString &)> answer) : m_answer(std::move(answer)) {}
    ~Search()
    {
        if (m_answer)
            m_answer({});
    }
    Search(const Search &) = delete;
    void end(const QString &found) { std::exchange(m_answer, {})(found); }

private:
    std::function<void(const QString &)> m_answer;
};
} // namespace

CatalogCrawler::CatalogCrawler(const QString &directory, std::function<MountTable()> mounts, CatalogThumbs &thumbs,
                               Reports reports)
    : m_directory(directory), m_mounts(std::move(mounts)), m_thumbs(thumbs), m_reports(std::move(reports)),
      m_events(std::make_shared<TreeEvents>(Photo::isPhotoName, [this](const TreeEvents::Changes &changes) {
          const QMutexLocker locker(&m_newsLock);
          m_news.add(changes);
          async([this] { follow(takeNews()); });
      }))
{
}

CatalogCrawler::~CatalogCrawler()
{
    m_stop.request_stop();
    m_events->stop(); // threads that hang may still have it
    m_queue.wait();
}

void CatalogCrawler::async(std::function<void()> work)
{
    m_queue.async([this, work = std::move(work)] {
        Threads::stepBack(Urgency::Background);
        if (!m_db || m_stop.stop_requested())
            return;
        work();
        if (m_db->connection().isDamaged() && mendNow())
            scan(wholeRoots());
    });
}

void CatalogCrawler::decide(std::function<void()> change, std::function<void()> then)
{
    m_queue.async([this, change = std::move(change), then = std::move(then),
                   unsaved = std::make_shared<const Unsaved>()]() mutable {
        Threads::stepBack(Urgency::Background);
        if (m_db)
            change();
        unsaved.reset();
        then();
    });
}

void CatalogCrawler::open()
{
    m_queue.async([this] {
        auto opened = CatalogDatabase::create(m_directory);
        if (!opened) {
            qWarning("Catalog: %s", qPrintable(opened.reason()));
            m_reports.failed(opened.reason());
            const auto file = SQLiteDB::open(CatalogDatabase::path(m_directory));
            if (!file || !waitForLock(**file))
                return;
            opened = CatalogDatabase::create(m_directory);
            if (!opened)
                return m_reports.failed(opened.reason());
            m_reports.failed({});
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

// The drive that holds a folder, and the folder's true name. Nothing when there is no such folder, or its drive hangs.
std::optional<std::pair<Volume, QString>> CatalogCrawler::find(const QString &folder) const
{
    const auto resolve = [folder](const auto &) {
        const QString path = FileNames::resolved(folder);
        const auto status = Files::status(path);
        return status && status->kind == FileStatus::Kind::Folder ? path : QString();
    };
    const QString path = HangingDrives::instance()->ask(folder, resolve).value_or(QString());
    const MountTable mounts = m_mounts(); // looking may have connected the drive
    const Volume *volume = path.isEmpty() ? nullptr : mounts.holding(path);
    return volume ? std::optional(std::pair(*volume, path)) : std::nullopt;
}

void CatalogCrawler::add(const QStringList &folders, bool recursive,
                         const std::function<void(const QStringList &)> &done)
{
    const auto targets = std::make_shared<QList<Target>>();
    const auto places = std::make_shared<QStringList>();
    const auto change = [this, folders, recursive, targets, places] {
        followLinks();
        followCopies();
        for (const QString &folder : folders) {
            const auto place = find(folder);
            *places << (place ? place->second : folder);
            const auto adding = [&] {
                return RootChanges(*m_db, m_mounts()).add(place->first, place->second, recursive);
            };
            const auto root = place ? insist(adding) : Failure{QStringLiteral("it can't be read")};
            if (!root) {
                qWarning("Catalog: %s can't be added: %s", qPrintable(folder), qPrintable(root.reason()));
                continue;
            }
            targets->append({*root, root->path, root->recursive});
            if (recursive)
                warn(NestedDrives(*m_db, m_mounts()).bringBack(place->second));
        }
        *targets += noteDrives();
        m_reports.changed();
    };
    decide(change, [this, targets, done = [done, places] { done(*places); }] {
        if (m_db && !m_stop.stop_requested())
            scan(*targets + goneRoots(), done); // their photos may be here now
        else
            done();
    });
}

QList<CatalogCrawler::Target> CatalogCrawler::goneRoots()
{
    QList<Target> gone = wholeRoots();
    gone.removeIf([volumes = m_db->connected(m_mounts())](const Target &target) {
        const auto volume = volumes.constFind(target.root.volume);
        if (volume == volumes.cend())
            return true;
        const auto isGone = [path = MountTable::absolute(volume->mount, target.path)](const auto &) {
            return Files::isGone(path);
        };
        return !HangingDrives::instance()->ask(volume->mount, isGone).value_or(false);
    });
    return gone;
}

void CatalogCrawler::remove(qint64 root, const std::function<void()> &done)
{
    takeOut([root](RootChanges &changes) { return changes.remove(root); }, done);
}

void CatalogCrawler::exclude(qint64 volume, const QString &path, const std::function<void()> &done)
{
    takeOut([volume, path](RootChanges &changes) { return changes.exclude(volume, path); }, done);
}

void CatalogCrawler::takeOut(const std::function<Result<void>(RootChanges &)> &change,
                             const std::function<void()> &done)
{
    ++m_interruptions;
    const auto work = [this, change] {
        --m_interruptions;
        QHash<qint64, QList<qint64>> removed;
        const auto takeOut = [&] {
            RootChanges changes(*m_db, m_mounts());
            const Result<void> done = change(changes);
            removed = done ? changes.removed() : QHash<qint64, QList<qint64>>();
            return done;
        };
        warn(insist(takeOut));
        warn(KeptRoots::store(*m_db, m_directory));
        m_reports.changed();
        dropPreviews(removed);
    };
    decide(work, done);
}

void CatalogCrawler::scanAll()
{
    async([this] {
        *m_isWatchingAll = true;
        lookThrough();
    });
}

void CatalogCrawler::scanUnwatched()
{
    async([this] {
        if (*m_isWatchingAll)
            return;
        lookThrough();
    });
}

void CatalogCrawler::lookThrough()
{
    followLinks();
    followCopies();
    (void)noteDrives();
    scan(wholeRoots());
}

TreeEvents::Changes CatalogCrawler::takeNews()
{
    const QMutexLocker locker(&m_newsLock);
    return std::exchange(m_news, {});
}

QList<CatalogCrawler::Target> CatalogCrawler::placesOf(const TreeEvents::Changes &changes)
{
    const auto plan = changes.isEmpty() ? std::nullopt : SyncPlan::of(*m_db, m_mounts());
    return plan ? plan->places(changes) : QList<Target>();
}

// Something happened on the disks.
void CatalogCrawler::follow(const TreeEvents::Changes &changes)
{
    const QList<Target> places = placesOf(changes);
    const auto volumes = m_db->connected(m_mounts());
    const auto isLink = [&](const Target &place) {
        const QString folder = MountTable::absolute(volumes[place.root.volume].mount, place.path);
        return HangingDrives::instance()->resolved(folder) != folder;
    };
    if (std::any_of(places.begin(), places.end(), isLink))
        lookThrough(); // its photos are where it leads, maybe outside of the library
    else if (!places.isEmpty())
        scan(places);
}

// The user may have moved folders of the library to another drive, and left links in their places.
void CatalogCrawler::followLinks()
{
    const auto volumes = m_db->connected(m_mounts());
    QHash<qint64, QStringList> folders;
    for (const auto &folder : m_db->folders().value_or(QList<CatalogDatabase::FolderRow>()))
        folders[folder.volume] << folder.path;
    for (auto volume = volumes.cbegin(); volume != volumes.cend(); ++volume) {
        QStringList &paths = folders[volume.key()];
        paths.sort();
        const auto look = [paths, mount = volume->mount](const HangingDrives::SignOfLife &alive) {
            QStringList moved;
            for (const QString &path : paths) {
                const QString folder = MountTable::absolute(mount, path);
                if (FileNames::resolved(folder) != folder && !CrawlRules::isCovered(path, moved))
                    moved << path;
                alive();
            }
            return moved;
        };
        for (const QString &path : HangingDrives::instance()->ask(volume->mount, look).value_or(QStringList())) {
            if (const auto place = find(MountTable::absolute(volume->mount, path)))
                warn(RootChanges(*m_db, m_mounts()).move({volume.key(), path}, place->first, place->second));
        }
    }
}

// The user may have a new disk, or a new computer, with all that was on the old one.
void CatalogCrawler::followCopies()
{
    const MountTable mounts = m_mounts();
    for (const auto &volume : m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
        if (volume.mount.isEmpty() || mounts.withKey(volume.key) || isPluggedIn(volume.mount))
            continue;
        for (const Target &target : wholeRoots()) {
            const QString folder = MountTable::absolute(volume.mount, target.path);
            const CatalogDatabase::Scope known{volume.id, target.path};
            const auto place = target.root.volume == volume.id && holds(folder, known) ? find(folder) : std::nullopt;
            if (place)
                warn(RootChanges(*m_db, m_mounts()).move(known, place->first, place->second));
        }
    }
}

// Whether these photos are there, by some of them.
bool CatalogCrawler::holds(const QString &folder, const CatalogDatabase::Scope &known)
{
    constexpr qsizetype OfAFolder = 10, Enough = 200;
    QList<std::pair<QString, FileStamp>> photos;
    for (const auto &row : m_db->folders(known).value_or(QList<CatalogDatabase::FolderRow>())) {
        const QString place = MountTable::absolute(folder, MountTable::relative(row.path, known.path));
        const auto files = photos.size() < Enough ? m_db->files(row.id) : std::nullopt;
        for (const auto &file : files.value_or(QList<CatalogDatabase::FileRow>()).mid(0, OfAFolder))
            photos.append({FileNames::join(place, file.name), {file.size, file.mtime}});
    }
    const auto count = [photos](const HangingDrives::SignOfLife &alive) {
        return std::count_if(photos.begin(), photos.end(), [&](const auto &photo) {
            alive();
            const auto file = Files::status(photo.first);
            return file && FileStamp::of(*file).isSame(photo.second);
        });
    };
    return !photos.isEmpty() && 2 * HangingDrives::instance()->ask(folder, count).value_or(0) > photos.size();
}

// Where drives are now, and which of them came to lie below a folder of the library.
QList<CatalogCrawler::Target> CatalogCrawler::noteDrives()
{
    const MountTable mounts = m_mounts();
    QList<Volume> moved;
    for (const auto &row : m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>())) {
        const Volume *volume = mounts.withKey(row.key);
        if (volume && volume->mount != row.mount)
            moved << *volume;
    }
    if (!moved.isEmpty()) {
        CatalogChanges changes(*m_db);
        for (const Volume &volume : std::as_const(moved))
            changes.noteVolume(volume);
        warn(changes.commit());
    }
    const auto nested = NestedDrives(*m_db, mounts).takeIn();
    warn(nested ? KeptRoots::store(*m_db, m_directory) : nested.failure());
    QList<Target> added;
    for (const CatalogDatabase::RootRow &root : nested ? *nested : QList<CatalogDatabase::RootRow>())
        added.append({root, root.path, root.recursive});
    return added;
}

void CatalogCrawler::mend()
{
    async([this] {
        if (mendNow())
            scan(wholeRoots());
    });
}

bool CatalogCrawler::mendNow()
{
    m_db->connection().clearDamage();
    if (m_mendings == MostMendings)
        return false;
    const auto mended = CatalogDatabase::mend(m_directory);
    if (!mended) {
        qWarning("Catalog: it can't be mended: %s", qPrintable(mended.reason()));
        m_reports.failed(mended.reason());
    }
    if (!mended || !*mended)
        return false;
    ++m_mendings;
    m_reports.mended();
    m_reports.changed();
    return true;
}

// Another program may hold the catalog for longer than a write has patience. False when it still can't be written.
bool CatalogCrawler::waitForLock(SQLiteDB &db)
{
    while (!m_stop.stop_requested()) {
        if (db.exec(QStringLiteral("BEGIN IMMEDIATE")))
            return db.exec(QStringLiteral("ROLLBACK"));
        if (!db.isBusy())
            return false;
    }
    return false;
}

template <typename Change>
std::invoke_result_t<Change> CatalogCrawler::insist(const Change &change)
{
    (void)waitForLock(m_db->connection());
    auto result = change();
    return !result && m_db->connection().isDamaged() && mendNow() ? change() : result;
}

QList<CatalogCrawler::Target> CatalogCrawler::wholeRoots()
{
    QList<Target> targets;
    for (const auto &root : m_db->roots().value_or(QList<CatalogDatabase::RootRow>()))
        targets.append({root, root.path, root.recursive});
    return targets;
}

void CatalogCrawler::scan(const QList<Target> &targets, const std::function<void()> &done, int attempt)
{
    QElapsedTimer timer;
    timer.start();
    QString name;
    TreeEvents::Changes news;
    CatalogWalk walk(*m_db, {.isStopped = [this] { return m_stop.stop_requested() || m_interruptions > 0; },
                             .mounts = m_mounts,
                             .listing =
                                 [events = m_events, isWatchingAll = m_isWatchingAll](const QStringList &folders) {
                                     if (!events->watch(folders))
                                         *isWatchingAll = false;
                                 },
                             .found =
                                 [&](int photos) {
                                     report({CatalogProgress::Indexing, name, photos, 0});
                                 },
                             .isTorn =
                                 [&] {
                                     news = takeNews();
                                     news.add(m_events->takeNews());
                                     return !news.isEmpty() && attempt < MostAttempts && timer.elapsed() < MostRepeated;
                                 }});
    const auto volumes = m_db->connected(m_mounts());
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
    (void)waitForLock(m_db->connection());
    const auto counts = walk.store();
    if (counts && counts->isTorn) {
        QThread::msleep(MovePause * (attempt - 1));
        return scan(targets + placesOf(news), done, attempt + 1);
    }
    if (!news.isEmpty())
        async([this, news] { follow(news); });
    if (!counts && m_interruptions > 0)
        return async([this, targets, done] { scan(targets, done); });
    if (!counts && !m_stop.stop_requested() && m_db->connection().isDamaged() && mendNow())
        return async([this, done] { scan(wholeRoots(), done); });
    if (!counts && !m_stop.stop_requested()) {
        qWarning("Catalog: %s", qPrintable(counts.reason()));
        *m_isWatchingAll = false; // what was missed now is found when the user comes back
    }
    if (counts) {
        qInfo("Catalog: walked %d folder(s) in %.2f s: %d photos (%d new, %d changed, %d moved, %d gone)",
              int(targets.size()), double(timer.elapsed()) / 1000, counts->photos, counts->added, counts->changed,
              counts->moved, counts->gone);
        dropPreviews(walk.outdated());
        if (const QStringList folders = walk.changedFolders(); !folders.isEmpty())
            m_reports.filesChanged(folders);
        countAnalysis(targets);
        if (const QList<CatalogMove> moves = walk.moves(); !moves.isEmpty())
            m_reports.moved(moves);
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
    AnalysisRecount recount(*m_db, m_mounts(), m_stop.get_token());
    warn(recount.run(targets));
    QList<CatalogMove> unsettled;
    for (const QString &folder : recount.unsettled())
        unsettled.append({folder, {}, {folder}});
    if (!unsettled.isEmpty())
        m_reports.moved(unsettled);
}

void CatalogCrawler::findMoved(const QString &folder, const std::function<void(const QString &)> &found)
{
    async([this, folder, search = std::make_shared<Search>(found)] {
        QSet<qint64> photos;
        for (const AnalyzedPhotos::File &file : AnalyzedPhotos(*m_db, m_mounts()).files(folder))
            photos << file.id;
        if (photos.isEmpty())
            return;
        scan(wholeRoots(), [this, folder, photos, search] {
            QHash<QString, int> folders;
            for (const AnalyzedPhotos::Place &place : AnalyzedPhotos(*m_db, m_mounts()).places(photos))
                ++folders[FileNames::folderOf(place.path)];
            const auto most = std::max_element(folders.cbegin(), folders.cend());
            search->end(most == folders.cend() || most.key() == folder ? QString() : most.key());
        });
    });
}

void CatalogCrawler::recheck(const QString &folder)
{
    {
        const QMutexLocker locker(&m_newsLock);
        m_toCheck << folder;
    }
    async([this] { recheckWaiting(); });
}

// Decisions on a person's photos may come from hundreds of folders: all of them are one piece of news.
void CatalogCrawler::recheckWaiting()
{
    QSet<QString> folders;
    {
        const QMutexLocker locker(&m_newsLock);
        folders = std::exchange(m_toCheck, {});
    }
    const auto volumes = m_db->volumes().value_or(QList<CatalogDatabase::VolumeRow>());
    QList<Target> targets;
    for (const QString &folder : std::as_const(folders)) {
        const auto place = find(folder);
        for (const CatalogDatabase::VolumeRow &row : volumes) {
            if (!place || row.key != place->first.key)
                continue;
            const QString path = MountTable::relative(place->second, place->first.mount);
            targets.append({{0, row.id, path, false}, path, false});
        }
    }
    if (targets.isEmpty())
        return;
    countAnalysis(targets);
    m_reports.changed();
}

void CatalogCrawler::recheckAll()
{
    async([this] {
        countAnalysis(wholeRoots());
        m_reports.changed();
    });
}

void CatalogCrawler::readHeaders()
{
    m_hasNewHeaders = m_headers.has_value();
    if (m_hasNewHeaders)
        return;
    m_headers.emplace(*m_db, m_thumbs, m_db->connected(m_mounts()));
    m_lastChange = now();
    async([this] { readSomeHeaders(); });
}

void CatalogCrawler::readSomeHeaders()
{
    if (const auto progress = m_headers->readSome(m_db->connected(m_mounts()), m_stop.get_token())) {
        report(*progress);
        if (now() - m_lastChange > ChangePause) {
            m_lastChange = now();
            m_reports.changed();
        }
        return async([this] { readSomeHeaders(); });
    }
    if (m_headers->count() > 0) {
        m_reports.progress({});
        m_reports.changed();
        m_db->settle();
    }
    m_headers.reset();
    if (m_hasNewHeaders)
        readHeaders();
}
