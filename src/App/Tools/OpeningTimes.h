#pragma once

#include "App/Tools/Command.h"

// Opens things twice, cold and warm, and tells on the standard error how long each step took.
namespace OpeningTimes
{
// Collections of the catalog, by their names.
int collections(const Command &command);
// Folders; --subfolders with those below, --confirm confirms the suggested stars.
int folders(const Command &command);
} // namespace OpeningTimes
