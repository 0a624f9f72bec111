/*
 * Supplies hit testing on top of tilesIn() and frame(), a default for layouts without rows, and
 * the notification of column changes.
 */
#include "Views/Tiles/TileLayout.h"

int TileLayout::neighbor(int position, int direction) const
{
    Q_UNUSED(position)
    Q_UNUSED(direction)
    return -1;
}

int TileLayout::tileAt(const QPointF &point) const
{
    // Not an empty rectangle, for which a layout may report no tiles.
    const Range near = tilesIn(QRectF(point, QSizeF(1, 1)));
    for (int position = near.first; position < near.end; ++position) {
        if (frame(position).contains(point))
            return position;
    }
    return -1;
}

void TileLayout::setColumns(int columns)
{
    if (columns == m_columns)
        return;
    m_columns = columns;
    Q_EMIT columnsChanged();
}
