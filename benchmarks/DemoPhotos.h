#pragma once

#include "Images/ImageDecoder.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <cstdio>
#include <cstdlib>

// The folder of photos to measure with. None is built in: results say nothing without knowing the photos.
inline QString demoFolder()
{
    const QByteArray folder = qgetenv("QUIRN_PHOTOS");
    if (folder.isEmpty()) {
        fputs("QUIRN_PHOTOS must name a folder with photos, such as tools/make-demo-folder makes\n", stderr);
        std::exit(1);
    }
    return FileNames::standardized(FileNames::fromBytes(folder));
}

// Its JPEG photos, without the damaged and tiny ones that demo folders also hold.
inline QStringList demoPhotos()
{
    const QString folder = demoFolder();
    const auto files = Files::regularFiles(folder);
    QStringList photos;
    for (const FolderEntry &file : files ? *files : QList<FolderEntry>()) {
        const QString path = FileNames::join(folder, file.name);
        if (FileNames::extensionOf(path) == QStringLiteral("jpg") && file.status.size > 1'000'000 &&
            !ImageDecoder::image(path, 420).isNull())
            photos.append(path);
    }
    return photos;
}
