#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QImage>

// A JPEG at an eighth of its size, more than twice as fast as the library makes it. Such a picture needs only the mean
// of each block of 8 x 8 pixels; the many bits of its details are passed over several values at a time.
namespace JpegEighth
{
// A null image for any file that isn't whole and plain: the library knows what to do with those.
QImage decode(const ByteSource &source);
} // namespace JpegEighth
