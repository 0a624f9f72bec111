#pragma once

#include "Files/Tables/FileStamp.h"
#include "Photos/PhotoList.h"

#include <QHash>
#include <QRectF>
#include <functional>

// Tells the burst rules which faces belong to the same person, as far as the people index of the catalog knows them.
// Safe from every thread.
class BurstPersonEvidence
{
public:
    struct IndexedFace {
        QRectF box;
        int person = 0;
        int rotation = 0; // quarter turns of the photo when it was seen
    };
    struct IndexedPhoto {
        FileStamp file; // as it was then
        QList<IndexedFace> faces;
    };
    // The photos of a folder whose people are known, by name. It may wait for the catalog: never the catalog's own
    // thread.
    using IndexedPhotos = std::function<QHash<QString, IndexedPhoto>(const QString &folder)>;

    // Without a people index nobody is known.
    explicit BurstPersonEvidence(const QString &peopleDatabase = {}, IndexedPhotos photos = {})
        : m_peopleDatabase(peopleDatabase), m_photos(std::move(photos))
    {
    }

    // Sets the person of each face that the index found at the same place in the same, unchanged file.
    void fill(PhotoList &photos) const;
    // Another text whenever the people index has changed.
    QString stamp() const;

private:
    QString m_peopleDatabase;
    IndexedPhotos m_photos;
};
