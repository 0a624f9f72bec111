#pragma once

#include "Rendering/Masks/PhotoMasks.h"

// The masks of a photo as bytes.
namespace MaskFile
{
QByteArray encode(const PhotoMasks &masks);
// Nothing when any part is damaged: masks with one area missing would look as if the photo had none.
std::optional<PhotoMasks> decode(const QByteArray &bytes);
} // namespace MaskFile
