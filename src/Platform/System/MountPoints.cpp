#include "MountPoints.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <memory>
#include <mntent.h>

bool MountPoints::isWaiting(const QString &folder, const QString &table)
{
    const QString place = FileNames::resolved(folder);
    const std::unique_ptr<FILE, int (*)(FILE *)> list(::setmntent(FileNames::toBytes(table).constData(), "re"),
                                                      &::endmntent);
    char buffer[4096];
    mntent entry;
    bool isListed = false;
    while (list && !isListed && ::getmntent_r(list.get(), &entry, buffer, sizeof buffer))
        isListed = place == FileNames::standardized(FileNames::fromBytes(entry.mnt_dir)); // some end in a slash
    if (!isListed)
        return false;
    const auto here = Files::status(folder);
    const auto above = Files::status(FileNames::folderOf(place));
    return here && above && here->device == above->device;
}
