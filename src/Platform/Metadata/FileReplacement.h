#pragma once

#include "Platform/Metadata/ByteSource.h"
#include "Platform/Metadata/FilePiece.h"
#include "Platform/System/Files.h"

#include <functional>

// Puts new contents in the place of a photo in one step: whatever happens, the path holds the whole old file or the
// whole new one. Owner, mode, extended attributes and access lists stay; a symbolic link stays a link.
namespace FileReplacement
{
// `old` is the file as it was read: when another program changed it since, nothing is written. `isSound` looks at the
// finished file before it takes the old one's place. Answers the new file's status.
Result<FileStatus> replace(const QString &path, const ByteSource &old, const QList<FilePiece> &pieces,
                           const std::function<bool(const ByteSource &)> &isSound);
// A file that isn't there yet; one that another program made meanwhile stays.
Result<void> create(const QString &path, const QByteArray &bytes);
} // namespace FileReplacement
