#pragma once

#include "Edits/Tone.h"
#include "Rendering/Automatic/PictureMeasures.h"

// The automatic tone of a whole photo.
struct GlobalTone {
    Tone tone;
    double exposure = 0; // before it is rounded
    double heldBack = 0; // stops that faces lack for the sake of what is bright behind them

    static GlobalTone of(const PictureMeasures &measures);
};
