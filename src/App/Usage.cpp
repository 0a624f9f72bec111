/*
 * Answers --help and refuses options. Both functions return an exit code when they have printed
 * something, and nothing when the program may go on.
 */
#include "App/Usage.h"

#include "App/Tools/Command.h"
#include "Platform/System/FileNames.h"

#include <algorithm>
#include <cstdio>

namespace
{
constexpr const char *usage =
    "usage: quirn [FOLDER | PHOTO]\n"
    "\n"
    "Opens the folder, or the photo in its folder. Without one, the folder that was open last.\n";
} // namespace

std::optional<int> Usage::help(const QStringList &arguments)
{
    if (!arguments.contains(QStringLiteral("--help")) && !arguments.contains(QStringLiteral("-h")))
        return {};
    fputs(usage, stdout);
    return Command::Fine;
}

std::optional<int> Usage::unknownOption(const QStringList &arguments)
{
    // A lone dash is no option. The help options count as unknown here, so help has to be asked
    // first.
    const auto isOption = [](const QString &argument) { return argument.size() > 1 && argument.startsWith(u'-'); };
    const auto option = std::find_if(arguments.begin(), arguments.end(), isOption);
    if (option == arguments.end())
        return {};
    fprintf(stderr, "quirn: unknown option %s\n%s", FileNames::toBytes(*option).constData(), usage);
    return Command::Usage;
}
