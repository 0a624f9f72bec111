#pragma once

#include "Platform/Image/PictureMemory.h"

#include <QImage>
#include <QList>
#include <utility>

namespace NativeQuality
{
// One channel of a picture as numbers, row by row; grey goes from 0 to 255.
struct Plane {
    int width = 0;
    int height = 0;
    PictureMemory::Values<float> values;

    Plane() = default;
    // Its values aren't set yet.
    Plane(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)) {}
    const float *row(int y) const { return values.data() + qsizetype(y) * width; }
    float *row(int y) { return values.data() + qsizetype(y) * width; }

    Plane roundedToBytes() const;
};

Plane grey(const QImage &image, const QRect &box);

using AreaTable = QList<QList<std::pair<int, float>>>;
// For each destination index the source indices it covers, with their weights. `bothDown`: neither side grows.
AreaTable areaTable(int src, int dst, bool bothDown);
Plane resizeArea(const Plane &plane, int width, int height);
// Never enlarged.
Plane fitted(const Plane &plane, int longestSide);
// The same for a whole picture. It becomes grey row by row: as a plane of its full size it would need much memory.
Plane resizeArea(const QImage &image, int width, int height);
Plane fitted(const QImage &image, int longestSide);

Plane median3(const Plane &plane);
Plane filter1D(const Plane &plane, const QList<float> &kernel, bool vertical);
Plane gaussian(const Plane &plane, double sigma);
Plane laplacian(const Plane &plane);
} // namespace NativeQuality
