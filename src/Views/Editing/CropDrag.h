#pragma once

#include "Editing/CropEditing.h"

#include <QtQml/qqmlregistration.h>

// The frame of the crop over the photo as it is shown while it is cropped: whole, and turned by the crop's angle. The
// frame itself lies straight, and a drag never takes it out of the photo.
class CropDrag : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CropEditing *crop READ crop WRITE setCrop NOTIFY frameChanged)
    // Where the whole photo lies.
    Q_PROPERTY(QRectF photo READ photo WRITE setPhoto NOTIFY frameChanged)
    Q_PROPERTY(QRectF frame READ frame NOTIFY frameChanged)
    Q_PROPERTY(Handle held READ held NOTIFY heldChanged)
public:
    // What can be held: sides and corners by the bits of their sides.
    enum Handle {
        None = -1,
        Move = 0,
        Left = 1,
        Right = 2,
        Top = 4,
        Bottom = 8,
        TopLeft = Top | Left,
        TopRight = Top | Right,
        BottomLeft = Bottom | Left,
        BottomRight = Bottom | Right
    };
    Q_ENUM(Handle)

    using QObject::QObject;

    CropEditing *crop() const { return m_crop; }
    void setCrop(CropEditing *crop);
    QRectF photo() const { return m_photo; }
    void setPhoto(const QRectF &photo);
    QRectF frame() const;
    Handle held() const { return m_held; }

    Q_INVOKABLE CropDrag::Handle handleAt(const QPointF &point) const;
    Q_INVOKABLE void press(const QPointF &point);
    // To where the pointer is now.
    Q_INVOKABLE void drag(const QPointF &point);
    // Answers whether anything was held.
    Q_INVOKABLE bool release();

Q_SIGNALS:
    void frameChanged();
    void heldChanged();

private:
    QPointF turned(const QPointF &point, double angle) const;
    Crop cropAt(const QRectF &frame) const;
    QRectF wanted(const QPointF &way) const;
    QRectF withRatio(const QRectF &frame) const;

    CropEditing *m_crop = nullptr;
    QRectF m_photo;
    Handle m_held = None;
    QPointF m_from;
    QRectF m_start;
    Crop m_before;
};
