#pragma once

#include "Catalog/CatalogNeighbour.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <optional>

class FolderWatcher;
class Library;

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
    explicit Loading(Library *library);
    ~Loading() override;

    // Empty while nothing or a collection is open.
    QString folder() const { return m_folder; }
    bool isOpen() const { return m_collection || !m_folder.isEmpty(); }
    Q_INVOKABLE bool isCurrent(const QString &folder) const;
    // Whether photos of this folder are on show, alone or among others.
    bool isShown(const QString &folder) const;
    const std::optional<LibraryCollection> &collection() const { return m_collection; }
    QString collectionID() const { return m_collection ? m_collection->id() : QString(); }
    QString collectionTitle() const { return m_collection ? m_collection->title : QString(); }
    // A person or an album got another name while it's open.
    void renameCollection(const QString &title);
    // The people index may call somebody otherwise now.
    void peopleChanged();
    // The drive isn't connected: the catalog alone knows the photos.
    bool offline() const { return m_offline; }
    // False then: the user is told, and nothing may change.
    bool acceptsDecisions() const;
    const std::optional<CatalogListing> &listing() const { return m_listing; }
    // Photos left for elsewhere: their entries go before the next reload shows them again.
    void removeFromListing(const QSet<QString> &photoIDs);
    // What the catalog knows of a photo on show.
    std::optional<CatalogRef> catalogRef(const QString &photoID) const;
    int awayCount() const { return m_listing ? m_listing->awayCount : 0; }
    int lostCount() const { return m_listing ? m_listing->lostCount : 0; }
    bool isWaitingForListing() const { return m_isWaitingForListing; }
    // Nothing to show yet, though there may be photos.
    bool isLoadingListing() const;

    bool includeSubfolders() const { return m_includeSubfolders; }
    void setIncludeSubfolders(bool on);

    // Without `analyze`, a folder that was analysed before is analysed again.
    void open(const QString &folder, std::optional<bool> analyze = {});
    // What somebody named on the command line: a folder, or a photo, which then shows large in its own.
    void openNamed(const QString &path);
    Q_INVOKABLE void openFolder(const QString &folder) { open(folder); }
    // A folder of the catalog's tree; its drive may be away.
    Q_INVOKABLE void openCatalogFolder(qint64 id);
    void openCollection(const LibraryCollection &collection);
    // Asks for a folder, adds it to the catalog and opens it.
    Q_INVOKABLE void importFolder();
    // At the start of the program.
    void reopenLastFolder();
    // The same again, with the same photo selected.
    Q_INVOKABLE void reopen();

    // The catalog changed: 1 its folders, 2 topics, 4 people.
    void catalogChanged(CatalogNeighbour::Parts parts);
    // Lets go of everything on a drive that is about to go.
    void volumeWillUnmount(const QString &mountPoint);

Q_SIGNALS:
    // Something else is about to be opened; the photos are still there.
    void leaving();
    // Something is being opened: the photos before are gone, forget all that was about them.
    void opening();
    void openChanged();
    void collectionTitleChanged();
    void offlineChanged();
    void isLoadingListingChanged();
    void includeSubfoldersChanged();

private:
    bool isPlainFolder() const { return !m_offline && !m_collection && !m_includeSubfolders; }
    // The user wants to see something: what was asked for before, and isn't open yet, stays closed.
    int newWish();
    // For disks, which may take their time. The answer comes whatever is asked or opened meanwhile.
    void ask(const std::function<bool()> &question, const std::function<void(bool)> &answer);
    void addFolder(const QString &folder, bool recursive, int wish);
    void openAdded(const QString &folder, bool hasOwnPhotos);
    void load(const QString &folder, const std::optional<LibraryCollection> &collection,
              std::optional<qint64> offlineFolderID);
    void trimCaches() const;
    void watch();
    void fetchListing();
    void lookForDrive();
    void followDrive();
    void openMoved(const QString &folder);
    void listingArrived(std::optional<CatalogListing> listing);
    bool isPerson() const;
    void addMovedOut(CatalogListing &listing) const;
    void readFacesOfPerson();
    void afterFirstRead();

    Library *m_library;
    QString m_folder;
    std::optional<LibraryCollection> m_collection;
    bool m_offline = false;
    std::optional<qint64> m_catalogFolderID; // once the catalog has told it
    bool m_includeSubfolders;
    std::optional<CatalogListing> m_listing;
    int m_listingRequest = 0; // answers to older ones are dropped
    bool m_isAsking = false;
    bool m_isAskingAgain = false;
    bool m_isOpening = false; // the photos from before have gone, and nothing reads yet
    bool m_isWaitingForListing = false;
    std::optional<bool> m_analyze; // what to do once the photos are there; nothing: it depends on them
    bool m_isFirstRead = false;
    QHash<QString, QString> m_leftAt; // the photo that was selected last, by its path, wherever the user has been
    std::unique_ptr<FolderWatcher> m_watcher;
    int m_wishes = 0;
    Task m_probe;
};
