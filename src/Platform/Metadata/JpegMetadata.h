#pragma once

#include "Platform/Metadata/PhotoMetadata.h"

// Reads and changes the metadata segments of a JPEG. Everything from the picture's tables to the end of the file stays:
// the scans, further pictures, an appended video.
namespace JpegMetadata
{
Result<PhotoMetadata> read(const ByteSource &source);
Result<QList<FilePiece>> edit(const ByteSource &source, const MetadataChange &change);
} // namespace JpegMetadata
