#pragma once

#include <QImage>

// Tells a copy of a photo from the next frame of a burst and from another plain sky, which have the same fingerprint.
namespace SecondLook
{
constexpr int Side = 1024; // more detail than that says nothing new

enum class Verdict { Different, Copy, Retouched };
// Two upright pictures. Fine detail is the same everywhere in a copy, and in nothing else; when only the tones differ,
// one of them was retouched.
Verdict compare(const QImage &a, const QImage &b);
} // namespace SecondLook
