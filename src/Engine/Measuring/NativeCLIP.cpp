#include "Engine/Measuring/NativeCLIP.h"

#include "Engine/Measuring/Resampler.h"
#include "Photos/DotProduct.h"

#include <algorithm>
#include <array>

constexpr static int Side = 224;

QImage NativeCLIP::small(const QImage &image)
{
    const int side = std::max(image.width(), image.height());
    QImage border(side, 1, QImage::Format_RGBX8888);
    border.fill(QColor(123, 117, 104)); // the mean of all photos: says nothing
    QImage line = border.copy();
    const QPoint offset((side - image.width()) / 2, (side - image.height()) / 2);
    NativeImage::RowScaler scaler({side, side}, {Side, Side}, 1, NativeImage::Filter::Bicubic, border.format());
    for (int y = -offset.y(); y < side - offset.y(); ++y) {
        const bool isInside = y >= 0 && y < image.height();
        if (isInside)
            std::copy_n(image.constScanLine(y), qsizetype(image.width()) * 4, line.bits() + qsizetype(offset.x()) * 4);
        scaler.add(isInside ? line.constBits() : border.constBits());
    }
    return scaler.takeImage();
}

QList<float> NativeCLIP::input(const QImage &small)
{
    constexpr std::array mean = {0.48145466f, 0.4578275f, 0.40821073f};
    constexpr std::array deviation = {0.26862954f, 0.26130258f, 0.27577711f};
    QList<float> planes(3 * Side * Side);
    for (int channel = 0; channel < 3; ++channel) {
        float *plane = planes.data() + channel * Side * Side;
        for (int i = 0; i < Side * Side; ++i)
            plane[i] = (float(small.constBits()[i * 4 + channel]) / 255 - mean[channel]) / deviation[channel];
    }
    return planes;
}

Result<PhotoPrint> NativeCLIP::score(const Vision &vision, const QImage &small)
{
    Result<PhotoPrint> print = vision.describe(input(small));
    if (print)
        print->embedding = normalized(std::move(print->embedding));
    return print;
}
