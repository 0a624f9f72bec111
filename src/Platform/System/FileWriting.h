#pragma once

#include <QByteArrayView>
#include <QString>
#include <sys/stat.h>

// The steps that all safe ways to write a file share.
namespace FileWriting
{
// All of the bytes at the file's current place; after a failure errno says why.
bool writeAll(int file, QByteArrayView bytes);
// The new name of a file in this folder has to survive a power cut as well.
void syncFolder(const QString &folder);
// Owner, mode, extended attributes and access lists, as far as the drive has them and the user may set them.
void copyAttributes(int from, int to, const struct stat &info);
// Fails with EEXIST where there is something already, also on cards and network drives that know no safe way for it.
bool renameWithoutReplacing(const char *from, const char *to);
} // namespace FileWriting
