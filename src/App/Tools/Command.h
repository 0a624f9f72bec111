#pragma once

#include "Photos/GroupingParams.h"

#include <QStringList>
#include <optional>

// What a command line asks of a developer mode.
struct Command {
    enum Status { Fine = 0, Failed = 1, Usage = 2 };

    QStringList arguments; // all of them, in order
    QString mode;          // the first that begins with "--native"
    QStringList files;     // plain arguments behind it, as whole paths
    GroupingParams grouping;

    // Nothing when no mode is asked for.
    static std::optional<Command> from(const QStringList &arguments);

    // What stands behind the mode, as it was written, options left out.
    QStringList names() const;
    bool has(const QString &option) const { return arguments.contains(option); }
    // What follows the option; nothing when it stands last.
    std::optional<QString> valueOf(const QString &option) const;
};
