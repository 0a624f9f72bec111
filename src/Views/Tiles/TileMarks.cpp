/*
 * Keeps a list of marks and turns it into scene graph nodes, rebuilt from nothing at each update.
 * The order of the list is the order of drawing, so later marks cover earlier ones, and markAt()
 * searches in the opposite direction to find the uppermost.
 */
#include "Views/Tiles/TileMarks.h"

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>

TileMarks::TileMarks(QQuickItem *parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
}

void TileMarks::show(const QList<Mark> &marks)
{
    m_marks = marks;
    update();
}

const TileMarks::Mark *TileMarks::markAt(const QPointF &point) const
{
    for (auto mark = m_marks.crbegin(); mark != m_marks.crend(); ++mark) {
        // Marks without a tip are passed over, even when they cover one that has a tip. The
        // pointer returned is good only until the list is replaced.
        if (!mark->tip.isEmpty() && mark->rect.contains(point))
            return &*mark;
    }
    return nullptr;
}

void TileMarks::addOutline(QList<Mark> &marks, const QRectF &rect, double width, const QColor &color)
{
    const double inner = rect.height() - 2 * width;
    if (inner <= 0)
        return;
    // Top and bottom take the full width and the sides only the height between them, so a
    // translucent colour isn't laid twice over the corners. A height of 10 and a width of 2 leave
    // sides of 6.
    marks.append({QRectF(rect.left(), rect.top(), rect.width(), width), {}, color, {}});
    marks.append({QRectF(rect.left(), rect.bottom() - width, rect.width(), width), {}, color, {}});
    marks.append({QRectF(rect.left(), rect.top() + width, width, inner), {}, color, {}});
    marks.append({QRectF(rect.right() - width, rect.top() + width, width, inner), {}, color, {}});
}

QSGNode *TileMarks::updatePaintNode(QSGNode *node, UpdatePaintNodeData *)
{
    // Takes its child nodes along, and with them the textures they own.
    delete node;
    if (m_marks.isEmpty())
        return nullptr;
    node = new QSGNode;
    for (const Mark &mark : std::as_const(m_marks)) {
        if (mark.image.isNull()) {
            QSGRectangleNode *rectangle = window()->createRectangleNode();
            rectangle->setRect(mark.rect);
            rectangle->setColor(mark.color);
            node->appendChildNode(rectangle);
        } else {
            QSGImageNode *image = window()->createImageNode();
            image->setTexture(window()->createTextureFromImage(mark.image, QQuickWindow::TextureCanUseAtlas));
            image->setOwnsTexture(true);
            image->setRect(mark.rect);
            node->appendChildNode(image);
        }
    }
    return node;
}
