#pragma once

#include "Platform/System/FileNames.h"

#include <cstdio>
#include <cstdlib>

// The folder of photos to measure with. None is built in: results say nothing without knowing the photos.
inline QString demoPhotos()
{
    const QByteArray folder = qgetenv("QUIRN_PHOTOS");
    if (folder.isEmpty()) {
        fputs("QUIRN_PHOTOS must name a folder with photos, such as tools/make-demo-folder makes\n", stderr);
        std::exit(1);
    }
    return FileNames::standardized(FileNames::fromBytes(folder));
}
