#pragma once

#include "Views/Keys/KeyCommand.h"

#include <QHash>
#include <QQmlParserStatus>

// Finds the command of a key on a screen. Its commands are its properties; a key that means two things on one screen,
// or that no keyboard has, ends the program at once.
class KeyTable : public QObject, public QQmlParserStatus
{
    Q_OBJECT
    QML_ELEMENT
    Q_INTERFACES(QQmlParserStatus)
    // The commands with keys that are shortcuts of the window, with Ctrl or Alt.
    Q_PROPERTY(QList<QObject *> shortcuts READ shortcuts CONSTANT)
public:
    using QObject::QObject;

    const QList<KeyCommand *> &all() const { return m_all; }
    QList<QObject *> shortcuts() const;
    // As by one of its keys: the first press brings a photo that is out of sight back into view.
    Q_INVOKABLE void runByKey(KeyCommand *command, const QString &key = {}) const;
    KeyCommand *find(ViewState::Screen screen, const QString &key) const;
    // Runs the command of a key that was pressed on a screen, with the first of its names that means something there.
    // False when none does.
    bool press(ViewState::Screen screen, const QStringList &names, bool isRepeat) const;

    void classBegin() override {}
    void componentComplete() override;

private:
    void check(const KeyCommand &command) const;

    QList<KeyCommand *> m_all;
    QHash<QString, QList<KeyCommand *>> m_byKey;
};
