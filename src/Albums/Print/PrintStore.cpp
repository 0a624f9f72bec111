#include "Albums/Print/PrintStore.h"

#include "Platform/Formats/JpegWriter.h"

#include <QColorSpace>
#include <cerrno>
#include <unistd.h>

static constexpr double Quality = 0.92;

std::optional<PrintStore::Entry> PrintStore::add(QImage image)
{
    const QColorSpace space = image.colorSpace().isValid() ? image.colorSpace() : QColorSpace::SRgb;
    image.setColorSpace({}); // the book holds each profile once, not in every photo
    const QByteArray jpeg = JpegWriter::encode(image, Quality);
    if (jpeg.isEmpty())
        return Entry();
    const Entry entry{image.size(), space.iccProfile(), m_end.fetch_add(jpeg.size()), jpeg.size()};
    for (qint64 done = 0; done < entry.length;) {
        const ssize_t written =
            ::pwrite(m_file.file(), jpeg.constData() + done, size_t(entry.length - done), entry.at + done);
        if (written < 0 && errno == EINTR)
            continue;
        if (written <= 0)
            return {};
        done += written;
    }
    return entry;
}

QByteArray PrintStore::jpeg(const Entry &entry) const
{
    QByteArray bytes(entry.length, Qt::Uninitialized);
    for (qint64 done = 0; done < entry.length;) {
        const ssize_t read = ::pread(m_file.file(), bytes.data() + done, size_t(entry.length - done), entry.at + done);
        if (read < 0 && errno == EINTR)
            continue;
        if (read <= 0)
            return {};
        done += read;
    }
    return bytes;
}
