// Photos that may be copies of each other, found by their fingerprints among 100,000, against comparing each with each
// on all processors. Fingerprints of photographs aren't random: most begin with a bright sky or a dark floor, and so do
// these.

#include "Catalog/Duplicates/PhotoFingerprint.h"
#include "Platform/System/Threads.h"

#include <QElapsedTimer>
#include <QRandomGenerator>
#include <QThread>
#include <benchmark/benchmark.h>
#include <bit>

namespace
{
constexpr int Photos = 100'000, Copies = 5000;

QList<std::optional<quint64>> prints()
{
    QRandomGenerator random(3);
    QList<std::optional<quint64>> prints;
    while (prints.size() < Photos - Copies) {
        quint64 print = 0;
        // A field is mostly like the one above it.
        for (int row = 0, last = int(random.bounded(256)); row < 8; ++row) {
            last ^= int(random.generate() & random.generate() & 0xff);
            print = print << 8 | quint64(last);
        }
        prints << print;
    }
    for (int i = 0; i < Copies; ++i)
        prints << (*prints[i] ^ quint64(1) << random.bounded(64));
    return prints;
}

qint64 countAll(const QList<std::optional<quint64>> &prints)
{
    std::atomic<qint64> count = 0;
    Threads::parallel(int(prints.size()), QThread::idealThreadCount(), [&](int a) {
        int mine = 0;
        const quint64 print = *prints[a];
        for (int b = a + 1; b < int(prints.size()); ++b)
            mine += std::popcount(print ^ *prints[b]) <= PhotoFingerprint::MostBits;
        count += mine;
    });
    return count;
}

void FindAlike(benchmark::State &state)
{
    const auto all = prints();
    QElapsedTimer timer;
    timer.start();
    const qint64 wanted = countAll(all);
    const double plain = double(timer.nsecsElapsed()) / 1e9;
    double total = 0;
    for (auto _ : state) {
        timer.restart();
        const auto found = PhotoFingerprint::alike(all, [](const auto &) { return true; });
        const double seconds = double(timer.nsecsElapsed()) / 1e9;
        state.SetIterationTime(seconds);
        total += seconds;
        if (found.size() != wanted)
            qFatal("%lld pairs, not %lld", qint64(found.size()), wanted);
    }
    state.counters["ofComparingAll"] = total / double(state.iterations()) / plain;
    state.counters["pairs"] = double(wanted);
}
BENCHMARK(FindAlike)->UseManualTime()->Iterations(3)->Unit(benchmark::kMillisecond);
} // namespace

BENCHMARK_MAIN();
