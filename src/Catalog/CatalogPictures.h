#pragma once

#include "Catalog/CatalogListing.h"
#include "Catalog/CatalogThumbs.h"
#include "Catalog/Database/CatalogDatabase.h"
#include "Images/StoredThumbnails.h"
#include "Platform/System/MountTable.h"

// Finds the catalog's small pictures by the paths of photos, also of those whose drive is away.
class CatalogPictures : public StoredThumbnails
{
public:
    CatalogPictures(const QString &directory, std::function<MountTable()> mounts);

    // For workers. Nothing for a photo that isn't catalogued.
    std::optional<CatalogRef> ref(const QString &path);
    // The number of the photo that the file is: nothing as well while the catalog has only seen a former one of that
    // name.
    std::optional<qint64> number(const QString &path);
    // Whether another photo has the name that this one had.
    bool isReplaced(qint64 photo, const QString &path) const;
    // Whether the file is still the one that the catalog has seen. One that can't be reached counts as the same.
    static bool isSame(const CatalogRef &ref, const QString &path);

    bool knows(const QString &path) override;
    QImage load(const QString &path) override;
    void keep(const QString &path, const QImage &image) override;

    // The catalog or the drives changed.
    void forget();
    CatalogThumbs &thumbs() { return m_thumbs; }

private:
    using Refs = QHash<QString, CatalogRef>; // by name
    Refs readFolder(const QString &folder);
    bool prepare();

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    CatalogThumbs m_thumbs;
    QMutex m_lock; // for all below
    std::shared_ptr<CatalogDatabase> m_db;
    QHash<QString, CatalogDatabase::VolumeRow> m_volumes; // by the folder where each begins, or began
    MemoryCache<Refs> m_folders;
};
