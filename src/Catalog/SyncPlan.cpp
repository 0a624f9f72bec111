#include "SyncPlan.h"

#include "Catalog/CrawlRules.h"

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
    const CatalogDatabase::RootRow *owner = nullptr;
    QString path;
    for (const CatalogDatabase::RootRow &root : m_roots) {
        const auto volume = m_volumes.constFind(root.volume);
        if (volume == m_volumes.cend() || !FileNames::isInside(folder, volume->mount))
            continue;
        const QString relative = MountTable::relative(folder, volume->mount);
        if (root.covers(relative) && (!owner || root.path.size() > owner->path.size())) {
            owner = &root;
            path = relative;
        }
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
