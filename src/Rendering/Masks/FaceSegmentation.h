#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Rendering/Masks/FaceFeatures.h"
#include "Rendering/Masks/PhotoMasks.h"

#include <functional>

class Vision;

// Looks at each face closely and tells its parts apart: skin, eyes, eyebrows and lips.
class FaceSegmentation
{
public:
    FaceSegmentation(const Vision &vision, const QImage &photo) : m_vision(vision), m_photo(photo) {}

    // The faces' points are in pixels of the photo. Those that are too small for this are left out.
    void look(const QList<FoundFace> &faces, const std::function<bool()> &cancelled);

    // Whether each face was told apart.
    bool foundAll() const;

    struct Refined {
        MaskMap skin; // of all faces
        QList<FaceRegionMasks> regions;
        bool complete = true;
    };
    // Faces that weren't told apart keep their skin from the fallback, a map of this size.
    Refined refine(const MaskMap &fallback, const QSize &size) const;

private:
    struct Face {
        QRectF box;
        std::optional<FaceFeatures::Maps> maps;
        QRectF rect;  // what the maps cover, as shares of the photo
        QSize detail; // in which they are kept
        bool failed = false;
    };
    void look(const QList<FoundFace> &faces, int index, const std::function<bool()> &cancelled);

    const Vision &m_vision;
    const QImage m_photo;
    std::vector<Face> m_faces;
};
