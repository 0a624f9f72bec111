#pragma once

#include "Engine/Measuring/Resampler.h"

#include <optional>

// The picture that all measures of a photo are taken on: 8 bits each of red, green and blue and a fourth byte without
// meaning, at most 2048 pixels long, upright and turned as the user wants it. Safe from every thread.
struct DecodedPhoto {
    QImage image;
    int width = 0; // of the whole photo as shown
    int height = 0;
    std::optional<double> capturedAt; // seconds since 1970
};

namespace NativeImage
{
std::optional<DecodedPhoto> decode(const QString &path, int rotation);

// For a file without a capture time that of its last change.
std::optional<double> captureTime(const QString &path);

// The format that the measures read, with the colour values as they are; grey and other pictures become sRGB.
QImage pixels(const QImage &image);
// The size of a picture that fits a square box, never less than one pixel.
QSize thumbnailSize(int width, int height, int box);
// Clockwise quarter turns.
QImage rotate(const QImage &image, int turns);
} // namespace NativeImage
