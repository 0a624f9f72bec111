#pragma once

#include "Views/Tiles/TileLayout.h"

#include <QtQml/qqmlregistration.h>

// One row of small tiles with room for a separator before some of them. A separator's index is the position of the
// tile that it stands before.
class StripLayout : public TileLayout
{
    Q_OBJECT
    QML_ELEMENT
    // The positions that have a separator before them, ascending.
    Q_PROPERTY(QList<int> separators READ separators WRITE setSeparators NOTIFY changed)
public:
    static constexpr double Side = 96;
    static constexpr double SeparatorWidth = 36;

    using TileLayout::TileLayout;

    QList<int> separators() const { return m_separators; }
    void setSeparators(const QList<int> &positions);

    void arrange(const QSizeF &view, int count) override;
    QSizeF contentSize() const override { return m_size; }
    QRectF frame(int position) const override;
    Range tilesIn(const QRectF &view) const override;
    QList<Extra> extrasIn(const QRectF &view) const override;

private:
    double left(int position) const;

    QList<int> m_separators;
    int m_count = 0;
    QSizeF m_size;
};
