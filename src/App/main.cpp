#include "App/AccessReport.h"
#include "App/OnboardingPictures.h"
#include "App/OpenFileLimit.h"
#include "App/Program.h"
#include "App/QtSettings.h"
#include "App/RunningInstance.h"
#include "App/Tools/Command.h"
#include "App/Tools/DeveloperMode.h"
#include "App/Tools/DumpGroups.h"
#include "App/Tools/EndInTime.h"
#include "App/Tools/Interrupt.h"
#include "App/Translations.h"
#include "App/Usage.h"

#include "Photos/AppSettings.h"
#include "Platform/System/Directories.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/MemoryPools.h"
#include "Platform/System/Threads.h"

#include <QGuiApplication>
#include <cstdio>

namespace
{
QStringList texts(int argc, char **argv)
{
    QStringList arguments;
    for (int i = 0; i < argc; ++i)
        arguments.append(FileNames::fromBytes(argv[i]));
    return arguments;
}

int drawOnboarding(Program &program, const QString &folder)
{
    const auto written = writeOnboardingPictures(program.engine(), FileNames::standardized(folder));
    if (!written)
        fprintf(stderr, "quirn: %s\n", qPrintable(written.reason()));
    return written ? 0 : 1;
}
} // namespace

int main(int argc, char **argv)
{
    raiseOpenFileLimit();
    limitMemoryPools();
    const QStringList arguments = texts(argc, argv);
    if (const std::optional<int> status = Usage::help(arguments))
        return *status;
    if (const std::optional<int> status = runDeveloperMode(arguments))
        return *status;
    const Command command{.arguments = arguments};
    if (command.has(QStringLiteral("--check-access"))) {
        const SettingsStore settings(Directories::settingsFile());
        fputs(FileNames::toBytes(accessReport(settings)).constData(), stdout);
        return 0;
    }
    if (const auto folder = command.valueOf(QStringLiteral("--dump-groups"))) {
        QCoreApplication application(argc, argv);
        const SettingsStore settings(Directories::settingsFile());
        installTranslations(AppSettings(settings).launchLanguage(), &application);
        return dumpGroups(*folder, arguments);
    }
    const std::optional<QString> pictures = command.valueOf(QStringLiteral("--render-onboarding"));
    if (pictures) {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_QUICK_BACKEND", "software");
        qputenv("QT_SCALE_FACTOR", "2");
    }
    QtSettings::choose();
    // Logging out and Ctrl+C in a terminal end programs by a signal: the last decisions have to reach the disk then.
    // It comes before the application, whose end waits for the workers.
    const Interrupt interrupt;
    QGuiApplication application(argc, argv);
    QGuiApplication::setApplicationName(QStringLiteral("quirn"));
    QGuiApplication::setApplicationDisplayName(QStringLiteral("Quirn"));
    auto start = std::make_unique<HeadStart>();
    QGuiApplication::setDesktopFileName(QStringLiteral("quirn"));

    const std::stop_callback quit(interrupt.token(),
                                  [] { Threads::onMain([] { QCoreApplication::exit(); }); }); // without questions
    const QStringList remaining = texts(argc, argv); // Qt has taken out its own options, values included
    if (const std::optional<int> status = pictures ? std::nullopt : Usage::unknownOption(remaining))
        return *status;
    RunningInstance instance;
    if (!pictures && instance.takes(Program::folderOf(remaining)))
        return 0;
    Program program(remaining, std::move(start));
    if (pictures)
        return drawOnboarding(program, *pictures);
    QObject::connect(&instance, &RunningInstance::called, &application,
                     [&](const QString &folder) { program.comeForward(folder); });
    const int status = program.open() ? application.exec() : 1;
    program.finish();
    endInTime(status);
    return status;
}
