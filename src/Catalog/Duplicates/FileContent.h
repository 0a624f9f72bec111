#pragma once

#include "Platform/System/Files.h"

#include <stop_token>

// What is asked of photo files before one of them may count as another's copy. Everything waits for a disk.
namespace FileContent
{
// SHA-256 in hexadecimal digits; empty when not all of the file could be read.
QString hash(const QString &path, std::stop_token stop = {});
bool isReadable(const QString &path);
// Whether both hold the same bytes. False when either can't be read to its end.
bool isSame(const QString &a, const QString &b);
// Whether both paths lead to one file: then there is no copy, and nothing may go.
bool isOneFile(const FileStatus &a, const FileStatus &b);
} // namespace FileContent
