#pragma once

#include "Platform/Vision/Vision.h"

// What a photo shows and how well it is made, as one network sees it.
namespace NativeCLIP
{
// The whole photo centred on a square of the mean colour, as normalised planes of 224 x 224 values.
QList<float> input(const QImage &image);
// The embedding has unit length.
Result<PhotoPrint> score(const Vision &vision, const QImage &image);
} // namespace NativeCLIP
