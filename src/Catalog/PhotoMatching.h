#pragma once

#include "Catalog/Database/CatalogChanges.h"

// Finds out which of the photos that are new somewhere are those that are missing elsewhere.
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
        bool isReplaced = false; // another file has its name now
        bool mayStay = false;    // its whole root is missing: it isn't given up
        qsizetype match = -1;    // where it was found
    };
    struct Found {
        std::shared_ptr<const Home> home;
        CatalogChanges::File file;
        qsizetype before = -1; // the missing photo that had its name
        qsizetype match = -1;
    };

    void match();
    // Photos that have come or gone, as far as can be seen.
    bool hasRest() const;
    // These volumes went away: nothing that was found on them or missed there counts.
    void drop(const QSet<qint64> &volumes);

    QList<Missing> missing;
    QList<Found> found;
    QList<std::pair<qint64, Found>> changed; // in their places, with their ids

private:
    struct Rule {
        bool sameInode;
        bool sameName;
        bool onlyOne;               // when no other photo looks the same
        bool withoutBursts = false; // only photos whose size and time no other one has
    };
    void matchBy(const Rule &rule);
    void matchInRenamedFolders();
};
Q_DECLARE_TYPEINFO(PhotoMatching::Missing, Q_RELOCATABLE_TYPE);
Q_DECLARE_TYPEINFO(PhotoMatching::Found, Q_RELOCATABLE_TYPE);
