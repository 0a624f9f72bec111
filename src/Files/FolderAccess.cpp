#include "FolderAccess.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

// A missing folder was deleted if the nearest one above can be written and holds something: an empty one may wait for
// its drive.
static bool isDeleted(const QString &folder)
{
    QString above = folder;
    while (above.size() > 1 && Files::isGone(above))
        above = FileNames::folderOf(above);
    const auto beside = Files::entries(above);
    return above != folder && Files::isWritable(above) && beside && !beside->isEmpty();
}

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

std::optional<QString> FolderAccess::resolveAnywhere(const QByteArray &bookmark)
{
    const QString folder = FileNames::fromBytes(bookmark);
    const auto wasDeleted = [folder](const auto &) { return isDeleted(folder); };
    const bool isGone = HangingDrives::instance()->ask(folder, wasDeleted).value_or(false);
    return folder.startsWith(u'/') && !isGone ? std::optional(folder) : std::nullopt;
}
