#include "Samples.h"

#include "Edits/OKLab.h"
#include "Platform/Image/Raster.h"

#include <algorithm>

Samples::Samples(const QImage &photo, int side)
{
    if (photo.isNull())
        return;
    const double scale = double(side) / std::max(photo.width(), photo.height());
    width = std::max(1, int(photo.width() * scale));
    height = std::max(1, int(photo.height() * scale));
    const QImage small = Raster::inSrgb(Raster::scaled(photo, {width, height})).convertToFormat(QImage::Format_RGB32);
    colors.reserve(size_t(width) * size_t(height));
    for (int y = 0; y < height; ++y) {
        const auto *const row = reinterpret_cast<const QRgb *>(small.constScanLine(y));
        for (int x = 0; x < width; ++x) {
            const ColorTriple lab =
                OKLab::fromPixel({qRed(row[x]) / 255., qGreen(row[x]) / 255., qBlue(row[x]) / 255.});
            colors.push_back({lab, OKLab::hueOf(lab), OKLab::chromaOf(lab)});
        }
    }
}

std::vector<double> Samples::maskValues(const QImage &mask) const
{
    std::vector<double> values(colors.size());
    if (mask.isNull() || values.empty())
        return values;
    const QImage small = Raster::scaled(mask, {width, height}).convertToFormat(QImage::Format_Grayscale8);
    for (int y = 0; y < height; ++y)
        std::transform(small.constScanLine(y), small.constScanLine(y) + width, values.begin() + y * width,
                       [](uchar byte) { return byte / 255.; });
    return values;
}
