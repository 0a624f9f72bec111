/*
 * Passes changes in the settings store on to the views, lists the languages and restarts the
 * program. Values aren't kept here but read from the store each time, apart from the language of
 * the launch.
 */
#include "Views/Bridge/Settings.h"

#include "Photos/AppSettings.h"

#include <QCoreApplication>
#include <QProcess>
#include <QProcessEnvironment>

Settings::Settings(SettingsStore *store, const AppSettings &settings, QObject *parent)
    : QObject(parent), m_store(store), m_launchLanguage(settings.launchLanguage())
{
    connect(store, &SettingsStore::changed, this, [this](const QString &key) {
        // The store also reports keys that are no property of this class; views needn't hear of
        // those. One signal serves the properties together.
        if (staticMetaObject.indexOfProperty(key.toLatin1().constData()) >= 0)
            Q_EMIT changed();
    });
}

QVariantList Settings::languages() const
{
    QVariantList list;
    for (const auto &[code, name] : AppSettings::languages())
        list.append(QVariantMap{{QStringLiteral("code"), code}, {QStringLiteral("name"), name}});
    return list;
}

bool Settings::restart()
{
    // Before the start, so that the next program finds the latest settings.
    m_store->flush();
    QProcess next;
    next.setProgram(QCoreApplication::applicationFilePath());
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("QUIRN_SUCCESSOR"), QStringLiteral("1")); // it waits for the end of this one
    next.setProcessEnvironment(environment);
    const bool started = next.startDetached();
    if (started)
        QCoreApplication::quit();
    return started;
}
