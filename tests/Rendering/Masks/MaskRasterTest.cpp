/*
 * Tests the arithmetic behind the masks on small inputs with known results: the working size, box
 * averages, the conversion to bytes, and the step that fits a rough mask to the edges of the
 * photo. A map holds its rows one after the other, so the value of (x, y) is at y * width + x.
 */
#include "Rendering/Masks/MaskRaster.h"

#include "Rendering/Masks/MaskEdges.h"

#include <gtest/gtest.h>
#include <random>

static QImage noise(const QSize &size)
{
    // The fixed seed gives the same pixels on each run, so a failure can be repeated.
    std::minstd_rand random(7);
    QImage image(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x)
            image.setPixel(x, y, random() | 0xff000000);
    }
    return image;
}

TEST(MaskRaster, FitsPhotosOfAnySize)
{
    // A long side above 1024 is reduced to it, and no side goes below 16: 50 * 1024 / 20000 is
    // 2.56 and becomes 16, while 20 stays 20.
    const struct {
        QSize photo, working;
    } cases[] = {{{4000, 3000}, {1024, 768}}, {{20, 10}, {20, 16}}, {{10, 10}, {16, 16}}, {{20000, 50}, {1024, 16}}};
    for (const auto &[photo, working] : cases)
        EXPECT_EQ(MaskRaster::workingSize(photo), working);
    EXPECT_TRUE(MaskRaster(QImage()).isNull());
}

TEST(MaskRaster, AveragesTheWindowsThatPlainCodeDoes)
{
    const MaskRaster photo(noise({47, 33}));
    const MaskMap &map = photo.red();
    // A radius of 60 reaches beyond the picture, so each window holds all 47 * 33 = 1551 pixels.
    for (const int radius : {1, 3, 16, 60}) {
        const MaskMap mean = photo.boxed(map, radius);
        for (int y = 0; y < 33; ++y) {
            for (int x = 0; x < 47; ++x) {
                double sum = 0;
                int count = 0;
                // The window is cut at the border, and the sum is divided by the pixels that are
                // left: with radius 1, a corner averages 4 of them.
                for (int v = std::max(0, y - radius); v <= std::min(32, y + radius); ++v) {
                    for (int u = std::max(0, x - radius); u <= std::min(46, x + radius); ++u, ++count)
                        sum += double(map[size_t(v * 47 + u)]);
                }
                ASSERT_NEAR(mean[size_t(y * 47 + x)], sum / count, 1e-5) << radius << ": " << x << ", " << y;
            }
        }
    }
}

TEST(MaskRaster, RoundsToBytes)
{
    const QImage grey = MaskMaps::grey({-0.2f, 0.5f, 0.998f, 1.3f, 0, 0.1f}, {3, 2});
    // 0.5 * 255 = 127.5 rounds up to 128 and 0.998 * 255 = 254.49 down to 254; values outside 0 to
    // 1 are clamped.
    const int expected[] = {0, 128, 254, 255, 0, 26};
    for (int i = 0; i < 6; ++i)
        EXPECT_EQ(grey.constScanLine(i / 3)[i % 3], expected[i]);
}

// A dark branch, thinner than what the network sees, in front of a bright sky that the network found roughly.
TEST(MaskEdges, FollowWhatTheNetworkDoesNotSee)
{
    QImage image(300, 200, QImage::Format_RGB32);
    image.fill(QColor(150, 190, 240));
    for (int y = 100; y < 200; ++y) {
        for (int x = 0; x < 300; ++x)
            image.setPixelColor(x, y, QColor(40, 50, 30));
    }
    for (int y = 80; y < 100; ++y) {
        for (int x = 150; x < 153; ++x)
            image.setPixelColor(x, y, QColor(40, 50, 30));
    }
    const MaskRaster photo(image);
    MaskMap rough(300 * 200);
    for (size_t i = 0; i < rough.size(); ++i)
        rough[i] = std::clamp(float(104 - int(i) / 300) / 10 + 0.5f, 0.f, 1.f);
    const MaskMap found = MaskEdges::followed(photo, rough, {1 / 32.f, 1.5f, 6, 2});
    const auto at = [&](int x, int y) { return found[size_t(y * 300 + x)]; };
    EXPECT_GT(at(100, 98), 0.9f);
    // The rough mask still says 0.8 here, and even 1 at the branch, which the next line checks.
    EXPECT_LT(at(100, 101), 0.1f);
    EXPECT_LT(at(151, 95), 0.1f);
    EXPECT_GT(at(156, 95), 0.9f);
}
