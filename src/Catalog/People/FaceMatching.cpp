#include "FaceMatching.h"

#include "Catalog/People/FaceGrouping.h"
#include "Photos/DotProduct.h"
#include "Photos/Face.h"

#include <algorithm>
#include <tuple>

namespace
{
constexpr float SamePrint = 0.8f; // in one photo even twins are farther apart
constexpr double SamePlace = 0.4;

double overlap(const QRectF &a, const QRectF &b)
{
    const QRectF shared = a & b;
    const double area = shared.width() * shared.height();
    const double all = a.width() * a.height() + b.width() * b.height() - area;
    return all > 0 ? area / all : 0;
}

// 0 for different faces, above 1 where the prints tell.
double likeness(const FaceMatching::Face &old, const FaceMatching::Face &now, bool isSameFile)
{
    if (!old.print.isEmpty() && old.print.size() == now.print.size()) {
        const float product = dotProduct(old.print, now.print);
        if (product >= SamePrint)
            return 1 + double(product);
        // An edited picture of the same person, or of somebody else who stands there now.
        if (!isSameFile && product < FaceGrouping::threshold())
            return 0;
    }
    // The turn may have moved from the program's own record into the file, which looks the same then.
    const double shared =
        std::max(overlap(::Face::turned(old.rect, now.turns - old.turns), now.rect), overlap(old.rect, now.rect));
    return shared >= SamePlace ? shared : 0;
}
} // namespace

QList<int> FaceMatching::match(const QList<Face> &old, const QList<Face> &now, bool isSameFile)
{
    QList<std::tuple<double, int, int>> pairs;
    for (int i = 0; i < int(now.size()); ++i) {
        for (int j = 0; j < int(old.size()); ++j) {
            if (const double alike = likeness(old[j], now[i], isSameFile); alike > 0)
                pairs.append({-alike, i, j});
        }
    }
    std::sort(pairs.begin(), pairs.end());
    QList<int> found(now.size(), -1);
    QList<bool> used(old.size(), false);
    for (const auto &[alike, i, j] : std::as_const(pairs)) {
        if (found[i] < 0 && !used[j]) {
            found[i] = j;
            used[j] = true;
        }
    }
    return found;
}
