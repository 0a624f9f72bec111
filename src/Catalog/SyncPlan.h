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

    // Volumes by their ids; only connected ones.
    SyncPlan(QList<CatalogDatabase::RootRow> roots, QHash<qint64, Volume> volumes, QHash<qint64, QStringList> excluded)
        : m_roots(std::move(roots)), m_volumes(std::move(volumes)), m_excluded(std::move(excluded))
    {
    }

    QList<Place> places(const TreeEvents::Changes &changes) const;

private:
    std::optional<Place> placeOf(const QString &folder, bool recursive) const;
    static bool isEntered(const CatalogDatabase::RootRow &root, const QString &path, const QString &mount);

    const QList<CatalogDatabase::RootRow> m_roots;
    const QHash<qint64, Volume> m_volumes;
    const QHash<qint64, QStringList> m_excluded;
};
