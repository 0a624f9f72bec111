#pragma once

#include "Catalog/Database/CatalogChanges.h"

// Finds out which of the photos that are new somewhere are those that are missing elsewhere, as far as their files'
// numbers, sizes, times and names tell. No file is read: PictureMatching does that with what remains.
class PhotoMatching
{
public:
    // The folder in which photos were found.
    struct Home {
        CatalogDatabase::RootRow root;
        QString path;
    };
    struct Missing {
        CatalogDatabase::FileRow row;
        qint64 volume = 0;
        qint64 folder = 0;
        bool isInDoubt = false; // a file has its name that isn't as it was: another photo, or it was written into
        bool mayStay = false;   // its whole root is missing: it isn't given up
        bool isFound = false;
        std::optional<double> capturedAt = {};
        std::optional<qint64> imprint = {};
    };
    struct Found {
        std::shared_ptr<const Home> home;
        CatalogChanges::File file;
        qsizetype before = -1; // the photo that had its name, while it may be that one
        qsizetype other = -1;  // the same, once it isn't
        qsizetype match = -1;  // the missing one that it is

        bool isInDoubt() const { return match < 0 && before >= 0; }
    };

    // First: what else the catalog knows of those that are missing. False when it can't be read.
    bool recall(CatalogDatabase &db);
    // Goes on with what is missing by now.
    void match();
    // Other programs may have written into some photos of a folder that was renamed: these have kept their names.
    void expectInRenamedFolders();
    // Photos that have come or gone, as far as can be seen.
    bool hasRest() const;
    // These volumes went away: nothing that was found on them or missed there counts.
    void drop(const QSet<qint64> &volumes);

    void take(Found &photo, qsizetype match);
    // It isn't the one that had its name.
    void release(Found &photo);

    QList<Missing> missing;
    QList<Found> found;

private:
    struct Rule {
        bool sameInode = false;
        bool sameName = false;
        bool withDoubtful = false;   // also those whose names are still there, and files with known names
        bool withoutBursts = false;  // only photos whose size and time no other one has
        bool withoutImprint = false; // only those whose pictures nobody has read
        bool onlyOne = false;        // when no other photo looks the same
    };
    void matchBy(const Rule &rule);
};
Q_DECLARE_TYPEINFO(PhotoMatching::Missing, Q_RELOCATABLE_TYPE);
Q_DECLARE_TYPEINFO(PhotoMatching::Found, Q_RELOCATABLE_TYPE);
