#pragma once

#include <QPointer>
#include <QQuickWindow>
#include <QtQml/qqmlregistration.h>

// Return works the button that has the focus, as Space does on every desktop. Once the keyboard went to a button, not
// even a shortcut of the window takes that key away from it.
class ReturnKey : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickWindow *window READ window WRITE setWindow NOTIFY windowChanged)

public:
    using QObject::QObject;

    QQuickWindow *window() const { return m_window; }
    void setWindow(QQuickWindow *window);
    bool eventFilter(QObject *window, QEvent *event) override;

Q_SIGNALS:
    void windowChanged();

private:
    QPointer<QQuickWindow> m_window;
};
