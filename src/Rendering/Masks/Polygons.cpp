#include "Rendering/Masks/Polygons.h"

#include <QPainter>
#include <numeric>

QPolygonF Polygons::grown(const QPolygonF &polygon, double horizontally, double vertically)
{
    if (polygon.isEmpty())
        return {};
    const QPointF middle = std::accumulate(polygon.begin(), polygon.end(), QPointF()) / double(polygon.size());
    const QTransform grow = QTransform::fromTranslate(-middle.x(), -middle.y()) *
                            QTransform::fromScale(horizontally, vertically) *
                            QTransform::fromTranslate(middle.x(), middle.y());
    return grow.map(polygon);
}

void Polygons::fill(QImage &grey, const QPolygonF &polygon, int value)
{
    if (polygon.size() < 3)
        return;
    QPainter painter(&grey);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(value, value, value));
    painter.drawPolygon(polygon, Qt::WindingFill);
}

MaskMap Polygons::map(const QImage &grey)
{
    MaskMap result;
    result.reserve(size_t(grey.width()) * size_t(grey.height()));
    for (int y = 0; y < grey.height(); ++y) {
        const uchar *row = grey.constScanLine(y);
        for (int x = 0; x < grey.width(); ++x)
            result.push_back(float(row[x]) / 255);
    }
    return result;
}

FoundFace Polygons::moved(const FoundFace &face, const QTransform &transform)
{
    FoundFace result = face;
    result.box = transform.mapRect(face.box);
    for (QPolygonF *part : {&result.outline, &result.leftEye, &result.rightEye, &result.leftBrow, &result.rightBrow,
                            &result.outerLips, &result.innerLips})
        *part = transform.map(*part);
    for (QPointF *point :
         {&result.leftPupil, &result.rightPupil, &result.noseTip, &result.leftMouthCorner, &result.rightMouthCorner})
        *point = transform.map(*point);
    return result;
}
