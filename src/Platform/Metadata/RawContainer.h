#pragma once

#include "Platform/Metadata/TiffReader.h"

#include <QSize>

// Where the raw files of the various makers keep their EXIF directories and their XMP.
struct RawContainer {
    std::optional<TiffReader> main;
    std::optional<TiffReader> capture;  // only where it isn't a part of the main block
    std::optional<TiffReader> position; // likewise
    QSize size;                         // only where the directories don't tell it
    std::optional<int> rotation;        // clockwise degrees, likewise
    std::optional<qint64> taken;        // seconds since 1970 by the camera's clock, likewise
    QByteArray xmp;
    bool hasPanasonicTags = false; // numbers that mean something else in other files

    int orientation() const;

    // Nothing for a file of another kind. A plain TIFF is read like a raw file.
    static std::optional<RawContainer> open(const ByteSource &source);
};
