#pragma once

#include "Photos/InterfaceLocale.h"
#include "Platform/System/FileNames.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

// Numbers, lists and folders as people write them in the language on show.
class Format : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
public:
    Q_INVOKABLE QString list(const QStringList &names) const { return interfaceLocale().createSeparatedList(names); }
    Q_INVOKABLE QString number(int number) const { return interfaceLocale().toString(number); }
    // The last part of its path; the top folder has nothing but its slash.
    Q_INVOKABLE QString folder(const QString &path) const
    {
        const QString name = FileNames::nameOf(path);
        return name.isEmpty() ? path : name;
    }
};
