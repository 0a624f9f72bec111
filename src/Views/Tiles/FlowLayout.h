#pragma once

#include "Views/Tiles/TileLayout.h"

#include <QtQml/qqmlregistration.h>

// The same tiles in sections. Each has a heading over the full width, which stays at the top of the view while its
// section passes; a footer ends the flow. The footer's index is the number of sections.
class FlowLayout : public TileLayout
{
    Q_OBJECT
    QML_ELEMENT
    // The position at which each section begins, the first being 0.
    Q_PROPERTY(QList<int> sections READ sections WRITE setSections NOTIFY changed)
public:
    static constexpr double HeadingHeight = 52;
    static constexpr double FooterHeight = 100;

    using TileLayout::TileLayout;

    QList<int> sections() const { return m_sections; }
    void setSections(const QList<int> &starts);

    void arrange(const QSizeF &view, int count) override;
    QSizeF contentSize() const override { return m_size; }
    QRectF frame(int position) const override;
    Range tilesIn(const QRectF &view) const override;
    QList<Extra> extrasIn(const QRectF &view) const override;
    double pinnedHeight() const override { return m_headings.isEmpty() ? 0 : HeadingHeight; }
    int neighbor(int position, int direction) const override;

    // The section whose heading is at or above this height; -1 without sections.
    Q_INVOKABLE int sectionAt(double y) const;
    // Where a section's heading lies when nothing pins it; -1 when there is no such section.
    Q_INVOKABLE double sectionTop(int section) const;

private:
    struct Row {
        Range tiles;
        double y;
    };
    // The row of a position; -1 when none holds it.
    int rowOf(int position) const;
    QRectF frameIn(const Row &row, int position) const;

    QList<int> m_sections;
    QList<Row> m_rows;
    QList<double> m_headings;
    double m_side = TileSizes::side;
    double m_footer = 0;
    QSizeF m_size;
};
