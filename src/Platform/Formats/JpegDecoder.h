#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QImage>

// Reads the pixels of a JPEG as they are stored, with their colour space.
namespace JpegDecoder
{
// Reduced while decoding to a half, a quarter or an eighth, as long as the longest side is at least maxPixels. A null
// image when the data is cut off, damaged beyond reading, or made to keep a decoder busy for ever.
QImage decode(const ByteSource &source, int maxPixels);
} // namespace JpegDecoder
