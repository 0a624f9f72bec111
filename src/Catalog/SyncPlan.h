#pragma once

#include "Catalog/CatalogWalk.h"
#include "Platform/System/TreeEvents.h"

// Which folders of the catalog have to be compared again after something happened on the disks.
class SyncPlan
{
public:
    struct Place {
        CatalogDatabase::RootRow root;
        QString path;
        bool recursive = true;
    };

    // Nothing when the catalog can't be read now.
    static std::optional<SyncPlan> of(CatalogDatabase &db, const MountTable &mounts);

    QList<Place> places(const TreeEvents::Changes &changes) const;
    // Whether a look through the whole library comes to this folder, in which another drive begins.
    bool reaches(const QString &mountPoint) const;

private:
    SyncPlan(QList<CatalogDatabase::RootRow> roots, QHash<qint64, Volume> volumes, QHash<qint64, QStringList> excluded,
             MountTable mounts)
        : m_roots(std::move(roots)), m_volumes(std::move(volumes)), m_excluded(std::move(excluded)),
          m_mounts(std::move(mounts))
    {
    }
    std::optional<Place> placeOf(const QString &folder, bool recursive) const;
    std::optional<Place> placeOn(const Volume &home, const QString &folder, bool recursive) const;
    static bool isEntered(const CatalogDatabase::RootRow &root, const QString &path, const QString &mount);

    const QList<CatalogDatabase::RootRow> m_roots;
    const QHash<qint64, Volume> m_volumes; // connected ones, by their ids
    const QHash<qint64, QStringList> m_excluded;
    const MountTable m_mounts;
};
