/*
 * Lists one folder in a single pass, sorting the visible entries into folders, wanted files and
 * names that couldn't be examined. The type from the directory entry decides where it can, and
 * fstatat is asked for the rest.
 */
#include "FolderListing.h"

#include "Platform/System/FileNames.h"

#include <cerrno>
#include <cstring>
#include <dirent.h>
#include <fcntl.h>
#include <memory>

namespace
{
void take(FolderListing &listing, const dirent &entry, int directory,
          const std::function<bool(const QString &)> &isWanted)
{
    const QString name = FileNames::nameOf(entry);
    const bool mayBeFile = entry.d_type == DT_REG || entry.d_type == DT_UNKNOWN;
    if (entry.d_type == DT_DIR)
        listing.folders.append(name);
    // A known file is tested by name first, which spares a stat for each unwanted one. Where the
    // type is unknown, the name is tested only after the stat has shown a regular file.
    if (!mayBeFile || (entry.d_type == DT_REG && !isWanted(name)))
        return;
    struct stat info;
    if (::fstatat(directory, entry.d_name, &info, AT_SYMLINK_NOFOLLOW) != 0) {
        // ENOENT means that the entry was deleted since it was listed.
        if (errno != ENOENT)
            listing.unclear.append(name);
    } else if (S_ISDIR(info.st_mode)) {
        listing.folders.append(name);
    } else if (S_ISREG(info.st_mode) && (entry.d_type == DT_REG || isWanted(name))) {
        listing.files.append({name, Files::statusFrom(info)});
    }
}
} // namespace

FolderListing FolderListing::read(const QString &folder, const std::function<bool(const QString &name)> &isWanted)
{
    FolderListing listing;
    const std::unique_ptr<DIR, int (*)(DIR *)> directory(::opendir(FileNames::toBytes(folder).constData()), ::closedir);
    errno = directory ? 0 : errno;
    while (const dirent *entry = directory ? ::readdir(directory.get()) : nullptr) {
        if (entry->d_name[0] != '.')
            take(listing, *entry, ::dirfd(directory.get()), isWanted);
        errno = 0;
    }
    if (errno != 0) {
        const bool isGone = !directory && (errno == ENOENT || errno == ENOTDIR);
        // Drops what was found so far, so that a listing cut short by an error can't pass for a
        // whole one.
        listing = {.state = isGone ? State::Gone : State::Unreadable,
                   .reason = QString::fromLocal8Bit(std::strerror(errno))};
    }
    return listing;
}
