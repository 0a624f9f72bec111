#pragma once

#include "Catalog/CatalogThumbs.h"
#include "Catalog/Database/AnalyzedPhotos.h"
#include "Catalog/People/FacePrints.h"

// Faces are cut out of the catalog's small pictures. Those come from the photo files themselves: for photos with faces
// whose files hold none, this makes them.
class FacePreviews
{
public:
    FacePreviews(SQLiteDB &people, AnalyzedPhotos &photos, CatalogThumbs &thumbs)
        : m_people(people), m_photos(photos), m_thumbs(thumbs)
    {
    }

    // The small picture of one photo. Null when it can't be read, nothing while its drive doesn't answer.
    static std::optional<QImage> read(const QString &path);
    // Photos with the largest faces first. From time to time there is something new to see.
    void make(const FacePrints::Pause &pause, const std::function<void()> &seen, const std::stop_token &stop);

private:
    QList<qint64> waiting();

    SQLiteDB &m_people;
    AnalyzedPhotos &m_photos;
    CatalogThumbs &m_thumbs;
};
