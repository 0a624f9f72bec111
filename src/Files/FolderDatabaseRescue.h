#pragma once

#include "Platform/System/Result.h"

#include <QString>

// The rescue of a photo folder's database. Decisions and edits that can't be read any more come back from PhotoPlaces,
// which keeps them a second time, as far as the photos are still there. For workers.
namespace FolderDatabaseRescue
{
bool isDamaged(const QString &database);
// Answers where the damaged one is kept; nowhere when another computer has mended it meanwhile.
Result<QString> rescue(const QString &database);
} // namespace FolderDatabaseRescue
