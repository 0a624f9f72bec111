#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Geometry/EdgeField.h"

#include <optional>

// How the upright lines of a photo lean: by `tilt` all of them, and towards each other.
struct PlumbLines {
    Upright lean;
    double kept = 0;            // the share of the lines that follow it
    std::vector<double> angles; // of each line, in degrees, without the convergence
    std::vector<double> weights;

    // Nothing when they are too few, or all on one side.
    static std::optional<PlumbLines> of(const EdgeField &field);

    // How much of the lines lies within half a degree of an angle.
    double near(double angle) const;
};

namespace UprightCorrection
{
// The correction that a photo needs; none when nobody would see it, or when it would do harm.
std::optional<Upright> measure(const EdgeField &field);
} // namespace UprightCorrection
