#include "ThumbnailDiskCache.h"

#include "Platform/Formats/ImageFile.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/System/Files.h"

namespace
{
QString nameOf(const QString &slot)
{
    return slot + QStringLiteral(".jpg");
}
} // namespace

ThumbnailDiskCache::ThumbnailDiskCache(const QString &cacheFolder)
    : m_folder(cacheFolder + QStringLiteral("/thumbnails"), 1'000'000'000)
{
}

bool ThumbnailDiskCache::contains(const QString &slot) const
{
    return !slot.isEmpty() && Files::exists(m_folder.file(nameOf(slot)));
}

QImage ThumbnailDiskCache::read(const QString &slot) const
{
    if (!contains(slot))
        return {};
    const QString path = m_folder.file(nameOf(slot));
    const auto file = ImageFile::open(path);
    const QImage image = file ? file->decode(std::numeric_limits<int>::max()) : QImage();
    if (image.isNull())
        static_cast<void>(Files::remove(path)); // damaged: it would keep its place for ever
    return image;
}

void ThumbnailDiskCache::write(const QImage &image, const QString &slot) const
{
    if (!slot.isEmpty() && !contains(slot))
        m_folder.write(nameOf(slot), JpegWriter::encode(image, 0.82));
}
