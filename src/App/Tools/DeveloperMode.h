#pragma once

#include <QStringList>
#include <optional>

// Runs what a "--native-..." argument asks for, without a window or a display, and answers the exit status: 0 done,
// 1 the work failed, 2 a wrong command. Nothing when no argument asks. To be called before there is an application.
std::optional<int> runDeveloperMode(const QStringList &arguments);
