/*
 * Turns stored settings into values the program can use: a language code is checked against a
 * fixed list, while the grouping values are handed on as the store gives them.
 */
#include "AppSettings.h"

#include "Photos/Setting.h"

// m_store must stay declared before m_launchLanguage, since appLanguage() already reads the store
// here.
AppSettings::AppSettings(const SettingsStore &store) : m_store(store), m_launchLanguage(appLanguage()) {}

const QList<std::pair<QString, QString>> &AppSettings::languages()
{
    static const QList<std::pair<QString, QString>> languages{
        {QStringLiteral("en"), QStringLiteral("English")},  {QStringLiteral("fr"), QStringLiteral("Français")},
        {QStringLiteral("it"), QStringLiteral("Italiano")}, {QStringLiteral("es"), QStringLiteral("Español")},
        {QStringLiteral("de"), QStringLiteral("Deutsch")},
    };
    return languages;
}

QString AppSettings::appLanguage() const
{
    const auto stored = m_store.get(Setting::appLanguage);
    for (const auto &[code, name] : languages()) {
        if (stored == code)
            return code;
    }
    // An unlisted code such as "pt" ends up as English, so the order of the list matters.
    return languages().first().first;
}

GroupingParams AppSettings::grouping() const
{
    return {m_store.get(Setting::groupSimilarity), m_store.get(Setting::groupMaxGap)};
}
