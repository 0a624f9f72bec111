#pragma once

#include "Platform/Vision/Vision.h"

// What a photo shows and how well it is made, as one network sees it.
namespace NativeCLIP
{
// The whole photo centred on a square of the mean colour, 224 pixels wide.
QImage small(const QImage &image);
// As normalised planes of 224 x 224 values.
QList<float> input(const QImage &small);
// The embedding has unit length.
Result<PhotoPrint> score(const Vision &vision, const QImage &small);
} // namespace NativeCLIP
