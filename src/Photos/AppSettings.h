#pragma once

#include "Photos/GroupingParams.h"

#include <QList>
#include <QString>
#include <utility>

class SettingsStore;

// What follows from the user's settings: a value that is missing or makes no sense never stops anything. Reads work
// from every thread and always see the newest value.
class AppSettings
{
public:
    explicit AppSettings(const SettingsStore &store);

    // Code and own name of the languages that the program speaks.
    static const QList<std::pair<QString, QString>> &languages();

    QString appLanguage() const;
    // The language that the program started with: a newly chosen one holds from the next start.
    QString launchLanguage() const { return m_launchLanguage; }
    GroupingParams grouping() const;

private:
    const SettingsStore &m_store;
    const QString m_launchLanguage;
};
