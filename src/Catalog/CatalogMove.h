#pragma once

#include "Files/FileStamp.h"

#include <QString>

// A photo of the library that another program moved to another folder, or gave another name.
struct CatalogMove {
    QString path;
    FileStamp file;
    QString before; // the folder where it was
};
