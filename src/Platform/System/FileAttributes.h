#pragma once

#include <QByteArray>
#include <QString>

// The values that desktops keep with a file instead of in it.
namespace FileAttributes
{
// Empty when there is none. May wait for a disk.
QByteArray read(const QString &path, const char *name);
} // namespace FileAttributes
