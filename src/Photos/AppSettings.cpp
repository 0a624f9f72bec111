#include "AppSettings.h"

#include "Platform/System/SettingsStore.h"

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

bool AppSettings::boolean(const QString &key, bool otherwise) const
{
    return m_store.boolean(key).value_or(otherwise);
}

QString AppSettings::appLanguage() const
{
    const auto stored = m_store.text(QStringLiteral("appLanguage"));
    for (const auto &[code, name] : languages()) {
        if (stored == code)
            return code;
    }
    return languages().first().first;
}

GroupingParams AppSettings::grouping() const
{
    GroupingParams params;
    params.similarity = m_store.number(QStringLiteral("groupSimilarity")).value_or(params.similarity);
    params.maxGap = m_store.number(QStringLiteral("groupMaxGap")).value_or(params.maxGap);
    return params;
}
