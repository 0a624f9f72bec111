/*
 * Watches the events of the whole application to tell when the pointer rests after a movement. A
 * move to a new place restarts a timer of 100 milliseconds, whose end sets resting; a click, wheel
 * or key stops it, so resting returns only after another move. letGo() and reaches() look at an
 * item's window and don't use this state.
 */
#include "Views/Controls/Pointer.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QQuickWindow>
#include <algorithm>

Pointer::Pointer()
{
    constexpr int stillness = 100; // milliseconds; tips wait for longer, and only for a pointer that rests
    m_rest.setInterval(stillness);
    m_rest.setSingleShot(true);
    connect(&m_rest, &QTimer::timeout, this, [this] { setResting(true); });
    qGuiApp->installEventFilter(this);
}

void Pointer::setResting(bool isResting)
{
    if (std::exchange(m_isResting, isResting) != isResting)
        Q_EMIT restingChanged();
}

bool Pointer::eventFilter(QObject *receiver, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseMove: {
        const QPointF place = static_cast<QMouseEvent *>(event)->globalPosition();
        // A filter on the application can see one event several times, for the window and then for
        // its items, so only the window's counts. A move to the same place is no movement.
        if (!receiver->isWindowType() || place == m_place)
            break;
        m_place = place;
        ++m_moves;
        setResting(false);
        m_rest.start();
        break;
    }
    case QEvent::MouseButtonPress:
    case QEvent::Wheel:
    case QEvent::KeyPress:
        if (!receiver->isWindowType())
            break;
        m_rest.stop();
        setResting(false);
        Q_EMIT acted();
        break;
    default:
        break;
    }
    return false;
}

void Pointer::letGo(const QQuickItem *item)
{
    QQuickItem *held = item && item->window() ? item->window()->mouseGrabberItem() : nullptr;
    if (held && item->isAncestorOf(held))
        held->ungrabMouse();
}

bool Pointer::reaches(const QQuickItem *item) const
{
    if (!item || !item->window())
        return false;
    // Tool tips don't cover anything, and a popup doesn't cover what it contains.
    const auto isOpen = [item](const QQuickItem *popup) {
        return popup->isVisible() && popup->inherits("QQuickPopupItem") &&
               !popup->parent()->inherits("QQuickToolTip") && !popup->isAncestorOf(item);
    };
    const QList<QQuickItem *> layers = item->window()->contentItem()->childItems();
    return std::none_of(layers.begin(), layers.end(), [&](const QQuickItem *layer) {
        const QList<QQuickItem *> popups = layer->childItems();
        return layer->inherits("QQuickOverlay") && std::any_of(popups.begin(), popups.end(), isOpen);
    });
}
