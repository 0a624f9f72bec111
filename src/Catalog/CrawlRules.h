#pragma once

#include <QStringList>

// Which folders the catalog never enters. Paths are relative to the folder in which their volume begins.
namespace CrawlRules
{
// The system's own folders, on the volume that begins at "/", unless the root itself lies in one.
bool isOffLimits(const QString &path, const QString &root, const QString &mount);
// What other programs keep: their code, their own picture collections.
bool isSkipped(const QString &folderName);
// Such a folder is skipped when it holds a file named CacheMark.
bool mayBeCache(const QString &folderName);
inline const QString CacheMark = QStringLiteral("CACHEDIR.TAG");

// Whether one of these paths is the folder or lies above it.
bool isCovered(const QString &folder, const QStringList &by);
bool isBelow(const QString &path, const QString &folder);
} // namespace CrawlRules
