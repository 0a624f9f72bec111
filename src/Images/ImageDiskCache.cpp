/*
 * Keeps pictures as JPEG files, each of which carries the fingerprint of its edit. `read` compares
 * the caption in the header before it decodes, so a picture of another edit counts as missing and
 * costs no decode. The fingerprint isn't part of the file name, so a photo's new picture takes the
 * place of its old one.
 */
#include "ImageDiskCache.h"

#include "Images/AreasVersion.h"
#include "Platform/Formats/ImageFile.h"
#include "Platform/Formats/JpegWriter.h"
#include "Platform/Metadata/ExifReader.h"

#include <QCryptographicHash>

namespace
{
QString nameOf(const QString &slot)
{
    return slot + QStringLiteral(".jpg");
}
} // namespace

ImageDiskCache ImageDiskCache::editedPhotos(const QString &cacheFolder)
{
    return {cacheFolder + QStringLiteral("/finished-photos"), 1'000'000'000, 0.88};
}

ImageDiskCache ImageDiskCache::editedThumbnails(const QString &cacheFolder)
{
    return {cacheFolder + QStringLiteral("/edited-thumbs"), 300'000'000, 0.85};
}

ImageDiskCache ImageDiskCache::bookPreviews(const QString &cacheFolder)
{
    return {cacheFolder + QStringLiteral("/book-spreads"), 500'000'000, 0.88};
}

QString ImageDiskCache::slot(const QString &photo, const QString &variant)
{
    return CacheFolder::slot(photo, variant.isNull() ? QStringLiteral("") : variant);
}

void ImageDiskCache::write(const QImage &image, const QString &slot, const QString &fingerprint) const
{
    if (!slot.isEmpty())
        m_folder.write(nameOf(slot), JpegWriter::encode(image, m_quality, fingerprint));
}

QImage ImageDiskCache::read(const QString &slot, const QString &fingerprint) const
{
    const QString path = m_folder.file(nameOf(slot));
    const auto header = slot.isEmpty() ? std::nullopt : ExifReader::read(path);
    if (!header || header->caption != fingerprint)
        return {};
    const auto file = ImageFile::open(path);
    // No limit is set, so the picture comes back at the size at which it was stored.
    return file ? file->decode(std::numeric_limits<int>::max()) : QImage();
}

QString ImageDiskCache::fingerprint(const QByteArray &editJson, bool needsMasks)
{
    if (editJson.isEmpty())
        return QStringLiteral("none");
    // A new version of the areas changes this fingerprint, so stored pictures with masks no longer
    // match.
    const QByteArray text = needsMasks ? editJson + "|masks-" + AreasVersion::current().toUtf8() : editJson;
    // Twelve bytes of the hash make 24 hex digits, which can't equal "none".
    return QString::fromLatin1(QCryptographicHash::hash(text, QCryptographicHash::Sha256).first(12).toHex());
}
