#include "Views/Controls/ReturnKey.h"

#include <QKeyEvent>
#include <QQuickItem>

namespace
{
// Return doesn't choose between answers: it goes on with the one that is chosen.
bool isButton(const QQuickItem *item)
{
    return item && item->inherits("QQuickAbstractButton") && !item->inherits("QQuickRadioButton");
}
} // namespace

void ReturnKey::setWindow(QQuickWindow *window)
{
    if (window == m_window)
        return;
    if (m_window)
        m_window->removeEventFilter(this);
    m_window = window;
    if (window)
        window->installEventFilter(this);
    Q_EMIT windowChanged();
}

bool ReturnKey::eventFilter(QObject *, QEvent *event)
{
    const QEvent::Type type = event->type();
    if (type != QEvent::KeyPress && type != QEvent::KeyRelease && type != QEvent::ShortcutOverride)
        return false;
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
