#pragma once

#include <QString>

// Drives with a fixed place in the file system.
namespace MountPoints
{
// Whether the folder is the place of a drive that isn't connected now: it is empty then, and looks like any other.
bool isWaiting(const QString &folder, const QString &table = QStringLiteral("/etc/fstab"));
} // namespace MountPoints
