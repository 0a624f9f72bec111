#pragma once

#include "Edits/FaceAdjustment.h"
#include "Rendering/Masks/PhotoMasks.h"

#include <QMap>

// What an edit needs to know of where things lie in the photo. Equal when it holds the very same masks; a mask that was
// found anew always counts as a change.
struct EditMasks {
    QMap<LocalArea, AreaMask> areas;
    QList<QRectF> faceRects; // shares of the photo
    QList<FaceRegionMasks> faceRegions;
    std::optional<FaceTarget> faceOverlay; // what is highlighted when the highlighted area is the faces
    bool complete = true;                  // otherwise areas have yet to be found: what is drawn isn't worth keeping

    bool operator==(const EditMasks &) const = default;

    // All that was found in a photo.
    static EditMasks of(const PhotoMasks &masks, const QList<QRectF> &faces);
};
