/*
 * Declares an item filled with one colour, its corners rounded by a radius, whose picture
 * SmallDrawing shows.
 */
#pragma once

#include "Views/Controls/SmallDrawing.h"

#include <QColor>

// A plain ground, as a Rectangle without a border.
class Plate : public SmallDrawing
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(double radius MEMBER m_radius NOTIFY changed)
public:
    Plate();

Q_SIGNALS:
    // Comes from both properties, and leads to redraw().
    void changed();

protected:
    QImage drawing(double scale) const override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    QColor m_color = Qt::white;
    double m_radius = 0;
};
