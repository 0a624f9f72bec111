// Candidates for retouched and cropped versions among 50,000 photos, 5,000 of them without a time, against comparing
// each of those with every photo, on as many threads. This is what a search costs when all else is known from the one
// before.

#include "Catalog/Duplicates/VersionFinder.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QThread>
#include <benchmark/benchmark.h>
#include <random>

namespace
{
constexpr int Photos = 50'000, Undated = 5000, Length = 768;

// What photos show varies in some directions much more than in others. Neighbours are of one scene.
DuplicateInput library()
{
    std::mt19937 random(7);
    std::normal_distribution<float> normal;
    std::vector<QList<float>> directions(400, QList<float>(Length));
    for (size_t i = 0; i < directions.size(); ++i) {
        for (float &value : directions[i])
            value = normal(random) / float(i + 3);
    }
    const auto someScene = [&] {
        QList<float> scene(Length);
        for (const QList<float> &direction : directions) {
            const float share = normal(random);
            for (int k = 0; k < Length; ++k)
                scene[k] += share * direction[k];
        }
        return normalized(scene);
    };
    DuplicateInput input;
    QList<float> scene;
    for (int i = 0; i < Photos; ++i) {
        if (i % 5 == 0)
            scene = someScene();
        QList<float> photo = scene;
        for (float &value : photo)
            value += 0.01f * normal(random);
        input.embeddings << normalized(photo);
        const bool isDated = i % (Photos / Undated) != 0;
        input.files.append(
            {.id = i + 1,
             .name = isDated ? QStringLiteral("IMG_%1.jpg").arg(i, 5, 10, QChar(u'0')) : QStringLiteral("poster.jpg"),
             .capturedAt = isDated ? std::optional(i * 7.) : std::nullopt,
             .width = isDated ? 6000 : 2000,
             .height = 4000});
    }
    return input;
}

void FindCandidates(benchmark::State &state)
{
    const DuplicateInput input = library();
    QElapsedTimer timer;
    timer.start();
    std::atomic<int> alike = 0;
    Threads::parallel(Undated, QThread::idealThreadCount(), [&](int i) {
        int mine = 0;
        for (const QList<float> &other : input.embeddings)
            mine += dotProduct(input.embeddings[i * (Photos / Undated)], other) > 0.6f;
        alike += mine;
    });
    const double plain = double(timer.nsecsElapsed()) / 1e9;
    double total = 0;
    qsizetype pairs = 0;
    for (auto _ : state) {
        FileSets copies(Photos), versions(Photos);
        VersionFinder finder(input, copies, versions);
        const auto look = [&](const QList<VersionFinder::Pair> &found) {
            pairs = found.size();
            return QList<double>(found.size());
        };
        timer.restart();
        finder.find(look, {});
        const double seconds = double(timer.nsecsElapsed()) / 1e9;
        state.SetIterationTime(seconds);
        total += seconds;
    }
    state.counters["ofComparingAll"] = total / double(state.iterations()) / plain;
    state.counters["alike"] = double(alike);
    state.counters["pairs"] = double(pairs);
}
BENCHMARK(FindCandidates)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);
} // namespace

BENCHMARK_MAIN();
