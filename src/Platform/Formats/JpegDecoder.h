#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QColorSpace>
#include <QImage>
#include <functional>
#include <optional>

// Reads the pixels of a JPEG as they are stored, with their colour space.
namespace JpegDecoder
{
// Reduced while decoding to a half, a quarter or an eighth, as long as the longest side is at least maxPixels. A null
// image when the data is cut off, damaged beyond reading, or made to keep a decoder busy for ever.
QImage decode(const ByteSource &source, int maxPixels);
// The rows in full size, in the layout of Format_RGBX8888, and their colour space. Nothing for pictures in inks, greys
// or another size, for those whose colour profile has to be applied, and when the data ends too soon.
std::optional<QColorSpace> readRows(const ByteSource &source, const QSize &size,
                                    const std::function<void(const uchar *row)> &receive);
} // namespace JpegDecoder
