#pragma once

#include "Photos/PhotoList.h"

#include <QHash>
#include <functional>

// Tells the burst rules which faces belong to the same person, as far as the people index of the catalog knows them.
// Safe from every thread.
class BurstPersonEvidence
{
public:
    struct CatalogFile {
        qint64 id = 0;
        qint64 size = 0;
        double modified = 0; // seconds since 1970
    };
    // The catalogued files of a folder, by name. It may wait for the catalog: never the catalog's own thread.
    using CatalogFiles = std::function<QHash<QString, CatalogFile>(const QString &folder)>;

    // Without a people index nobody is known.
    explicit BurstPersonEvidence(const QString &peopleDatabase = {}, CatalogFiles catalogFiles = {})
        : m_peopleDatabase(peopleDatabase), m_catalogFiles(std::move(catalogFiles))
    {
    }

    // Sets the person of each face that the index found at the same place in the same, unchanged file.
    void fill(PhotoList &photos) const;
    // Another text whenever the people index has changed.
    QString stamp() const;

private:
    QString m_peopleDatabase;
    CatalogFiles m_catalogFiles;
};
