#include "FolderAccess.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

QByteArray FolderAccess::bookmark(const QString &folder)
{
    return FileNames::toBytes(FileNames::standardized(folder));
}

std::optional<QString> FolderAccess::resolve(const QByteArray &bookmark)
{
    const QString folder = FileNames::fromBytes(bookmark);
    const auto status = folder.startsWith(u'/') ? Files::status(folder) : std::nullopt;
    return status && status->kind == FileStatus::Kind::Folder ? std::optional(folder) : std::nullopt;
}
