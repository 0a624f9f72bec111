#pragma once

#include <QImage>
#include <cmath>

// Sky above ground, with an edge between them and some noise.
inline QImage testPicture(int width, int height)
{
    QImage image(width, height, QImage::Format_RGB32);
    unsigned noise = 1;
    for (int y = 0; y < height; ++y) {
        auto *row = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < width; ++x) {
            noise = noise * 1664525 + 1013904223;
            const bool isGround = y > height / 2 + height * 0.06 * std::sin(x * 16. / width);
            const int value = (isGround ? 20 + 90 * x / width : 120 + 115 * y / height) + int(noise >> 28);
            row[x] = qRgb(std::min(value, 255), value * 4 / 5, (255 - value) / 2);
        }
    }
    return image;
}

inline QImage flat(int width, int height, QRgb color)
{
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(color);
    return image;
}

// The largest difference between two pictures of one size, 0 to 255; 1000 when their sizes differ.
inline int worst(const QImage &a, const QImage &b)
{
    if (a.size() != b.size() || a.isNull())
        return 1000;
    int most = 0;
    for (int y = 0; y < a.height(); ++y) {
        for (int x = 0; x < a.width(); ++x) {
            const QRgb one = a.pixel(x, y);
            const QRgb other = b.pixel(x, y);
            most = std::max({most, std::abs(qRed(one) - qRed(other)), std::abs(qGreen(one) - qGreen(other)),
                             std::abs(qBlue(one) - qBlue(other)), std::abs(qAlpha(one) - qAlpha(other))});
        }
    }
    return most;
}

inline double meanDifference(const QImage &a, const QImage &b)
{
    if (a.size() != b.size() || a.isNull())
        return 1000;
    qint64 sum = 0;
    for (int y = 0; y < a.height(); ++y) {
        for (int x = 0; x < a.width(); ++x)
            sum += std::abs(qGreen(a.pixel(x, y)) - qGreen(b.pixel(x, y)));
    }
    return double(sum) / a.width() / a.height();
}
