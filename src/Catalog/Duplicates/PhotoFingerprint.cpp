#include "PhotoFingerprint.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <array>
#include <bit>
#include <iterator>

namespace
{
constexpr int Columns = 8, Rows = 8, Parts = 8, Values = 256;
constexpr qsizetype MostInBucket = 3999;

struct Entry {
    quint64 print;
    int place;
};
using Bucket = std::vector<Entry>;
using Buckets = std::array<Bucket, size_t(Parts) * Values>;

int bucketOf(quint64 print, int part)
{
    return part * Values + int(print >> (8 * part) & 0xff);
}

bool isUseful(const Bucket &bucket)
{
    return bucket.size() >= 2 && bucket.size() <= MostInBucket;
}

// Two prints meet in a bucket for each part that they share: the first of these counts.
bool isFirstMeeting(const Buckets &buckets, quint64 a, quint64 b, int part)
{
    for (int earlier = 0; earlier < part; ++earlier) {
        const int bucket = bucketOf(a, earlier);
        if (bucket == bucketOf(b, earlier) && isUseful(buckets[bucket]))
            return false;
    }
    return true;
}
} // namespace

std::optional<quint64> PhotoFingerprint::of(const QImage &image)
{
    if (image.isNull())
        return {};
    constexpr int Coarse = 32; // from where a grid of any photo comes out the same
    const QImage grid = Raster::scaled(Raster::fitted(image, Coarse), {Columns + 1, Rows});
    quint64 print = 0;
    for (int y = 0; y < Rows; ++y) {
        for (int x = 0; x < Columns; ++x)
            print = print << 1 | (qGray(grid.pixel(x, y)) > qGray(grid.pixel(x + 1, y)));
    }
    return print;
}

QList<PhotoFingerprint::Pair> PhotoFingerprint::alike(const QList<std::optional<quint64>> &prints,
                                                      const std::function<bool(const Pair &)> &isWanted)
{
    const auto buckets = std::make_unique<Buckets>();
    for (int i = 0; i < prints.size(); ++i) {
        for (int part = 0; prints[i] && part < Parts; ++part)
            (*buckets)[bucketOf(*prints[i], part)].push_back({*prints[i], i});
    }
    std::vector<QList<Pair>> found(buckets->size());
    Threads::parallel(int(buckets->size()), QThread::idealThreadCount(), [&](int number) {
        const Bucket &bucket = (*buckets)[number];
        if (!isUseful(bucket))
            return;
        for (auto a = bucket.begin(); a != bucket.end(); ++a) {
            for (auto b = a + 1; b != bucket.end(); ++b) {
                const int bits = std::popcount(a->print ^ b->print);
                if (bits > MostBits || !isFirstMeeting(*buckets, a->print, b->print, number / Values))
                    continue;
                if (const Pair pair{a->place, b->place, bits}; isWanted(pair))
                    found[number].append(pair);
            }
        }
    });
    QList<Pair> all;
    for (const QList<Pair> &some : found)
        all.append(some);
    return all;
}
