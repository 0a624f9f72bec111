#include "VersionFinder.h"

#include "Photos/DotProduct.h"
#include "Platform/System/Threads.h"

#include <QThread>
#include <cmath>

static constexpr float LeastLikeness = 0.97f;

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

void VersionFinder::find(const std::stop_token &stop)
{
    for (const Pair &pair : pairs(stop)) {
        const int a = m_families.root(pair.a), b = m_families.root(pair.b);
        if (a == b || areApart(m_members[a], m_members[b]))
            continue;
        m_versions.join(pair.a, pair.b);
        m_families.join(a, b);
        m_members[std::min(a, b)] << m_members.take(std::max(a, b));
    }
}

// Photos of the same moment, or without a time, in different sizes. The most alike come first.
QList<VersionFinder::Pair> VersionFinder::pairs(const std::stop_token &stop) const
{
    const QList<DuplicateFile> &files = m_input.files;
    QHash<qint64, QList<int>> seconds;
    QList<int> measured, undated;
    for (int i = 0; i < files.size(); ++i) {
        if (m_input.embeddings[i].isEmpty())
            continue;
        measured << i;
        QList<int> &place = files[i].capturedAt ? seconds[qint64(std::floor(*files[i].capturedAt))] : undated;
        place << i;
    }
    std::vector<QList<Pair>> found(size_t(measured.size()));
    Threads::parallel(int(measured.size()), QThread::idealThreadCount(), [&](int number) {
        const int a = measured[number];
        const QList<float> &own = m_input.embeddings[a];
        const auto compare = [&](const QList<int> &others) {
            for (const int b : others) {
                const QList<float> &other = m_input.embeddings[b];
                if (a == b || own.size() != other.size() || !CopyRules::mayBeRetouched(files[a], files[b]))
                    continue;
                if (const float likeness = dotProduct(own, other); likeness >= LeastLikeness)
                    found[size_t(number)].append({likeness, std::min(a, b), std::max(a, b)});
            }
        };
        if (stop.stop_requested())
            return;
        compare(undated);
        if (const auto time = files[a].capturedAt) {
            compare(seconds.value(qint64(std::floor(*time))));
            compare(seconds.value(qint64(std::floor(*time)) + 1));
        }
    });
    QList<Pair> pairs;
    for (const QList<Pair> &some : found)
        pairs << some;
    std::sort(pairs.begin(), pairs.end(), [](const Pair &x, const Pair &y) {
        return std::tie(y.likeness, x.a, x.b) < std::tie(x.likeness, y.a, y.b);
    });
    return pairs;
}
