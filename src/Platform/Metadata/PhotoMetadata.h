#pragma once

#include "Platform/Metadata/ByteSource.h"
#include "Platform/Metadata/FilePiece.h"
#include "Platform/Metadata/XmpTree.h"

#include <QStringList>
#include <optional>

// The metadata that a photo file carries for other programs, whatever its container.
struct PhotoMetadata {
    int orientation = 1; // as readers of the format apply it
    std::optional<XmpTree> xmp;
    bool isDamaged = false;                  // there is an XMP packet that can't be parsed: nobody may replace it
    std::optional<QStringList> iptcKeywords; // absent when the file has no IPTC fields

    // A failure when it is no photo of a known kind.
    static Result<PhotoMetadata> read(const ByteSource &source);
};

// What is to become of a photo's metadata. What isn't named stays bit for bit, the pixels too.
struct MetadataChange {
    XmpTree *xmp = nullptr; // the new packet; it may be split while it is written
    int turns = 0;          // quarter turns clockwise
    std::optional<QStringList> iptcKeywords;
    std::optional<int> rating; // for the EXIF field of that name, where there is one
};

namespace MetadataEditor
{
// The whole file with the change, for JPEG and HEIC; raw files are never written.
Result<QList<FilePiece>> edit(const ByteSource &source, const MetadataChange &change);
} // namespace MetadataEditor
