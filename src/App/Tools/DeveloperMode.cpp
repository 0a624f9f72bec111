/*
 * Turns a command line into one call of a tool and its exit status. An --edit-check argument is
 * looked for first and goes to editCheck with the whole list; otherwise Command::from picks out
 * the mode and the table is searched for its name. Whatever is found runs inside withoutDisplay,
 * which keeps an application alive around it.
 */
#include "App/Tools/DeveloperMode.h"

#include "App/Tools/AnalysisModes.h"
#include "App/Tools/BurstAudit.h"
#include "App/Tools/CatalogModes.h"
#include "App/Tools/CompileModel.h"
#include "App/Tools/EditCheck.h"
#include "App/Tools/OpenDate.h"
#include "App/Tools/OpeningTimes.h"
#include "App/Tools/PeopleModes.h"
#include "App/Tools/PhotoChecks.h"
#include "App/Tools/TimingClick.h"
#include "Platform/System/FileNames.h"

#include <QGuiApplication>
#include <cstdio>

namespace
{
struct Mode {
    const char *name;
    int (*run)(const Command &);
};

constexpr Mode modes[] = {
    {"--native-analyze", AnalysisModes::analyze},
    {"--native-rescore", AnalysisModes::rescore},
    {"--native-eval-taste", AnalysisModes::evaluateTaste},
    {"--native-open-date", openDate},
    {"--native-train-taste", AnalysisModes::trainTaste},
    {"--native-click", TimingClick::send},
    {"--native-burst-audit", BurstAudit::run},
    {"--native-time-open", OpeningTimes::folders},
    {"--native-time-collection", OpeningTimes::collections},
    {"--native-people", PeopleModes::find},
    {"--native-people-sheet", PeopleModes::drawSheet},
    {"--native-sidecar-check", PhotoChecks::sidecars},
    {"--native-compile-model", compileModel},
    {"--native-look-check", PhotoChecks::looks},
    {"--native-upright-check", PhotoChecks::uprights},
    {"--native-auto-edit-time", PhotoChecks::autoEditTime},
    {"--native-duplicates", CatalogModes::duplicates},
    {"--native-topics-tag", CatalogModes::findTopics},
    {"--native-topics", CatalogModes::topicsOf},
};

// An application without a display, for as long as the mode runs.
template <typename Run>
int withoutDisplay(Run run)
{
    // Has to be set before the application is constructed, since Qt chooses its platform plugin
    // there.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    // The application refers to the count and the array for as long as it lives, so both are
    // locals declared before it.
    int count = 1;
    char name[] = "quirn";
    char *values[] = {name, nullptr};
    const QGuiApplication application(count, values);
    return run();
}
} // namespace

std::optional<int> runDeveloperMode(const QStringList &arguments)
{
    if (arguments.contains(QStringLiteral("--edit-check")))
        return withoutDisplay([&] { return editCheck(arguments); });
    const std::optional<Command> command = Command::from(arguments);
    if (!command)
        return std::nullopt;
    for (const Mode &mode : modes) {
        // Whole names are compared, so --native-people-sheet isn't taken for --native-people and
        // the order of the table doesn't matter.
        if (command->mode == QLatin1StringView(mode.name))
            return withoutDisplay([&] { return mode.run(*command); });
    }
    fprintf(stderr, "unknown option %s\n", FileNames::toBytes(command->mode).constData());
    return Command::Usage;
}
