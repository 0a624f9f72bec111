#pragma once

#include "Catalog/CatalogThumbs.h"
#include "Catalog/Database/CatalogChanges.h"

// What the catalog reads of a photo file, without decoding the photo. May wait for a disk.
struct PhotoHeader {
    bool isOpened = false; // else its drive may be away: nothing is known of it
    CatalogChanges::Header header;
    CatalogThumbs::Item preview; // no bytes when the file holds none

    static PhotoHeader read(qint64 id, const QString &path, bool imprintAlone = false);
};
