#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Masks/PhotoMasks.h"

// Auto Edit's eye: what would make this photo better, as a whole and in its areas. Rather nothing than something that
// could make it worse.
namespace AutoAdjust
{
// photo: upright, of any size; faces: shares of it; masks: null when areas don't matter. `globalAmount` is the strength
// at which the tone of the whole photo will be applied: the areas are judged as they look then. Nothing without a
// photo. May take 10 ms; not for the main thread.
std::optional<AutoAdjustment> analyze(const QImage &photo, const QList<QRectF> &faces, const PhotoMasks *masks,
                                      double globalAmount);
// The strength of the Auto Edit that the photo has, or will have once it is measured.
double strengthOf(const PhotoEdit &edit);
} // namespace AutoAdjust
