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
    // The nearest parent with the property `tones`, else null. Its tones are read in QML, which first works out a
    // binding that is still waiting: those of a parent are evaluated after its children's.
    Q_INVOKABLE QQuickItem *setter(QQuickItem *item) const;
};
