/*
 * Keeps a child node with its own texture for each piece of the picture that is in view. show()
 * lays a grid over the picture, deletes the pieces that have left the visible part, adds those
 * that have come into it and moves the rest. Another image, told by its cache key, starts with no
 * pieces.
 */
#include "PictureNode.h"

#include <QQuickWindow>

namespace
{
constexpr int LargestWhole = 2048;
constexpr int PieceSide = 1024;
} // namespace

void PictureNode::show(QQuickWindow *window, const QImage &image, const QRectF &target, const QRectF &visible)
{
    if (image.cacheKey() != m_image.cacheKey()) {
        clear();
        m_image = image;
        // A picture of 2048 by 1365 is one piece; one of 6000 by 4000 becomes 6 columns by 4 rows,
        // the last column 880 pixels wide.
        m_side = std::max(image.width(), image.height()) <= LargestWhole ? LargestWhole : PieceSide;
    }
    if (image.isNull() || target.isEmpty())
        return clear();
    const double across = target.width() / image.width();
    const double down = target.height() / image.height();
    const auto onScreen = [&](const QRect &piece) {
        return QRectF(target.x() + piece.x() * across, target.y() + piece.y() * down, piece.width() * across,
                      piece.height() * down);
    };
    for (int row = 0; row * m_side < image.height(); ++row) {
        for (int column = 0; column * m_side < image.width(); ++column) {
            const Place place(column, row);
            const QRectF rect = onScreen(pieceAt(place));
            if (!rect.intersects(visible)) {
                // take() gives null for a piece that was never made, and deleting that does
                // nothing.
                delete m_pieces.take(place);
                continue;
            }
            if (!m_pieces.contains(place))
                add(window, place);
            m_pieces[place]->setRect(rect);
        }
    }
}

void PictureNode::clear()
{
    qDeleteAll(m_pieces);
    m_pieces.clear();
    // With the image forgotten, the next show() of the same picture starts afresh, too.
    m_image = {};
}

QRect PictureNode::pieceAt(Place place) const
{
    return QRect(place.first * m_side, place.second * m_side, m_side, m_side).intersected(m_image.rect());
}

void PictureNode::add(QQuickWindow *window, Place place)
{
    // A border of one pixel from the neighbours, or their seams would show while the picture is drawn scaled.
    const QRect piece = pieceAt(place);
    const QRect withBorder = piece.adjusted(-1, -1, 1, 1).intersected(m_image.rect());
    const QImage pixels = withBorder == m_image.rect() ? m_image : m_image.copy(withBorder);
    QSGImageNode *node = window->createImageNode();
    const auto option =
        m_image.hasAlphaChannel() ? QQuickWindow::TextureHasAlphaChannel : QQuickWindow::TextureIsOpaque;
    node->setTexture(window->createTextureFromImage(pixels, option));
    node->setOwnsTexture(true);
    // Leaves the border out of what is drawn: a piece at x = 1024 has a texture from 1023, so its
    // source starts at 1.
    node->setSourceRect(piece.translated(-withBorder.topLeft()));
    node->setFiltering(QSGTexture::Linear);
    appendChildNode(node);
    m_pieces.insert(place, node);
}
