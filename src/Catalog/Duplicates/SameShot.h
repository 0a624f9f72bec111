#pragma once

#include <QImage>

// Tells whether two upright pictures come from one shot, whatever was done to one of them: cut, turned, levelled,
// framed, other tones or none. In the next frame of a burst, fine detail lies elsewhere.
namespace SameShot
{
constexpr int Side = 1024;     // half of a photo still shows enough then
constexpr int SmallSide = 160; // and then whether it is the same scene

// A quick look at small pictures. Only where it finds something, the large ones are worth reading.
bool isPossible(const QImage &a, const QImage &b);
// How exactly their details agree, 1 at most, and 0 for different shots. A caption or something taken out may hide a
// part, but so may whatever moved before the next frame of a tripod: only the caller knows.
double likeness(const QImage &a, const QImage &b, bool mayHideParts);
} // namespace SameShot
