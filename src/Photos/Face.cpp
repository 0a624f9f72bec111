#include "Photos/Face.h"

QRectF Face::turned(const QRectF &rect, int turns)
{
    QRectF result = rect;
    for (int turn = 0; turn < (turns & 3); ++turn)
        result = QRectF(1 - (result.y() + result.height()), result.x(), result.height(), result.width());
    return result;
}
