#pragma once

#include "Files/Metadata/MetadataWriter.h"

// What people noted in a photo file with other programs.
struct PhotoNotes {
    MetadataWriter::Desired decision; // stars and flags, as this program understands them
    QStringList words;                // keywords, texts, names, colour labels, and an edit as it is stored here
    bool hasPlace = false;            // on the map

    // Nothing when they can't be read.
    static std::optional<PhotoNotes> read(const QString &path);
    // Stands for what is kept beside the photo instead: by raw developers in files of its name, by desktops in the
    // file's attributes. Empty when there is nothing.
    static QByteArray besides(const QString &path, Sidecars &sidecars);
};
