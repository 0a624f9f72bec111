#include "FileReplacement.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"

#include <QCoreApplication>
#include <QUuid>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <sys/xattr.h>
#include <unistd.h>

namespace
{
Failure lastError()
{
    return {QString::fromLocal8Bit(std::strerror(errno))};
}

// The new file. While it is written it has no name where the file system allows that, so that a crash leaves nothing.
class NewFile
{
public:
    // The system takes the user's mask from the mode.
    NewFile(const QString &target, mode_t mode)
        : m_name(FileNames::toBytes(FileNames::join(
              FileNames::folderOf(target), QStringLiteral(".pickframe-%1.%2")
                                               .arg(QUuid::createUuid().toString(QUuid::WithoutBraces).toUpper(),
                                                    target.mid(target.lastIndexOf(u'.') + 1)))))
    {
        const QByteArray folder = FileNames::toBytes(FileNames::folderOf(target));
        m_file = ::open(folder.constData(), O_TMPFILE | O_RDWR | O_CLOEXEC, mode);
        if (m_file >= 0)
            return;
        m_file = ::open(m_name.constData(), O_RDWR | O_CREAT | O_EXCL | O_CLOEXEC | O_NOFOLLOW, mode);
        m_named = m_file >= 0;
    }
    ~NewFile()
    {
        if (m_file >= 0)
            ::close(m_file);
        if (m_named)
            ::unlink(m_name.constData());
    }
    NewFile(const NewFile &) = delete;
    NewFile &operator=(const NewFile &) = delete;

    int file() const { return m_file; }
    QString path() const { return QStringLiteral("/proc/self/fd/%1").arg(m_file); }
    // Gives the file a name that nobody may have yet.
    bool settle(const QByteArray &name)
    {
        if (!m_named)
            return link(name);
        m_named = !FileWriting::renameWithoutReplacing(m_name.constData(), name.constData());
        return !m_named;
    }
    bool replace(const QByteArray &target)
    {
        if (!m_named && !link(m_name))
            return false;
        m_named = true;
        if (::rename(m_name.constData(), target.constData()) != 0)
            return false;
        m_named = false;
        return true;
    }

private:
    bool link(const QByteArray &name) const
    {
        return ::linkat(AT_FDCWD, path().toLatin1().constData(), AT_FDCWD, name.constData(), AT_SYMLINK_FOLLOW) == 0;
    }

    const QByteArray m_name;
    int m_file = -1;
    bool m_named = false;
};

bool copyThroughMemory(int to, const ByteSource &old, qint64 from, qint64 length)
{
    constexpr qint64 step = 4 << 20;
    for (; length > 0; from += step, length -= step) {
        const auto bytes = old.read(from, std::min(step, length));
        if (!bytes) {
            errno = EIO;
            return false;
        }
        if (!FileWriting::writeAll(to, *bytes))
            return false;
    }
    return true;
}

bool copyRange(int to, const ByteSource &old, qint64 from, qint64 length)
{
    while (length > 0) {
        loff_t at = from;
        const ssize_t copied = ::copy_file_range(old.descriptor(), &at, to, nullptr, length, 0);
        if (copied <= 0) // not every file system can: memory always does
            return copyThroughMemory(to, old, from, length);
        from += copied;
        length -= copied;
    }
    return true;
}

void copyAttributes(int from, int to, const struct stat &info)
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

} // namespace

Result<FileStatus> FileReplacement::replace(const QString &path, const ByteSource &old, const QList<FilePiece> &pieces,
                                            const std::function<bool(const ByteSource &)> &isSound)
{
    const QString resolved = FileNames::resolved(path);
    const QByteArray target = FileNames::toBytes(resolved);
    struct stat before;
    // A rename would pass over the photo's own write protection.
    if (::fstat(old.descriptor(), &before) != 0 || ::faccessat(AT_FDCWD, target.constData(), W_OK, AT_EACCESS) != 0)
        return lastError();
    NewFile fresh(resolved, 0600);
    if (fresh.file() < 0)
        return lastError();
    qint64 size = 0;
    for (const FilePiece &piece : pieces) {
        if (!FileWriting::writeAll(fresh.file(), piece.bytes) ||
            !copyRange(fresh.file(), old, piece.from, piece.length))
            return lastError();
        size += piece.size();
    }
    copyAttributes(old.descriptor(), fresh.file(), before);
    struct stat written;
    if (::fsync(fresh.file()) != 0 || ::fstat(fresh.file(), &written) != 0)
        return lastError();
    const auto check = ByteSource::open(fresh.path());
    if (written.st_size != size || !check || !isSound(*check))
        return Failure{QCoreApplication::translate("MetadataWriter", "the new file isn't sound")};
    if (Files::status(resolved) != old.status())
        return Failure{QCoreApplication::translate("MetadataWriter", "another program changed the file meanwhile")};
    // Size and time were taken from the finished file: nothing can fail any more once it is in place.
    if (!fresh.replace(target))
        return lastError();
    FileWriting::syncFolder(FileNames::folderOf(resolved));
    return Files::statusFrom(written);
}

Result<void> FileReplacement::create(const QString &path, const QByteArray &bytes)
{
    NewFile fresh(path, 0666);
    if (fresh.file() < 0 || !FileWriting::writeAll(fresh.file(), bytes) || ::fsync(fresh.file()) != 0 ||
        !fresh.settle(FileNames::toBytes(path)))
        return lastError();
    FileWriting::syncFolder(FileNames::folderOf(path));
    return {};
}
