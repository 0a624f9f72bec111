#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Rendering/Masks/MaskRaster.h"

// The skin of all faces by their outlines and colours alone. Serves where no network has looked closer.
namespace FacialSkin
{
// The faces' points are in pixels of the working copy. `people` may be empty. Nothing when hardly any skin is left.
MaskMap find(const MaskRaster &photo, const QList<FoundFace> &faces, const MaskMap &people);
} // namespace FacialSkin
