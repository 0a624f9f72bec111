#pragma once

#include "Library/Reading/SeenPhotos.h"

// How the photo files of what is open differ from what is known of them. Found on any thread.
struct FileChanges {
    struct Known {
        QHash<QString, double> metadataRead; // modification time of each file when its metadata was read, by photo id
        QHash<QString, FileStamp> offered;   // files that were already looked for in other folders, by path
        QHash<QString, FileStamp> unusable;  // files that the analysis couldn't read, by path
        SeenPhotos::Shared seen;
    };

    QHash<QString, int> fresh;         // new or changed photos of each folder, by its prefix
    QList<PhotoFile> outdated;         // files whose metadata isn't known
    QList<PhotoFile> arrived;          // files that may have been moved here
    QHash<QString, FileStamp> offered; // with those that have arrived
    FileLook look;                     // where photos were renamed, the rest says nothing

    // Looks at the files where nobody has yet. Analysed: what the files were like when they were measured, by photo id.
    static FileChanges find(QList<PhotoFile> files, const QHash<QString, FileStamp> &analyzed, const Known &known);
};
