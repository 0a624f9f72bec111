#include "Library/Reading/OpenListing.h"

#include "Platform/System/StepTimer.h"

#include <QPointer>
#include <algorithm>

OpenListing::OpenListing(const OpenPlace &place, CatalogNeighbour *catalog, QObject *parent)
    : QObject(parent), m_place(place), m_catalog(catalog)
{
}

void OpenListing::clear(std::optional<qint64> folderID)
{
    ++m_request;
    m_folderID = folderID;
    m_isAsking = false;
    m_listing.reset();
    m_isWaiting = !m_place.isPlainFolder();
}

std::optional<CatalogRef> OpenListing::catalogRef(const QString &photoID) const
{
    if (m_listing) {
        for (const CatalogListing::Entry &entry : m_listing->entries) {
            if (photoID.endsWith(entry.name) && entry.photoID() == photoID)
                return entry.ref;
        }
    }
    return {};
}

void OpenListing::remove(const QSet<QString> &photoIDs)
{
    if (m_listing)
        m_listing->entries.removeIf([&](const auto &entry) { return photoIDs.contains(entry.photoID()); });
}

void OpenListing::fetchListing()
{
    const bool isAway = m_place.isOffline;
    const CatalogNeighbour::Request request{m_place.collection, isAway ? QString() : m_place.folder,
                                            isAway ? m_folderID : std::nullopt, m_place.withSubfolders};
    m_isAskingAgain = false;
    m_isAsking = true;
    const auto answer = [self = QPointer<OpenListing>(this), number = ++m_request](const auto &listing) {
        if (!self || number != self->m_request)
            return;
        self->m_isAsking = false;
        self->listingArrived(listing);
        if (self->m_isAskingAgain && number == self->m_request)
            self->fetchListing();
    };
    m_catalog->listing(request, answer);
}

void OpenListing::listingArrived(std::optional<CatalogListing> listing)
{
    if (m_place.isOffline && listing && listing->online)
        return Q_EMIT found(listing->path);
    if (!m_place.isOffline && listing && !listing->online && !m_place.collection)
        return Q_EMIT away(m_place.folder, listing->folderID);

    if (!m_place.isOffline && !m_place.collection && listing)
        m_folderID = listing->folderID;
    else if (!m_place.isOffline && m_folderID)
        followDrive();

    StepTimer::done(QStringLiteral("catalog listing: %1 photos").arg(listing ? listing->entries.size() : 0));
    if (!m_isWaiting && takeSame(listing))
        return;
    m_isWaiting = false;
    m_listing = listing;
    // A collection that nobody knows any more is an empty one.
    if (!m_listing && m_place.collection)
        m_listing = CatalogListing();
    Q_EMIT arrived();
    Q_EMIT changed();
}

// Whether there is nothing new for the photos on show.
bool OpenListing::takeSame(std::optional<CatalogListing> &listing)
{
    if (!listing && m_place.is(LibraryCollection::Person))
        return true; // can't be read now
    if (listing)
        addMovedOut(*listing);
    const bool isSame = listing && m_listing ? listing->sameFiles(*m_listing) : !listing && !m_listing;
    if (!isSame)
        return false;
    if (listing && (listing->awayCount != m_listing->awayCount || listing->lostCount != m_listing->lostCount)) {
        m_listing = listing;
        Q_EMIT countsChanged();
    }
    Q_EMIT arrived();
    return true;
}

// What the user has just moved to somebody else stays on the page, with a mark that says so.
void OpenListing::addMovedOut(CatalogListing &listing) const
{
    if (!m_place.is(LibraryCollection::Person) || !m_listing)
        return;
    QSet<QString> listed;
    for (const CatalogListing::Entry &entry : std::as_const(listing.entries))
        listed << entry.photoID();
    for (const CatalogListing::Entry &entry : m_listing->entries) {
        if (const QString id = entry.photoID(); !listed.contains(id) && m_stays(id))
            listing.entries << entry;
    }
    std::ranges::sort(listing.entries, {}, [](const auto &entry) { return std::tie(entry.dir, entry.name); });
}

void OpenListing::catalogChanged(CatalogNeighbour::Parts parts)
{
    CatalogNeighbour::Parts shown = CatalogNeighbour::Tree;
    shown.setFlag(CatalogNeighbour::Topics, m_place.is(LibraryCollection::Topic));
    shown.setFlag(CatalogNeighbour::People, m_place.is(LibraryCollection::Person));
    // Several parts may be renewed at once: one answer may be too old for the last of them, not more.
    if (m_place.isOpen() && !m_place.isPlainFolder() && !m_isWaiting && (parts & shown))
        m_isAsking ? void(m_isAskingAgain = true) : fetchListing();
    if (parts & CatalogNeighbour::Tree)
        identify();
}

// While the drive of an open folder is away, the catalog shows its photos.
void OpenListing::identify()
{
    if (m_place.folder.isEmpty() || !m_place.isPlainFolder())
        return;
    const auto answer = [self = QPointer<OpenListing>(this), folder = m_place.folder](const auto &listing) {
        if (!self || !self->m_place.isPlainFolder() || self->m_place.folder != folder)
            return;
        if (listing && !listing->online)
            Q_EMIT self->away(folder, listing->folderID);
        else if (listing)
            self->m_folderID = listing->folderID;
        else if (self->m_folderID)
            self->followDrive();
    };
    m_catalog->listing({.folder = m_place.folder}, answer);
}

// The open folder has another name now, or its drive is mounted elsewhere.
void OpenListing::followDrive()
{
    const auto answer = [self = QPointer<OpenListing>(this), folder = m_place.folder](const auto &listing) {
        if (!self || self->m_place.isOffline || self->m_place.folder != folder || !listing || listing->path == folder)
            return;
        if (listing->online)
            Q_EMIT self->found(listing->path);
        else
            Q_EMIT self->away(listing->path, listing->folderID);
    };
    m_catalog->listing({.folderID = m_folderID}, answer);
}
