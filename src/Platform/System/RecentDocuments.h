#pragma once

#include "Platform/System/Result.h"

#include <QString>

// The list of what was opened lately that the programs of a desktop share. File managers and choosers show it.
namespace RecentDocuments
{
// Notes the folder there. Waits for the disk.
Result<void> add(const QString &folder);
} // namespace RecentDocuments
