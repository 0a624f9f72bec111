#pragma once

#include <QPointer>
#include <QQuickItem>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

// Makes a window easy to use with the keyboard. Return works the button that has the focus, as Space does on every
// desktop; once the keyboard went to a button, not even a shortcut takes that key away from it. What had the focus
// before a menu or a dialog opened has it again afterwards.
class WindowKeys : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow *window READ window WRITE setWindow NOTIFY windowChanged)

public:
    using QObject::QObject;

    QQuickWindow *window() const { return m_window; }
    void setWindow(QQuickWindow *window);
    bool eventFilter(QObject *window, QEvent *event) override;

    // Whether the item belongs to a menu, a dialog or another popup.
    static bool isInPopup(const QQuickItem *item);

Q_SIGNALS:
    void windowChanged();

private:
    void noteFocus();
    void restoreFocus();

    QPointer<QQuickWindow> m_window;
    QPointer<QQuickItem> m_focus; // outside of popups
    Qt::FocusReason m_reason = Qt::OtherFocusReason;
};
