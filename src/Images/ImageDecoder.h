#pragma once

#include "Platform/Formats/ImageFile.h"

// Every picture that the program shows or measures is decoded here. Large decodes on background threads wait for each
// other, so that memory stays bounded however many callers there are. Never call `image` on the main thread.
namespace ImageDecoder
{
// Upright, in its own colour space (Raster::inSrgb brings it into the screen's), the longest side at most maxPixels.
// A null image when there is none.
QImage image(const QString &path, int maxPixels, DecodeMode mode = DecodeMode::Standard);
QImage image(const ImageFile &file, int maxPixels, DecodeMode mode = DecodeMode::Standard);

// As the photo is looked at, read from the header alone; an empty size when it can't be read.
QSize pixelSize(const QString &path);

// Turned clockwise by quarter turns.
QImage rotated(const QImage &image, int turns);
} // namespace ImageDecoder
