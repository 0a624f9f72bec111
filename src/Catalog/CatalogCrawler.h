#pragma once

#include "Catalog/HeaderReading.h"
#include "Catalog/SyncPlan.h"
#include "Platform/System/Threads.h"

class RootChanges;

// Keeps the catalog like the disks are: the only one who changes it. Every operation returns at once and is done in
// order on a thread of its own, from where the reports come too.
class CatalogCrawler
{
public:
    struct Reports {
        std::function<void(const CatalogProgress &)> progress;
        std::function<void()> changed;               // the catalog holds something else now
        std::function<void(const QString &)> failed; // it can't be opened, and why; nothing once it can
        std::function<void()> mended;                // it was damaged: what got lost is read again
        std::function<void(const QList<CatalogMove> &)> moved = [](const auto &) {};
        // Photos came to these folders, or have other files now.
        std::function<void(const QStringList &)> filesChanged = [](const auto &) {};
    };

    CatalogCrawler(const QString &directory, std::function<MountTable()> mounts, CatalogThumbs &thumbs,
                   Reports reports);
    // Breaks off what it does; the next start goes on with it.
    ~CatalogCrawler();

    // Makes or updates the catalog. When that isn't possible, everything else ends without having done anything.
    void open();
    // done() comes when the folders' photos are in the catalog; their dates and previews follow. It tells the folders
    // without links in their paths.
    void add(const QStringList &folders, bool recursive, const std::function<void(const QStringList &)> &done);
    void remove(qint64 root, const std::function<void()> &done);
    // Takes a folder out, and keeps it out when a root above it remains.
    void exclude(qint64 volume, const QString &path, const std::function<void()> &done);
    // Brings everything up to date that is connected, and from then on keeps it so.
    void scanAll();
    // The same for what the system doesn't tell of: folders beyond the number that it watches.
    void scanUnwatched();
    // Where most photos of a folder are after all disks were looked through; empty when they are where they were.
    void findMoved(const QString &folder, const std::function<void(const QString &)> &found);
    // The folder was analysed, or its photos were rated.
    void recheck(const QString &folder);
    // Any of them may have been.
    void recheckAll();
    // Somebody found that the catalog's file is damaged.
    void mend();
    // Until all of that is done.
    void wait() { m_queue.wait(); }

private:
    using Target = SyncPlan::Place;

    // Dropped when the crawler ends.
    void async(std::function<void()> work);
    // For what the user decided: the change is made in any case.
    void decide(std::function<void()> change, std::function<void()> then);
    std::optional<std::pair<Volume, QString>> find(const QString &folder) const;
    void takeOut(const std::function<Result<void>(RootChanges &)> &change, const std::function<void()> &done);
    // False when there was nothing to mend, or it can't be.
    bool mendNow();
    bool waitForLock(SQLiteDB &db);
    // The same again when the catalog has to be mended first.
    template <typename Change>
    std::invoke_result_t<Change> insist(const Change &change);
    // All that is connected, wherever it is by now.
    void lookThrough();
    void followLinks();
    void followCopies();
    bool holds(const QString &folder, const CatalogDatabase::Scope &known);
    QList<Target> noteDrives();
    QList<Target> wholeRoots();
    QList<Target> goneRoots();
    // A removal that comes meanwhile goes first; then it begins anew.
    void scan(const QList<Target> &targets, const std::function<void()> &done = {}, int attempt = 1);
    TreeEvents::Changes takeNews();
    QList<Target> placesOf(const TreeEvents::Changes &changes);
    void follow(const TreeEvents::Changes &changes);
    void dropPreviews(const QHash<qint64, QList<qint64>> &photos);
    void countAnalysis(const QList<Target> &targets);
    void readHeaders();
    void recheckWaiting();
    void readSomeHeaders();
    void report(CatalogProgress progress);

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    CatalogThumbs &m_thumbs;
    const Reports m_reports;
    std::stop_source m_stop;
    std::atomic<int> m_interruptions = 0; // somebody waits for something to go away

    // The queue's own.
    std::shared_ptr<CatalogDatabase> m_db;
    int m_mendings = 0;
    double m_lastReport = 0;
    double m_lastChange = 0;
    std::optional<HeaderReading> m_headers; // while some are read
    bool m_hasNewHeaders = false;           // for the next time
    const std::shared_ptr<std::atomic<bool>> m_isWatchingAll = std::make_shared<std::atomic<bool>>(true);
    SerialQueue m_queue{QStringLiteral("catalog.crawl")};
    QMutex m_newsLock;
    TreeEvents::Changes m_news; // reported, and not looked at yet
    QSet<QString> m_toCheck;    // folders whose databases were written
    const std::shared_ptr<TreeEvents> m_events;
};
