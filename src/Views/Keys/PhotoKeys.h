#pragma once

#include "Views/Keys/KeyTable.h"

#include <QPointer>
#include <QQuickItem>

// Brings the keys to the photos, wherever in the window the focus is: a click on a button doesn't take them away. Only
// what needs keys itself keeps them: text being written, open menus and dialogs, and a control that the user went to
// with the keyboard keeps those that work it, until any other key leads back to the photos. A held key counts once.
class PhotoKeys : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    // What the keys are for; they do nothing while it isn't on show.
    Q_PROPERTY(QQuickItem *photos READ photos WRITE setPhotos NOTIFY photosChanged)
    Q_PROPERTY(KeyTable *commands MEMBER m_commands NOTIFY tableChanged)
    Q_PROPERTY(ViewState::Screen screen MEMBER m_screen NOTIFY tableChanged)
    // A panel over the photos takes every key from its first moment on, before it has the focus.
    Q_PROPERTY(bool panelOpen MEMBER m_isPanelOpen NOTIFY tableChanged)

public:
    using QObject::QObject;

    QQuickItem *photos() const { return m_photos; }
    void setPhotos(QQuickItem *photos);
    bool eventFilter(QObject *window, QEvent *event) override;
    // Gives the photos the focus, unless a menu or a dialog has it.
    Q_INVOKABLE void takeFocus() const;

Q_SIGNALS:
    void photosChanged();
    void tableChanged();
    void pressedInPanel(int key, const QString &text, bool isRepeat);

private:
    bool belongsToPhotos(const QKeyEvent &press) const;
    // The keyboard went to one, and its ring says so.
    bool isOnControl() const;
    bool hasOwnFocus() const;
    // Somebody writes, and not at this place of the window.
    bool isWritingElsewhere(const QPointF &place) const;
    bool isRepeated(const QKeyEvent &press) const;
    // Gives a key that no command has to what the keys are for.
    bool press(const QKeyEvent &press);

    QPointer<QQuickItem> m_photos;
    QPointer<QQuickWindow> m_window;
    KeyTable *m_commands = nullptr;
    ViewState::Screen m_screen = ViewState::Screen::Grid;
    bool m_isPanelOpen = false;
    quint32 m_releasedKey = 0; // its place on the keyboard
    quint64 m_releasedAt = 0;
};
