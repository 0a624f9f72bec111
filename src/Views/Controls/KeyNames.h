#pragma once

#include <QKeySequence>
#include <QObject>
#include <QtQml/qqmlregistration.h>

// Shortcuts as people read them, in their language.
class KeyNames : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
public:
    Q_INVOKABLE QString shown(const QString &sequence) const
    {
        return QKeySequence::fromString(sequence, QKeySequence::PortableText).toString(QKeySequence::NativeText);
    }

    // Qt looks for them in our translations.
    static constexpr const char *modifiers[] = {QT_TRANSLATE_NOOP("QShortcut", "Ctrl"),
                                                QT_TRANSLATE_NOOP("QShortcut", "Shift"),
                                                QT_TRANSLATE_NOOP("QShortcut", "Alt")};
};
