#include "SyncPlan.h"

#include "Catalog/CrawlRules.h"

std::optional<SyncPlan> SyncPlan::of(CatalogDatabase &db, const MountTable &mounts)
{
    const auto roots = db.roots();
    if (!roots)
        return {};
    const auto volumes = db.connected(mounts);
    QHash<qint64, QStringList> excluded;
    for (auto volume = volumes.cbegin(); volume != volumes.cend(); ++volume)
        excluded[volume.key()] = db.excluded(volume.key()).value_or(QStringList());
    return SyncPlan(*roots, volumes, excluded, mounts);
}

QList<SyncPlan::Place> SyncPlan::places(const TreeEvents::Changes &changes) const
{
    QList<Place> places;
    if (changes.isUnknown) {
        for (const CatalogDatabase::RootRow &root : m_roots)
            places.append({root, root.path, root.recursive});
        return places;
    }
    // Short paths first: what lies below one that is looked through anyway needs nothing of its own.
    const auto add = [&](const QSet<QString> &folders, bool recursive) {
        QStringList sorted(folders.begin(), folders.end());
        sorted.sort();
        for (const QString &folder : std::as_const(sorted)) {
            const auto place = placeOf(folder, recursive);
            const bool isNew = place && std::none_of(places.begin(), places.end(), [&](const Place &other) {
                                   return other.root.volume == place->root.volume &&
                                          (other.path == place->path ||
                                           (other.recursive && CrawlRules::isBelow(place->path, other.path)));
                               });
            if (isNew)
                places.append(*place);
        }
    };
    add(changes.trees, true);
    add(changes.folders, false);
    return places;
}

// The root that the folder belongs to; nothing for one that the catalog never enters.
std::optional<SyncPlan::Place> SyncPlan::placeOf(const QString &folder, bool recursive) const
{
    // A drive may be mounted below the folder of another one: only its own roots count there.
    const Volume *home = m_mounts.holding(folder);
    return home ? placeOn(*home, folder, recursive) : std::nullopt;
}

bool SyncPlan::reaches(const QString &mountPoint) const
{
    const Volume *above = m_mounts.holding(FileNames::folderOf(mountPoint));
    const auto place = above && above->mount != mountPoint ? placeOn(*above, mountPoint, true) : std::nullopt;
    return place && place->recursive;
}

std::optional<SyncPlan::Place> SyncPlan::placeOn(const Volume &home, const QString &folder, bool recursive) const
{
    const QString path = MountTable::relative(folder, home.mount);
    const CatalogDatabase::RootRow *owner = nullptr;
    for (const CatalogDatabase::RootRow &root : m_roots) {
        const auto volume = m_volumes.constFind(root.volume);
        if (volume != m_volumes.cend() && volume->mount == home.mount && root.covers(path) &&
            (!owner || root.path.size() > owner->path.size()))
            owner = &root;
    }
    if (!owner || !isEntered(*owner, path, m_volumes[owner->volume].mount))
        return {};
    QStringList excluded = m_excluded.value(owner->volume);
    excluded.removeIf([&](const QString &other) { return CrawlRules::isBelow(owner->path, other); });
    if (CrawlRules::isCovered(path, excluded))
        return {};
    return Place{*owner, path, recursive && owner->recursive};
}

bool SyncPlan::isEntered(const CatalogDatabase::RootRow &root, const QString &path, const QString &mount)
{
    for (QString folder = path; folder != root.path;
         folder = folder.left(std::max<qsizetype>(folder.lastIndexOf(u'/'), 0))) {
        const QString name = FileNames::nameOf(folder);
        if (name.startsWith(u'.') || CrawlRules::isSkipped(name) ||
            (CrawlRules::mayBeCache(name) &&
             Files::exists(FileNames::join(MountTable::absolute(mount, folder), CrawlRules::CacheMark))))
            return false;
    }
    return !CrawlRules::isOffLimits(path, root.path, mount);
}
