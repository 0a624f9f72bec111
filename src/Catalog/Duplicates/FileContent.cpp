#include "FileContent.h"

#include "Platform/System/FileNames.h"

#include <QCryptographicHash>
#include <fcntl.h>
#include <unistd.h>

namespace
{
constexpr qsizetype Piece = 1 << 20;

class Reader
{
public:
    explicit Reader(const QString &path)
        : m_file(::open(FileNames::toBytes(path).constData(), O_RDONLY | O_CLOEXEC | O_NONBLOCK)), m_piece(Piece, '\0')
    {
        if (m_file >= 0)
            ::posix_fadvise(m_file, 0, 0, POSIX_FADV_SEQUENTIAL);
    }
    ~Reader()
    {
        if (m_file >= 0)
            ::close(m_file);
    }
    Reader(const Reader &) = delete;
    Reader &operator=(const Reader &) = delete;

    // Full pieces up to the last one. Nothing when it can't be read: an empty piece is the end.
    std::optional<QByteArrayView> next()
    {
        qsizetype count = 0;
        while (m_file >= 0 && count < Piece) {
            const ssize_t got = ::read(m_file, m_piece.data() + count, size_t(Piece - count));
            if (got < 0 && errno == EINTR)
                continue;
            if (got < 0)
                return {};
            if (got == 0)
                break;
            count += got;
        }
        return m_file < 0 ? std::nullopt : std::optional(QByteArrayView(m_piece).first(count));
    }

private:
    const int m_file;
    QByteArray m_piece;
};
} // namespace

QString FileContent::hash(const QString &path, std::stop_token stop)
{
    Reader file(path);
    QCryptographicHash hash(QCryptographicHash::Sha256);
    while (!stop.stop_requested()) {
        const auto piece = file.next();
        if (!piece)
            return {};
        if (piece->isEmpty())
            return QString::fromLatin1(hash.result().toHex());
        hash.addData(*piece);
    }
    return {};
}

bool FileContent::isReadable(const QString &path)
{
    const auto piece = Reader(path).next();
    return piece && !piece->isEmpty();
}

bool FileContent::isSame(const QString &a, const QString &b)
{
    Reader first(a), second(b);
    while (true) {
        const auto x = first.next(), y = second.next();
        if (!x || !y || *x != *y)
            return false;
        if (x->isEmpty())
            return true;
    }
}

bool FileContent::isOneFile(const FileStatus &a, const FileStatus &b)
{
    return a.device == b.device && a.inode == b.inode;
}
