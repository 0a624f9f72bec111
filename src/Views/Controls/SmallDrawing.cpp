/*
 * Keeps a picture as a texture in the scene graph. redraw() marks it as outdated and asks for a
 * frame, in which updatePaintNode() calls drawing() for new pixels; place() is asked in every
 * update that has a picture.
 */
#include "Views/Controls/SmallDrawing.h"

#include <QQuickWindow>
#include <QSGImageNode>

SmallDrawing::SmallDrawing(QSGTexture::Filtering filtering) : m_filtering(filtering)
{
    setFlag(ItemHasContents);
}

void SmallDrawing::redraw()
{
    m_isDrawn = false;
    update();
}

void SmallDrawing::itemChange(ItemChange change, const ItemChangeData &data)
{
    if (change == ItemDevicePixelRatioHasChanged)
        redraw();
    QQuickItem::itemChange(change, data);
}

QSGNode *SmallDrawing::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    auto *picture = static_cast<QSGImageNode *>(node);
    if (!std::exchange(m_isDrawn, true) || !picture) {
        // This may run on the render thread while the GUI thread waits, so drawing() can read the
        // item's properties.
        const QImage image = drawing(window()->effectiveDevicePixelRatio());
        if (image.isNull()) {
            delete picture;
            return nullptr;
        }
        if (!picture) {
            picture = window()->createImageNode();
            // The node then deletes its texture when it gets another or goes itself.
            picture->setOwnsTexture(true);
            picture->setFiltering(m_filtering);
        }
        const auto shared = QQuickWindow::CreateTextureOptions(QQuickWindow::TextureCanUseAtlas);
        picture->setTexture(window()->createTextureFromImage(image, shared | QQuickWindow::TextureHasAlphaChannel));
        picture->setSourceRect(image.rect());
    }
    picture->setRect(place());
    return picture;
}
