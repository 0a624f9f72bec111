#include "Views/Controls/IconShape.h"

#include "Views/Controls/IconDrawing.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <cmath>

IconShape::IconShape()
{
    setFlag(ItemHasContents);
    connect(this, &IconShape::changed, this, &IconShape::redraw);
}

void IconShape::redraw()
{
    setImplicitSize(m_size, m_size);
    m_isDrawn = false;
    update();
}

void IconShape::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemDevicePixelRatioHasChanged)
        redraw();
    QQuickItem::itemChange(change, data);
}

QSGNode *IconShape::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    auto *picture = static_cast<QSGImageNode *>(node);
    if (!std::exchange(m_isDrawn, true) || !picture) {
        const int pixels = int(std::ceil(m_size * window()->effectiveDevicePixelRatio()));
        const QImage image =
            IconDrawing::draw(m_size > 40 ? m_name + QStringLiteral("-large") : m_name, pixels, m_color);
        if (image.isNull()) {
            delete picture;
            return nullptr;
        }
        if (!picture) {
            picture = window()->createImageNode();
            picture->setOwnsTexture(true);
            picture->setFiltering(QSGTexture::Linear);
        }
        const auto shared = QQuickWindow::CreateTextureOptions(QQuickWindow::TextureCanUseAtlas);
        picture->setTexture(window()->createTextureFromImage(image, shared | QQuickWindow::TextureHasAlphaChannel));
        picture->setSourceRect(image.rect());
    }
    picture->setRect((width() - m_size) / 2, (height() - m_size) / 2, m_size, m_size);
    return picture;
}
