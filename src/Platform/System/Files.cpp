/*
 * Reads, lists, writes, moves and deletes files through POSIX calls, and turns a failed call into
 * a Failure made from errno. The folder lists share one template that hands each visible entry to
 * a visitor; they differ in what they keep and in how often they need a stat. Writes and copies
 * fill a NewFile, sync it, give it its name and then sync the folder. A move tries a rename first
 * and falls back on copy, check and delete.
 */
#include "Files.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"
#include "Platform/System/MountPoints.h"
#include "Platform/System/NewFile.h"

#include <cerrno>
#include <cstring>
#include <dirent.h>
#include <fcntl.h>
#include <memory>
#include <sys/sendfile.h>
#include <unistd.h>

namespace
{
class Descriptor
{
public:
    explicit Descriptor(int fd) : m_fd(fd) {}
    ~Descriptor()
    {
        if (m_fd >= 0)
            ::close(m_fd);
    }
    Descriptor(const Descriptor &) = delete;
    Descriptor &operator=(const Descriptor &) = delete;
    operator int() const { return m_fd; }

private:
    const int m_fd;
};

// Reads errno, so no other system call may come between the failed one and this. A returned
// failure is built before the caller's locals are destroyed, so closing their descriptors can't
// change the reason.
Failure lastError(const QString &path)
{
    return {FileNames::nameOf(path) + QStringLiteral(": ") + QString::fromLocal8Bit(std::strerror(errno))};
}

// Without an offset, sendfile reads from the source's own position and moves it along. One call
// transfers at most 2,147,479,552 bytes, so 3 GiB take at least two rounds. What is added to the
// file beyond size isn't copied.
bool copyBytes(int from, int to, qint64 size)
{
    while (size > 0) {
        const ssize_t copied = ::sendfile(to, from, nullptr, size);
        if (copied < 0 && errno == EINTR)
            continue;
        // An early end leaves errno as it was; the caller would report some older error.
        if (copied == 0)
            errno = EIO; // the file became shorter
        if (copied <= 0)
            return false;
        size -= copied;
    }
    return true;
}

bool isRelativeLink(const QString &path)
{
    char first = 0;
    // One byte of the target shows whether it is absolute. For anything but a link readlink gives
    // -1. A dangling link answers false too and is moved like a plain file.
    return ::readlink(FileNames::toBytes(path).constData(), &first, 1) == 1 && first != '/' && Files::exists(path);
}

// The second half of a move: what can't go from its old place stays there, and only there.
Result<void> leave(const QString &from, const QString &to)
{
    const Result<void> removed = Files::remove(from);
    // A file that somebody else has deleted meanwhile counts as moved: removing the copy as well
    // would lose the last one.
    if (removed || Files::isGone(from))
        return {};
    (void)Files::remove(to);
    return removed;
}

// Which would point to nothing from another folder.
Result<void> moveLink(const QString &from, const QString &to)
{
    const QByteArray target = FileNames::toBytes(FileNames::resolved(from));
    return ::symlink(target.constData(), FileNames::toBytes(to).constData()) == 0 ? leave(from, to) : lastError(to);
}

// Calls visit(entry, descriptor of the folder) for all that isn't hidden.
template <typename Visit>
Result<void> list(const QString &folder, Visit visit)
{
    const std::unique_ptr<DIR, int (*)(DIR *)> directory(::opendir(FileNames::toBytes(folder).constData()), ::closedir);
    if (!directory)
        return lastError(folder);
    // readdir returns null at the end and on failure alike, and only errno tells them apart. It is
    // cleared after each visit too, because a visitor's failed fstatat may have set it.
    errno = 0;
    while (const dirent *entry = ::readdir(directory.get())) {
        if (entry->d_name[0] != '.')
            visit(*entry, ::dirfd(directory.get()));
        errno = 0;
    }
    if (errno != 0)
        return lastError(folder);
    return {};
}

Result<QList<FolderEntry>> list(const QString &folder, bool filesOnly)
{
    QList<FolderEntry> found;
    const Result<void> read = list(folder, [&](const dirent &entry, int directory) {
        struct stat info;
        // Flag 0 follows links, so a link to a photo counts as a regular file. An entry whose stat
        // fails, such as a dangling link, is left out without a failure.
        if ((!filesOnly || entry.d_type != DT_DIR) && ::fstatat(directory, entry.d_name, &info, 0) == 0 &&
            (!filesOnly || S_ISREG(info.st_mode)))
            found.append({FileNames::nameOf(entry), Files::statusFrom(info)});
    });
    return read ? Result<QList<FolderEntry>>(found) : read.failure();
}

// A drive that isn't connected has lost no photo.
template <typename List>
Result<List> unlessAway(const QString &folder, const List &found)
{
    if (!found.isEmpty() || !MountPoints::isWaiting(folder))
        return found;
    errno = ENODEV;
    return lastError(folder);
}

// False means that the visitor wants to stop, and each level passes it up at once. A folder that
// can't be read, or lies more than 128 levels below the start, gives true: the walk goes on beside
// it.
bool walkFolder(const QString &folder, const std::function<bool(const QString &, const FileStatus &)> &visit, int depth)
{
    constexpr int deepest = 128;
    const auto found = Files::entries(folder);
    if (!found || depth > deepest)
        return true;
    for (const FolderEntry &entry : *found) {
        const QString path = FileNames::join(folder, entry.name);
        if (!visit(path, entry.status))
            return false;
        struct stat link;
        // The entry's status follows links, so a link to a folder looks like a folder. Only lstat
        // tells, and keeps a link to a parent from leading in circles.
        const bool down = entry.status.kind == FileStatus::Kind::Folder &&
                          ::lstat(FileNames::toBytes(path).constData(), &link) == 0 && !S_ISLNK(link.st_mode);
        if (down && !walkFolder(path, visit, depth + 1))
            return false;
    }
    return true;
}
} // namespace

double Files::seconds(const timespec &time)
{
    // Near 1.7e9 seconds a double has steps of about 0.24 microseconds, so nanoseconds are
    // rounded; equal times still give equal doubles.
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

FileStatus Files::statusFrom(const struct stat &info)
{
    FileStatus status;
    status.kind = S_ISREG(info.st_mode)   ? FileStatus::Kind::File
                  : S_ISDIR(info.st_mode) ? FileStatus::Kind::Folder
                                          : FileStatus::Kind::Other;
    status.size = info.st_size;
    status.modified = seconds(info.st_mtim);
    status.device = info.st_dev;
    status.inode = info.st_ino;
    return status;
}

std::optional<FileStatus> Files::status(const QString &path)
{
    struct stat info;
    if (::stat(FileNames::toBytes(path).constData(), &info) != 0)
        return std::nullopt;
    return statusFrom(info);
}

bool Files::exists(const QString &path)
{
    return status(path).has_value();
}

bool Files::isGone(const QString &path)
{
    struct stat info;
    // lstat looks at the link itself: a dangling one isn't gone, although exists answers false.
    // ENOTDIR means that something above it in the path is no folder.
    return ::lstat(FileNames::toBytes(path).constData(), &info) != 0 && (errno == ENOENT || errno == ENOTDIR);
}

bool Files::isWritable(const QString &path)
{
    return ::access(FileNames::toBytes(path).constData(), W_OK) == 0;
}

Result<QList<FolderEntry>> Files::regularFiles(const QString &folder)
{
    const auto found = list(folder, true);
    return found ? unlessAway(folder, *found) : found;
}

Result<QStringList> Files::regularNames(const QString &folder)
{
    QStringList names;
    const Result<void> read = list(folder, [&](const dirent &entry, int directory) {
        // Not every file system says in its list what is a file, and none says it of a link.
        struct stat info;
        const bool isUnsure = entry.d_type == DT_LNK || entry.d_type == DT_UNKNOWN;
        if (entry.d_type == DT_REG ||
            (isUnsure && ::fstatat(directory, entry.d_name, &info, 0) == 0 && S_ISREG(info.st_mode)))
            names.append(FileNames::nameOf(entry));
    });
    return read ? unlessAway(folder, names) : read.failure();
}

Result<QList<FolderEntry>> Files::entries(const QString &folder)
{
    return list(folder, false);
}

void Files::walk(const QString &folder, const std::function<bool(const QString &, const FileStatus &)> &visit)
{
    walkFolder(folder, visit, 0);
}

Result<QByteArray> Files::read(const QString &path, qint64 atMost)
{
    const Descriptor file(::open(FileNames::toBytes(path).constData(), O_RDONLY | O_CLOEXEC));
    struct stat info;
    if (file < 0 || ::fstat(file, &info) != 0)
        return lastError(path);
    // The size is taken once: bytes added later aren't read, and if the file shrinks, truncate
    // cuts off the uninitialized rest. With atMost 4096, a file of 10 MB gives its first 4096
    // bytes.
    QByteArray bytes(std::min<qint64>(info.st_size, atMost), Qt::Uninitialized);
    qint64 have = 0;
    while (have < bytes.size()) {
        const ssize_t got = ::read(file, bytes.data() + have, bytes.size() - have);
        if (got < 0 && errno == EINTR)
            continue;
        if (got < 0)
            return lastError(path);
        if (got == 0)
            break;
        have += got;
    }
    bytes.truncate(have);
    return bytes;
}

Result<void> Files::writeAtomically(const QString &path, const QByteArray &bytes)
{
    // Replacing the path itself would turn a link into a plain file; this way the link stays and
    // its target gets the bytes.
    const QString target = exists(path) ? FileNames::resolved(path) : path;
    NewFile fresh(target, 0600);
    struct stat old;
    const mode_t mode = ::stat(FileNames::toBytes(target).constData(), &old) == 0 ? old.st_mode & 07777 : 0644;
    // The sync has to come before replace: otherwise a crash could leave the name with a file
    // whose bytes never reached the disk.
    if (fresh.file() < 0 || !FileWriting::writeAll(fresh.file(), bytes) || ::fchmod(fresh.file(), mode) != 0 ||
        ::fsync(fresh.file()) != 0 || !fresh.replace())
        return lastError(path);
    FileWriting::syncFolder(FileNames::folderOf(target));
    return {};
}

Result<void> Files::makeFolder(const QString &path)
{
    const QByteArray bytes = FileNames::toBytes(path);
    // EEXIST may also mean a file of that name, hence the look at the kind. The default status is
    // a File, so an unreadable path fails as well.
    if (::mkdir(bytes.constData(), 0777) == 0 || errno == EEXIST)
        return status(path).value_or(FileStatus{}).kind == FileStatus::Kind::Folder ? Result<void>() : lastError(path);
    const QString parent = FileNames::folderOf(path);
    if (errno != ENOENT || parent.isEmpty() || parent == path)
        return lastError(path);
    // For /a/b/c with only /a present, mkdir fails with ENOENT, this call makes /a/b, and the
    // mkdir below then makes c.
    if (const auto made = makeFolder(parent); !made)
        return made;
    return ::mkdir(bytes.constData(), 0777) == 0 || errno == EEXIST ? Result<void>() : lastError(path);
}

Result<void> Files::moveWithoutReplacing(const QString &from, const QString &to)
{
    if (isRelativeLink(from) && FileNames::folderOf(from) != FileNames::folderOf(to))
        return moveLink(from, to);
    if (FileWriting::renameWithoutReplacing(FileNames::toBytes(from).constData(), FileNames::toBytes(to).constData()))
        return {};
    // Only for EXDEV, two paths on different file systems, does a copy help.
    if (errno != EXDEV)
        return lastError(to);
    const auto before = status(from);
    if (const auto copied = copyWithoutReplacing(from, to); !copied)
        return copied;
    // The copy counts only if the source has the same status before and after it. If the source
    // has vanished, leave accepts that and the copy stays.
    if (const auto now = status(from); !now || now == before)
        return leave(from, to);
    // What another program wrote meanwhile may not be in the copy.
    (void)remove(to);
    // The remove above may have changed errno.
    errno = EBUSY;
    return lastError(from);
}

Result<void> Files::copyWithoutReplacing(const QString &from, const QString &to)
{
    const Descriptor source(::open(FileNames::toBytes(from).constData(), O_RDONLY | O_CLOEXEC));
    struct stat info;
    if (source < 0 || ::fstat(source, &info) != 0)
        return lastError(from);
    NewFile fresh(to, 0600);
    if (fresh.file() < 0 || !copyBytes(source, fresh.file(), info.st_size))
        return lastError(to);
    FileWriting::copyAttributes(source, fresh.file(), info);
    const timespec times[2] = {info.st_atim, info.st_mtim};
    if (::futimens(fresh.file(), times) != 0)
        errno = 0; // some drives have no times that can be set
    if (::fsync(fresh.file()) != 0 || !fresh.settle())
        return lastError(to);
    FileWriting::syncFolder(FileNames::folderOf(to));
    return {};
}

Result<void> Files::remove(const QString &path)
{
    return ::unlink(FileNames::toBytes(path).constData()) == 0 ? Result<void>() : lastError(path);
}
