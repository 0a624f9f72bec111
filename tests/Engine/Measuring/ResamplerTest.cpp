/*
 * Checks scaling in three ways: byte for byte against a slow reference, row by row from a turned
 * picture, and by the size a picture gets inside a box. The reference scales along one axis. For
 * the height the picture is transposed, scaled across again and transposed back, so a single piece
 * of arithmetic covers both directions. The test pictures come from one random generator with a
 * fixed seed, so a failure can be repeated.
 */
#include "Engine/Measuring/NativeImage.h"
#include "Platform/Image/Raster.h"

#include <QRandomGenerator>
#include <cmath>
#include <gmock/gmock.h>
#include <utility>

static QImage noise(int width, int height)
{
    QRandomGenerator random(7);
    // Four bytes to a pixel, which the byte offsets in slowAcross and transposed count on.
    QImage image(width, height, QImage::Format_RGBX8888);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            image.setPixelColor(x, y, QColor::fromRgb(random.generate() | 0xff000000));
    }
    return image;
}

// One axis, pixel by pixel as the definition reads, in whole numbers of 64 bits.
static QImage slowAcross(const QImage &image, int width, bool bicubic)
{
    const double scale = double(image.width()) / width, filterScale = std::max(1., scale);
    // When shrinking, the kernel widens with the scale so that no source pixel is skipped; when
    // enlarging it keeps its own width. From 83 to 7 the scale is 11.86, so the first bilinear
    // pixel has its centre at 5.93 and takes source pixels 0 to 17.
    const double support = (bicubic ? 2 : 1) * filterScale;
    const auto kernel = [&](double x) {
        x = std::abs(x);
        if (!bicubic)
            return x < 1 ? 1 - x : 0.;
        return x < 1 ? (1.5 * x - 2.5) * x * x + 1 : x < 2 ? -0.5 * (((x - 5) * x + 8) * x - 4) : 0.;
    };
    QImage result(width, image.height(), image.format());
    for (int i = 0; i < width; ++i) {
        const double center = (i + 0.5) * scale;
        const int first = std::max(0, int(center - support + 0.5));
        const int last = std::min(image.width(), int(center + support + 0.5));
        std::vector<double> weights;
        double sum = 0;
        for (int j = first; j < last; ++j) {
            weights.push_back(kernel((j - center + 0.5) * (1 / filterScale)));
            sum += weights.back();
        }
        for (int y = 0; y < image.height(); ++y) {
            for (int channel = 0; channel < 4; ++channel) {
                // Half of 1 << 22, so that the shift below rounds instead of cutting off.
                qint64 value = 1 << 21;
                for (int j = first; j < last; ++j) {
                    // Dividing by the sum keeps the brightness at the borders, where part of the
                    // kernel falls outside the picture.
                    const double w = weights[size_t(j - first)] / sum * (1 << 22);
                    // The cast cuts towards zero, so negative weights need the half subtracted.
                    value += image.constScanLine(y)[j * 4 + channel] * qint64(w < 0 ? w - 0.5 : w + 0.5);
                }
                // Bicubic weights can be negative and carry a value out of 0 to 255, where the
                // cast to a byte would wrap.
                result.scanLine(y)[i * 4 + channel] = uchar(std::clamp<qint64>(value >> 22, 0, 255));
            }
        }
    }
    return result;
}

static QImage transposed(const QImage &image)
{
    QImage result(image.height(), image.width(), image.format());
    for (int y = 0; y < image.height(); ++y) {
        for (int x = 0; x < image.width(); ++x)
            std::copy_n(image.constScanLine(y) + x * 4, 4, result.scanLine(x) + y * 4);
    }
    return result;
}

TEST(Resampler, GivesTheSameBytesAsPlainArithmetic)
{
    const QImage image = noise(83, 61);
    for (const QSize size :
         {QSize(83, 61), QSize(82, 60), QSize(41, 29), QSize(7, 5), QSize(1, 1), QSize(120, 97), QSize(17, 150)}) {
        for (const bool bicubic : {false, true}) {
            const QImage across = slowAcross(image, size.width(), bicubic);
            // The width goes first and is rounded to bytes before the height is scaled. The other
            // order could round differently and fail the exact comparison.
            const QImage expected = transposed(slowAcross(transposed(across), size.height(), bicubic));
            const auto filter = bicubic ? NativeImage::Filter::Bicubic : NativeImage::Filter::Bilinear;
            EXPECT_TRUE(NativeImage::resample(image, size.width(), size.height(), filter) == expected)
                << size.width() << " x " << size.height() << (bicubic ? " bicubic" : " bilinear");
        }
    }
}

TEST(RowScaler, GivesWhatTurningFirstWouldGive)
{
    const QImage upright = noise(97, 64);
    const QImage expected = NativeImage::resample(upright, 41, 45, NativeImage::Filter::Bilinear);
    for (int orientation = 1; orientation <= 8; ++orientation) {
        const QImage stored = Raster::stored(upright, orientation);
        // Orientations above 4 swap the sides, so the target is given along the stored ones,
        // though the finished picture is 41 x 45 each time.
        const QSize target = orientation > 4 ? QSize(45, 41) : QSize(41, 45);
        NativeImage::RowScaler scaler(stored.size(), target, orientation, NativeImage::Filter::Bilinear,
                                      stored.format());
        for (int y = 0; y < stored.height(); ++y)
            scaler.add(stored.constScanLine(y));
        EXPECT_TRUE(scaler.takeImage() == expected) << orientation;
    }
}

TEST(NativeImage, FitsIntoItsBox)
{
    const std::pair<QSize, QSize> cases[] = {
        {{5000, 1}, {2048, 1}},       {{1, 5000}, {1, 2048}},       {{3000, 2000}, {2048, 1365}},
        {{2000, 3000}, {1365, 2048}}, {{2049, 1537}, {2048, 1536}}, {{4000, 4000}, {2048, 2048}},
    };
    for (const auto &[size, fitted] : cases)
        EXPECT_EQ(NativeImage::thumbnailSize(size.width(), size.height(), 2048), fitted);
}
