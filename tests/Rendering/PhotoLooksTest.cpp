/*
 * Checks the looks that PhotoLooks derives from the colours of a photo: the automatic mix for
 * black and white, whether a photo suits it at all, and the palette from which ColorGrade picks
 * its presets. The pictures have one or two flat colours, so the expected result follows from
 * these and from the boxes of the faces.
 */
#include "Rendering/Looks/PhotoLooks.h"
#include "Edits/OKLab.h"

#include <gmock/gmock.h>

namespace
{
QImage filled(const ColorTriple &color)
{
    QImage image(90, 60, QImage::Format_RGB32);
    image.fill(QColor::fromRgbF(float(color.x), float(color.y), float(color.z)));
    return image;
}

QImage halves(QRgb left, QRgb right)
{
    QImage image(160, 120, QImage::Format_RGB32);
    for (int y = 0; y < 120; ++y) {
        // Gives four stripes of 40 pixels, left, right, left, right, so each colour covers half of
        // the picture.
        for (int x = 0; x < 160; ++x)
            image.setPixel(x, y, x / 40 % 2 ? right : left);
    }
    return image;
}
} // namespace

TEST(PhotoLooks, BlackAndWhiteKeepsColoursApart)
{
    // Halfway between two bands, both are equally light: the first one becomes lighter.
    const double hue = (BlackWhite::bands()[3] + BlackWhite::bands()[4]) / 2;
    const BlackWhite::Mix mix = PhotoLooks::blackWhite(filled(OKLab::swatch(hue)), {}, {}).autoMix;
    EXPECT_NEAR(mix[3], 0.3636, 0.001);
    EXPECT_NEAR(mix[4], -0.3636, 0.001);

    // The same grey without it, and apart with it.
    const QRgb red = qRgb(214, 80, 70);
    // With the usual sRGB weights, the red has a luminance of about 0.205 and the green one of
    // 0.212, so a plain conversion could hardly tell them apart.
    const QRgb green = qRgb(74, 142, 70);
    const BlackWhite look = PhotoLooks::blackWhite(halves(red, green), {}, {});
    const auto grey = [&](QRgb color) {
        return look.map({qRed(color) / 255., qGreen(color) / 255., qBlue(color) / 255.}).x;
    };
    EXPECT_GT(std::abs(grey(red) - grey(green)), 0.1);

    const QList<QRectF> faces{{0, 0, 0.02, 0.05}, {0, 0, 0.1, 0.1}};
    // Grey has no hue that could ask for a mix, so the 0.25 in this band comes from the faces.
    EXPECT_NEAR(PhotoLooks::blackWhite(filled({0.5, 0.5, 0.5}), {}, faces).autoMix[1], 0.25, 1e-9);
}

TEST(PhotoLooks, SuggestsWhatSuitsTheColours)
{
    const QRgb dark = qRgb(40, 36, 32);
    const QRgb light = qRgb(205, 200, 190);
    // It takes both muted colours and contrast: the strong red and blue fail the first, a single
    // light tone fails the second, and without a picture there is no suggestion.
    EXPECT_EQ(PhotoLooks::suggestsBlackWhite(halves(dark, light), {}), PhotoLooks::MonochromeReason::MutedContrast);
    EXPECT_FALSE(PhotoLooks::suggestsBlackWhite(halves(qRgb(220, 40, 30), qRgb(30, 60, 220)), {}));
    EXPECT_FALSE(PhotoLooks::suggestsBlackWhite(halves(light, light), {}));
    EXPECT_FALSE(PhotoLooks::suggestsBlackWhite({}, {}));

    EXPECT_EQ(ColorGrade::suggestions(PhotoLooks::palette(filled({1, 0.6, 0.2}), {{0, 0, 0.2, 0.2}}), false),
              QStringList({"teal-orange", "golden"}));
    EXPECT_EQ(ColorGrade::suggestions(PhotoLooks::palette(filled({0.97, 0.97, 0.98}), {}), false),
              QStringList({"blue-hour"}));
}
