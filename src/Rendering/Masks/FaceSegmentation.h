#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Rendering/Masks/MaskRaster.h"
#include "Rendering/Masks/PhotoMasks.h"

class Vision;

// Looks at each face closely and tells its parts apart: skin, eyes, eyebrows and lips.
class FaceSegmentation
{
public:
    FaceSegmentation(const Vision &vision, const QImage &photo) : m_vision(vision), m_photo(photo) {}

    struct Refined {
        MaskMap skin; // of all faces, in the size of the fallback
        QList<FaceRegionMasks> regions;
        bool complete = true;
    };
    // The faces' points are in pixels of the photo. Faces that are too small for this, or that can't be told apart,
    // keep their skin from the fallback.
    Refined refine(const QList<FoundFace> &faces, const MaskMap &fallback, const QSize &size,
                   const std::function<bool()> &cancelled) const;

private:
    const Vision &m_vision;
    const QImage m_photo;
};
