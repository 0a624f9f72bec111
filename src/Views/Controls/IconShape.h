#pragma once

#include "Views/Controls/SmallDrawing.h"

#include <QColor>

// Shows a drawing of the icon family in its middle, in one colour.
class IconShape : public SmallDrawing
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER m_name NOTIFY changed)
    // A very large one takes the fine-lined drawing.
    Q_PROPERTY(int size MEMBER m_size NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
public:
    IconShape();

Q_SIGNALS:
    void changed();

protected:
    QImage drawing(double scale) const override;
    QRectF place() const override;

private:
    QString m_name;
    QColor m_color;
    int m_size = 0;
};
