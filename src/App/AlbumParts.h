#pragma once

#include "Albums/AlbumAutoEdit.h"
#include "Albums/AlbumStore.h"
#include "Albums/AutoFill.h"
#include "Albums/BookModels.h"
#include "Albums/LibraryAlbums.h"

class Catalog;
class Library;
class QQmlEngine;

// All that lasts as long as the program and has to do with albums.
class AlbumParts
{
public:
    AlbumParts(Catalog *catalog, Library *library, const AlbumAutoEdit &autoEdit);

    void offerTo(QQmlEngine *engine);
    const QList<AlbumSummary> &albums() const { return m_store.albums(); }

private:
    // In this order: each may use those above it.
    AlbumStore m_store;
    BookModels m_books;
    LibraryAlbums m_albums;
    AutoFill m_autoFill;
};
