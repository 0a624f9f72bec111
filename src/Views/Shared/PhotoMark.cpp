/*
 * Draws a mark into a bitmap once and shows it as a texture. Changes of the properties, the shared
 * painter, the window or its pixel ratio end in redraw(), which lets the subclass draw, takes the
 * implicit size from the result and asks for a frame. updatePaintNode() then turns the finished
 * bitmap into a texture.
 */
#include "Views/Shared/PhotoMark.h"

#include "Views/Shared/MarkPainter.h"

#include <QQmlEngine>
#include <QQuickWindow>
#include <QSGImageNode>

PhotoMark::PhotoMark(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &PhotoMark::changed, this, &PhotoMark::redraw);
}

void PhotoMark::setPhoto(const Photo &photo)
{
    m_photo = photo;
    Q_EMIT changed();
}

void PhotoMark::componentComplete()
{
    QQuickItem::componentComplete();
    if (QQmlEngine *engine = qmlEngine(this))
        connect(MarkPainter::of(engine), &MarkPainter::changed, this, &PhotoMark::redraw);
    redraw();
}

void PhotoMark::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange || change == ItemDevicePixelRatioHasChanged)
        redraw();
}

void PhotoMark::redraw()
{
    QQmlEngine *engine = qmlEngine(this);
    // QML sets the properties one by one; until they are complete nothing is drawn, and
    // componentComplete() makes up for it.
    if (!engine || !isComponentComplete())
        return;
    m_image = draw(*MarkPainter::of(engine), window() ? window()->effectiveDevicePixelRatio() : 1);
    // A bitmap 28 pixels wide at a ratio of 2 gives an implicit width of 14.
    setImplicitSize(m_image.deviceIndependentSize().width(), m_image.deviceIndependentSize().height());
    update();
}

QSGNode *PhotoMark::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    delete node;
    if (m_image.isNull())
        return nullptr;
    QSGImageNode *image = window()->createImageNode();
    image->setTexture(window()->createTextureFromImage(m_image, QQuickWindow::TextureCanUseAtlas));
    // The node takes its texture along when the next update deletes it.
    image->setOwnsTexture(true);
    image->setRect({{}, m_image.deviceIndependentSize()});
    return image;
}

bool CategoryMark::isCrowned() const
{
    return MarkPainter::isBestOfGroup(m_photo);
}

QImage CategoryMark::draw(MarkPainter &painter, double scale)
{
    return painter.category(m_photo, m_showScore, m_size, scale);
}

QImage DecisionStrip::draw(MarkPainter &painter, double scale)
{
    return painter.decision(m_photo, m_showSuggestions, m_size, scale);
}
