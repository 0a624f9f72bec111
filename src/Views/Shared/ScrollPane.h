#pragma once

#include <QQuickItem>
#include <QVariantAnimation>

// A window onto content that is longer than the item, in one direction. The wheel glides, a touchpad moves the content
// directly. Positions fall on whole pixels of the screen, so that pictures stay sharp.
class ScrollPane : public QQuickItem
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(Qt::Orientation orientation MEMBER m_orientation NOTIFY orientationChanged)
    Q_PROPERTY(double position READ position WRITE setPosition NOTIFY positionChanged)
    Q_PROPERTY(double contentLength READ contentLength NOTIFY contentLengthChanged)
    // How far one notch of a wheel moves, and how long a glide takes (0: none).
    Q_PROPERTY(double wheelStep MEMBER m_wheelStep NOTIFY wheelStepChanged)
    Q_PROPERTY(int glide MEMBER m_glide NOTIFY glideChanged)
public:
    explicit ScrollPane(QQuickItem *parent = nullptr);

    double position() const { return m_position; }
    void setPosition(double position);
    double contentLength() const { return m_contentLength; }
    double viewLength() const { return isVertical() ? height() : width(); }
    bool isVertical() const { return m_orientation == Qt::Vertical; }
    bool canScroll() const { return m_contentLength > viewLength() + 1; }
    // The part of the content in view.
    QRectF viewport() const;
    Q_INVOKABLE void glideTo(double position);
    // On by as much as is in view, less one step of the wheel; back when negative, to the very end when infinite.
    Q_INVOKABLE void page(double pages);
    // Moves on after a finger has left the screen, in points per second.
    Q_INVOKABLE void fling(double velocity);
    Q_INVOKABLE void stop() { m_motion.stop(); }

Q_SIGNALS:
    void orientationChanged();
    void positionChanged();
    void contentLengthChanged();
    void wheelStepChanged();
    void glideChanged();
    // The user moved the content, by wheel, touch or scroll bar.
    void scrolled();

protected:
    QQuickItem *content() const { return m_content; }
    void setContentLength(double length);
    void wheelEvent(QWheelEvent *event) override;
    void geometryChange(const QRectF &now, const QRectF &before) override;

private:
    double bounded(double position) const;
    // Where the content will come to rest.
    double target() const { return m_motion.state() == QAbstractAnimation::Running ? m_target : m_position; }
    void place(double position);
    void animate(double target, int duration, QEasingCurve::Type curve);

    Qt::Orientation m_orientation = Qt::Vertical;
    double m_position = 0;
    double m_contentLength = 0;
    double m_wheelStep = 72;
    int m_glide = 0;
    double m_target = 0;
    QVariantAnimation m_motion;
    QQuickItem *m_content;
};
