#pragma once

#include "Images/FaceCropper.h"
#include "Library/Library.h"

#include <QPointer>
#include <QQuickItem>

// Draws a face of the selected photo as a small round picture.
class FacePicture : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY changed)
    Q_PROPERTY(QRectF face MEMBER m_face NOTIFY changed)
public:
    explicit FacePicture(QQuickItem *parent = nullptr);

Q_SIGNALS:
    void changed();

protected:
    void geometryChange(const QRectF &newGeometry, const QRectF &oldGeometry) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    void load();
    void round();

    QPointer<Library> m_library;
    QRectF m_face;
    Request m_request;
    QImage m_crop;
    QImage m_shown;
};
