#include "FileWriting.h"

#include "Platform/System/FileNames.h"

#include <cerrno>
#include <fcntl.h>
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
