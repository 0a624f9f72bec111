#pragma once

#include "App/Tools/Command.h"
#include "Platform/System/Result.h"

#include <QJsonObject>

// Shows what the rules for further keepers change in the bursts of an analysed folder: each photo of a burst as it is
// judged without them and with them, beside what was stored last. Reads the stored measurements, and writes nothing.
namespace BurstAudit
{
Result<QJsonObject> compare(const QString &folder, const GroupingParams &params);
// Prints a line for each folder.
int run(const Command &command);
} // namespace BurstAudit
