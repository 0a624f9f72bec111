#pragma once

#include "Catalog/CatalogProgress.h"
#include "Catalog/CatalogThumbs.h"
#include "Catalog/PhotoHeader.h"

#include <stop_token>

// Goes once through the photos that the catalog knows only by name, for their dates, sizes and previews.
class HeaderReading
{
public:
    HeaderReading(CatalogDatabase &db, CatalogThumbs &thumbs, const QHash<qint64, Volume> &connected);

    // A few at a time, so that a new folder or a removal doesn't wait for thousands of files. How far it is, or nothing
    // when there are no more.
    std::optional<CatalogProgress> readSome(const QHash<qint64, Volume> &connected, const std::stop_token &stop);
    int count() const { return m_read; }

private:
    using Photos = QList<CatalogDatabase::Unread>;
    static QList<PhotoHeader> read(const Photos &photos, const Volume &volume, const std::stop_token &stop);

    CatalogDatabase &m_db;
    CatalogThumbs &m_thumbs;
    const int m_count;
    int m_read = 0;
    qint64 m_last = 0;
};
