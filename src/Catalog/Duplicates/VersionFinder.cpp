#include "VersionFinder.h"

#include "Catalog/Duplicates/VectorSketches.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Threads.h"

#include <QMap>
#include <QThread>
#include <cmath>
#include <numeric>
#include <span>

// Crops to a half and strong colours have 0.6 and more. So have many other photos: only the first are worth a look.
static constexpr float LeastOfAnyTime = 0.6f, LeastOfOneMoment = 0.35f, LeastOfAnyZone = 0.9f;
static constexpr qsizetype MostLooks = 6;

VersionFinder::VersionFinder(const DuplicateInput &input, const FileSets &copies, FileSets &versions)
    : m_input(input), m_copies(copies), m_versions(versions), m_families(copies)
{
    for (int i = 0; i < input.files.size(); ++i) {
        m_names << CopyRules::Name::of(input.files[i].name);
        m_families.join(i, versions.root(i));
    }
    for (int i = 0; i < input.files.size(); ++i)
        m_members[m_families.root(i)] << i;
}

bool VersionFinder::areApart(const QList<int> &some, const QList<int> &others) const
{
    return std::any_of(some.begin(), some.end(), [&](int a) {
        return std::any_of(others.begin(), others.end(),
                           [&](int b) { return CopyRules::areApart(m_names[a], m_names[b]); });
    });
}

void VersionFinder::find(const Look &look, const std::stop_token &stop)
{
    const QList<Pair> candidates = pairs(stop);
    const QList<double> looks = look(candidates);
    QList<qsizetype> order(candidates.size());
    std::iota(order.begin(), order.end(), 0);
    order.removeIf([&](qsizetype i) { return looks[i] <= 0; });
    std::stable_sort(order.begin(), order.end(), [&](qsizetype x, qsizetype y) { return looks[x] > looks[y]; });
    for (const qsizetype i : std::as_const(order)) {
        const Pair &pair = candidates[i];
        const int a = m_families.root(pair.a), b = m_families.root(pair.b);
        if (a == b || areApart(m_members[a], m_members[b]))
            continue;
        m_versions.join(pair.a, pair.b);
        m_families.join(a, b);
        m_members[std::min(a, b)] << m_members.take(std::max(a, b));
    }
}

// Keeps the most alike of each photo.
void VersionFinder::consider(int a, int b, float least, QList<Pair> &known) const
{
    const DuplicateFile &first = m_input.files[a], &second = m_input.files[b];
    const bool isFull = known.size() == MostLooks;
    if (a == b || !CopyRules::mayBeRetouched(first, second) || m_families.root(a) == m_families.root(b) ||
        CopyRules::areApart(m_names[a], m_names[b]))
        return;
    const Pair pair{std::min(a, b), std::max(a, b), dotProduct(m_input.embeddings[a], m_input.embeddings[b])};
    if (pair.likeness < least || (isFull && pair.likeness <= known.last().likeness))
        return;
    if (isFull)
        known.removeLast();
    known.insert(std::ranges::upper_bound(known, pair.likeness, std::greater(), &Pair::likeness), pair);
}

// Photos with a time are compared with those of the same moment.
void VersionFinder::findInTime(const QList<int> &dated, std::vector<QList<Pair>> &best) const
{
    QHash<qint64, QList<int>> moments; // of any quarter of an hour: one of the two may have been catalogued elsewhere
    const auto secondOf = [this](int file) { return qint64(std::floor(*m_input.files[file].capturedAt)); };
    const auto momentOf = [](qint64 second) { return (second % 900 + 900) % 900; };
    for (const int i : dated)
        moments[momentOf(secondOf(i))] << i;
    Threads::parallel(int(dated.size()), QThread::idealThreadCount(), [&](int number) {
        const int a = dated[number];
        const auto others = moments.constFind(momentOf(secondOf(a)));
        for (const int b : *others) {
            const bool isSameSecond = secondOf(a) == secondOf(b);
            if (isSameSecond || m_input.files[a].folder != m_input.files[b].folder)
                consider(a, b, isSameSecond ? LeastOfOneMoment : LeastOfAnyZone, best[size_t(a)]);
        }
    });
}

// Those without one are compared with all.
void VersionFinder::findAnywhere(const QList<int> &undated, const QList<int> &all, std::vector<QList<Pair>> &best,
                                 const std::stop_token &stop) const
{
    const qsizetype length = m_input.embeddings[all.first()].size();
    FaceMatrix::Rows vectors;
    for (const int i : all)
        vectors.push_back(m_input.embeddings[i].constData());
    const VectorSketches sketches(vectors, length);
    const FaceMatrix::Rows rows = sketches.all().rows();
    FaceMatrix::Rows wanted;
    for (const int i : undated)
        wanted.push_back(rows[size_t(std::ranges::lower_bound(all, i) - all.begin())]);
    sketches.all().dots(wanted, rows, [&](int row, int first, std::span<const float> products) {
        const int a = undated[row];
        QList<Pair> &known = best[size_t(a)];
        for (size_t i = 0; i < products.size() && !stop.stop_requested(); ++i) {
            if (products[i] >= (known.size() == MostLooks ? known.last().likeness : LeastOfAnyTime))
                consider(a, all[first + int(i)], LeastOfAnyTime, known);
        }
    });
}

QList<VersionFinder::Pair> VersionFinder::pairs(const std::stop_token &stop) const
{
    // Different versions of the analysis can't be compared, nor can what a damaged database holds.
    QMap<qsizetype, QList<int>> measured;
    for (int i = 0; i < m_input.files.size(); ++i) {
        const QList<float> &embedding = m_input.embeddings[i];
        if (!embedding.isEmpty() && std::isfinite(dotProduct(embedding, embedding)))
            measured[embedding.size()] << i;
    }
    std::vector<QList<Pair>> best(size_t(m_input.files.size()));
    for (const QList<int> &all : std::as_const(measured)) {
        QList<int> dated, undated;
        for (const int i : all)
            (m_input.files[i].capturedAt ? dated : undated) << i;
        if (!stop.stop_requested())
            findInTime(dated, best);
        if (!undated.isEmpty() && !stop.stop_requested())
            findAnywhere(undated, all, best, stop);
    }
    QList<Pair> pairs;
    for (const QList<Pair> &some : best)
        pairs << some;
    std::ranges::sort(pairs, {}, [](const Pair &pair) { return std::pair(pair.a, pair.b); });
    pairs.erase(std::ranges::unique(pairs).begin(), pairs.end());
    return pairs;
}
