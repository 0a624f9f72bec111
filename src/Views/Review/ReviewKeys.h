#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

class EarlyPresses;
class Library;
class RatedBefore;

// The keyboard of the guided review: one ordered list of rules, of which the first that fits decides.
class ReviewKeys : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_MOC_INCLUDE("Views/Review/EarlyPresses.h")
    Q_MOC_INCLUDE("Views/Review/RatedBefore.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY changed)
    Q_PROPERTY(RatedBefore *rated READ rated WRITE setRated NOTIFY changed)
    // What comes after the last question doesn't take the keys that were meant for one.
    Q_PROPERTY(EarlyPresses *early READ early WRITE setEarly NOTIFY changed)
    // The question that is asked can't be seen yet: its photos are still a blur.
    Q_PROPERTY(bool unseen MEMBER m_isUnseen NOTIFY changed)
public:
    using QObject::QObject;

    RatedBefore *rated() const;
    void setRated(RatedBefore *rated);
    EarlyPresses *early() const;
    void setEarly(EarlyPresses *early);
    // The key as QKeySequence names it, such as "Shift+Left". False when it means nothing here.
    Q_INVOKABLE bool press(const QString &name);

Q_SIGNALS:
    void changed();
    // After the last question: the page that is there then knows what the key means.
    void pressedAtEnd(const QString &key);

private:
    bool isPressedTwice(int key) const;

    Library *m_library = nullptr;
    QPointer<RatedBefore> m_rated;
    QPointer<EarlyPresses> m_early;
    bool m_isUnseen = false;
    int m_lastChoice = 0; // the key that led on to the next choice in the same question, and when
    QElapsedTimer m_sinceChoice;
};
