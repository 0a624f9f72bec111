#include "ByteSource.h"

#include "Platform/System/FileNames.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

class ByteSource::Descriptor
{
public:
    explicit Descriptor(int fd) : fd(fd) {}
    ~Descriptor() { ::close(fd); }
    Descriptor(const Descriptor &) = delete;
    Descriptor &operator=(const Descriptor &) = delete;

    const int fd;
    FileStatus status;
    bool hasFailed = false;
};

Result<ByteSource> ByteSource::open(const QString &path)
{
    // Without O_NONBLOCK a pipe named like a photo would hold the caller for ever.
    const int fd = ::open(FileNames::toBytes(path).constData(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    if (fd < 0)
        return Failure{QString::fromLocal8Bit(std::strerror(errno))};
    ByteSource source;
    source.m_file = std::make_shared<Descriptor>(fd);
    struct stat info;
    if (::fstat(fd, &info) != 0 || !S_ISREG(info.st_mode))
        return Failure{QStringLiteral("not a file")};
    source.m_file->status = Files::statusFrom(info);
    source.m_size = info.st_size;
    return source;
}

ByteSource::ByteSource(const QByteArray &bytes) : m_size(bytes.size()), m_window(bytes) {}

int ByteSource::descriptor() const
{
    return m_file ? m_file->fd : -1;
}

FileStatus ByteSource::status() const
{
    return m_file ? m_file->status : FileStatus();
}

bool ByteSource::hasFailed() const
{
    return m_file && m_file->hasFailed;
}

ByteSource ByteSource::part(qint64 at, qint64 length) const
{
    const qint64 start = std::clamp<qint64>(at, 0, m_size);
    const qint64 size = std::clamp<qint64>(length, 0, m_size - start);
    if (!m_file)
        return ByteSource(m_window.mid(start, size));
    ByteSource source;
    source.m_file = m_file;
    source.m_start = m_start + start;
    source.m_size = size;
    return source;
}

bool ByteSource::readFile(qint64 at, QByteArray &into) const
{
    qsizetype have = 0;
    while (have < into.size()) {
        const ssize_t got = ::pread(m_file->fd, into.data() + have, into.size() - have, m_start + at + have);
        if (got < 0 && errno == EINTR)
            continue;
        if (got <= 0) {
            m_file->hasFailed = true;
            return false;
        }
        have += got;
    }
    return true;
}

std::optional<QByteArray> ByteSource::read(qint64 at, qint64 length) const
{
    constexpr qint64 windowSize = 64 * 1024;
    if (at < 0 || length < 0 || at > m_size || length > m_size - at)
        return std::nullopt;
    const auto inWindow = [&] { return at >= m_windowAt && at + length <= m_windowAt + m_window.size(); };
    if (!inWindow()) {
        QByteArray bytes(std::max(length, std::min(windowSize, m_size - at)), Qt::Uninitialized);
        if (!readFile(at, bytes))
            return std::nullopt;
        if (length > windowSize)
            return bytes;
        m_windowAt = at;
        m_window = bytes;
    }
    return m_window.mid(at - m_windowAt, length);
}
