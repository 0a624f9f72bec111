#pragma once

#include "Catalog/Database/CatalogChanges.h"

// Which folders belong to the library: its roots, with or without what lies below them, less what was taken out again.
class RootChanges
{
public:
    RootChanges(CatalogDatabase &db, const MountTable &mounts) : m_db(db), m_mounts(mounts) {}

    // The root that covers the folder from now on.
    Result<CatalogDatabase::RootRow> add(const Volume &volume, const QString &path, bool recursive);
    // The folder is in another place now, with all that lies below it. Nothing happens when the library has that place.
    Result<void> move(const CatalogDatabase::Scope &from, const Volume &volume, const QString &path);
    // Both keep a drive out that would come back by itself.
    Result<void> remove(qint64 root);
    // Takes a folder out, and keeps it out when a root above it remains.
    Result<void> exclude(qint64 volume, const QString &path);
    // The photos that these two took out, by volume: nobody needs their previews any more.
    const QHash<qint64, QList<qint64>> &removed() const { return m_removed; }

private:
    void removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path);
    void removeFolders(CatalogChanges &changes, const QList<CatalogDatabase::FolderRow> &folders);

    CatalogDatabase &m_db;
    const MountTable m_mounts;
    QHash<qint64, QList<qint64>> m_removed;
};
