#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Rendering/Masks/MaskRaster.h"

// Tells the parts of one face apart by its outlines and colours. All is in pixels of a square picture of the face.
namespace FaceFeatures
{
constexpr int Side = 512;

struct Maps {
    MaskMap skin, eyes, eyebrows, lips;
};
// `skin` is what a network takes for the skin of any face; `others` are the boxes of the faces beside this one.
Maps find(const QImage &crop, const MaskMap &skin, const FoundFace &face, const QList<QRectF> &others);
} // namespace FaceFeatures
