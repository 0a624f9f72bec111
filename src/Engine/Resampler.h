#pragma once

#include <QImage>
#include <vector>

// Scales pictures in whole numbers with weights of 22 fractional bits, so that every computer gives the same bytes.
namespace NativeImage
{
enum class Filter { Bilinear, Bicubic };

// Any format of four bytes a pixel; the fourth is scaled like the others.
QImage resample(const QImage &image, int width, int height, Filter filter);

// Which input pixels make each output pixel along one axis.
struct Coefficients {
    struct Span {
        int first, count;
        const int *weights;
    };
    std::vector<Span> spans;
    std::vector<int> weights;
};
Coefficients coefficients(int inSize, int outSize, Filter filter);
} // namespace NativeImage
