#include "Views/Controls/Plate.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>

Plate::Plate()
{
    setFlag(ItemHasContents);
    connect(this, &Plate::changed, this, &Plate::redraw);
}

void Plate::redraw()
{
    m_isDrawn = false;
    update();
}

void Plate::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemDevicePixelRatioHasChanged)
        redraw();
    QQuickItem::itemChange(change, data);
}

void Plate::geometryChange(const QRectF &now, const QRectF &before)
{
    if (now.size() != before.size())
        redraw();
    QQuickItem::geometryChange(now, before);
}

// One pixel does for a plate without corners.
QImage Plate::drawing() const
{
    const double scale = window()->effectiveDevicePixelRatio();
    QImage image(m_radius > 0 ? (size() * scale).toSize() : QSize(1, 1), QImage::Format_ARGB32_Premultiplied);
    image.fill(m_radius > 0 ? QColor(Qt::transparent) : m_color);
    if (m_radius > 0) {
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setPen(Qt::NoPen);
        painter.setBrush(m_color);
        painter.drawRoundedRect(image.rect(), m_radius * scale, m_radius * scale);
    }
    return image;
}

QSGNode *Plate::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    auto *picture = static_cast<QSGImageNode *>(node);
    if (m_color.alpha() == 0 || size().isEmpty()) {
        delete picture;
        return nullptr;
    }
    if (!std::exchange(m_isDrawn, true) || !picture) {
        if (!picture) {
            picture = window()->createImageNode();
            picture->setOwnsTexture(true);
        }
        const QImage image = drawing();
        const auto shared = QQuickWindow::CreateTextureOptions(QQuickWindow::TextureCanUseAtlas);
        picture->setTexture(window()->createTextureFromImage(image, shared | QQuickWindow::TextureHasAlphaChannel));
        picture->setSourceRect(image.rect());
        picture->setRect(boundingRect());
    }
    return picture;
}
