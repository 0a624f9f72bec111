#pragma once

#include "Catalog/CatalogDate.h"
#include "Catalog/CatalogNeighbour.h"
#include "Catalog/CatalogNote.h"
#include "Catalog/CatalogProgress.h"
#include "Catalog/Database/CatalogDatabase.h"
#include "Platform/System/Threads.h"

#include <QObject>
#include <QSet>

class CatalogPictures;
class MountTable;
class RootAccess;
struct CatalogFolder;
struct CatalogRoot;
struct CatalogSnapshot;

// Every photo of the library by folder and by date, on all drives. Belongs to the main thread and never waits: what it
// shows is a copy that workers make anew whenever something changed.
class Catalog : public CatalogNeighbour
{
    Q_OBJECT
    Q_PROPERTY(QList<CatalogDate> dates READ dates NOTIFY renewed)
    // What the crawler does, in words; empty for nothing.
    Q_PROPERTY(QString progressText READ progressText NOTIFY progressChanged)
    Q_PROPERTY(double progressShare READ progressShare NOTIFY progressChanged)
    // Why there is no catalog.
    Q_PROPERTY(QString failure READ failure NOTIFY renewed)
    // Photos in the subfolders of the folder that the library shows.
    Q_PROPERTY(int photosBelow READ photosBelow NOTIFY currentChanged)
    // Photos of all its folders, wherever they are.
    Q_PROPERTY(int photoCount READ photoCount NOTIFY renewed)
    Q_PROPERTY(int unreadableCount READ unreadableCount NOTIFY accessChanged)
    // On the folder that the library shows, or on all of them.
    Q_PROPERTY(CatalogNote currentNote READ currentNote NOTIFY noteChanged)
public:
    // By default the system's mounts; a test has its own.
    explicit Catalog(const QString &directory = defaultDirectory(), std::function<MountTable()> mounts = {},
                     QObject *parent = nullptr);
    ~Catalog() override;
    static QString defaultDirectory();
    // Compares the disks with the catalog, and goes on doing so.
    void startSync();

    // As it was when it was read last. Keep the pointer while you work with it.
    std::shared_ptr<const CatalogSnapshot> state() const { return m_state; }
    QList<CatalogDate> dates() const;
    bool isLoaded() const { return m_isLoaded; }
    // Folders that are being added.
    const QStringList &pending() const { return m_pending; }
    bool isRemoving(const CatalogFolder &folder) const;
    const RootAccess &access() const { return *m_access; }
    int unreadableCount() const;
    // What keeps the photos of a folder from being seen; of all folders for an empty path.
    CatalogNote note(const QString &folder = {}) const;
    CatalogNote currentNote() const { return note(m_currentPath); }
    QString progressText() const;
    double progressShare() const { return m_progress.total ? double(m_progress.done) / m_progress.total : 0; }
    QString failure() const { return m_failure; }
    std::shared_ptr<CatalogPictures> pictures() const { return m_pictures; }

    // The folder that the library shows. One that nothing covers yet joins the catalog.
    void show(const QString &folder);
    std::optional<qint64> currentFolder() const { return m_currentFolder; }
    int photosBelow() const;
    int photoCount() const;
    QString currentCollection() const { return m_currentCollection; }
    // A year, month or day by its id.
    std::optional<CatalogDate> date(const QString &id) const;

    Q_INVOKABLE void removeFolder(qint64 id);
    Q_INVOKABLE void removeRoot(qint64 id);
    Q_INVOKABLE void rescan();
    // For when the user comes back: some folders may have changed without a word.
    void rescanUnwatched();
    void refresh(Parts parts);

    void listing(const Request &request, std::function<void(std::optional<CatalogListing>)> answer) override;
    void facesOfPerson(qint64 person, std::function<void(QHash<QString, PersonFace>)> answer) override;
    void peopleOf(const QStringList &paths, std::function<void(QHash<QString, QList<IndexedFace>>)> answer) override;
    void topicsOf(const QString &path, std::function<void(QStringList)> answer) override;
    QString folderPath(qint64 id) const override;
    QString lastKnownPath(qint64 id) const override;
    // The folders that the catalog covers, where they are or were seen last.
    QStringList rootPaths() const;
    void findMoved(const QString &folder, std::function<void(const QString &)> answer) override;
    QStringList analyzedFolders() const override;
    void add(const QString &folder, bool recursive, std::function<void(QStringList)> indexed) override;
    void recheck(const QString &folder) override;
    QString directory() const override { return m_directory; }
    QHash<QString, QString> mountedVolumes() const override;
    void setCurrentCollection(const QString &id) override;

Q_SIGNALS:
    // The folders and dates were read anew.
    void renewed();
    // Photos were added, changed or removed: whoever looks into them has work.
    void photosChanged();
    // Photos came to these folders, or their files are others now.
    void filesChanged(const QStringList &folders);
    // The catalog was damaged: what can't be read of it any more is being found again.
    void mended();
    void pendingChanged();
    void progressChanged();
    void accessChanged();
    void noteChanged();
    void currentChanged();

private:
    struct Workers;
    void follow(const CatalogProgress &progress);
    void fail(const QString &reason);
    void loaded(std::shared_ptr<const CatalogSnapshot> state, Parts parts);
    void locateCurrent();
    void dropIndexedPending();
    void afterNextRefresh(std::function<void()> call);
    void accessFound();
    CatalogNote noteOn(const CatalogRoot &root) const;

    const QString m_directory;
    const std::function<MountTable()> m_mounts;
    const std::shared_ptr<CatalogPictures> m_pictures;
    std::shared_ptr<const CatalogSnapshot> m_state;
    bool m_isLoaded = false;
    bool m_isRefreshing = false;
    Parts m_refreshAgain;
    QList<std::function<void()>> m_afterRefresh;
    QStringList m_pending;
    QSet<std::pair<qint64, QString>> m_removing; // volume and path
    CatalogProgress m_progress;
    bool m_isLookedThrough = false; // all disks, once since the start
    bool m_isMending = false;
    QString m_failure;
    CatalogPlaces m_missing; // top folders that aren't where they were
    QString m_currentName;
    QString m_currentPath; // the same with links resolved
    Task m_resolving;
    bool m_addsCurrent = false;
    std::optional<qint64> m_currentFolder;
    QString m_currentCollection;
    RootAccess *const m_access;
    Task m_readingMounts;
    DelayedCall m_mountsChanged;
    const std::unique_ptr<Workers> m_workers; // ends before anything above goes
};
