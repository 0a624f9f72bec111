#include "FileReplacement.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/FileWriting.h"
#include "Platform/System/NewFile.h"

#include <QCoreApplication>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace
{
Failure lastError()
{
    return {QString::fromLocal8Bit(std::strerror(errno))};
}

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
    FileWriting::copyAttributes(old.descriptor(), fresh.file(), before);
    // Network drives have a clock of their own: told the time, they don't change it any more.
    struct stat written;
    if (::fstat(fresh.file(), &written) != 0)
        return lastError();
    const timespec times[2] = {written.st_atim, written.st_mtim};
    (void)::futimens(fresh.file(), times);
    if (::fsync(fresh.file()) != 0 || ::fstat(fresh.file(), &written) != 0)
        return lastError();
    const auto check = ByteSource::open(fresh.path());
    if (written.st_size != size || !check || !isSound(*check))
        return Failure{QCoreApplication::translate("MetadataWriter", "the new file isn't sound")};
    if (Files::status(resolved) != old.status())
        return Failure{QCoreApplication::translate("MetadataWriter", "another program changed the file meanwhile")};
    // Size and time were taken from the finished file: nothing can fail any more once it is in place.
    if (!fresh.replace())
        return lastError();
    (void)::fstat(fresh.file(), &written); // some shares set the time once more as the file gets its name
    FileWriting::syncFolder(FileNames::folderOf(resolved));
    return Files::statusFrom(written);
}

Result<void> FileReplacement::create(const QString &path, const QByteArray &bytes)
{
    NewFile fresh(path, 0666);
    if (fresh.file() < 0 || !FileWriting::writeAll(fresh.file(), bytes) || ::fsync(fresh.file()) != 0 ||
        !fresh.settle())
        return lastError();
    FileWriting::syncFolder(FileNames::folderOf(path));
    return {};
}
