/*
 * Arranges equal square tiles in one unbroken grid, where simple arithmetic on the position gives
 * row and column. arrange() has to run first: it sets the column count, tile side and photo count
 * that the other methods calculate with.
 */
#include "Views/Tiles/SquareLayout.h"

#include <algorithm>
#include <cmath>

using namespace TileSizes;

int SquareLayout::columnsFor(double width, int current)
{
    constexpr double pitch = side + gap;
    constexpr double slack = 24 / pitch;
    const double raw = (width - 2 * inset + gap) / pitch;
    const int fitting = std::max(1, int(raw));
    const bool near = current > 0 && std::abs(fitting - current) == 1;
    // Keeps the current number of columns near a threshold, so that small changes of width don't
    // make it flip. Five columns stay while raw lies between 5 - slack and 6 + slack; a jump by
    // two or more applies at once.
    return near && raw > current - slack && raw < current + 1 + slack ? current : fitting;
}

void SquareLayout::arrange(const QSizeF &view, int count)
{
    m_count = count;
    m_shown = columnsFor(view.width(), m_shown);
    const double usable = view.width() - 2 * inset;
    m_side = std::max(smallest, std::floor((usable - gap * (m_shown - 1)) / m_shown));
    // Rounds up: 7 photos in 3 columns take 3 rows.
    const int rows = (count + m_shown - 1) / m_shown;
    const double tiles = rows ? rows * (m_side + gap) - gap : 0;
    m_size = {view.width(), inset + tiles + m_bottomRoom};
    setColumns(m_shown);
}

QRectF SquareLayout::frame(int position) const
{
    if (m_shown == 0)
        return {};
    const double pitch = m_side + gap;
    return {inset + position % m_shown * pitch, inset + position / m_shown * pitch, m_side, m_side};
}

TileLayout::Range SquareLayout::tilesIn(const QRectF &view) const
{
    if (m_count == 0 || view.isEmpty())
        return {};
    const double pitch = m_side + gap;
    const int rows = (m_count + m_shown - 1) / m_shown;
    // Adding the gap skips a row of which only the gap below it is still in view.
    const int first = std::clamp(int(std::floor((view.top() - inset + gap) / pitch)), 0, rows);
    const int end = std::clamp(int(std::ceil((view.bottom() - inset) / pitch)), first, rows);
    return {std::min(first * m_shown, m_count), std::min(end * m_shown, m_count)};
}

int SquareLayout::neighbor(int position, int direction) const
{
    // Moves by whole rows and gives -1 where the target row has no tile in that column.
    const int target = position + direction * m_shown;
    return position >= 0 && position < m_count && target >= 0 && target < m_count ? target : -1;
}
