/*
 * Centres an icon of its own size in the item, and draws it anew when its name, size or colour
 * changes.
 */
#include "Views/Controls/IconShape.h"

#include "Views/Controls/IconDrawing.h"

#include <cmath>

IconShape::IconShape() : SmallDrawing(QSGTexture::Linear)
{
    connect(this, &IconShape::changed, this, [this] {
        setImplicitSize(m_size, m_size);
        redraw();
    });
}

QImage IconShape::drawing(double scale) const
{
    // Rounded up: size 15 at scale 1.5 takes 23 pixels.
    return IconDrawing::draw(m_size > 40 ? m_name + QStringLiteral("-large") : m_name, int(std::ceil(m_size * scale)),
                             m_color);
}

QRectF IconShape::place() const
{
    return {(width() - m_size) / 2, (height() - m_size) / 2, double(m_size), double(m_size)};
}
