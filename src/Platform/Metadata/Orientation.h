#pragma once

#include <algorithm>
#include <array>
#include <optional>

// How the pixels of a file lie, as EXIF numbers it: 1 to 8.
namespace Orientation
{
// After so many quarter turns clockwise.
inline int turned(int orientation, int turns)
{
    constexpr std::array<std::array<int, 4>, 2> rings{{{1, 6, 3, 8}, {2, 7, 4, 5}}};
    for (const auto &ring : rings) {
        const auto found = std::find(ring.begin(), ring.end(), orientation);
        if (found != ring.end())
            return ring[(found - ring.begin() + turns) & 3];
    }
    return rings[0][turns & 3];
}

// The quarter turns that lead from one to the other; nothing when one of them is mirrored.
inline std::optional<int> turnsBetween(int from, int to)
{
    for (int turns = 0; turns < 4; ++turns) {
        if (turned(from, turns) == to)
            return turns;
    }
    return {};
}
} // namespace Orientation
