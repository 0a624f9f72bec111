#pragma once

#include <QStringList>
#include <optional>

// How the program is called from a terminal. Each answers a command line that doesn't mean the window, and gives the
// status to end with then.
namespace Usage
{
std::optional<int> help(const QStringList &arguments);
// Takes what Qt has left over of the arguments, whose options it knows best.
std::optional<int> unknownOption(const QStringList &arguments);
} // namespace Usage
