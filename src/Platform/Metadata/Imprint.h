#pragma once

#include "Platform/Metadata/ByteSource.h"

// Tells which photo a file is, whatever it is called, how old it is and where it lies: a number made of a few kilobytes
// of the encoded picture, which nobody touches who writes stars, captions or dates. Photos that were retouched, saved
// anew or converted have another one.
//
// Databases keep these numbers for good. Whoever changes how one is made parts people's photos from their stars.
namespace Imprint
{
// Nothing when the file can't be read, or when its picture isn't all there: another program may still be copying it.
std::optional<qint64> of(const ByteSource &source);
std::optional<qint64> read(const QString &path);
} // namespace Imprint
