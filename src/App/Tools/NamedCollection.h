#pragma once

#include "Albums/AlbumPhoto.h"
#include "Catalog/CatalogDate.h"
#include "Catalog/LibraryCollection.h"
#include "Catalog/People/CatalogPerson.h"

#include <QStringList>

// Finds collections by what developers call them: "album:7", "person:7" or "person:Anna", "topic:dog", "date:2024-03".
struct NamedCollection {
    QList<AlbumSummary> albums;
    QList<CatalogPerson> people;
    QStringList topics;
    QList<CatalogDate> dates;

    std::optional<LibraryCollection> find(const QString &name) const;
};
