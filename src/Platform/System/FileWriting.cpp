#include "FileWriting.h"

#include "Platform/System/FileNames.h"

#include <QList>
#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <sys/stat.h>
#include <sys/xattr.h>
#include <unistd.h>

bool FileWriting::writeAll(int file, QByteArrayView bytes)
{
    while (!bytes.isEmpty()) {
        const ssize_t written = ::write(file, bytes.data(), size_t(bytes.size()));
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return false;
        bytes = bytes.sliced(written);
    }
    return true;
}

void FileWriting::syncFolder(const QString &folder)
{
    const int opened = ::open(FileNames::toBytes(folder).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (opened < 0)
        return;
    ::fsync(opened);
    ::close(opened);
}

bool FileWriting::renameWithoutReplacing(const char *from, const char *to)
{
    if (::renameat2(AT_FDCWD, from, AT_FDCWD, to, RENAME_NOREPLACE) == 0)
        return true;
    if (errno != EINVAL && errno != ENOSYS)
        return false;
    // Without the flag, a second name can't replace anything either.
    if (::link(from, to) == 0)
        return ::unlink(from) == 0;
    if (errno != EPERM && errno != ENOSYS && errno != EOPNOTSUPP)
        return false;
    // And without second names, an empty file of ours keeps the place free.
    const int place = ::open(to, O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (place < 0)
        return false;
    ::close(place);
    if (::rename(from, to) == 0)
        return true;
    const int reason = errno;
    ::unlink(to);
    errno = reason;
    return false;
}

void FileWriting::copyAttributes(int from, int to, const struct stat &info)
{
    // The owner comes first, as a change of owner clears bits of the mode. Who isn't root can't give files away.
    if (info.st_uid != ::geteuid() || info.st_gid != ::getegid()) {
        if (::fchown(to, info.st_uid, info.st_gid) != 0 && ::fchown(to, -1, info.st_gid) != 0)
            errno = 0;
    }
    QByteArray names(std::max<ssize_t>(::flistxattr(from, nullptr, 0), 0), Qt::Uninitialized);
    names.resize(std::max<ssize_t>(::flistxattr(from, names.data(), names.size()), 0));
    for (const QByteArray &name : names.split('\0')) {
        const ssize_t size = name.isEmpty() ? -1 : ::fgetxattr(from, name.constData(), nullptr, 0);
        QByteArray value(std::max<ssize_t>(size, 0), Qt::Uninitialized);
        if (size >= 0 && ::fgetxattr(from, name.constData(), value.data(), value.size()) == size)
            ::fsetxattr(to, name.constData(), value.constData(), value.size(), 0);
    }
    if (::fchmod(to, info.st_mode & 07777) != 0)
        errno = 0; // some drives have no modes
}
