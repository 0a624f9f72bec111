#pragma once

#include <QByteArray>

// The list of further pictures (large previews, gain maps) behind the first one of a JPEG. It counts from itself, so
// it has to follow when the metadata around it grows.
namespace MultiPictureIndex
{
constexpr QByteArrayView Identifier("MPF\0", 4);

// `behind`: by how much the distance to the further pictures grew; `whole`: by how much the first picture grew.
QByteArray moved(const QByteArray &segment, qint64 behind, qint64 whole);
} // namespace MultiPictureIndex
