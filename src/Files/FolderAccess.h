#pragma once

#include <QByteArray>
#include <QString>
#include <optional>

// Remembers folders from one start to the next as data that only this namespace understands.
namespace FolderAccess
{
QByteArray bookmark(const QString &folder);
// Nothing when the folder isn't there now. May wait for a disk.
std::optional<QString> resolve(const QByteArray &bookmark);
// Also when its drive is away: nothing only for a folder that was deleted. May wait for a disk.
std::optional<QString> resolveAnywhere(const QByteArray &bookmark);
} // namespace FolderAccess
