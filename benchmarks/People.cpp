// Grouping 20,000 faces into persons: at most 1.6 times the products of all pairs alone, on as many threads.
#include "Catalog/People/FaceGrouping.h"

#include <QElapsedTimer>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <random>

namespace
{
constexpr int persons = 1500;
constexpr int length = 512;

struct Crowd {
    explicit Crowd(int count)
    {
        std::vector<QList<float>> people;
        for (int i = 0; i < persons; ++i)
            people.push_back(direction());
        for (int i = 0; i < count; ++i) {
            // Some are on many photos, most on few.
            const int who = int(persons * std::pow(std::uniform_real_distribution<>()(random), 3));
            QList<float> print = direction();
            for (int k = 0; k < length; ++k)
                print[k] = 0.9f * people[size_t(who)][k] + 0.436f * print[k];
            prints.append(print);
            faces.push_back({i + 1, double(random() % 1000)});
        }
    }
    QList<float> direction()
    {
        std::normal_distribution<float> normal;
        QList<float> values(length);
        for (float &value : values)
            value = normal(random) / std::sqrt(float(length));
        return values;
    }

    std::mt19937 random{1};
    FaceMatrix prints;
    std::vector<FaceGrouping::Face> faces;
};

void groupFaces(benchmark::State &state)
{
    const Crowd crowd(int(state.range(0)));
    const FaceMatrix::Rows rows = crowd.prints.rows();
    QList<double> ratios;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        // Each pair once, in blocks as they come.
        for (size_t first = 0; first < rows.size(); first += 1024) {
            const size_t last = std::min(rows.size(), first + 1024);
            crowd.prints.dots(
                {rows.begin() + first, rows.begin() + last}, {rows.begin(), rows.begin() + last},
                [](int, int, std::span<const float> products) { benchmark::DoNotOptimize(products.data()); });
        }
        const double products = double(timer.nsecsElapsed());
        timer.start();
        FaceGrouping grouping(crowd.prints, crowd.faces, 0.42f);
        if (!grouping.run())
            state.SkipWithError("grouping ended early");
        ratios.append(double(timer.nsecsElapsed()) / products);
        state.counters["seconds"] = double(timer.nsecsElapsed()) / 1e9;
    }
    std::sort(ratios.begin(), ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
}
BENCHMARK(groupFaces)->Arg(20'000)->Arg(50'000)->Unit(benchmark::kMillisecond)->Iterations(1);
} // namespace

BENCHMARK_MAIN();
