/*
 * Moves a content item behind a clipped window along one axis. Every new position passes through
 * place(), which bounds and rounds it, shifts the content the other way and tells the listeners.
 * setPosition() ends a running glide first, while animate() feeds place() step by step.
 */
#include "Views/Shared/ScrollPane.h"

#include <QQuickWindow>
#include <cmath>

ScrollPane::ScrollPane(QQuickItem *parent) : QQuickItem(parent), m_content(new QQuickItem(this))
{
    setClip(true);
    connect(&m_motion, &QVariantAnimation::valueChanged, this,
            [this](const QVariant &value) { place(value.toDouble()); });
}

QRectF ScrollPane::viewport() const
{
    return isVertical() ? QRectF(0, m_position, width(), height()) : QRectF(m_position, 0, width(), height());
}

double ScrollPane::bounded(double position) const
{
    const double scale = window() ? window()->effectiveDevicePixelRatio() : 1;
    // Content shorter than the view leaves only 0. At a ratio of 2, 10.3 becomes 10.5, which is
    // pixel 21.
    return std::round(std::clamp(position, 0.0, std::max(0.0, m_contentLength - viewLength())) * scale) / scale;
}

void ScrollPane::setPosition(double position)
{
    m_motion.stop();
    place(position);
}

void ScrollPane::place(double position)
{
    position = bounded(position);
    // NaN passes through the clamp, so it is caught here; infinity has become the end of the
    // content by now.
    if (position == m_position || !std::isfinite(position))
        return;
    m_position = position;
    m_content->setPosition(isVertical() ? QPointF(0, -position) : QPointF(-position, 0));
    Q_EMIT positionChanged();
}

void ScrollPane::setContentLength(double length)
{
    if (length == m_contentLength)
        return;
    m_contentLength = length;
    Q_EMIT contentLengthChanged();
    // Shorter content may have left the position beyond its end.
    place(m_position);
}

void ScrollPane::animate(double target, int duration, QEasingCurve::Type curve)
{
    // Bounded before the start, or a glide past the end would spend part of its time standing
    // still.
    m_target = bounded(target);
    m_motion.stop();
    if (duration <= 0 || m_target == m_position)
        return place(m_target);
    m_motion.setStartValue(m_position);
    m_motion.setEndValue(m_target);
    m_motion.setDuration(duration);
    m_motion.setEasingCurve(curve);
    m_motion.start();
}

void ScrollPane::glideTo(double position)
{
    animate(position, m_glide, QEasingCurve::OutCubic);
}

void ScrollPane::page(double pages)
{
    glideTo(target() + pages * std::max(m_wheelStep, viewLength() - m_wheelStep));
    Q_EMIT scrolled();
}

void ScrollPane::fling(double velocity)
{
    constexpr double seconds = 0.9; // a cubic ease-out of this length starts with three times its mean speed
    // A velocity of 1000 covers 300 points in 0.9 seconds, which starts at 1000 points per second.
    if (m_glide > 0 && std::abs(velocity) > 50)
        animate(m_position + velocity * seconds / 3, int(seconds * 1000), QEasingCurve::OutCubic);
}

void ScrollPane::wheelEvent(QWheelEvent *event)
{
    const QPoint pixels = event->pixelDelta();
    const QPoint angle = event->angleDelta();
    // A strip also moves by the wheel that every mouse has.
    const auto along = [&](QPoint delta) {
        return isVertical() || std::abs(delta.y()) > std::abs(delta.x()) ? delta.y() : delta.x();
    };
    // A sideways movement over a vertical pane is left to the items around it.
    if (!canScroll() || (isVertical() && angle.y() == 0 && pixels.y() == 0)) {
        event->ignore();
        return;
    }
    // X11 reports the angles of a mouse's wheel as pixels, too.
    if (!pixels.isNull() && pixels != angle) {
        setPosition(m_position - along(pixels));
    } else {
        const int delta = along(angle);
        const double way = -delta / 120.0 * m_wheelStep;
        if (delta % 120)
            setPosition(m_position + way); // a touchpad or a wheel without notches: it is smooth itself
        else
            glideTo(target() + way);
    }
    event->accept();
    Q_EMIT scrolled();
}

void ScrollPane::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        place(m_position);
}
