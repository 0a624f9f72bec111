#pragma once

#include <QImage>
#include <functional>
#include <optional>

// 64 bits that copies of a photo share whatever their size: whether each field of a coarse grid is brighter than its
// right neighbour. The top left one is the highest bit.
namespace PhotoFingerprint
{
std::optional<quint64> of(const QImage &image);

// Positions of two prints, the smaller one first, and in how many bits they differ.
struct Pair {
    int a = 0;
    int b = 0;
    int bits = 0;

    bool operator==(const Pair &) const = default;
};
constexpr int MostBits = 6;
// Every pair that differs in at most MostBits bits and that somebody wants to hear of. Only those are remembered: tens
// of thousands of photos make hundreds of millions of pairs. `isWanted` is called on several threads. Plain pictures
// are all alike: where thousands share a part of their prints, that part says nothing and is left out.
QList<Pair> alike(const QList<std::optional<quint64>> &prints, const std::function<bool(const Pair &)> &isWanted);
} // namespace PhotoFingerprint
