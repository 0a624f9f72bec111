#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QImage>

// The library that decodes HEIC files prepares itself while it is loaded, which takes a good part of the program's
// start. So what needs it is a module, loaded for the first such photo.
namespace HeifDecoder
{
enum class Kind { Photo, Thumbnail };
// Not turned: the container's own turn is what the file's orientation says.
struct Picture {
    QImage image;     // null when it can't be read, or isn't there
    quint32 item = 0; // which of the file's pictures a thumbnail is
};
using Decode = void(const ByteSource &source, Kind kind, Picture &picture);
} // namespace HeifDecoder
