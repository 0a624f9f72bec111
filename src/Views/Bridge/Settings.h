#pragma once

#include "Photos/Setting.h"
#include "Views/Bridge/Bridge.h"

#include <QObject>
#include <QString>

class AppSettings;

#define QUIRN_PROPERTY(type, name, otherwise) Q_PROPERTY(type name READ name WRITE set_##name NOTIFY changed)
#define QUIRN_ACCESS(type, name, otherwise)                                                                            \
    type name() const                                                                                                  \
    {                                                                                                                  \
        return m_store->get(Setting::name);                                                                            \
    }                                                                                                                  \
    void set_##name(const type &value)                                                                                 \
    {                                                                                                                  \
        m_store->set(Setting::name, value);                                                                            \
    }

// The stored settings that views show and change: each property is the one of the same name in Photos/Setting.h.
// A change in one window reaches every other at once.
class Settings : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    QUIRN_VIEW_SETTINGS(QUIRN_PROPERTY)
    // Code and own name of each language that the program speaks.
    Q_PROPERTY(QVariantList languages READ languages CONSTANT)
    // A newly chosen language holds from the next start.
    Q_PROPERTY(QString launchLanguage READ launchLanguage CONSTANT)

public:
    Settings(SettingsStore *store, const AppSettings &settings, QObject *parent = nullptr);
    static Settings *create(QQmlEngine *engine, QJSEngine *) { return Bridge::find<Settings>(engine); }

    QVariantList languages() const;
    // Starts the program anew and ends this one, which goes on when that isn't possible.
    Q_INVOKABLE bool restart();
    QString launchLanguage() const { return m_launchLanguage; }

    QUIRN_VIEW_SETTINGS(QUIRN_ACCESS)

Q_SIGNALS:
    void changed();

private:
    SettingsStore *m_store;
    const QString m_launchLanguage;
};
