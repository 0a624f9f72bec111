#include "Engine/Measuring/Exposure.h"
#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/Sharpness.h"

#include <QRandomGenerator>
#include <algorithm>
#include <cmath>
#include <functional>
#include <gmock/gmock.h>
#include <numeric>

using namespace NativeQuality;
using testing::Pair;

static Plane plane(int width, int height, const std::function<double(int, int)> &value)
{
    Plane result(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            result.row(y)[x] = float(value(x, y));
    }
    return result;
}

static Plane noise(int width, int height)
{
    QRandomGenerator random(3);
    return plane(width, height, [&](int, int) { return random.bounded(256); });
}

static int mirrored(int index, int length)
{
    if (length == 1)
        return 0;
    while (index < 0 || index >= length)
        index = index < 0 ? -index : 2 * length - 2 - index;
    return index;
}

TEST(Plane, FiltersMatchTheirDefinition)
{
    for (const QSize size : {QSize(47, 33), QSize(5, 1), QSize(1, 6), QSize(2, 3)}) {
        const Plane in = noise(size.width(), size.height());
        const auto at = [&](int x, int y) { return in.row(mirrored(y, in.height))[mirrored(x, in.width)]; };
        EXPECT_EQ(laplacian(in).values,
                  plane(in.width, in.height, [&](int x, int y) {
                      return 2 * (at(x - 1, y - 1) + at(x + 1, y - 1) + at(x - 1, y + 1) + at(x + 1, y + 1)) -
                             8 * at(x, y);
                  }).values);
        EXPECT_EQ(median3(in).values,
                  plane(in.width, in.height, [&](int x, int y) {
                      std::vector<float> around;
                      for (int i = 0; i < 9; ++i) {
                          around.push_back(in.row(
                              std::clamp(y + i / 3 - 1, 0, in.height - 1))[std::clamp(x + i % 3 - 1, 0, in.width - 1)]);
                      }
                      std::ranges::sort(around);
                      return around[4];
                  }).values);
        const QList<float> kernel = {0.1f, 0.3f, -0.2f, 0.7f, 0.05f};
        for (const bool vertical : {false, true}) {
            EXPECT_EQ(filter1D(in, kernel, vertical).values,
                      plane(in.width, in.height, [&](int x, int y) {
                          float sum = 0;
                          for (int k = 0; k < 5; ++k)
                              sum += kernel[k] * (vertical ? at(x, y + k - 2) : at(x + k - 2, y));
                          return sum;
                      }).values);
        }
    }
}

TEST(Plane, ResizesByArea)
{
    using Pairs = QList<std::pair<int, float>>;
    EXPECT_EQ(areaTable(4, 2, true), (AreaTable{{{0, .5f}, {1, .5f}}, {{2, .5f}, {3, .5f}}}));
    const AreaTable grown = areaTable(2, 4, false);
    EXPECT_EQ(grown.first(), (Pairs{{0, 1.f}, {1, 0.f}}));
    EXPECT_EQ(grown.last(), (Pairs{{1, 1.f}}));

    // However the lengths divide, each sample is a mean, and nothing is lost.
    for (const auto &[from, to] : {std::pair(2048, 1024), {1365, 682}, {61, 17}, {300, 299}, {7, 1}, {5, 5}}) {
        std::vector<double> used(size_t(from), 0);
        for (const auto &pairs : areaTable(from, to, true)) {
            double sum = 0;
            for (const auto &[index, weight] : pairs) {
                sum += weight;
                used[size_t(index)] += weight;
            }
            EXPECT_NEAR(sum, 1, 0.002);
        }
        EXPECT_THAT(used, testing::Each(testing::DoubleNear(double(to) / from, 0.002))) << from << " to " << to;
    }
    // Ties go to the even number.
    EXPECT_THAT(plane(4, 1, [](int x, int) { return x + 0.5 - (x == 3) * 10; }).roundedToBytes().values,
                testing::ElementsAre(0, 2, 2, 0));
}

// A picture full of edges, sharp or blurred.
static QImage checks(int width, int height, double sigma)
{
    const Plane sharp = plane(width, height, [](int x, int y) { return (x / 7 + y / 5) % 2 ? 200 : 60; });
    const Plane shown = (sigma > 0 ? gaussian(sharp, sigma) : sharp).roundedToBytes();
    QImage image(width, height, QImage::Format_RGBX8888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const int value = int(shown.row(y)[x]);
            image.setPixel(x, y, qRgb(value, value, value));
        }
    }
    return image;
}

TEST(Sharpness, FallsWithBlur)
{
    double last = 1e9, lastFace = 1.1;
    for (const double sigma : {0., 2., 4., 8.}) {
        const QImage image = checks(701, 467, sigma);
        const double sharpness = globalSharpness(grey(image, image.rect()));
        const double face = *faceSharpness(image, QRect(10, 20, 301, 399));
        EXPECT_LT(sharpness, last);
        EXPECT_LE(face, lastFace);
        last = sharpness;
        lastFace = face;
    }
    EXPECT_EQ(lastFace, 0);
    EXPECT_FALSE(faceSharpness(checks(300, 300, 0), QRect(0, 0, 47, 200)));
    EXPECT_TRUE(faceSharpness(checks(300, 300, 0), QRect(252, 252, 48, 48)));
}

TEST(Sharpness, CountsTheSharpestPlaces)
{
    EXPECT_EQ(globalSharpness(plane(300, 200, [](int, int) { return 90; })), 0);
    // 1024 x 1024 isn't resized: tiles of 128, in one of them lines of ±100 around the mean.
    const Plane one =
        plane(1024, 1024, [](int x, int y) { return x >= 130 && x < 254 && y >= 130 && y < 254 && x % 2 ? 200 : 0; });
    const Plane edges = laplacian(one);
    double sum = 0, squares = 0;
    for (int y = 128; y < 256; ++y) {
        for (int x = 128; x < 256; ++x) {
            sum += edges.row(y)[x];
            squares += double(edges.row(y)[x]) * edges.row(y)[x];
        }
    }
    const double count = 128 * 128;
    EXPECT_DOUBLE_EQ(globalSharpness(one), (squares / count - sum / count * (sum / count)) / 6);
    EXPECT_EQ(reblurSharpness(plane(50, 1, [](int x, int) { return x % 9 * 20; })), 0);
}

TEST(Sharpness, EndsForAStripAsThinAsALine)
{
    for (const QSize &size : {QSize(2, 3000), QSize(10000, 1)}) {
        const Plane strip = plane(size.width(), size.height(), [](int x, int y) { return (x + y) % 2 * 200; });
        EXPECT_GE(globalSharpness(strip), 0);
        EXPECT_GE(globalSharpness(fitted(strip, 600)), 0);
    }
}

TEST(Exposure, CountsTheEnds)
{
    const auto measured = [](const std::function<double(int, int)> &value) { return exposure(plane(512, 300, value)); };
    EXPECT_EQ(measured([](int, int) { return 255; }), (Exposure{1, 1, 0}));
    EXPECT_EQ(measured([](int, int) { return 0; }), (Exposure{0, 0, 1}));
    EXPECT_EQ(measured([](int x, int) { return x < 256 ? 250 : 5; }), (Exposure{0.5, 0.5, 0.5}));
    EXPECT_EQ(measured([](int x, int) { return x < 256 ? 249 : 6; }).clipHigh, 0);
}

// Blurred along a line of so many pixels, at an angle.
static Plane shaken(const Plane &sharp, int length, double angle)
{
    Plane result(sharp.width, sharp.height);
    for (int y = 0; y < sharp.height; ++y) {
        for (int x = 0; x < sharp.width; ++x) {
            float sum = 0;
            for (int i = 0; i < length; ++i) {
                const double along = i - length / 2.;
                sum += sharp.row(std::clamp(
                    y + int(std::lround(along * std::sin(angle))), 0,
                    sharp.height - 1))[std::clamp(x + int(std::lround(along * std::cos(angle))), 0, sharp.width - 1)];
            }
            result.row(y)[x] = sum / float(length);
        }
    }
    return result;
}

TEST(Focus, SeesMovementInEveryDirectionAndIgnoresContrast)
{
    const auto dots = [](double contrast) { // below an empty sky
        QRandomGenerator random(7);
        Plane result = plane(1024, 683, [](int, int) { return 120; });
        for (int i = 0; i < 9000; ++i) {
            const int left = random.bounded(1010), top = 170 + random.bounded(500), side = 4 + random.bounded(8);
            const double value = 120 + contrast * (random.bounded(200) - 100) / 100.;
            for (int y = top; y < top + side; ++y)
                std::fill_n(result.row(y) + left, side, float(value));
        }
        return result;
    };
    const Plane strong = dots(100), weak = dots(12);
    EXPECT_GT(focus(strong), sharpFocus);
    EXPECT_GT(focus(weak), sharpFocus);
    for (const double angle : {0., 0.6, 1.57, 2.5})
        EXPECT_LT(focus(shaken(strong, 16, angle)), blurredFocus) << angle;
    EXPECT_LT(focus(gaussian(strong, 5)), blurredFocus);
    EXPECT_GE(focus(plane(900, 600, [](int, int y) { return y % 40 < 20 ? 60 : 200; })), blurredFocus); // blinds
    EXPECT_EQ(focus(noise(9, 7)), 0);
}

TEST(Focus, BlamesNoSkyNorFog)
{
    const auto light = [](int grey) { return plane(900, 600, [grey](int, int y) { return grey + y / 60; }); };
    EXPECT_GE(focus(light(90)), sharpFocus);
    EXPECT_EQ(focus(light(0)), 0); // with the cap on
    EXPECT_EQ(focus(light(245)), 0);

    QRandomGenerator random(5);
    std::vector<int> trees(1024);
    for (size_t x = 0; x < trees.size(); ++x)
        trees[x] = x % 5 ? trees[x - 1] : 360 + random.bounded(30);
    const Plane lake = plane(1024, 683, [&](int x, int y) {
        const double water = 110 - std::max(0, y - 500) * 0.55;
        return y > trees[size_t(x)] && y < 400 ? water - 14 : water;
    });
    EXPECT_GE(focus(lake), sharpFocus);
    EXPECT_LT(focus(gaussian(lake, 5)), blurredFocus);
    EXPECT_LT(focus(shaken(lake, 16, 0.6)), blurredFocus);
}

TEST(Focus, LooksAtASmallSubjectAlone)
{
    QRandomGenerator random(3);
    Plane bird = plane(1024, 683, [](int, int y) { return 150 + y / 20; });
    for (int i = 0; i < 40; ++i) {
        const int left = 700 + random.bounded(30), top = 250 + random.bounded(20);
        for (int y = top; y < top + 6; ++y)
            std::fill_n(bird.row(y) + left, 6, float(random.bounded(120)));
    }
    EXPECT_GE(focus(bird), sharpFocus);
    EXPECT_LT(focus(gaussian(bird, 3)), blurredFocus);
    EXPECT_LT(focus(shaken(bird, 16, 0.6)), blurredFocus);
}

TEST(Exposure, KnowsTheLights)
{
    QImage image(611, 407, QImage::Format_RGBX8888);
    image.fill(qRgb(60, 60, 60));
    EXPECT_LT(lights(image).top, darkestTop);
    EXPECT_EQ(lights(image).blown, 0);
    // A lamp in the dark, and a red that can't get any redder in a third of the photo.
    for (int y = 0; y < 407; ++y) {
        for (int x = 0; x < 204; ++x)
            image.setPixel(x, y, qRgb(255, 90, 80));
    }
    EXPECT_NEAR(lights(image).blown, 1 / 3., 0.01);
    for (int y = 0; y < 60; ++y) {
        for (int x = 400; x < 460; ++x)
            image.setPixel(x, y, qRgb(240, 240, 240));
    }
    EXPECT_GT(lights(image).top, 0.9);
    EXPECT_GE(lights(QImage(1, 1, QImage::Format_RGBX8888)).blown, 0);
    image.fill(qRgb(30, 60, 170)); // the blue hour
    EXPECT_GT(lights(image).top, darkestTop);
}
