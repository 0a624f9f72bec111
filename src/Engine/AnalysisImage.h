#pragma once

#include <QImage>
#include <QList>
#include <optional>

// The picture that all measures of a photo are taken on: 8 bits each of red, green and blue and a fourth byte without
// meaning, at most 2048 pixels long, upright and turned as the user wants it. Safe from every thread.
struct DecodedPhoto {
    QString path;
    QImage image;
    int width = 0; // of the whole photo as shown
    int height = 0;
    std::optional<double> capturedAt; // seconds since 1970
};

namespace NativeImage
{
enum class Filter { Bilinear, Bicubic };

std::optional<DecodedPhoto> decode(const QString &path, int rotation);

// The format that the measures read, with the colour values as they are; grey and other pictures become sRGB.
QImage pixels(const QImage &image);
// The size of a picture that fits a square box, never less than one pixel.
QSize thumbnailSize(int width, int height, int box);
// Weights with 22 fractional bits: the result is the same on every computer.
QImage resample(const QImage &image, int width, int height, Filter filter);
// Clockwise quarter turns.
QImage rotate(const QImage &image, int turns);

struct Coefficients {
    struct Span {
        int first, count;
    };
    QList<Span> bounds; // one for each output pixel
    QList<int> weights; // of all output pixels, one after the other
};
Coefficients coefficients(int inSize, int outSize, Filter filter);
} // namespace NativeImage
