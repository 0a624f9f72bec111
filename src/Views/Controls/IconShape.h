#pragma once

#include <QColor>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// Shows a drawing of the icon family in its middle, in one colour.
class IconShape : public QQuickItem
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
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void redraw();

    QString m_name;
    QColor m_color;
    int m_size = 0;
    bool m_isDrawn = false; // as it is now
};
