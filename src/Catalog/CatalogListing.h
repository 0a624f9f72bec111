#pragma once

#include <QList>
#include <QString>
#include <optional>

// One photo file as the catalog knows it.
struct CatalogRef {
    qint64 id = 0;
    QString volume;
    qint64 size = 0;
    double mtime = 0; // seconds since 1970

    bool operator==(const CatalogRef &) const = default;
};

// Photo files of one or more folders, as the catalog lists them: a folder with its subfolders, or a collection.
struct CatalogListing {
    struct Entry {
        QString dir; // relative to the listing's folder, empty for that folder itself
        QString name;
        CatalogRef ref;
        std::optional<double> capturedAt;

        // What starts the ids of all photos of its folder.
        QString prefix() const { return dir.isEmpty() ? QString() : dir + u'/'; }
        QString photoID() const { return prefix() + name; }
        bool operator==(const Entry &) const = default;
    };

    std::optional<qint64> folderID;
    QString path; // the folder that the entries' folders are relative to
    bool online = true;
    QString volumeName;
    QList<Entry> entries;
    // Of a collection: photos that can't be seen, since their drives aren't connected or their folders aren't there.
    int awayCount = 0;
    int lostCount = 0;

    bool sameFiles(const CatalogListing &other) const
    {
        return path == other.path && online == other.online && entries == other.entries;
    }
};
