/*
 * Measures the edges once and derives both the level angle and the upright correction from them,
 * then drops the correction's tilt where an angle was found; the crop comes from faces and subject
 * alone.
 */
#include "GeometrySuggestions.h"

#include "Rendering/Geometry/CropSuggestion.h"
#include "Rendering/Geometry/LevelAngle.h"
#include "Rendering/Geometry/PlumbLines.h"

#include <algorithm>

GeometrySuggestions GeometrySuggestions::find(const QImage &photo, const QList<QRectF> &faces, const AreaMask *subject)
{
    const EdgeField field(photo);
    GeometrySuggestions found;
    found.horizon = LevelAngle::of(field);
    found.upright = UprightCorrection::measure(field);
    if (found.horizon && found.upright)
        found.upright->tilt = 0;
    // A large face only withdraws the suggestion; the measured correction stays in upright.
    found.suggestUpright = found.upright && std::ranges::none_of(faces, [](const QRectF &face) {
                               return face.width() * face.height() >= 0.005;
                           });
    found.crop = CropSuggestion::find(faces, subject);
    return found;
}
