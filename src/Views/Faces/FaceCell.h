#pragma once

#include "Views/Faces/BurstFaces.h"

#include <QPointer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

class MarkPainter;

// One person in one shot of a burst. A good face is left alone: a mark means that something is wrong.
class FaceCell : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BurstFaces *burst READ burst WRITE setBurst NOTIFY changed)
    Q_PROPERTY(int shot MEMBER m_shot NOTIFY changed)
    Q_PROPERTY(int person MEMBER m_person NOTIFY changed)
    // The face under the pointer: no marks that cover it, but a frame that says how good it is.
    Q_PROPERTY(bool enlarged MEMBER m_enlarged NOTIFY changed)

public:
    explicit FaceCell(QQuickItem *parent = nullptr);

    BurstFaces *burst() const { return m_burst; }
    void setBurst(BurstFaces *burst);

Q_SIGNALS:
    void changed();

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void paint(QPainter &painter, MarkPainter &marks, double scale) const;
    void paintMissing(QPainter &painter, MarkPainter &marks, double scale) const;
    void paintMarks(QPainter &painter, MarkPainter &marks, double scale, const Face &face) const;

    QPointer<BurstFaces> m_burst;
    int m_shot = 0;
    int m_person = 0;
    bool m_enlarged = false;
};
