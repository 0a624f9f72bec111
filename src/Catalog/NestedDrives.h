#pragma once

#include "Catalog/Database/CatalogChanges.h"
#include "Catalog/SyncPlan.h"

// Drives that are mounted somewhere below a folder of the library, such as a server's share in ~/Pictures. They belong
// to it as places of their own, which stay when they are mounted elsewhere.
class NestedDrives
{
public:
    NestedDrives(CatalogDatabase &db, const MountTable &mounts)
        : m_db(db), m_mounts(mounts), m_plan(SyncPlan::of(db, mounts))
    {
    }

    // Whether the volume would come back by itself. Its mount point counts, or where it was seen last.
    bool contains(qint64 volume) const;
    // Adds those that are new, and tells them. What the user took out stays out.
    Result<QList<CatalogDatabase::RootRow>> takeIn();
    // The user added this folder with all that lies below it.
    Result<void> bringBack(const QString &folder);

private:
    bool isShown(const Volume &volume, const QList<CatalogDatabase::VolumeRow> &known) const;

    CatalogDatabase &m_db;
    const MountTable m_mounts;
    const std::optional<SyncPlan> m_plan;
};
