#pragma once

#include <QPointF>
#include <QQuickItem>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

// What the mouse says by how it moves: whoever rests on a control wants to know what it does. A control that came to
// lie under a pointer that nobody moved isn't asked about, nor is one while somebody types, clicks or scrolls.
class Pointer : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    // Nobody has touched the mouse or a key for a moment, and the last thing was a movement.
    Q_PROPERTY(bool resting READ isResting NOTIFY restingChanged)

public:
    Pointer();

    bool isResting() const { return m_isResting; }
    // Counts the movements: what was there before the last one has been moved onto.
    Q_INVOKABLE int moves() const { return m_moves; }
    // Whether no menu, popover or sheet lies above the item.
    Q_INVOKABLE bool reaches(const QQuickItem *item) const;
    // Ends what the mouse holds in the item, as if it were let go outside: what that is about has changed.
    Q_INVOKABLE static void letGo(const QQuickItem *item);
    bool eventFilter(QObject *receiver, QEvent *event) override;

Q_SIGNALS:
    void restingChanged();
    // Somebody clicked, typed or scrolled.
    void acted();

private:
    void setResting(bool isResting);

    QTimer m_rest;
    QPointF m_place;
    int m_moves = 0;
    bool m_isResting = false;
};
