#pragma once

#include <QColor>
#include <QImage>
#include <QQuickItem>

// Everything that a tile draws over its picture, as a list of rectangles and small images.
class TileMarks : public QQuickItem
{
    Q_OBJECT
public:
    struct Mark {
        QRectF rect;
        QImage image; // else a filled rectangle
        QColor color;
        QString tip;
    };

    explicit TileMarks(QQuickItem *parent);

    void show(const QList<Mark> &marks);
    // The mark that explains itself under a point, or null.
    const Mark *markAt(const QPointF &point) const;

    // A frame drawn inside a rectangle's edge.
    static void addOutline(QList<Mark> &marks, const QRectF &rect, double width, const QColor &color);

protected:
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    QList<Mark> m_marks;
};
