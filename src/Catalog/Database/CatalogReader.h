#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Catalog/Database/CatalogDatabase.h"
#include "Platform/System/MountTable.h"

// Lists the catalog's photos for the library. One thread at a time, never the main one: every question may wait for the
// disk. "Nothing" is the answer for what the catalog doesn't know.
class CatalogReader
{
public:
    using Request = CatalogNeighbour::Request;

    CatalogReader(const QString &directory, std::function<MountTable()> mounts)
        : m_directory(directory), m_mounts(std::move(mounts))
    {
    }

    // Photos in folders that are missing are in no collection.
    std::optional<CatalogListing> listing(const Request &request, const CatalogPlaces &missing = {});
    // After a question without an answer: whether the file is damaged. It is opened anew then.
    bool leavesDamaged();

private:
    // What the photos of a folder have in common.
    struct Home {
        QString dir;
        QString volume;
    };
    using Homes = QHash<qint64, Home>;
    struct Photos {
        QString condition; // on the files, under the alias f
        SQLiteDB::Values values;
        std::function<bool(std::optional<double>)> isWanted;
        bool guessesDates = false; // from names and files, where a photo has none of its own
    };

    bool open();
    std::optional<CatalogListing> folder(const Request &request, const CatalogPlaces &missing);
    std::optional<CatalogListing> collection(const LibraryCollection &collection, const CatalogPlaces &missing);
    std::optional<Photos> photosOf(const LibraryCollection &collection);
    // `isOut` hears of those that are elsewhere.
    std::optional<QList<CatalogListing::Entry>> entries(const Homes &homes, const Photos &photos,
                                                        const std::function<void(qint64 folder)> &isOut = {});

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    std::shared_ptr<CatalogDatabase> m_db;
};
