#pragma once

#include <QList>
#include <QRectF>

namespace FacePlace
{
// Which of these boxes shows the face at a place: the one with the nearest middle, not farther away than a share of the
// face's longer side; -1 when there is none. Boxes that don't count are null.
int find(const QRectF &face, const QList<QRectF> &boxes, double reach = 0.5);
} // namespace FacePlace
