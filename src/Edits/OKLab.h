#pragma once

#include "Edits/ColorTriple.h"

// Colours by lightness, and by what eyes take for an even step of hue. Hues are degrees from 0 to 360.
namespace OKLab
{
// Between pixel values and linear light, 0 to 1.
double decoded(double value);
double encoded(double light);

ColorTriple fromLinear(const ColorTriple &light);
// Not limited to what a screen can show.
ColorTriple toLinear(const ColorTriple &lab);
ColorTriple fromPixel(const ColorTriple &pixel);
// Limited to what a screen can show.
ColorTriple toPixel(const ColorTriple &lab);

double hueOf(const ColorTriple &lab);
double chromaOf(const ColorTriple &lab);
// For strips and wheels of hues.
ColorTriple swatch(double hue, double lightness = 0.72, double chroma = 0.13);
} // namespace OKLab
