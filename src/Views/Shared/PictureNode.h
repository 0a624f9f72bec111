#pragma once

#include <QImage>
#include <QMap>
#include <QSGImageNode>

class QQuickWindow;

// Draws a bitmap of any size. Large ones are cut into pieces, of which only those in view become textures: a photo at
// 100 % costs no more than the window it is seen through.
// A transform node, because the software renderer loses the place of what is added later to any other.
class PictureNode : public QSGTransformNode
{
public:
    // target: where the whole picture lies; visible: the part of that which can be seen.
    void show(QQuickWindow *window, const QImage &image, const QRectF &target, const QRectF &visible);

private:
    using Place = std::pair<int, int>;

    void clear();
    void add(QQuickWindow *window, Place place);
    QRect pieceAt(Place place) const;

    QImage m_image;
    int m_side = 0; // of a piece, in pixels of the picture
    QMap<Place, QSGImageNode *> m_pieces;
};
