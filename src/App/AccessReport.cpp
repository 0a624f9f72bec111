#include "App/AccessReport.h"

#include "Files/FolderAccess.h"
#include "Photos/Setting.h"
#include "Platform/System/Files.h"

namespace
{
QString line(const QByteArray &bookmark)
{
    const std::optional<QString> folder = FolderAccess::resolve(bookmark);
    const auto entries = folder ? Files::entries(*folder) : Result<QList<FolderEntry>>(Failure{});
    const QString listing = !folder   ? QStringLiteral("-")
                            : entries ? QStringLiteral("%1 items").arg(entries->size())
                                      : entries.reason();
    const bool moved = folder && FolderAccess::bookmark(*folder) != bookmark;
    const auto truth = [](bool value) { return value ? QStringLiteral("true") : QStringLiteral("false"); };
    return QStringLiteral("%1 scoped=%2 started=%3 stale=%4 listing=%5\n")
        .arg(folder.value_or(QStringLiteral("?")), truth(folder.has_value()), truth(bool(entries)), truth(moved),
             listing);
}
} // namespace

QString accessReport(const SettingsStore &settings)
{
    QString report;
    for (const QByteArray &bookmark : settings.get(Setting::catalogRootBookmarks))
        report += line(bookmark);
    return report;
}
