#pragma once

#include "Catalog/CatalogMove.h"
#include "Catalog/PhotoMatching.h"
#include "Platform/System/FolderListing.h"

#include <functional>

// Compares folders on the disk with what the catalog knows of them, and then writes all differences at once: so that a
// photo which left one folder and turned up in another is seen to be the same. "Can't read" is never "gone".
class CatalogWalk
{
public:
    struct Hooks {
        std::function<bool()> isStopped;
        std::function<MountTable()> mounts;
        // These folders are about to be read. On any thread, and it may outlive the walk.
        std::function<void(const QStringList &)> listing;
        std::function<void(int)> found; // so many photos by now
        // Whether photos may have changed their folders while these were read, and reading them again would tell.
        std::function<bool()> isTorn;
    };
    struct Counts {
        int photos = 0;
        int added = 0;
        int changed = 0;
        int moved = 0;
        int gone = 0;
        bool isTorn = false; // nothing was stored
    };

    CatalogWalk(CatalogDatabase &db, Hooks hooks) : m_db(db), m_hooks(std::move(hooks)) {}

    // A folder of a root, with everything below it or alone.
    void compare(const CatalogDatabase::RootRow &root, const Volume &volume, const QString &base, bool recursive);
    // Drives that went away or stopped answering meanwhile keep all their rows.
    Result<Counts> store();
    // Photos whose stored previews no longer hold, by volume; known once all is stored.
    const QHash<qint64, QList<qint64>> &outdated() const { return m_outdated; }
    // Those that left their folders or changed their names, without the ones that went along with their folders. Known
    // by then, too.
    QList<CatalogMove> moves() const;
    // Where photos came, or have other files now.
    QStringList changedFolders() const;

private:
    struct Folder {
        qint64 id = 0; // 0 when it has no row yet
        std::optional<qint64> parent;
        bool isMoved = false;   // the row is that of a folder which has gone
        bool isSettled = false; // its row is there and in its place in the tree
    };
    struct Place {
        const CatalogDatabase::RootRow &root;
        const QString mount;
        const MountTable mounts;
        const bool recursive;
        QStringList excluded;
        QHash<QString, CatalogDatabase::FolderRow> known; // those that weren't seen yet
    };

    // Nothing when the drive hangs.
    std::optional<QList<FolderListing>> read(const QString &mount, const QStringList &folders) const;
    QStringList visit(Place &place, const QString &path, const FolderListing &listing);
    void compareFiles(Place &place, const QString &path, const FolderListing &listing);
    static void protect(Place &place, const QString &path);
    static bool enters(Place &place, const QString &path);
    void leave(const Place &place);
    void dropDisconnected();
    bool comparePictures();
    void followFolders();
    qint64 folderID(CatalogChanges &changes, const CatalogDatabase::RootRow &root, const QString &path);
    QSet<qint64> removeGone(CatalogChanges &changes, const QSet<qint64> &goneFolders, Counts &counts);
    void write(CatalogChanges &changes, Counts &counts);

    CatalogDatabase &m_db;
    const Hooks m_hooks;
    QHash<qint64, Volume> m_volumes;
    QSet<qint64> m_hanging;                              // of them
    QHash<std::pair<qint64, QString>, Folder> m_folders; // by volume and path
    QHash<qint64, CatalogDatabase::FolderRow> m_left;    // folders that weren't met, by id
    QList<CatalogDatabase::FolderRow> m_goneFolders;
    QList<std::shared_ptr<const PhotoMatching::Home>> m_misplaced; // folders that hang elsewhere in the tree
    PhotoMatching m_photos;
    QHash<qint64, QList<qint64>> m_outdated;
    int m_count = 0;
    bool m_isUnfinished = false;
};
