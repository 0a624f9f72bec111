#pragma once

#include "Edits/EditJson.h"

#include <ostream>

// Failed comparisons show what differs.
inline void PrintTo(const PhotoEdit &edit, std::ostream *stream)
{
    *stream << EditJson::json(edit).value_or(QStringLiteral("no numbers")).toStdString();
}

// An edit that has a value in every place.
inline PhotoEdit fullEdit()
{
    PhotoEdit edit;
    for (const AdjustmentInfo &info : AdjustmentInfo::all())
        edit.manual.*info.value = info.quantized(info.limit * (0.07 * (int(info.adjustment) + 1) - 0.5));
    edit.automatic = Tone{.exposure = 0.35, .contrast = -12};
    edit.autoAmount = 0.7;
    edit.crop = Crop{{0.1, 0.2, 0.5, 0.6}, 1.5};
    edit.autoCrop = false;
    edit.autoAngle = true;
    edit.upright = Upright{0.123456789, -0.01};
    edit.blackWhite =
        BlackWhite{.filter = MonochromeFilter::Orange, .autoMix = {0.1, -0.3}, .sky = -0.3, .manual = {0, 0.5}};
    edit.depth = 40;
    edit.grade = ColorGrade::named(QStringLiteral("film"))->grade;
    const AreaIntent intent{{.exposure = -0.5}, {.exposure = 0.5, .clarity = 20}, 0.4};
    edit.areas[LocalArea::Sky] = {{.exposure = -0.35, .dehaze = 12}, Tone{.contrast = 5}, intent, 0.4};
    edit.areas[LocalArea::Faces] = {{.clarity = -10}};
    edit.faceAdjustments = {{{{}, FacePart::Lips}, {.saturation = 8}},
                            {{QRectF(0.3, 0.31, 0.1, 0.2), FacePart::Eyes}, {.exposure = 0.5}}};
    return edit;
}
