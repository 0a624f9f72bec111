#include "UserWork.h"

#include <algorithm>

bool UserWork::isIn(const UserWork &other) const
{
    const bool isInAlbums =
        std::all_of(albums.begin(), albums.end(), [&](qint64 album) { return other.albums.contains(album); });
    // A rejected copy may be on its way to the Trash itself.
    const bool hasFlag = (!isPicked || other.isPicked) && (isRejected || !other.isRejected);
    return isKnown && stars <= other.stars && hasFlag && (turns == 0 || turns == other.turns) &&
           (edit.isEmpty() || edit == other.edit) && (sidecars.isEmpty() || sidecars == other.sidecars) && isInAlbums;
}
