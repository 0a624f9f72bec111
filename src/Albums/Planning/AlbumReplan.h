#pragma once

#include "Albums/Planning/AlbumGatherer.h"
#include "Albums/Planning/AlbumPlanner.h"

namespace AlbumPlanner
{
// Plans a book for an album that may have photos: those that the user put there stay, the others stay while the brief
// means them. Without people and dates the brief is about the album's own photos. A photo whose drive is away is taken
// as the album knows it. Waits for disks.
Result<Plan> replan(AlbumGatherer &gatherer, const QList<AlbumPhoto> &album, const AlbumBrief &brief,
                    const QString &title);
} // namespace AlbumPlanner
