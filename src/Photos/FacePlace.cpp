#include "FacePlace.h"

#include <algorithm>
#include <cmath>

int FacePlace::find(const QRectF &face, const QList<QRectF> &boxes, double reach)
{
    int found = -1;
    double distance = reach * std::max(face.width(), face.height());
    for (int i = 0; i < int(boxes.size()); ++i) {
        const QPointF apart = boxes[i].center() - face.center();
        const double away = std::hypot(apart.x(), apart.y());
        if (away < distance && !boxes[i].isNull()) {
            found = i;
            distance = away;
        }
    }
    return found;
}
