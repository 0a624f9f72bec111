#include "PageSearch.h"

#include "Albums/Planning/Likeness.h"
#include "Albums/Planning/PhotoChoice.h"

#include <algorithm>
#include <cmath>

namespace
{
// Photos taken within this many seconds show the same.
constexpr double sameMoment = 5;

class TakenMoments
{
public:
    explicit TakenMoments(const QList<AlbumPhoto> &photos)
    {
        for (const AlbumPhoto &photo : photos) {
            if (photo.time)
                m_times.append(*photo.time);
        }
        std::sort(m_times.begin(), m_times.end());
    }
    bool contains(std::optional<double> time) const
    {
        if (!time)
            return false;
        const auto next = std::upper_bound(m_times.cbegin(), m_times.cend(), *time - sameMoment);
        return next != m_times.cend() && *next < *time + sameMoment;
    }

private:
    QList<double> m_times;
};
} // namespace

QList<PageFill::Option> PageSearch::run(const Candidates &candidates, const Looks &looks) const
{
    QList<PageFill::Option> options;
    for (const AlbumPhoto &photo : album) {
        if (!taken.contains(photo.id) && !photo.damaged)
            options.append({photo, PageFill::Source::Unplaced});
    }
    auto chosen = choose(options, looks);
    if (chosen.size() < need)
        chosen = choose(options + fromLibrary(candidates), looks);
    return chosen;
}

QList<PageFill::Option> PageSearch::choose(const QList<PageFill::Option> &options, const Looks &looks) const
{
    QList<qint64> ids;
    for (const PageFill::Option &option : options) {
        const auto time = option.photo.time;
        if (!time || (*time >= window.from && *time <= window.to))
            ids.append(option.photo.id);
    }
    QHash<qint64, AlbumCandidate> known;
    if (looks && !ids.isEmpty()) {
        for (const AlbumPhoto &photo : onPage + placed)
            ids.append(photo.id);
        for (const AlbumCandidate &candidate : looks(ids))
            known.insert(candidate.photo.id, candidate);
    }
    const auto showSame = [&known](const AlbumPhoto &a, const AlbumPhoto &b) {
        const auto one = known.constFind(a.id), other = known.constFind(b.id);
        return one != known.cend() && other != known.cend() && Likeness::showSameSubject(*one, *other);
    };
    return PageFill::choose(need, shapes, onPage, options, window,
                            {.times = times, .shown = placed, .showSame = showSame});
}

QList<PageFill::Option> PageSearch::fromLibrary(const Candidates &candidates) const
{
    AlbumBrief wanted = brief.value_or(AlbumBrief());
    wanted.from = std::isfinite(window.from) ? std::optional(window.from) : std::nullopt;
    wanted.to = std::isfinite(window.to) ? std::optional(window.to + 1) : std::nullopt;
    // The whole catalog has nothing to do with this page.
    if (wanted.people.isEmpty() && !wanted.from && !wanted.to)
        return {};

    QSet<qint64> known;
    for (const AlbumPhoto &photo : album)
        known.insert(photo.id);
    const TakenMoments moments(album);
    QList<PageFill::Option> options;
    for (const AlbumCandidate &candidate : candidates(wanted)) {
        if (known.contains(candidate.photo.id) || candidate.rejected || candidate.worst ||
            moments.contains(candidate.photo.time))
            continue;
        AlbumPhoto photo = candidate.photo;
        photo.score = AlbumPlanner::scoreOf(candidate, wanted);
        options.append({photo, PageFill::Source::Library});
    }
    return options;
}
