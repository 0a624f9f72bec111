/*
 * Fills the item with one colour, drawing real pixels only when its corners are round.
 */
#include "Views/Controls/Plate.h"

#include <QPainter>

Plate::Plate() : SmallDrawing(QSGTexture::Nearest)
{
    connect(this, &Plate::changed, this, &Plate::redraw);
}

void Plate::geometryChange(const QRectF &now, const QRectF &before)
{
    // Round corners are drawn for one size and would be distorted by stretching; a mere move keeps
    // the picture.
    if (now.size() != before.size())
        redraw();
    SmallDrawing::geometryChange(now, before);
}

// One pixel does for a plate without corners.
QImage Plate::drawing(double scale) const
{
    // A null image makes SmallDrawing drop its node.
    if (m_color.alpha() == 0 || size().isEmpty())
        return {};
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
