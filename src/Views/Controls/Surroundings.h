#pragma once

#include <QQuickItem>
#include <QtQml/qqmlregistration.h>

// Finds the colours that rule where an item stands. Every control asks for them, most of them while the window starts.
class Surroundings : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
public:
    // Those of the nearest parent with the property `tones`, else null.
    Q_INVOKABLE QObject *tones(QQuickItem *item) const;
};
