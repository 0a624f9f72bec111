#include "Engine/ImageModel.h"

#include "Engine/Resampler.h"
#include "Photos/DotProduct.h"

#include <algorithm>
#include <array>
#include <cmath>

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

QImage NativeCLIP::evenlyLit(QImage small, const QSize &photo)
{
    constexpr double Gamma = 2.2, Grey = 0.18;
    static const std::array<float, 256> linear = [] {
        std::array<float, 256> values;
        for (size_t i = 0; i < 256; ++i)
            values[i] = float(std::pow(double(i) / 255, Gamma));
        return values;
    }();
    QRect inside(QPoint(), photo.scaled(small.size(), Qt::KeepAspectRatio).expandedTo({1, 1}));
    inside.moveCenter(small.rect().center());
    inside &= small.rect();
    std::vector<float> light;
    for (int y = inside.top(); y <= inside.bottom(); ++y) {
        const uchar *pixel = small.constScanLine(y) + qsizetype(inside.left()) * 4;
        for (int x = 0; x < inside.width(); ++x, pixel += 4)
            light.push_back((linear[pixel[0]] + linear[pixel[1]] + linear[pixel[2]]) / 3);
    }
    if (light.empty())
        return small;
    const auto middle = light.begin() + std::ptrdiff_t(light.size() / 2);
    std::ranges::nth_element(light, middle);
    const double gain = Grey / std::max(double(*middle), 1e-3);
    std::array<uchar, 256> shown;
    for (size_t i = 0; i < 256; ++i)
        shown[i] = uchar(std::pow(std::min(1., linear[i] * gain), 1 / Gamma) * 255);
    for (int y = inside.top(); y <= inside.bottom(); ++y) {
        uchar *pixel = small.scanLine(y) + qsizetype(inside.left()) * 4;
        for (int x = 0; x < inside.width(); ++x, pixel += 4)
            std::transform(pixel, pixel + 3, pixel, [&](uchar value) { return shown[value]; });
    }
    return small;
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
