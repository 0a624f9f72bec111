#include "DetailField.h"

#include "Platform/Image/Raster.h"

static int mirrored(int place, int count)
{
    if (count == 1)
        return 0;
    const int period = 2 * (count - 1);
    place = (place % period + period) % period;
    return place < count ? place : period - place;
}

DetailField DetailField::grey(const QImage &image, const QSize &size)
{
    const QImage source = Raster::scaled(image, size).convertToFormat(QImage::Format_RGB32);
    DetailField grey(size.width(), size.height());
    for (int y = 0; y < grey.height; ++y) {
        const auto *pixels = reinterpret_cast<const QRgb *>(source.constScanLine(y));
        for (int x = 0; x < grey.width; ++x)
            grey.row(y)[x] =
                0.299f * float(qRed(pixels[x])) + 0.587f * float(qGreen(pixels[x])) + 0.114f * float(qBlue(pixels[x]));
    }
    return grey;
}

DetailField DetailField::filtered(const std::vector<float> &weights) const
{
    const int radius = int(weights.size()) / 2;
    DetailField columns(width, height), result(width, height);
    std::vector<float> line(size_t(width + 2 * radius));
    for (int y = 0; y < height; ++y) {
        float *sums = columns.row(y);
        for (int i = 0; i < int(weights.size()); ++i) {
            const float *source = row(mirrored(y + i - radius, height));
            for (int x = 0; x < width; ++x)
                sums[x] += weights[size_t(i)] * source[x];
        }
    }
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < int(line.size()); ++x)
            line[size_t(x)] = columns.row(y)[mirrored(x - radius, width)];
        float *sums = result.row(y);
        for (size_t i = 0; i < weights.size(); ++i) {
            for (int x = 0; x < width; ++x)
                sums[x] += weights[i] * line[size_t(x) + i];
        }
    }
    return result;
}

DetailField DetailField::blurred(double sigma) const
{
    const int radius = int(std::lround(4 * sigma));
    std::vector<float> weights(size_t(2 * radius + 1));
    double sum = 0;
    for (int i = -radius; i <= radius; ++i)
        sum += weights[size_t(i + radius)] = float(std::exp(-i * i / (2 * sigma * sigma)));
    for (float &weight : weights)
        weight = float(weight / sum);
    return filtered(weights);
}

DetailField DetailField::detail(double fine, double broad) const
{
    DetailField result = blurred(fine);
    const DetailField coarse = blurred(broad);
    for (size_t i = 0; i < values.size(); ++i)
        result.values[i] -= coarse.values[i];
    return result;
}

DetailField DetailField::evened(double around, float noise) const
{
    DetailField result = *this;
    for (float &value : result.values)
        value *= value;
    result = result.blurred(around);
    for (size_t i = 0; i < values.size(); ++i)
        result.values[i] = values[i] / std::sqrt(result.values[i] + noise);
    return result;
}
