#include "FolderAccess.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

QByteArray FolderAccess::bookmark(const QString &folder)
{
    return FileNames::toBytes(FileNames::standardized(folder));
}

std::optional<QString> FolderAccess::resolve(const QByteArray &bookmark)
{
    const QString folder = FileNames::fromBytes(bookmark);
    const auto isThere = [folder](const auto &) {
        const auto status = Files::status(folder);
        return status && status->kind == FileStatus::Kind::Folder;
    };
    const bool isFound = folder.startsWith(u'/') && HangingDrives::instance()->ask(folder, isThere).value_or(false);
    return isFound ? std::optional(folder) : std::nullopt;
}
