#pragma once

#include "Albums/AlbumStore.h"
#include "Albums/BookModels.h"

class Catalog;
class QQmlEngine;

// All that lasts as long as the program and has to do with albums.
class AlbumParts
{
public:
    explicit AlbumParts(Catalog *catalog);

    void offerTo(QQmlEngine *engine);

private:
    // In this order: each may use those above it.
    AlbumStore m_store;
    BookModels m_books;
};
