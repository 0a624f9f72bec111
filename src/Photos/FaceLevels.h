#pragma once

#include "Photos/Face.h"

#include <QString>

// How good a face is, the worst last.
enum class Level { Unknown, Good, Warn, Bad };

// An icon by its name, and the word beside it.
struct FaceLabel {
    QString symbol;
    QString text;

    bool operator==(const FaceLabel &) const = default;
};

// Judges a face by what the analysis measured, in the one way that all views share.
namespace FaceLevels
{
Level eyes(const Face &face);
Level sharpness(const Face &face);
// The worse of the two that are known.
Level overall(const Face &face);

FaceLabel eyesLabel(const Face &face);
FaceLabel sharpnessLabel(const Face &face);
} // namespace FaceLevels
