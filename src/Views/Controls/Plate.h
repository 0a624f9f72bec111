#pragma once

#include <QColor>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// A plain ground, as a Rectangle without a border. It is drawn as icons are, so that the first window has fewer kinds
// of things to prepare its drawing for.
class Plate : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
public:
    Plate();

Q_SIGNALS:
    void changed();

protected:
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    void redraw();
    QImage drawing() const;

    QColor m_color = Qt::white;
    double m_radius = 0;
    bool m_isDrawn = false; // as it is now
};
