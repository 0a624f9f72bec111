#pragma once

#include "Catalog/CatalogProgress.h"
#include "Catalog/CatalogThumbs.h"
#include "Catalog/SyncPlan.h"
#include "Platform/System/Threads.h"

// Keeps the catalog like the disks are: the only one who changes it. Every operation returns at once and is done in
// order on a thread of its own, from where the reports come too.
class CatalogCrawler
{
public:
    struct Reports {
        std::function<void(const CatalogProgress &)> progress;
        std::function<void()> changed;               // the catalog holds something else now
        std::function<void(const QString &)> failed; // it can't be opened, and why
    };

    CatalogCrawler(const QString &directory, std::function<MountTable()> mounts, CatalogThumbs &thumbs,
                   Reports reports);
    // Breaks off what it does; the next start goes on with it.
    ~CatalogCrawler();

    // Makes or updates the catalog. When that isn't possible, everything else ends without having done anything.
    void open();
    // done() comes when the folders' photos are in the catalog; their dates and previews follow.
    void add(const QStringList &folders, bool recursive, const std::function<void()> &done);
    void remove(qint64 root, const std::function<void()> &done);
    // Takes a folder out, and keeps it out when a root above it remains.
    void exclude(qint64 volume, const QString &path, const std::function<void()> &done);
    // Brings everything up to date that is connected, and from then on keeps it so.
    void scanAll();
    // The same for what the system doesn't tell of: folders beyond the number that it watches.
    void scanUnwatched();
    // The folder was analysed, or its photos were rated.
    void recheck(const QString &folder);
    // Until all of that is done.
    void wait() { m_queue.wait(); }

private:
    using Target = SyncPlan::Place;

    void async(std::function<void()> work, std::function<void()> otherwise = {});
    // The root that covers the folder from now on.
    std::optional<CatalogDatabase::RootRow> addRoot(CatalogChanges &changes, const QString &folder, bool recursive);
    void removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path);
    QList<Target> wholeRoots(const std::function<bool(const CatalogDatabase::RootRow &)> &isWanted = {});
    // A removal that comes meanwhile goes first; then it begins anew.
    void scan(const QList<Target> &targets, const std::function<void()> &done = {});
    void follow(const TreeEvents::Changes &changes);
    void dropPreviews(const QHash<qint64, QList<qint64>> &photos);
    void countAnalysis(const QList<Target> &targets);
    void readHeaders();
    void readSomeHeaders();
    void finishHeaders();
    QHash<qint64, Volume> connectedVolumes();
    void report(CatalogProgress progress);

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    CatalogThumbs &m_thumbs;
    const Reports m_reports;
    std::atomic<bool> m_isStopping = false;
    std::atomic<int> m_interruptions = 0; // somebody waits for something to go away

    // The queue's own.
    std::shared_ptr<CatalogDatabase> m_db;
    double m_lastReport = 0;
    double m_lastChange = 0;
    bool m_isReadingHeaders = false;
    bool m_hasNewHeaders = false;
    qint64 m_lastHeader = 0;
    int m_headersRead = 0;
    int m_headersToRead = 0;
    bool m_isWatchingAll = true;
    SerialQueue m_queue{QStringLiteral("catalog.crawl")};
    TreeEvents m_events;
};
