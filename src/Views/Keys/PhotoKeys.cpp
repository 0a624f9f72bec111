#include "Views/Keys/PhotoKeys.h"

#include "Views/Controls/WindowKeys.h"
#include "Views/Keys/KeyNames.h"

#include <QKeyEvent>
#include <QQuickWindow>

namespace
{
// Rows of a tree are buttons too, but keys lead from one to the next.
bool isInTree(const QQuickItem &control)
{
    const QQuickItem *item = &control;
    while (item && !item->property("isTree").toBool())
        item = item->parentItem();
    return item;
}

bool works(const QQuickItem &control, const QKeyEvent &press)
{
    static const QSet<int> buttons = {Qt::Key_Tab, Qt::Key_Backtab, Qt::Key_Space, Qt::Key_Return, Qt::Key_Enter};
    static const QSet<int> others = {Qt::Key_Left, Qt::Key_Right, Qt::Key_Up, Qt::Key_Down};
    const bool isLetter = press.text().size() == 1 && press.text().front().isLetter() &&
                          (press.modifiers() & ~Qt::ShiftModifier) == Qt::NoModifier;
    return buttons.contains(press.key()) ||
           (others.contains(press.key()) && !control.inherits("QQuickAbstractButton")) ||
           ((isLetter || others.contains(press.key())) && isInTree(control));
}
} // namespace

void PhotoKeys::setPhotos(QQuickItem *photos)
{
    if (photos == m_photos)
        return;
    if (m_window)
        m_window->removeEventFilter(this);
    m_photos = photos;
    const auto follow = [this](QQuickWindow *window) {
        m_window = window;
        if (window)
            window->installEventFilter(this);
    };
    if (photos) {
        follow(photos->window());
        connect(photos, &QQuickItem::windowChanged, this, follow);
    }
    Q_EMIT photosChanged();
}

void PhotoKeys::takeFocus() const
{
    if (m_photos && !(m_window && WindowKeys::isInPopup(m_window->activeFocusItem())))
        m_photos->forceActiveFocus();
}

bool PhotoKeys::belongsToPhotos(const QKeyEvent &press) const
{
    const QQuickItem *focus = m_window->activeFocusItem();
    if (!focus || focus == m_photos || !focus->isVisible()) // a field that has closed may keep the focus
        return true;
    if (focus->flags().testFlag(QQuickItem::ItemAcceptsInputMethod) || WindowKeys::isInPopup(focus))
        return false;
    return !isOnControl() || !works(*focus, press);
}

bool PhotoKeys::isOnControl() const
{
    const QQuickItem *focus = m_window->activeFocusItem();
    return focus && focus->property("visualFocus").toBool() && !WindowKeys::isInPopup(focus);
}

// The focus is on a control of the screen itself, and would come back there.
bool PhotoKeys::hasOwnFocus() const
{
    return m_photos->isFocusScope() && m_photos->isAncestorOf(m_window->activeFocusItem());
}

bool PhotoKeys::isWritingElsewhere(const QPointF &place) const
{
    const QQuickItem *focus = m_window->activeFocusItem();
    return focus && focus->flags().testFlag(QQuickItem::ItemAcceptsInputMethod) && !WindowKeys::isInPopup(focus) &&
           !focus->contains(focus->mapFromScene(place));
}

// X11 reports a held key as released and pressed again in the same moment. Qt only recognises that when it reads both
// at once, and a busy program would reject photo after photo.
bool PhotoKeys::isRepeated(const QKeyEvent &press) const
{
    return press.isAutoRepeat() || (press.nativeScanCode() != 0 && press.nativeScanCode() == m_releasedKey &&
                                    press.timestamp() == m_releasedAt);
}

bool PhotoKeys::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::KeyRelease) {
        const auto &release = static_cast<const QKeyEvent &>(*event);
        m_releasedKey = release.nativeScanCode();
        m_releasedAt = release.timestamp();
    }
    if (!m_commands || !m_photos || !m_photos->isVisible())
        return false;
    // The mouse takes over. What it clicks on may want the focus after this.
    if (event->type() == QEvent::MouseButtonPress &&
        (isOnControl() || isWritingElsewhere(static_cast<const QMouseEvent &>(*event).position())))
        m_photos->forceActiveFocus();
    if (event->type() != QEvent::KeyPress)
        return false;
    const auto &key = static_cast<const QKeyEvent &>(*event);
    if (!belongsToPhotos(key))
        return false;
    if (m_isPanelOpen) {
        Q_EMIT pressedInPanel(key.key(), key.text(), isRepeated(key));
        return true;
    }
    const bool wasOnControl = isOnControl();
    const bool leaves = wasOnControl && key.key() == Qt::Key_Escape && !hasOwnFocus();
    const bool taken = leaves || m_commands->press(m_screen, KeyNames::namesOf(key), isRepeated(key)) || press(key);
    if (taken && wasOnControl)
        m_photos->forceActiveFocus();
    // What was clicked keeps the focus unseen, a row of the Library for one: no key opens it again.
    return taken || (!wasOnControl && key.key() == Qt::Key_Space);
}

// A screen may know keys of its own. Tab goes on from where the focus is.
bool PhotoKeys::press(const QKeyEvent &press)
{
    if (m_photos->hasActiveFocus() || press.key() == Qt::Key_Tab || press.key() == Qt::Key_Backtab)
        return false;
    const std::unique_ptr<QKeyEvent> copy(press.clone());
    copy->ignore();
    QCoreApplication::sendEvent(m_photos, copy.get());
    return copy->isAccepted();
}
