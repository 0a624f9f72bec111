/*
 * Finds out why a folder can't be opened by trying it, then sorts the error into gone, failing or
 * forbidden. For a forbidden one it names the folder that bars the way and its owner, and give can
 * then widen the owner's rights on that same folder.
 */
#include "FolderRights.h"

#include "Platform/System/FileNames.h"

#include <cerrno>
#include <cstring>
#include <dirent.h>
#include <pwd.h>
#include <sys/stat.h>
#include <unistd.h>

namespace
{
QString nameOf(uid_t user)
{
    // If the entry doesn't fit or the user is unknown, found stays null and the number serves as
    // the name.
    char buffer[4096];
    passwd entry;
    passwd *found = nullptr;
    ::getpwuid_r(user, &entry, buffer, sizeof buffer, &found);
    return found ? QString::fromLocal8Bit(found->pw_name) : QString::number(user);
}

// 0, or what the system says.
int openingError(const QString &folder)
{
    DIR *opened = ::opendir(FileNames::toBytes(folder).constData());
    const int error = opened ? 0 : errno;
    if (opened)
        ::closedir(opened);
    return error;
}
} // namespace

FolderRights FolderRights::of(const QString &folder)
{
    const int error = openingError(folder);
    if (error == 0 && ::access(FileNames::toBytes(folder).constData(), X_OK) == 0)
        return {};
    if (error == ENOENT || error == ENOTDIR)
        return {Gone, folder};
    if (error != 0 && error != EACCES && error != EPERM)
        return {.kind = Failing, .folder = folder, .reason = QString::fromLocal8Bit(::strerror(error))};
    // Nobody can look at what lies in a folder that may not be entered: that one is to blame.
    struct stat status;
    QString barred = folder;
    // stat needs the right to enter the folders above, not the folder itself. If /a/b may not be
    // entered, stat fails for /a/b/c and works for /a/b, which is the one to name.
    while (barred.size() > 1 && ::stat(FileNames::toBytes(barred).constData(), &status) != 0)
        barred = FileNames::folderOf(barred);
    if (::stat(FileNames::toBytes(barred).constData(), &status) != 0)
        return {.kind = Failing, .folder = folder, .reason = QString::fromLocal8Bit(::strerror(errno))};
    return {Forbidden, barred, nameOf(status.st_uid), status.st_uid == ::geteuid()};
}

Result<void> FolderRights::give() const
{
    const QByteArray path = FileNames::toBytes(folder);
    struct stat status;
    // Adds the owner's read and enter bits and keeps the others: 0640 becomes 0740.
    if (::stat(path.constData(), &status) == 0 &&
        ::chmod(path.constData(), (status.st_mode & 07777) | S_IRUSR | S_IXUSR) == 0)
        return {};
    return Failure{QString::fromLocal8Bit(::strerror(errno))};
}
