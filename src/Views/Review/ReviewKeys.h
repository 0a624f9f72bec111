#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

class Library;
class RatedBefore;

// The keyboard of the guided review: one ordered list of rules, of which the first that fits decides.
class ReviewKeys : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_MOC_INCLUDE("Library/Library.h")
    Q_MOC_INCLUDE("Views/Review/RatedBefore.h")
    Q_PROPERTY(Library *library MEMBER m_library NOTIFY changed)
    Q_PROPERTY(RatedBefore *rated READ rated WRITE setRated NOTIFY changed)
public:
    using QObject::QObject;

    RatedBefore *rated() const;
    void setRated(RatedBefore *rated);
    // The key as QKeySequence names it, such as "Shift+Left". False when it means nothing here.
    Q_INVOKABLE bool press(const QString &name);

Q_SIGNALS:
    void changed();
    // Return after the last question: takes the rest, or ends the review.
    void wentOn();

private:
    Library *m_library = nullptr;
    QPointer<RatedBefore> m_rated;
    QElapsedTimer m_sincePress;
};
