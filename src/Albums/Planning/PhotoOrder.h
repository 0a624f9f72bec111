#pragma once

#include "Albums/Planning/AlbumCandidate.h"

#include <algorithm>
#include <numeric>

// The orders in which the planner goes through photos. All keep equal ones as they stood.
namespace PhotoOrder
{
// A pause from which on another event begins, in seconds.
constexpr double eventGap = 10800;

// Photos without a date come last; those of the same moment as their files are named, which is how cameras count.
inline bool isEarlier(const AlbumPhoto &a, const AlbumPhoto &b)
{
    if (a.time != b.time)
        return a.time && (!b.time || *a.time < *b.time);
    const int paths = a.path.compare(b.path);
    return paths != 0 ? paths < 0 : a.id < b.id;
}

inline void sortByTime(QList<AlbumCandidate> &photos)
{
    std::stable_sort(photos.begin(), photos.end(),
                     [](const AlbumCandidate &a, const AlbumCandidate &b) { return isEarlier(a.photo, b.photo); });
}

inline bool isWorthMore(const AlbumCandidate &a, const AlbumCandidate &b)
{
    const auto rank = [](const AlbumCandidate &photo) { return 2 * photo.pinned + photo.valued; };
    return rank(a) != rank(b) ? rank(a) > rank(b) : a.photo.score > b.photo.score;
}

// Positions in the list, the one first that stands for all that show the same: what the user chose, then the best.
inline QList<int> byWorth(const QList<AlbumCandidate> &photos)
{
    QList<int> order(photos.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return isWorthMore(photos[a], photos[b]); });
    return order;
}

// Positions in the list, the best photo first.
inline QList<int> byScore(const QList<AlbumCandidate> &photos)
{
    QList<int> order(photos.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(),
                     [&](int a, int b) { return photos[a].photo.score > photos[b].photo.score; });
    return order;
}
} // namespace PhotoOrder
