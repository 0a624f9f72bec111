#pragma once

#include "Edits/Tone.h"
#include "Rendering/Drawing/Steps.h"

// The sliders that change each colour by itself, all in one table of colours.
namespace ToneCube
{
// Null when the tone needs none.
Drawing::Cube data(const Tone &tone);
// By how much temperature and tint multiply red, green and blue light. A grey keeps its brightness.
std::array<double, 3> gains(const Tone &tone);
} // namespace ToneCube
