#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/Planning/AlbumCandidate.h"

// Which photos join the album, and which of those its book. Lists come and go in the order in which the photos were
// taken.
namespace AlbumPlanner
{
// Lifts photos that the user added above all others while the planner chooses.
constexpr double pinnedBonus = 10;
// How good the photo is for the book, as far as the catalog tells.
double scoreOf(const AlbumCandidate &photo, const AlbumBrief &brief);

// Those that can join at all: not rejected, and of each burst the best. They have their scores.
QList<AlbumCandidate> contenders(const QList<AlbumCandidate> &candidates, const AlbumBrief &brief);
// Those worth having, each with its score; usually `wanted` of them.
QList<AlbumCandidate> albumPhotos(const QList<AlbumCandidate> &candidates, const AlbumBrief &brief, int wanted);

// Of shots that are nearly the same and taken within two hours, the best one stays.
QList<AlbumCandidate> withoutDuplicates(const QList<AlbumCandidate> &photos);
// One photo of each burst, and no second look at a subject of the same event. Where that doesn't fill so many pages,
// there are some, far from the first one where possible.
QList<AlbumCandidate> withoutRepeats(const QList<AlbumCandidate> &photos, int pages);

// The events; photos without a date are the last one.
QList<QList<AlbumCandidate>> split(const QList<AlbumCandidate> &photos);
// How many photos each event gives to a book of `budget` photos.
QList<int> allocate(int budget, const QList<QList<AlbumCandidate>> &runs);
// The best of each event that show something new, in the order of the choice.
QList<AlbumCandidate> choose(const QList<QList<AlbumCandidate>> &runs, const QList<int> &quotas,
                             const AlbumBrief &brief);
} // namespace AlbumPlanner
