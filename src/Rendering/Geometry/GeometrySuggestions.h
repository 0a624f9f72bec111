#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Masks/PhotoMasks.h"

// What one click can set right in the geometry of a photo.
struct GeometrySuggestions {
    std::optional<double> horizon; // the angle that levels it, in degrees
    std::optional<QRectF> crop;    // keeps the photo's proportions
    // Belongs together with the angle when there is one: its own tilt is 0 then, or else it would be corrected twice.
    std::optional<Upright> upright;
    bool suggestUpright = false; // not with large faces, which it would distort

    bool operator==(const GeometrySuggestions &) const = default;

    // faces: shares of the photo; subject: what stands out in it, if that is known. For 1024 pixels or so; not for the
    // main thread.
    static GeometrySuggestions find(const QImage &photo, const QList<QRectF> &faces, const AreaMask *subject);
};
