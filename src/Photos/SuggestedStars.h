#pragma once

#include "Photos/PhotoList.h"

#include <QHash>

// Stars for photos that the user hasn't rated, from what the analysis found.
namespace SuggestedStars
{
// 1 to 4; plain photos get 3 from their folder's median on, else 2.
int autoRating(const Photo &photo, double middleMedian);
// The median score of each source's plain photos: neither best nor worst, nor chosen from a burst.
QHash<int, double> middleMedians(const PhotoList &photos);
// Whether a refresh may change the photo's stars: never the user's own, nor confirmed ones.
bool isOpen(const Photo &photo);
// Stars that nobody confirmed yet. Those of a photo that the user rejected stay suggestions: with them in its file, it
// would pass for a good one in other programs.
bool areUnconfirmed(const Photo &photo);
enum class Refresh { All, Missing };
// Suggests anew where it may, or only where nothing is suggested yet; the positions of the photos that changed.
QList<int> refresh(PhotoList &photos, Refresh which = Refresh::All);
} // namespace SuggestedStars
