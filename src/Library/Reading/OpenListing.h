#pragma once

#include "Catalog/CatalogNeighbour.h"

#include <QSet>
#include <optional>

// What is open: a folder, or a collection of the catalog's.
struct OpenPlace {
    QString folder;
    std::optional<LibraryCollection> collection;
    bool isOffline = false; // the drive isn't connected: the catalog alone knows the photos
    bool withSubfolders = false;

    bool isOpen() const { return collection || !folder.isEmpty(); }
    QString collectionID() const { return collection ? collection->id() : QString(); }
    bool is(LibraryCollection::Kind kind) const { return collection && collection->kind == kind; }
    // Else the catalog has to say which photos there are.
    bool isPlainFolder() const { return !isOffline && !collection && !withSubfolders; }
};

// What the catalog knows of the photos of what is open, and of the drive that they lie on. Asks again when the catalog
// has changed.
class OpenListing : public QObject
{
    Q_OBJECT
public:
    // The place changes as others are opened.
    OpenListing(const OpenPlace &place, CatalogNeighbour *catalog, QObject *parent = nullptr);

    // Another place is being opened. The catalog's folder, when its drive is away.
    void clear(std::optional<qint64> folderID);
    void fetchListing();
    void catalogChanged(CatalogNeighbour::Parts parts);
    // A folder that is read from the disk: which one it is in the catalog, so that it can be followed, and whether its
    // drive is there.
    void identify();

    // Nothing for a folder that the catalog doesn't know, or needn't be asked about.
    const std::optional<CatalogListing> &listing() const { return m_listing; }
    bool isWaiting() const { return m_isWaiting; }
    // Of the open folder, once the catalog has told it.
    std::optional<qint64> folderID() const { return m_folderID; }
    // What the catalog knows of a photo on show.
    std::optional<CatalogRef> catalogRef(const QString &photoID) const;
    void remove(const QSet<QString> &photoIDs);
    // Whoever lets the user move photos to another person says which of them stay on the page.
    void setStays(const std::function<bool(const QString &photoID)> &stays) { m_stays = stays; }

Q_SIGNALS:
    // The catalog has answered.
    void arrived();
    // There are other photos now.
    void changed();
    // Only so many more or fewer can't be seen.
    void countsChanged();
    // The folder is here, or its drive is back.
    void found(const QString &folder);
    // Its drive is away.
    void away(const QString &folder, std::optional<qint64> folderID);

private:
    void listingArrived(std::optional<CatalogListing> listing);
    bool takeSame(std::optional<CatalogListing> &listing);
    void addMovedOut(CatalogListing &listing) const;
    void followDrive();

    const OpenPlace &m_place;
    CatalogNeighbour *m_catalog;
    std::optional<CatalogListing> m_listing;
    std::optional<qint64> m_folderID;
    std::function<bool(const QString &)> m_stays = [](const QString &) { return false; };
    int m_request = 0; // answers to older ones are dropped
    bool m_isAsking = false;
    bool m_isAskingAgain = false;
    bool m_isWaiting = false;
};
