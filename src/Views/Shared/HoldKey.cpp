#include "Views/Shared/HoldKey.h"

#include "Views/Controls/WindowKeys.h"

#include <QGuiApplication>
#include <QQuickWindow>

HoldKey::HoldKey(QQuickItem *parent) : QQuickItem(parent)
{
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
        if (state != Qt::ApplicationActive)
            letGo();
    });
}

HoldKey::~HoldKey()
{
    if (m_window)
        m_window->removeEventFilter(this);
}

void HoldKey::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemSceneChange)
        follow(data.window);
}

void HoldKey::follow(QQuickWindow *window)
{
    if (m_window) {
        m_window->removeEventFilter(this);
        m_window->disconnect(this);
    }
    letGo();
    m_window = window;
    if (!window)
        return;
    window->installEventFilter(this);
    connect(window, &QWindow::activeChanged, this, [this] {
        if (!m_window->isActive())
            letGo();
    });
}

void HoldKey::setActive(bool active)
{
    if (active == m_active)
        return;
    m_active = active;
    if (!active)
        letGo();
    Q_EMIT activeChanged();
}

void HoldKey::letGo()
{
    if (!m_key)
        return;
    m_key.reset();
    Q_EMIT heldChanged();
}

bool HoldKey::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::KeyPress)
        return press(static_cast<const QKeyEvent &>(*event));
    return event->type() == QEvent::KeyRelease && release(static_cast<const QKeyEvent &>(*event));
}

bool HoldKey::press(const QKeyEvent &event)
{
    if (m_key == event.nativeScanCode())
        return true; // it repeats
    const QQuickItem *focus = m_window->activeFocusItem();
    const bool writing = focus && focus->flags().testFlag(ItemAcceptsInputMethod);
    const bool shortcut = event.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier);
    const bool elsewhere = !m_window->isActive() || QGuiApplication::modalWindow() || WindowKeys::isInPopup(focus);
    if (!m_active || m_key || writing || shortcut || elsewhere || event.isAutoRepeat() ||
        event.text().toLower() != m_letter)
        return false;
    m_key = event.nativeScanCode();
    Q_EMIT heldChanged();
    return true;
}

bool HoldKey::release(const QKeyEvent &event)
{
    if (m_key != event.nativeScanCode())
        return false;
    // While a key repeats, X11 reports it as let go again and again.
    if (!event.isAutoRepeat())
        letGo();
    return true;
}
