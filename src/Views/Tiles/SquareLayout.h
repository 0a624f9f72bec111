#pragma once

#include "Views/Tiles/TileLayout.h"

#include <QtQml/qqmlregistration.h>

// Square tiles in as many columns as fit. The number of columns changes only when the width has gone a little past the
// point where it would, so that dragging a window's edge doesn't make the grid flicker between two arrangements.
class SquareLayout : public TileLayout
{
    Q_OBJECT
    QML_ELEMENT
    // Free room under the last row, for controls that float there.
    Q_PROPERTY(double bottomRoom MEMBER m_bottomRoom NOTIFY changed)
public:
    using TileLayout::TileLayout;

    void arrange(const QSizeF &view, int count) override;
    QSizeF contentSize() const override { return m_size; }
    QRectF frame(int position) const override;
    Range tilesIn(const QRectF &view) const override;
    int neighbor(int position, int direction) const override;

    // `current` columns are on show, 0 for none yet.
    static int columnsFor(double width, int current);

private:
    double m_bottomRoom = TileSizes::inset;
    int m_count = 0;
    int m_shown = 0; // columns once arranged
    double m_side = TileSizes::side;
    QSizeF m_size;
};
