/*
 * Gathers the masks that were found in a photo, along with the face boxes that aren't too small.
 */
#include "EditMasks.h"

#include "Edits/LocalAreas.h"

EditMasks EditMasks::of(const PhotoMasks &masks, const QList<QRectF> &faces)
{
    constexpr double smallestFace = 0.002; // of the photo
    EditMasks result{.faceRegions = masks.faceRegions, .complete = masks.complete};
    for (const LocalArea area : LocalAreas::all()) {
        if (const auto mask = masks.mask(area))
            result.areas.insert(area, *mask);
    }
    for (const QRectF &face : faces) {
        // A face of 0.05 by 0.05 stays, one of 0.04 by 0.04 doesn't.
        if (face.width() * face.height() >= smallestFace)
            result.faceRects.append(face);
    }
    return result;
}
