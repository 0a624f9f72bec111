#include "UserWork.h"

#include <algorithm>

bool UserWork::isIn(const UserWork &other) const
{
    const auto areIn = [](const auto &some, const auto &all) {
        return std::all_of(some.begin(), some.end(), [&](const auto &one) { return all.contains(one); });
    };
    // A rejected copy may be on its way to the Trash itself.
    const bool hasFlag = (!isPicked || other.isPicked) && (isRejected || !other.isRejected);
    return isKnown && stars <= other.stars && hasFlag && (turns == 0 || turns == other.turns) &&
           (edit.isEmpty() || edit == other.edit) && (sidecars.isEmpty() || sidecars == other.sidecars) &&
           (!hasPlace || other.hasPlace) && areIn(words, other.words) && areIn(albums, other.albums);
}
