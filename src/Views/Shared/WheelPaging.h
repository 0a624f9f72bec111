#pragma once

#include <QElapsedTimer>
#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// Lies behind a photo and turns the wheel into steps: one for each notch, or for each 40 points of a touchpad. Whatever
// scrolls by itself and lies above it keeps its wheel.
class WheelPaging : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
public:
    using QQuickItem::QQuickItem;

Q_SIGNALS:
    // Forward (1) when the wheel turns towards the user, or back (-1).
    void stepped(int direction);

protected:
    void wheelEvent(QWheelEvent *event) override;

private:
    double m_travel = 0; // in steps, since the last one
    QElapsedTimer m_since;
};
