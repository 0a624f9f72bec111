#pragma once

#include "Catalog/CatalogDate.h"
#include "Catalog/Database/CatalogDatabase.h"
#include "Platform/System/MountTable.h"

struct CatalogVolume {
    qint64 id = 0;
    QString key;
    QString name;
    QString mount; // empty while it isn't connected
    QString lastMount;

    bool operator==(const CatalogVolume &) const = default;
};

struct CatalogFolder {
    // How far its own photos are.
    enum class Analysis { None, NewPhotos, Unrated, Done };

    qint64 id = 0;
    qint64 volumeID = 0;
    std::optional<qint64> parentID; // none for the top folder of a root
    QString name;
    QString relPath;
    int photoCount = 0; // its own; the totals count the subfolders' as well
    int totalCount = 0;
    int analyzedCount = 0;
    int totalAnalyzed = 0;
    int ratedCount = 0;
    QList<qint64> children; // in the order of their names; those without any photo are left out

    Analysis analysis() const;
    bool operator==(const CatalogFolder &) const = default;
};

struct CatalogRoot {
    qint64 id = 0;
    qint64 volumeID = 0;
    QString relPath;
    bool recursive = true;
    QString displayPath; // as people read it: the drive's name stands for one that is away
    bool online = false;

    bool operator==(const CatalogRoot &) const = default;
};

// The catalog as the program shows it: made on a worker, and never changed after.
struct CatalogSnapshot {
    QHash<qint64, CatalogVolume> volumes;
    QList<CatalogRoot> roots;
    QHash<qint64, CatalogFolder> folders;
    QHash<std::pair<qint64, QString>, qint64> byPath; // folders by volume and path
    QList<qint64> tree;                               // the top folders
    QList<CatalogDate> dates;

    // Nothing when the catalog can't be read now: what is shown stays.
    // Photos of folders that are missing have no dates, like those of drives that are away.
    static std::optional<CatalogSnapshot> load(CatalogDatabase &db, const MountTable &mounts,
                                               const CatalogPlaces &missing = {});

    // Where it is, or an empty text while its drive is away.
    QString folderPath(qint64 folder) const;
    QString lastKnownPath(qint64 folder) const;
    // The volume of a path, connected or seen there last, and the way from its top.
    std::optional<std::pair<qint64, QString>> locate(const QString &path) const;
    // Whether another volume begins where this one does now, or was seen there last.
    bool hasAnotherDriveThan(const Volume &volume) const;
    // What the catalog covers, where it is or was seen last.
    QStringList rootPaths() const;
    CatalogPlaces placesOf(const QSet<qint64> &folders) const;
    QStringList photoFoldersBelow(const QString &folder) const;
    QStringList analyzedFolders() const;
    // Where the connected volumes begin, by their keys.
    QHash<QString, QString> mounts() const;
    // A year, month or day by its id.
    std::optional<CatalogDate> date(const QString &id) const;

private:
    bool loadDates(CatalogDatabase &db, const CatalogPlaces &missing);
    void loadRoots(const QList<CatalogDatabase::RootRow> &rows);
    void sortChildren(const QSet<qint64> &tops);
    bool addUp(qint64 folder);
};
