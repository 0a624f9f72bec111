#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QImage>
#include <optional>

// What needs the library for raw photos: a module, loaded for the first of them.
namespace RawDecoder
{
// As the library tells it.
struct Header {
    QSize sensor;
    QSize crop;   // the picture that the camera makes; empty when the file doesn't say
    int flip = 0; // how the photo is turned, in the library's own numbers
    QSize preview;
    qint64 previewAt = 0;
    qint64 previewLength = 0; // 0 without a preview
};
enum class Kind { Header, Preview, HalfPhoto, Photo };
struct Answer {
    std::optional<Header> header; // nothing when this is no raw photo
    QImage image;                 // as it is stored, not yet turned; null when it can't be read
};
using Read = void(const ByteSource &source, Kind kind, Answer &answer);
} // namespace RawDecoder
