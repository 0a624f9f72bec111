// Photos to compare with, out of 50,000 rated ones: at most 1.5 times one pass of dot products over their embeddings.
#include "Library/Review/AnchorIndex.h"
#include "Library/Review/ReviewAnchor.h"
#include "Photos/DotProduct.h"

#include <QElapsedTimer>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <random>

namespace
{
constexpr int ratedPhotos = 50'000;
constexpr int length = 768;

// Half of the photos are in the open folder, half elsewhere; one in a hundred looks like the photo in question.
struct Collection {
    Collection()
    {
        std::mt19937 random(1);
        std::normal_distribution<float> normal;
        // The noise has a length of about sqrt(1 - likeness²), and the likeness goes onto the
        // first value, so the whole vector is about 1 long. The product of two such vectors is
        // near the product of their likenesses: about 0.85 for 0.999 with 0.85, and 0.2 for 0.999
        // with 0.2.
        const auto embedding = [&](float likeness) {
            QList<float> values(length);
            for (float &value : values)
                value = normal(random) / std::sqrt(float(length)) * std::sqrt(1 - likeness * likeness);
            values[0] += likeness;
            return values;
        };
        for (int i = 0; i < ratedPhotos; ++i) {
            const QString path = QStringLiteral("/photos/2024/a day of it/IMG_%1.JPG").arg(i, 5, 10, QLatin1Char('0'));
            const QList<float> values = embedding(i % 100 == 0 ? 0.85f : 0.2f);
            index.fileIDs.insert(path, i);
            // Even numbers go to the index, odd ones to the open folder. Multiples of 100 are
            // even, so all 500 look-alikes are in the index.
            if (i % 2 == 0) {
                index.entries.append({path, i * 10.0, 3, false, values});
                continue;
            }
            Photo photo;
            photo.id = photo.path = path;
            photo.rating = 3;
            photos.append(photo);
            embeddings.insert(photo.id, values);
        }
        asked.id = asked.path = QStringLiteral("/photos/asked.jpg");
        embeddings.insert(asked.id, embedding(0.999f));
    }

    Photo asked;
    PhotoList photos;
    Embeddings embeddings;
    AnchorIndex index;
};

void findLookAlikes(benchmark::State &state)
{
    const Collection all;
    // Holds all vectors from both places, and the asked one too, so the plain pass covers 50,001.
    QList<QList<float>> plain = all.embeddings.values();
    for (const AnchorIndex::Entry &entry : all.index.entries)
        plain.append(entry.embedding);
    const QList<float> asked = all.embeddings.value(all.asked.id);
    QList<double> ratios;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        float sum = 0;
        for (const QList<float> &embedding : std::as_const(plain))
            sum += dotProduct(embedding, asked);
        // Without this the compiler could drop the sum, and with it the pass that is timed.
        benchmark::DoNotOptimize(sum);
        const double pass = double(timer.nsecsElapsed());
        timer.start();
        if (ReviewAnchor::find(all.asked, all.photos, all.embeddings, all.index, 6).size() != 6)
            state.SkipWithError("photos that look alike were not found");
        // Both times come from the same round, so a slow moment of the machine tends to affect
        // both; the median then leaves out single outliers.
        ratios.append(double(timer.nsecsElapsed()) / pass);
    }
    std::sort(ratios.begin(), ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
}
BENCHMARK(findLookAlikes)->Unit(benchmark::kMillisecond);
} // namespace

BENCHMARK_MAIN();
