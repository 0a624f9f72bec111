#pragma once

#include "Platform/Metadata/PhotoMetadata.h"

// Reads and changes XMP and turn of a HEIC/HEIF still image. The coded pictures stay; their places in the file are
// corrected by the growth of the item tables in front of them.
namespace HeicMetadata
{
Result<PhotoMetadata> read(const ByteSource &source);
Result<QList<FilePiece>> edit(const ByteSource &source, const MetadataChange &change);
} // namespace HeicMetadata
