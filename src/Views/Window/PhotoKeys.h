#pragma once

#include <QPointer>
#include <QQuickItem>

class Library;

// Brings the keys to the photos, wherever in the window the focus is: a click on a button doesn't take them away. Only
// what needs keys itself keeps them: text being written, open menus and dialogs, and a control that the user went to
// with the keyboard keeps those that work it, until any other key leads back to the photos. A held key counts once.
class PhotoKeys : public QObject
{
    Q_OBJECT
    Q_MOC_INCLUDE("Library/Library.h")
    QML_ELEMENT
    // What the keys are for; they do nothing while it isn't on show.
    Q_PROPERTY(QQuickItem *photos READ photos WRITE setPhotos NOTIFY photosChanged)
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY libraryChanged)

public:
    using QObject::QObject;

    QQuickItem *photos() const { return m_photos; }
    void setPhotos(QQuickItem *photos);
    bool eventFilter(QObject *window, QEvent *event) override;

Q_SIGNALS:
    void photosChanged();
    void libraryChanged();
    // A row up (-1) or down (1): only the grid knows which photo that is.
    void movedVertically(int direction);
    // Through the grid by whole pages, or to one of its ends (infinity). The selection stays.
    void paged(double pages);

private:
    bool belongsToPhotos(const QKeyEvent &press) const;
    // The keyboard went to one, and its ring says so.
    bool isOnControl() const;
    bool isRepeated(const QKeyEvent &press) const;
    // False when the key means nothing here and goes on to the rest of the window.
    bool press(const QKeyEvent &press);
    void moveUpOrDown(int direction);
    void stepOut();

    QPointer<QQuickItem> m_photos;
    QPointer<QQuickWindow> m_window;
    Library *m_library = nullptr;
    quint32 m_releasedKey = 0; // its place on the keyboard
    quint64 m_releasedAt = 0;
};
