#pragma once

#include "Library/Shown/ViewState.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

// One thing that the user can have done: its words, its keys, the screens where they hold, and whether it can be done
// now. Menus, buttons, tooltips, key handling and the key help share it. All of them stand in Commands.qml.
class KeyCommand : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    // As KeyNames writes them.
    Q_PROPERTY(QStringList keys MEMBER m_keys NOTIFY changed)
    // Where its keys hold: ViewState.Grid and so on; everywhere when there is none. Elsewhere they may mean something
    // else. A menu goes by `enabled` alone.
    Q_PROPERTY(QList<int> screens MEMBER m_screens NOTIFY changed)
    // Its name in menus and on buttons.
    Q_PROPERTY(QString text MEMBER m_text NOTIFY changed)
    // A longer sentence for tooltips, where the name isn't enough.
    Q_PROPERTY(QString tip MEMBER m_tip NOTIFY changed)
    Q_PROPERTY(QString symbol MEMBER m_symbol NOTIFY changed)
    // While it can't be done, its keys do nothing at all.
    Q_PROPERTY(bool enabled MEMBER m_enabled NOTIFY changed)
    Q_PROPERTY(QString reason MEMBER m_reason NOTIFY changed) // why it can't
    Q_PROPERTY(bool checkable MEMBER m_checkable NOTIFY changed)
    Q_PROPERTY(bool checked MEMBER m_checked NOTIFY changed)
    // A held key goes on; else it counts once.
    Q_PROPERTY(bool repeats MEMBER m_repeats NOTIFY changed)
    // Changes the selected photos. Its keys never do that out of the user's sight.
    Q_PROPERTY(bool decides MEMBER m_decides NOTIFY changed)
    // The keys as people read them.
    Q_PROPERTY(QString keyText READ keyText NOTIFY changed)
public:
    using QObject::QObject;

    const QStringList &keys() const { return m_keys; }
    QString keyText() const;
    QString text() const { return m_text; }
    const QList<int> &screens() const { return m_screens; }
    Q_INVOKABLE bool holdsOn(ViewState::Screen screen) const
    {
        return m_screens.isEmpty() || m_screens.contains(int(screen));
    }
    bool repeats() const { return m_repeats; }
    bool decides() const { return m_decides; }

    // As from a menu, or by one of its keys.
    Q_INVOKABLE void run(const QString &key = {});

Q_SIGNALS:
    void changed();
    void triggered(const QString &key);

private:
    QStringList m_keys;
    QList<int> m_screens;
    QString m_text;
    QString m_tip;
    QString m_symbol;
    QString m_reason;
    bool m_enabled = true;
    bool m_checkable = false;
    bool m_checked = false;
    bool m_repeats = false;
    bool m_decides = false;
};
