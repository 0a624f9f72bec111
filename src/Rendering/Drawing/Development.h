#pragma once

#include "Rendering/Drawing/Mask.h"
#include "Rendering/Drawing/Steps.h"
#include "Rendering/Drawing/Warp.h"

namespace Drawing
{
// Filters applied one after another, to the whole picture or through a mask.
struct Adjustment {
    std::vector<std::unique_ptr<Step>> steps;
    Mask mask;
};
using Adjustments = std::vector<Adjustment>;

// The small copies of a photo: made once, used for its proxy and its full size alike.
struct SmallCopies {
    // detail: below 1 they are smaller still, for a picture that is seen for a moment.
    explicit SmallCopies(const QImage &photo, double detail = 1);
    SmallCopy broad, fine;
};

// The photo (Format_RGB32, at least 2 x 2 pixels) with everything applied, as much of it as the warp shows. A photo
// that nobody else holds may be drawn over. Without small copies, it makes each one that it needs for as long as it
// does. Throws bad_alloc when there is no memory.
QImage develop(QImage photo, std::shared_ptr<const SmallCopies> copies, Adjustments &adjustments, const Warp &warp);
} // namespace Drawing
