#include "Views/Shared/WheelPaging.h"

#include <cmath>

void WheelPaging::wheelEvent(QWheelEvent *event)
{
    constexpr double notch = 120, touchpadStep = 40;
    constexpr int pause = 400; // milliseconds after which a movement is a new one
    event->accept();
    if (event->phase() == Qt::ScrollMomentum)
        return;

    const auto main = [](QPoint delta) { return std::abs(delta.x()) > std::abs(delta.y()) ? delta.x() : delta.y(); };
    // X11 reports the angles of a mouse's wheel as pixels, too.
    const bool isTouchpad = !event->pixelDelta().isNull() && event->pixelDelta() != event->angleDelta();
    const double way = isTouchpad ? main(event->pixelDelta()) / touchpadStep : main(event->angleDelta()) / notch;
    const bool turned = way * m_travel < 0;
    if (event->phase() == Qt::ScrollBegin || turned || !m_since.isValid() || m_since.elapsed() > pause)
        m_travel = 0;
    m_since.start();
    m_travel += way;
    if (std::abs(m_travel) < 1)
        return;
    Q_EMIT stepped(m_travel < 0 ? 1 : -1);
    m_travel = 0;
}
