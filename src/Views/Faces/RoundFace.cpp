/*
 * Cuts the middle out of a picture in the proportions of the wanted size, scales it and paints it
 * as an ellipse on a transparent image.
 */
#include "Views/Faces/RoundFace.h"

#include "Platform/Image/Raster.h"

#include <QPainter>
#include <QPainterPath>

QImage roundFace(const QImage &picture, const QSize &pixels)
{
    if (picture.isNull() || pixels.isEmpty())
        return {};
    const QSize shown = pixels.scaled(picture.size(), Qt::KeepAspectRatio);
    const QPoint corner((picture.width() - shown.width()) / 2, (picture.height() - shown.height()) / 2);
    QImage circle(pixels, QImage::Format_ARGB32_Premultiplied);
    circle.fill(Qt::transparent);
    QPainter painter(&circle);
    painter.setRenderHint(QPainter::Antialiasing);
    QPainterPath edge;
    edge.addEllipse(QRectF(QPointF(), QSizeF(pixels)));
    // The picture is the brush of an antialiased shape, which makes the pixels at the edge partly
    // transparent.
    painter.fillPath(edge, QBrush(Raster::scaled(picture.copy(QRect(corner, shown)), pixels)));
    return circle;
}
