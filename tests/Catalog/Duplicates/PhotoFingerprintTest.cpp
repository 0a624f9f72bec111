#include "Catalog/Duplicates/PhotoFingerprint.h"

#include <QRandomGenerator>
#include <bit>
#include <gtest/gtest.h>

namespace
{
using PhotoFingerprint::Pair;

// Brightness by the column, as a share of the width.
QImage columns(const std::function<double(double)> &brightness)
{
    QImage image(900, 600, QImage::Format_RGB32);
    for (int x = 0; x < image.width(); ++x) {
        const int value = int(brightness(double(x) / image.width()));
        for (int y = 0; y < image.height(); ++y)
            image.setPixel(x, y, qRgb(value, value, value));
    }
    return image;
}

TEST(PhotoFingerprintTest, TellsWhereItGetsDarker)
{
    EXPECT_EQ(PhotoFingerprint::of(columns([](double x) { return 250 - 245 * x; })), ~quint64(0));
    EXPECT_EQ(PhotoFingerprint::of(columns([](double x) { return 5 + 245 * x; })), quint64(0));
    EXPECT_EQ(PhotoFingerprint::of(columns([](double x) { return 5 + 480 * std::abs(x - 0.5); })),
              quint64(0xf0f0f0f0f0f0f0f0));
    EXPECT_FALSE(PhotoFingerprint::of({}));
}

TEST(PhotoFingerprintTest, FindsEveryPairOnce)
{
    QRandomGenerator random(7);
    QList<std::optional<quint64>> prints;
    for (int i = 0; i < 1500; ++i) {
        quint64 print = i % 3 && prints.last() ? *prints.last() : random.generate64();
        for (int bit = 0; bit < i % 5; ++bit)
            print ^= quint64(1) << random.bounded(64);
        prints << (i % 50 == 49 ? std::nullopt : std::optional(print));
    }
    QList<Pair> wanted;
    for (int a = 0; a < prints.size(); ++a) {
        for (int b = a + 1; b < prints.size(); ++b) {
            const int bits = prints[a] && prints[b] ? std::popcount(*prints[a] ^ *prints[b]) : 64;
            if (bits <= PhotoFingerprint::MostBits && (a + b) % 7)
                wanted.append({a, b, bits});
        }
    }
    QList<Pair> found = PhotoFingerprint::alike(prints, [](const Pair &pair) { return (pair.a + pair.b) % 7 != 0; });
    std::sort(found.begin(), found.end(), [](auto &x, auto &y) { return std::tie(x.a, x.b) < std::tie(y.a, y.b); });
    EXPECT_GT(wanted.size(), 1000);
    EXPECT_EQ(found, wanted);
}

TEST(PhotoFingerprintTest, ThousandsOfPlainPhotosArentComparedWithEachOther)
{
    QList<std::optional<quint64>> prints(5000, quint64(0));
    prints[10] = prints[20] = 0x0000000000ff0000;
    EXPECT_EQ(PhotoFingerprint::alike(prints, [](const Pair &) { return true; }), (QList<Pair>{{10, 20, 0}}));
}
} // namespace
