// Grouping the faces of a library into persons: at most twice the products of all pairs alone, on as many threads.
// The counters also say how well it does: faces with the wrong person, persons that are split, persons that are mixed,
// and faces that are left alone though there are others of their person.
#include "Catalog/People/FaceGrouping.h"

#include <QElapsedTimer>
#include <QMap>
#include <QSet>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <cmath>
#include <random>

namespace
{
constexpr int dimensions = 110; // in which real prints differ
constexpr int length = 512;
constexpr int circle = 8; // people who know each other, and look a little alike
constexpr float kinship = 0.15f;

using Print = std::vector<float>;

// People with prints that are spread as those of real ones: most faces are good, some blurred, turned or tiny; a few
// people are on many photos, most on few; bursts show the same face again.
class Crowd
{
public:
    Crowd(int persons, int count)
    {
        const Print blur = direction();
        std::vector<Print> circles, people;
        std::vector<double> often;
        for (int i = 0; i < persons; ++i) {
            if (i % circle == 0)
                circles.push_back(direction());
            // The squares of the two weights add up to 1. Random directions are nearly at right
            // angles here, so two people of a circle have a product of about 0.15, others about 0.
            people.push_back(mixed(circles.back(), std::sqrt(kinship), direction(), std::sqrt(1 - kinship)));
            // The first person gets a weight of 1, the tenth about 0.16. Shuffling then keeps the
            // frequent people from all being in the first circles.
            often.push_back(1 / std::pow(i + 1, 0.8));
        }
        std::shuffle(often.begin(), often.end(), m_random);
        std::discrete_distribution<int> anyone(often.begin(), often.end());
        // Ends once there are enough faces. Photos are always finished, so there can be a few more
        // than count.
        for (qint64 photo = 1; int(faces.size()) < count;) {
            QSet<int> there{anyone(m_random)};
            // Company comes from the same circle: person 13 has 8 to 15. The last circle can be
            // incomplete: with 1500 people it starts at 1496, and the minimum keeps the number at
            // 1499 or below.
            const int first = *there.begin() / circle * circle;
            for (int company = std::array{0, 0, 0, 1, 1, 2, 4}[m_random() % 7]; company > 0; --company)
                there << std::min(persons - 1, first + int(m_random() % circle));
            QList<std::tuple<int, Print, double>> shown;
            for (const int person : there)
                shown.append({person, face(people[size_t(person)], blur), std::exp(m_normal(m_random) - 4)});
            // A burst shows the same faces with the same areas, each print shifted only slightly:
            // its product with the one drawn first is about 0.98. Each shot is a photo with its
            // own number.
            for (int shot = std::array{1, 1, 1, 2, 4}[m_random() % 5]; shot > 0; --shot, ++photo) {
                for (const auto &[person, print, area] : shown)
                    add(photo, person, mixed(print, 1, direction(), 0.2f), area);
            }
        }
    }

    FaceMatrix prints;
    std::vector<FaceGrouping::Face> faces;
    // Who each face really is, at the same index as in faces and prints.
    std::vector<int> truth;

private:
    Print direction()
    {
        Print print(dimensions);
        for (float &value : print)
            value = m_normal(m_random);
        // With a weight of 0 for the second print, this only brings the first to length 1.
        return mixed(print, 1, print, 0);
    }
    // The weighted sum is brought back to length 1, so products of the results are cosines.
    static Print mixed(const Print &a, float ofA, const Print &b, float ofB)
    {
        Print print(dimensions);
        double squares = 0;
        for (size_t i = 0; i < print.size(); ++i) {
            print[i] = ofA * a[i] + ofB * b[i];
            squares += double(print[i]) * double(print[i]);
        }
        for (float &value : print)
            value /= float(std::sqrt(squares));
        return print;
    }
    Print face(const Print &person, const Print &blur)
    {
        static constexpr std::pair<float, float> bad[] = {{.56f, .39f}, {.72f, .26f}, {.65f, 0.f}, {.76f, .2f}};
        // The first number is how near the face is to its person, the second how much of the
        // common blur it holds. 15 in 100 faces are bad; as they share one blur direction, bad
        // faces of different people look somewhat alike.
        const auto [near, blurred] = m_random() % 100 < 15 ? bad[m_random() % 4] : std::pair(.905f, 0.f);
        const float along = std::clamp(near + m_normal(m_random) * .05f, .3f, .985f);
        const Print seen = mixed(person, along, blur, blurred);
        // What is missing to length 1 is random: about 0.43 for a good face with 0.905. The
        // maximum prevents the root of a negative number, as with 0.98 along and 0.26 blurred.
        const float rest = std::sqrt(std::max(0.f, 1 - along * along - blurred * blurred));
        // mixed() has made seen 1 long, so it gets back the length of its two parts before the
        // rest is added.
        return mixed(seen, std::hypot(along, blurred), direction(), rest);
    }
    void add(qint64 photo, int person, const Print &print, double area)
    {
        QList<float> whole(print.begin(), print.end());
        // The added values are zeros, so products stay the same, but each costs as much as one of
        // full length.
        whole.resize(length);
        prints.append(whole);
        faces.push_back({photo, area});
        truth.push_back(person);
    }

    std::mt19937 m_random{1};
    std::normal_distribution<float> m_normal;
};

void judge(benchmark::State &state, const Crowd &crowd, const std::vector<FaceGrouping::Face> &faces)
{
    QMap<int, QMap<int, int>> groups, persons;
    for (size_t i = 0; i < faces.size(); ++i) {
        // Counts the same faces both ways: per group found, how many faces of each real person,
        // and per real person, how many in each group. This relies on faces having the order of
        // crowd.truth.
        ++groups[faces[i].person][crowd.truth[i]];
        ++persons[crowd.truth[i]][faces[i].person];
    }
    int wrong = 0, mixed = 0, alone = 0, split = 0;
    for (const QMap<int, int> &group : groups) {
        int all = 0;
        for (const int count : group)
            all += count;
        // The person with most faces owns the group and the others are wrong: a group with 5, 2
        // and 1 faces has 3 wrong ones.
        wrong += all - *std::ranges::max_element(group);
        mixed += group.size() > 1;
        // A face alone in its group counts only if its person also appears in another group.
        alone += all == 1 && persons[group.firstKey()].size() > 1;
    }
    for (const QMap<int, int> &person : persons)
        split += std::ranges::count_if(person, [](int count) { return count > 1; }) > 1;
    state.counters["persons"] = double(persons.size());
    state.counters["wrong"] = wrong;
    state.counters["mixed"] = mixed;
    state.counters["split"] = split;
    state.counters["alone"] = alone;
}

void groupFaces(benchmark::State &state)
{
    const Crowd crowd(int(state.range(0)), int(state.range(1)));
    const FaceMatrix::Rows rows = crowd.prints.rows();
    QList<double> ratios;
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        // Each pair once, in blocks as they come.
        for (size_t first = 0; first < rows.size(); first += 1024) {
            // Each block is compared with the rows from the start to its own end, so later rows
            // meet earlier ones and not the reverse.
            const size_t last = std::min(rows.size(), first + 1024);
            const FaceMatrix::Rows block(rows.begin() + long(first), rows.begin() + long(last));
            crowd.prints.dots(
                block, {rows.begin(), rows.begin() + long(last)},
                [](int, int, std::span<const float> products) { benchmark::DoNotOptimize(products.data()); });
        }
        const double products = double(timer.nsecsElapsed());
        timer.start();
        FaceGrouping grouping(crowd.prints, crowd.faces, 0.42f);
        if (!grouping.run())
            state.SkipWithError("grouping ended early");
        // Read before judge() runs, so that counting the mistakes isn't part of the time.
        ratios.append(double(timer.nsecsElapsed()) / products);
        state.counters["seconds"] = double(timer.nsecsElapsed()) / 1e9;
        judge(state, crowd, grouping.faces());
    }
    std::sort(ratios.begin(), ratios.end());
    state.counters["ratio"] = ratios[ratios.size() / 2];
}
BENCHMARK(groupFaces)
    ->ArgNames({"persons", "faces"})
    ->Args({1500, 20'000})
    ->Args({2000, 50'000})
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
} // namespace

BENCHMARK_MAIN();
