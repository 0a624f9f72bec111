#pragma once

#include "Edits/Tone.h"

#include <QList>
#include <QRectF>
#include <optional>

// A part of one face, or of all faces of the photo. All faces' skin is the area LocalArea::Faces of an edit instead.
struct FaceTarget {
    std::optional<QRectF> rect; // absent: all faces. As a share of the displayed photo
    FacePart part = FacePart::Skin;

    bool operator==(const FaceTarget &other) const;

    bool isFacesArea() const { return !rect && part == FacePart::Skin; }
    // The same part of the same face, although its box may have been found a little differently.
    bool sameScope(const FaceTarget &other) const;
    // Which of the photo's faces it means; -1 for none of them and for all faces.
    int regionIndex(const QList<QRectF> &faces) const;
};

struct FaceAdjustment {
    FaceTarget target;
    Tone tone;

    bool operator==(const FaceAdjustment &) const = default;
};

namespace FaceParts
{
// In the language of the program.
QString titleOf(FacePart part);
} // namespace FaceParts
