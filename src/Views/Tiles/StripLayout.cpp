/*
 * Computes the places in a single row of equal tiles without storing them: left() derives a tile's
 * edge from its index and the separators up to it, and frames, visible ranges and separators build
 * on that. arrange() records the count and the total size, so it has to run again after the
 * separators change.
 */
#include "Views/Tiles/StripLayout.h"

#include <algorithm>

namespace
{
constexpr double inset = 6;
constexpr double scrollBarRoom = 12;
constexpr double pitch = StripLayout::Side + TileSizes::gap;
constexpr double wider = StripLayout::SeparatorWidth - TileSizes::gap; // what a separator adds to the gap it replaces
} // namespace

void StripLayout::setSeparators(const QList<int> &positions)
{
    if (positions == m_separators)
        return;
    m_separators = positions;
    Q_EMIT changed();
}

void StripLayout::arrange(const QSizeF &, int count)
{
    m_count = count;
    m_size = {count ? left(count - 1) + Side + inset : 0, inset + Side + scrollBarRoom};
    setColumns(std::max(1, count));
}

double StripLayout::left(int position) const
{
    // Counts the separators at or before this tile, so the list must be ascending. With separators
    // at 0 and 3, tile 3 starts at 6 + 300 + 2 * 32 + 4 = 374: tile 2 ends at 338 and the
    // separator takes the 36 between.
    const auto after = std::upper_bound(m_separators.begin(), m_separators.end(), position);
    // There is no gap before the first tile, so its separator adds its whole width.
    const double first = !m_separators.isEmpty() && m_separators.first() == 0 ? TileSizes::gap : 0;
    return inset + position * pitch + (after - m_separators.begin()) * wider + first;
}

QRectF StripLayout::frame(int position) const
{
    return {left(position), inset, Side, Side};
}

TileLayout::Range StripLayout::tilesIn(const QRectF &view) const
{
    if (view.isEmpty())
        return {};
    // The first tile whose left edge, moved by `offset`, lies beyond x.
    const auto firstBeyond = [&](double x, double offset) {
        int low = 0;
        for (int high = m_count; low < high;) {
            const int middle = (low + high) / 2;
            if (left(middle) + offset > x)
                high = middle;
            else
                low = middle + 1;
        }
        return low;
    };
    // Compares right edges for the first tile and left edges for the end, so tiles cut by the
    // view's sides count too.
    const int first = firstBeyond(view.left(), Side);
    return {first, std::max(first, firstBeyond(view.right(), 0))};
}

QList<TileLayout::Extra> StripLayout::extrasIn(const QRectF &view) const
{
    const Range tiles = tilesIn(view);
    QList<Extra> extras;
    for (auto at = std::lower_bound(m_separators.begin(), m_separators.end(), tiles.first); at != m_separators.end();
         ++at) {
        const QRectF frame(left(*at) - SeparatorWidth, inset, SeparatorWidth, Side);
        // The end of the tile range is no limit here: a separator can be in view while its tile
        // still lies beyond the right edge.
        if (*at >= m_count || frame.left() >= view.right())
            break;
        if (frame.right() > view.left())
            extras.append({*at, frame});
    }
    return extras;
}
