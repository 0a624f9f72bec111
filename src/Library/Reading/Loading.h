#pragma once

#include "Library/Reading/OpenListing.h"
#include "Platform/System/Threads.h"

class FolderHistory;
class FolderSources;
class PhotoStore;
class Reloading;
class Selection;
class SettingsStore;
class StatusNotes;
class ViewState;

// Opens folders and collections. What is open lies either in one folder, or in a listing of the catalog.
class Loading : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString folder READ folder NOTIFY openChanged)
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY openChanged)
    Q_PROPERTY(QString collectionID READ collectionID NOTIFY openChanged)
    Q_PROPERTY(QString collectionTitle READ collectionTitle NOTIFY collectionTitleChanged)
    Q_PROPERTY(bool offline READ offline NOTIFY offlineChanged)
    Q_PROPERTY(bool isLoadingListing READ isLoadingListing NOTIFY isLoadingListingChanged)
    // Photos of what is open that can't be seen: on drives that are away, and in folders that aren't there.
    Q_PROPERTY(int awayCount READ awayCount NOTIFY isLoadingListingChanged)
    Q_PROPERTY(int lostCount READ lostCount NOTIFY isLoadingListingChanged)
    Q_PROPERTY(bool includeSubfolders READ includeSubfolders WRITE setIncludeSubfolders NOTIFY includeSubfoldersChanged)
public:
    struct Parts {
        PhotoStore *photos;
        Selection *selection;
        ViewState *view;
        StatusNotes *status;
        FolderSources *sources;
        Reloading *reloading;
        CatalogNeighbour *catalog;
        SettingsStore *settings;
        FolderHistory *history; // may be null
    };
    explicit Loading(const Parts &parts, QObject *parent = nullptr);

    // Empty while nothing or a collection is open.
    QString folder() const { return m_place.folder; }
    bool isOpen() const { return m_place.isOpen(); }
    Q_INVOKABLE bool isCurrent(const QString &folder) const;
    // Whether photos of this folder are on show, alone or among others.
    bool isShown(const QString &folder) const;
    // All of its photos, not just those of a person or a month.
    bool isWhollyShown(const QString &folder) const { return !m_place.collection && isShown(folder); }
    const std::optional<LibraryCollection> &collection() const { return m_place.collection; }
    QString collectionID() const { return m_place.collectionID(); }
    QString collectionTitle() const { return m_place.collection ? m_place.collection->title : QString(); }
    // A person or an album got another name while it's open.
    void renameCollection(const QString &title);
    // The drive isn't connected: the catalog alone knows the photos.
    bool offline() const { return m_place.isOffline; }
    // False then: the user is told, and nothing may change.
    bool acceptsDecisions() const;
    const std::optional<CatalogListing> &listing() const { return m_listing->listing(); }
    // Photos left for elsewhere: their entries go before the next reload shows them again.
    void removeFromListing(const QSet<QString> &photoIDs) { m_listing->remove(photoIDs); }
    // What the catalog knows of a photo on show.
    std::optional<CatalogRef> catalogRef(const QString &photoID) const { return m_listing->catalogRef(photoID); }
    int awayCount() const { return listing() ? listing()->awayCount : 0; }
    int lostCount() const { return listing() ? listing()->lostCount : 0; }
    bool isWaitingForListing() const { return m_listing->isWaiting(); }
    // Nothing to show yet, though there may be photos.
    bool isLoadingListing() const;

    bool includeSubfolders() const { return m_place.withSubfolders; }
    void setIncludeSubfolders(bool on);

    // Without `analyze`, a folder that was analysed before is analysed again.
    void open(const QString &folder, std::optional<bool> analyze = {});
    // What somebody named on the command line: a folder, or a photo, which then shows large in its own.
    void openNamed(const QString &path);
    Q_INVOKABLE void openFolder(const QString &folder) { open(folder); }
    // A folder of the catalog's tree; its drive may be away.
    Q_INVOKABLE void openCatalogFolder(qint64 id);
    void openCollection(const LibraryCollection &collection);
    // The user wants to see something: what was asked for before, and isn't open yet, stays closed.
    int newWish();
    bool isNewest(int wish) const { return wish == m_wishes; }
    // One that the user has just added to the catalog.
    void openAdded(const QString &folder, bool hasOwnPhotos);
    // At the start of the program.
    void reopenLastFolder();
    // The same again, with the same photo selected.
    Q_INVOKABLE void reopen();

    // The catalog changed: 1 its folders, 2 topics, 4 people.
    void catalogChanged(CatalogNeighbour::Parts parts) { m_listing->catalogChanged(parts); }
    // See OpenListing.
    void setStays(const std::function<bool(const QString &photoID)> &stays) { m_listing->setStays(stays); }

Q_SIGNALS:
    // Something else is about to be opened; the photos are still there.
    void leaving();
    // Something is being opened: the photos before are gone, forget all that was about them.
    void opening();
    // The catalog has said which photos there are.
    void listed();
    // The folder was shown for the first time, and should be brought up to date.
    void analysisWanted();
    void openChanged();
    void collectionTitleChanged();
    void offlineChanged();
    void isLoadingListingChanged();
    void includeSubfoldersChanged();

private:
    void load(const QString &folder, const std::optional<LibraryCollection> &collection,
              std::optional<qint64> offlineFolderID);
    void comeBack(const QString &folder);
    void openMoved(const QString &folder);
    void showListing();
    void afterFirstRead();

    const Parts m_parts;
    OpenPlace m_place;
    OpenListing *m_listing;
    bool m_isOpening = false;      // the photos from before have gone, and nothing reads yet
    std::optional<bool> m_analyze; // what to do once the photos are there; nothing: it depends on them
    bool m_isFirstRead = false;
    QHash<QString, QString> m_leftAt; // the photo that was selected last, by its path, wherever the user has been
    int m_wishes = 0;
    Task m_probe;
};
