#include "PhotoChoice.h"

#include "Albums/Planning/AlbumPlanner.h"
#include "Albums/Planning/Likeness.h"
#include "Albums/Planning/PhotoOrder.h"
#include "Platform/System/FileNames.h"

#include <QSet>
#include <cmath>
#include <ranges>

namespace
{
using Photos = QList<AlbumCandidate>;

constexpr double DuplicateWindow = 7200;

template <typename IsWanted>
Photos filtered(const Photos &photos, IsWanted isWanted)
{
    Photos result;
    for (int i = 0; i < photos.size(); ++i) {
        if (isWanted(i))
            result.append(photos[i]);
    }
    return result;
}

// Such as those for the web: their originals are here, wherever they lie and whatever is thought of them. Copies often
// measure better.
std::vector<bool> smallCopies(const Photos &photos)
{
    QHash<double, QList<int>> moments;
    for (int i = 0; i < photos.size(); ++i) {
        if (photos[i].photo.time)
            moments[*photos[i].photo.time].append(i);
    }
    const auto stem = [&](int i) { return FileNames::stemOf(photos[i].photo.path); };
    std::vector<bool> isCopy(photos.size(), false);
    for (const QList<int> &same : std::as_const(moments)) {
        for (const int i : same) {
            isCopy[i] = std::ranges::any_of(same, [&](int original) {
                return photos[i].pixels < Likeness::copySize * photos[original].pixels &&
                       stem(i).contains(stem(original));
            });
        }
    }
    return isCopy;
}

// Of each burst the best one, and the second when it is nearly as good.
Photos withoutBursts(const Photos &photos)
{
    struct Burst {
        int seen = 0;
        const AlbumCandidate *best = nullptr;
        double pixels = 0;
    };
    QHash<QString, Burst> bursts;
    for (const AlbumCandidate &photo : photos)
        bursts[photo.group].pixels = std::max(bursts[photo.group].pixels, photo.pixels);
    std::vector<bool> stays(photos.size(), true);
    for (const int i : PhotoOrder::byWorth(photos)) {
        const AlbumCandidate &photo = photos[i];
        if (photo.group.isEmpty())
            continue;
        Burst &burst = bursts[photo.group];
        // A copy for the web often measures better than its original.
        if (photo.pixels < Likeness::copySize * burst.pixels) {
            stays[i] = photo.pinned;
            continue;
        }
        if (burst.seen == 0)
            burst.best = &photo;
        const bool isEqual = photo.photo.score >= burst.best->photo.score - 0.05 &&
                             (photo.valued || !burst.best->valued); // the user has chosen
        stays[i] = photo.pinned || burst.seen == 0 || (burst.seen == 1 && isEqual);
        ++burst.seen;
    }
    return filtered(photos, [&](int i) { return stays[i]; });
}

Photos withoutOthersOfBursts(const Photos &photos)
{
    std::vector<bool> stays(photos.size(), true);
    QSet<QString> seen;
    for (const int i : PhotoOrder::byWorth(photos)) {
        const QString &group = photos[i].group;
        stays[i] = group.isEmpty() || !seen.contains(group) || photos[i].pinned;
        seen.insert(group);
    }
    return filtered(photos, [&](int i) { return stays[i]; });
}

// Of two files with the same picture: the smaller one; else the one that the user left as it was, or that isn't there
// now, or that joined the library later, as backups do: whoever throws copies away wants to keep those in albums. How
// each of them was measured says nothing.
bool givesWay(const AlbumCandidate &photo, const AlbumCandidate &other)
{
    if (Likeness::isCopy(photo, other) || Likeness::isCopy(other, photo))
        return Likeness::isCopy(photo, other);
    const auto rank = [](const AlbumCandidate &each) {
        return std::tuple(each.valued, !each.away, each.kept, -each.photo.id);
    };
    return Likeness::between(photo, other) >= Likeness::samePicture && rank(photo) < rank(other);
}

// Marks the copies that lie in other folders.
void removeCopies(const Photos &photos, std::vector<bool> &isGone)
{
    const auto time = [&](int i) { return photos[i].photo.time; };
    for (int i = 0; i < photos.size(); ++i) {
        for (int k = i + 1; k < photos.size() && time(k) && *time(k) - *time(i) < 1; ++k) {
            if (givesWay(photos[i], photos[k]))
                isGone[i] = !photos[i].pinned;
            else if (givesWay(photos[k], photos[i]))
                isGone[k] = !photos[k].pinned;
        }
    }
}

// The photos of a book as it grows, among all that it could have.
class SecondLooks
{
public:
    explicit SecondLooks(const Photos &photos) : m_photos(photos), m_isKept(photos.size(), false) {}

    bool has(int photo) const { return m_isKept[photo]; }
    int count() const { return m_count; }
    void add(int photo)
    {
        m_isKept[photo] = true;
        ++m_count;
    }
    // Photos between it and the nearest other look at its subject; less than none when it shows hardly anything new.
    int distance(int photo) const
    {
        int nearest = int(m_photos.size());
        for (const int step : {-1, 1}) {
            int between = 0;
            for (qsizetype i = photo + step; i >= 0 && i < m_photos.size(); i += step) {
                if (!m_isKept[i])
                    continue;
                if (Likeness::between(m_photos[photo], m_photos[i]) >= Likeness::littleNew)
                    return -1;
                if (Likeness::showSameSubject(m_photos[photo], m_photos[i]))
                    nearest = std::min(nearest, between);
                ++between;
            }
        }
        return nearest;
    }

private:
    const Photos &m_photos;
    std::vector<bool> m_isKept;
    int m_count = 0;
};

double weightOf(const Photos &run)
{
    const QList<int> order = PhotoOrder::byScore(run);
    const auto count = std::min<qsizetype>(3, order.size());
    double sum = 0;
    for (const int i : order.first(count))
        sum += run[i].photo.score;
    return std::max(0.05, sum / double(count)) * std::sqrt(double(run.size()));
}

// How often the book shows each person of the brief so far.
class Shown
{
public:
    explicit Shown(const AlbumBrief &brief)
    {
        for (const qint64 person : brief.people)
            m_counts[person] = 0;
    }
    double bonus(const AlbumCandidate &photo) const
    {
        if (m_counts.size() < 2)
            return 0;
        const int least = *std::min_element(m_counts.cbegin(), m_counts.cend());
        const auto isRare = [&](qint64 person) { return m_counts.value(person, -1) == least; };
        return std::any_of(photo.people.keyBegin(), photo.people.keyEnd(), isRare) ? 0.05 : 0;
    }
    void add(const AlbumCandidate &photo)
    {
        for (auto person = photo.people.keyBegin(); person != photo.people.keyEnd(); ++person)
            ++m_counts[*person];
    }

private:
    QHash<qint64, int> m_counts;
};
} // namespace

double AlbumPlanner::scoreOf(const AlbumCandidate &photo, const AlbumBrief &brief)
{
    constexpr double good = 0.5; // the analysis is wrong about what the user wants to keep
    double score = photo.quality ? std::max(*photo.quality, photo.valued ? good : 0) * 0.6 : 0.24;
    score += 0.06 * photo.kept + std::clamp(photo.rating, 0, 5) * 0.12 / 5 + 0.08 * photo.picked -
             0.15 * (photo.worst || photo.isOdd);
    if (!brief.people.isEmpty()) {
        score += 0.08 * double(photo.people.size()) / double(brief.people.size());
        if (!photo.people.isEmpty()) {
            const double largest = *std::max_element(photo.people.cbegin(), photo.people.cend());
            score += 0.06 * std::min(1.0, 4 * std::sqrt(std::max(0.0, largest)));
        }
        score -= photo.eyes && *photo.eyes < 0.3 ? 0.05 : 0;
    }
    return score + pinnedBonus * photo.pinned;
}

QList<AlbumCandidate> AlbumPlanner::contenders(const Photos &candidates, const AlbumBrief &brief)
{
    const std::vector<bool> isCopy = smallCopies(candidates);
    Photos pool = filtered(candidates, [&](int i) {
        return candidates[i].pinned || !(candidates[i].rejected || candidates[i].worst || isCopy[i]);
    });
    for (AlbumCandidate &photo : pool)
        photo.photo.score = scoreOf(photo, brief);
    return withoutBursts(pool);
}

QList<AlbumCandidate> AlbumPlanner::albumPhotos(const Photos &candidates, const AlbumBrief &brief, int wanted)
{
    Photos pool = contenders(candidates, brief);
    PhotoOrder::sortByTime(pool);
    pool = withoutDuplicates(pool);

    QSet<qint64> chosen;
    for (const AlbumCandidate &photo : std::as_const(pool)) {
        if (photo.pinned || photo.kept || photo.picked || photo.rating > 3 || photo.best)
            chosen.insert(photo.photo.id);
    }
    for (const Photos &run : split(pool))
        chosen.insert(run[PhotoOrder::byScore(run).first()].photo.id);
    for (const int i : PhotoOrder::byScore(pool)) {
        if (chosen.size() >= wanted)
            break;
        chosen.insert(pool[i].photo.id);
    }
    return filtered(pool, [&](int i) { return chosen.contains(pool[i].photo.id); });
}

QList<AlbumCandidate> AlbumPlanner::withoutDuplicates(const Photos &photos)
{
    std::vector<bool> isGone(photos.size(), false);
    const auto look = [&](const AlbumCandidate &better, auto others, auto mayGo) {
        for (const int i : others) {
            const AlbumCandidate &photo = photos[i];
            if (!photo.photo.time || std::abs(*photo.photo.time - *better.photo.time) > DuplicateWindow)
                break;
            if (!isGone[i] && !photo.pinned && mayGo(photo, better) &&
                Likeness::between(better, photo) >= Likeness::sameShot)
                isGone[i] = true;
        }
    };
    const auto isChosenLess = [](const AlbumCandidate &photo, const AlbumCandidate &better) {
        return better.pinned || better.valued || !photo.valued;
    };
    const auto isWorthLess = [](const AlbumCandidate &photo, const AlbumCandidate &better) {
        return PhotoOrder::isWorthMore(better, photo);
    };
    removeCopies(photos, isGone);
    for (const int i : PhotoOrder::byWorth(photos)) {
        if (isGone[i] || !photos[i].photo.time)
            continue;
        look(photos[i], std::views::iota(i + 1, int(photos.size())), isChosenLess);
        look(photos[i], std::views::iota(0, i) | std::views::reverse, isWorthLess);
    }
    return filtered(photos, [&](int i) { return !isGone[i]; });
}

QList<AlbumCandidate> AlbumPlanner::withoutRepeats(const Photos &photos, int pages)
{
    constexpr int far = 8;         // photos: the other look lies on another spread
    constexpr double varied = 1.6; // photos a page, below which every page has one
    const Photos all = withoutOthersOfBursts(photos);
    SecondLooks book(all);
    int first = 0;
    for (const Photos &run : split(all)) {
        QList<int> taken;
        for (const int i : PhotoOrder::byWorth(run)) {
            const bool isNew = std::none_of(taken.cbegin(), taken.cend(),
                                            [&](int better) { return Likeness::showSameSubject(run[i], run[better]); });
            if (isNew)
                taken.append(i);
            if (isNew || run[i].pinned)
                book.add(first + i);
        }
        first += int(run.size());
    }
    const auto fill = [&](double wanted, int distance) {
        for (const int i : PhotoOrder::byWorth(all)) {
            if (book.count() >= wanted)
                break;
            if (!book.has(i) && book.distance(i) >= distance)
                book.add(i);
        }
    };
    fill(varied * pages, far);
    fill(pages, 0);
    fill(std::min(pages, leastPrinted), -1); // rather that than no book
    return filtered(all, [&](int i) { return book.has(i); });
}

QList<QList<AlbumCandidate>> AlbumPlanner::split(const Photos &photos)
{
    QList<Photos> runs;
    Photos undated;
    std::optional<double> last;
    for (const AlbumCandidate &photo : photos) {
        if (!photo.photo.time) {
            undated.append(photo);
            continue;
        }
        if (!last || *photo.photo.time - *last >= PhotoOrder::eventGap)
            runs.append(Photos());
        runs.last().append(photo);
        last = photo.photo.time;
    }
    if (!undated.isEmpty())
        runs.append(undated);
    return runs;
}

QList<int> AlbumPlanner::allocate(int budget, const QList<Photos> &runs)
{
    QList<double> weights;
    for (const Photos &run : runs)
        weights.append(weightOf(run));
    QList<int> quotas(runs.size(), budget < runs.size() ? 0 : 1);
    if (budget < runs.size()) {
        QList<int> order(runs.size());
        std::iota(order.begin(), order.end(), 0);
        std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return weights[a] > weights[b]; });
        for (const int i : order.first(std::max(0, budget)))
            quotas[i] = 1;
        return quotas;
    }
    for (qsizetype left = budget - runs.size(); left > 0; --left) {
        double total = 0;
        for (qsizetype i = 0; i < runs.size(); ++i)
            total += quotas[i] < runs[i].size() ? weights[i] : 0;
        if (total <= 0)
            break;
        const auto lack = [&](qsizetype i) { return weights[i] * budget / total - quotas[i]; };
        qsizetype next = -1;
        for (qsizetype i = 0; i < runs.size(); ++i) {
            if (quotas[i] < runs[i].size() && (next < 0 || lack(i) > lack(next)))
                next = i;
        }
        ++quotas[next];
    }
    return quotas;
}

QList<AlbumCandidate> AlbumPlanner::choose(const QList<Photos> &runs, const QList<int> &quotas, const AlbumBrief &brief)
{
    Photos chosen;
    Shown shown(brief);
    int spare = 0; // places of events that had nothing new
    const auto take = [&](Photos &left) {
        // How alike each is to what the book has, from earlier events as well.
        QList<float> near(left.size(), 0);
        const auto compare = [&](const AlbumCandidate &taken) {
            for (qsizetype i = 0; i < left.size(); ++i)
                near[i] = std::max(near[i], Likeness::between(left[i], taken));
        };
        std::for_each(chosen.cbegin(), chosen.cend(), compare);
        while (spare > 0 && !left.isEmpty()) {
            qsizetype best = 0;
            double most = -std::numeric_limits<double>::infinity();
            for (qsizetype i = 0; i < left.size(); ++i) {
                const double value = left[i].photo.score - std::max(0.0, near[i] - 0.6) + shown.bonus(left[i]) -
                                     (near[i] >= Likeness::sameShot ? 1 : 0);
                if (value > most) {
                    most = value;
                    best = i;
                }
            }
            if (near[best] >= Likeness::sameShot && !left[best].pinned)
                break; // whatever is left of this event is in the book already, as a copy with another date
            chosen.append(left.takeAt(best));
            --spare;
            near.removeAt(best);
            shown.add(chosen.last());
            compare(AlbumCandidate(chosen.last()));
        }
    };
    Photos rest;
    for (qsizetype r = 0; r < runs.size(); ++r) {
        if (quotas[r] == 0)
            continue;
        spare += quotas[r];
        Photos left = runs[r];
        take(left);
        rest += left;
    }
    take(rest); // the last events may be the ones with nothing new
    return chosen;
}
