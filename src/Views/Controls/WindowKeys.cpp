#include "Views/Controls/WindowKeys.h"

#include <QKeyEvent>

namespace
{
// Return doesn't choose between answers: it goes on with the one that is chosen.
bool isButton(const QQuickItem *item)
{
    return item && item->inherits("QQuickAbstractButton") && !item->inherits("QQuickRadioButton");
}
} // namespace

void WindowKeys::setWindow(QQuickWindow *window)
{
    if (window == m_window)
        return;
    if (m_window) {
        m_window->removeEventFilter(this);
        m_window->disconnect(this);
    }
    m_window = window;
    if (window) {
        window->installEventFilter(this);
        connect(window, &QQuickWindow::activeFocusItemChanged, this, &WindowKeys::noteFocus);
        connect(window, &QQuickWindow::activeFocusItemChanged, this, &WindowKeys::restoreFocus, Qt::QueuedConnection);
    }
    Q_EMIT windowChanged();
}

bool WindowKeys::eventFilter(QObject *, QEvent *event)
{
    const QEvent::Type type = event->type();
    if (type != QEvent::KeyPress && type != QEvent::KeyRelease && type != QEvent::ShortcutOverride)
        return false;
    // Qt leaves the keys with a button that has disappeared: it would be pressed once more.
    if (QQuickItem *gone = m_window->activeFocusItem(); isButton(gone) && !gone->isVisible())
        gone->setFocus(false);
    const auto &key = static_cast<const QKeyEvent &>(*event);
    const QPointer<QQuickItem> focus = m_window->activeFocusItem();
    if ((key.key() != Qt::Key_Return && key.key() != Qt::Key_Enter) || !isButton(focus))
        return false;
    if (type == QEvent::ShortcutOverride) {
        event->setAccepted(focus->property("visualFocus").toBool());
        return event->isAccepted();
    }
    // All at once: a key that opened a question by being pressed mustn't answer it by being let go.
    for (const QEvent::Type step : {QEvent::KeyPress, QEvent::KeyRelease}) {
        QKeyEvent space(step, Qt::Key_Space, {}, QStringLiteral(" "));
        if (type == QEvent::KeyPress && !key.isAutoRepeat() && focus)
            QCoreApplication::sendEvent(focus, &space);
    }
    return true;
}

bool WindowKeys::isInPopup(const QQuickItem *item)
{
    while (item && !item->inherits("QQuickOverlay"))
        item = item->parentItem();
    return item;
}

void WindowKeys::noteFocus()
{
    QQuickItem *focus = m_window->activeFocusItem();
    if (!focus || focus == m_window->contentItem() || isInPopup(focus))
        return;
    m_focus = focus;
    const QVariant reason = focus->property("focusReason");
    m_reason = reason.isValid() ? reason.value<Qt::FocusReason>() : Qt::OtherFocusReason;
}

// Popups leave the focus to nobody when they close.
void WindowKeys::restoreFocus()
{
    if (m_window->activeFocusItem() == m_window->contentItem() && m_focus && m_focus->isVisible() &&
        m_focus->isEnabled())
        m_focus->forceActiveFocus(m_reason);
}
