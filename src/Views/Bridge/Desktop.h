#pragma once

#include "Views/Bridge/Bridge.h"

#include <QDBusVariant>
#include <QObject>
#include <QPointF>
#include <QUrl>

// What the program asks of the desktop that it runs on: whether it is dark, whether it wants things to move, its file
// manager.
class Desktop : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool dark READ isDark NOTIFY changed)
    Q_PROPERTY(bool still READ isStill NOTIFY changed)

public:
    // Not without an argument: QML would make one of its own instead of asking create().
    explicit Desktop(QObject *parent);
    static Desktop *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Desktop>(engine); }

    bool isDark() const { return m_dark; }
    // No animations.
    bool isStill() const { return m_still; }
    // Selects the file in the file manager, or opens its folder where that isn't possible.
    Q_INVOKABLE void showInFileManager(const QString &path) const;
    // Degrees east (x) and north (y), in the desktop's maps, or on a web page where it has none.
    Q_INVOKABLE void showOnMap(const QPointF &place);
    static QUrl mapAddress(const QPointF &place, bool hasMaps);
    // The desktop mostly answers within a few milliseconds, and a window that waits for it never changes its colours
    // after. One that takes longer is followed when it answers.
    void settle();

Q_SIGNALS:
    void changed();

private:
    void ask();
    void ask(const QString &group, const QString &key, int patience);
    void take(const QString &group, const QString &key, const QVariant &value);
    Q_SLOT void settingChanged(const QString &group, const QString &key, const QDBusVariant &value);

    bool m_dark = false;
    bool m_still = false;
};
