#pragma once

#include "Files/Tables/FileStamp.h"

#include <QHash>
#include <QSet>

// Photos of the library that another program moved to a folder, or gave other names there.
struct CatalogMove {
    QString folder;
    QHash<QString, FileStamp> files; // by name; none where others have the names of photos that are gone
    QSet<QString> before;            // folders where they were
};
