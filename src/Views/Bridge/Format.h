#pragma once

#include "Library/Photos/InterfaceLocale.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

// Numbers and lists as people write them in the language on show.
class Format : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
public:
    Q_INVOKABLE QString list(const QStringList &names) const { return interfaceLocale().createSeparatedList(names); }
    Q_INVOKABLE QString number(int number) const { return interfaceLocale().toString(number); }
};
