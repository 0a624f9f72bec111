#pragma once

#include "Views/Bridge/Bridge.h"

#include <QObject>
#include <QString>

class AppSettings;
class SettingsStore;

// The stored settings that views show and change: each property is the setting of the same name, with its default.
// A change in one window reaches every other at once.
class Settings : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString appLanguage MEMBER appLanguage NOTIFY changed)
    Q_PROPERTY(bool onboardingDone MEMBER onboardingDone NOTIFY changed)
    Q_PROPERTY(bool photoEditing MEMBER photoEditing NOTIFY changed)
    Q_PROPERTY(bool libraryBrowsing MEMBER libraryBrowsing NOTIFY changed)
    Q_PROPERTY(bool peopleEnabled MEMBER peopleEnabled NOTIFY changed)
    Q_PROPERTY(bool topicsEnabled MEMBER topicsEnabled NOTIFY changed)
    Q_PROPERTY(bool showSuggestedStars MEMBER showSuggestedStars NOTIFY changed)
    Q_PROPERTY(bool analyzeNewAutomatically MEMBER analyzeNewAutomatically NOTIFY changed)
    Q_PROPERTY(QString photoBackground MEMBER photoBackground NOTIFY changed)
    Q_PROPERTY(bool inspectorShown MEMBER inspectorShown NOTIFY changed)
    Q_PROPERTY(QString inspectorTab MEMBER inspectorTab NOTIFY changed)
    Q_PROPERTY(bool scoreDetailsOpen MEMBER scoreDetailsOpen NOTIFY changed)
    Q_PROPERTY(QString bookPanelTab MEMBER bookPanelTab NOTIFY changed)
    Q_PROPERTY(bool libraryFoldersOpen MEMBER libraryFoldersOpen NOTIFY changed)
    Q_PROPERTY(bool libraryDatesOpen MEMBER libraryDatesOpen NOTIFY changed)
    Q_PROPERTY(bool libraryPeopleOpen MEMBER libraryPeopleOpen NOTIFY changed)
    Q_PROPERTY(bool libraryAlbumsOpen MEMBER libraryAlbumsOpen NOTIFY changed)
    Q_PROPERTY(bool libraryTopicsOpen MEMBER libraryTopicsOpen NOTIFY changed)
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

    QString appLanguage = QStringLiteral("en");
    bool onboardingDone = false;
    bool photoEditing = false;
    bool libraryBrowsing = true;
    bool peopleEnabled = false;
    bool topicsEnabled = false;
    bool showSuggestedStars = true;
    bool analyzeNewAutomatically = false;
    QString photoBackground = QStringLiteral("grey");
    bool inspectorShown = true;
    QString inspectorTab = QStringLiteral("cull");
    bool scoreDetailsOpen = false;
    QString bookPanelTab = QStringLiteral("layout");
    bool libraryFoldersOpen = true;
    bool libraryDatesOpen = false;
    bool libraryPeopleOpen = false;
    bool libraryAlbumsOpen = true;
    bool libraryTopicsOpen = false;

Q_SIGNALS:
    void changed();

private:
    bool read();
    void write();

    SettingsStore *m_store;
    const QString m_launchLanguage;
    QVariantMap m_defaults;
    bool m_writing = false;
};
