#pragma once

#include "Catalog/Database/CatalogChanges.h"

// Which folders belong to the library: its roots, with or without what lies below them, less what was taken out again.
class RootChanges
{
public:
    explicit RootChanges(CatalogDatabase &db) : m_db(db) {}

    // The root that covers the folder from now on.
    Result<CatalogDatabase::RootRow> add(const Volume &volume, const QString &path, bool recursive);
    Result<void> remove(qint64 root);
    // Takes a folder out, and keeps it out when a root above it remains.
    Result<void> exclude(qint64 volume, const QString &path);

private:
    void removeSubtree(CatalogChanges &changes, qint64 volume, const QString &path);

    CatalogDatabase &m_db;
};
