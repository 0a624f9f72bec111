/*
 * Turns the program's arguments into a Command, or into nothing if none begins with "--native".
 * from() collects the files behind the mode and then reads the grouping options through number()
 * and valueOf(), with the defaults of the Command where they give no finite number.
 */
#include "App/Tools/Command.h"

#include "Platform/System/FileNames.h"

#include <algorithm>
#include <cmath>

namespace
{
const QString Similarity = QStringLiteral("--similarity");
const QString MaxGap = QStringLiteral("--max-gap");
const QString Rescore = QStringLiteral("--rescore");

double number(const Command &command, const QString &option, double usual)
{
    bool isNumber = false;
    const double value = command.valueOf(option).value_or(QString()).toDouble(&isNumber);
    return isNumber && std::isfinite(value) ? value : usual;
}
} // namespace

std::optional<Command> Command::from(const QStringList &arguments)
{
    const auto mode = std::find_if(arguments.cbegin(), arguments.cend(), [](const QString &argument) {
        return argument.startsWith(QStringLiteral("--native"));
    });
    if (mode == arguments.cend())
        return std::nullopt;
    Command command{.arguments = arguments, .mode = *mode};
    const QStringList withValue = {Similarity, MaxGap, Rescore};
    for (auto argument = mode + 1; argument != arguments.cend(); ++argument) {
        // The word after such an option is its value, not a file: "--max-gap 5 /a" leaves "/a"
        // alone. The word right behind the mode has no option before it.
        const bool isValue = argument != mode + 1 && withValue.contains(argument[-1]);
        if (!argument->startsWith(QStringLiteral("--")) && !isValue)
            command.files.append(FileNames::standardized(*argument));
    }
    command.grouping.similarity = number(command, Similarity, command.grouping.similarity);
    command.grouping.maxGap = number(command, MaxGap, command.grouping.maxGap);
    return command;
}

QStringList Command::names() const
{
    // The words as they were typed, while the files are standardized.
    QStringList names = arguments.mid(arguments.indexOf(mode) + 1);
    names.removeIf([](const QString &name) { return name.startsWith(u'-'); });
    return names;
}

std::optional<QString> Command::valueOf(const QString &option) const
{
    const qsizetype place = arguments.indexOf(option);
    // An option at the very end has no value.
    return place >= 0 && place + 1 < arguments.size() ? std::optional(arguments[place + 1]) : std::nullopt;
}
