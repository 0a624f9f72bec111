#pragma once

#include <QQuickItem>
#include <QSGTexture>
#include <QtQml/qqmlregistration.h>

// An item that shows one small picture, as it is drawn in C++. All of them share a texture: the first window then has
// fewer kinds of things to prepare its drawing for.
class SmallDrawing : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS
protected:
    explicit SmallDrawing(QSGTexture::Filtering filtering);

    // It looks different from now on.
    void redraw();
    // With so many pixels of the screen for each of the item's; null when there is nothing to see.
    virtual QImage drawing(double scale) const = 0;
    // Of the picture in the item.
    virtual QRectF place() const { return boundingRect(); }

    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    const QSGTexture::Filtering m_filtering;
    bool m_isDrawn = false; // as it is now
};
