#include "Platform/Image/Raster.h"
#include "Platform/Image/ColorProfile.h"
#include "Platform/Image/ToneMatch.h"

#include <QColorSpace>
#include <cmath>
#include <gtest/gtest.h>

namespace
{
// Every pixel says where it stands.
QImage numbered(const QSize &size)
{
    QImage image(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x)
            image.setPixel(x, y, qRgb(x, y, 0));
    }
    image.setColorSpace(QColorSpace::DisplayP3);
    return image;
}
} // namespace

TEST(Raster, EachOrientationMovesEachPixelToItsPlace)
{
    const QSize size(47, 33);
    const QImage stored = numbered(size);
    const int right = size.width() - 1;
    const int bottom = size.height() - 1;
    // Where the pixel in the upright picture's top left corner and its right neighbour lie in the file.
    const struct {
        int orientation;
        QPoint corner;
        QPoint neighbour;
    } cases[] = {{1, {0, 0}, {1, 0}},
                 {2, {right, 0}, {right - 1, 0}},
                 {3, {right, bottom}, {right - 1, bottom}},
                 {4, {0, bottom}, {1, bottom}},
                 {5, {0, 0}, {0, 1}},
                 {6, {0, bottom}, {0, bottom - 1}},
                 {7, {right, bottom}, {right, bottom - 1}},
                 {8, {right, 0}, {right, 1}}};
    for (const auto &[orientation, corner, neighbour] : cases) {
        SCOPED_TRACE(orientation);
        const QImage upright = Raster::upright(stored, orientation);
        EXPECT_EQ(upright.size(), orientation > 4 ? size.transposed() : size);
        EXPECT_EQ(upright.pixel(0, 0), qRgb(corner.x(), corner.y(), 0));
        EXPECT_EQ(upright.pixel(1, 0), qRgb(neighbour.x(), neighbour.y(), 0));
        EXPECT_EQ(upright.colorSpace(), stored.colorSpace());
        EXPECT_EQ(Raster::stored(upright, orientation), stored);
    }
    EXPECT_EQ(Raster::turned(stored, 4).cacheKey(), stored.cacheKey());
    EXPECT_EQ(Raster::turned(stored, -1), Raster::turned(stored, 3));
}

TEST(Raster, FittedKeepsProportionsAndNeverEnlarges)
{
    EXPECT_EQ(Raster::fitted(QSize(6000, 4000), 420), QSize(420, 280));
    EXPECT_EQ(Raster::fitted(QSize(300, 200), 420), QSize(300, 200));
    EXPECT_EQ(Raster::fitted(QSize(10, 60'000), 420), QSize(1, 420));
}

TEST(ColorProfile, WhatQtCannotHoldIsApplied)
{
    QImage inks(2, 1, QImage::Format_ARGB32);
    inks.setPixel(0, 0, 0);
    inks.setPixel(1, 0, 0xFF000000); // the fourth byte is black
    const QImage seen = ColorProfile::fromInks(inks, "no profile");
    EXPECT_EQ(seen.pixel(0, 0), qRgb(255, 255, 255));
    EXPECT_EQ(seen.pixel(1, 0), qRgb(0, 0, 0));
    const QImage image = numbered({5, 5});
    EXPECT_EQ(ColorProfile::tagged(image, "no profile").colorSpace(), QColorSpace(QColorSpace::SRgb));
    EXPECT_EQ(ColorProfile::tagged(image, QColorSpace(QColorSpace::AdobeRgb).iccProfile()).colorSpace(),
              QColorSpace(QColorSpace::AdobeRgb));
}

TEST(ToneMatch, TakesOverTheLookOfThePreview)
{
    const auto gradient = [](const QSize &size, double gamma) {
        QImage image(size, QImage::Format_RGB32);
        for (int y = 0; y < size.height(); ++y) {
            for (int x = 0; x < size.width(); ++x) {
                const int value = qRound(255 * std::pow(double(x) / (size.width() - 1), gamma));
                image.setPixel(x, y, qRgb(value, value / 2, 255 - value));
            }
        }
        return image;
    };
    QImage developed = gradient({900, 30}, 1);
    const QImage wanted = gradient({900, 30}, 1.8);
    ToneMatch::apply(developed, gradient({300, 10}, 1.8));
    for (int x = 5; x < 895; x += 10) {
        EXPECT_NEAR(qRed(developed.pixel(x, 3)), qRed(wanted.pixel(x, 3)), 3);
        EXPECT_NEAR(qBlue(developed.pixel(x, 3)), qBlue(wanted.pixel(x, 3)), 3);
    }
}
