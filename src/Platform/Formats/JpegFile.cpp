#include "JpegFile.h"

#include "Platform/Formats/JpegDecoder.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/JpegSegments.h"

#include <QColorSpace>

JpegFile::JpegFile(const ByteSource &source, const QSize &size, int orientation, const QByteArray &thumbnail,
                   bool isAdobeRgb)
    : ImageFile(Type::Jpeg, size, orientation), m_source(source), m_thumbnail(thumbnail), m_isAdobeRgb(isAdobeRgb)
{
}

std::unique_ptr<ImageFile> JpegFile::open(const ByteSource &source)
{
    if (!JpegSegments::isJpeg(source))
        return nullptr;
    const auto head = JpegSegments::head(source);
    if (!head)
        return nullptr;
    const QByteArray exif = head->block(JpegSegments::App1, JpegSegments::ExifIdentifier);
    const ExifData data = ExifReader::readBlock(exif);
    const bool isAdobeRgb = head->block(JpegSegments::App2, JpegSegments::ProfileIdentifier).isNull() &&
                            ExifReader::namesAdobeRgb(ByteSource(exif));
    return std::unique_ptr<ImageFile>(
        new JpegFile(source, head->pictureSize(), data.orientation, data.thumbnail, isAdobeRgb));
}

QImage JpegFile::decoded(const ByteSource &source, int maxPixels) const
{
    QImage image = JpegDecoder::decode(source, maxPixels);
    if (m_isAdobeRgb && !image.isNull())
        image.setColorSpace(QColorSpace::AdobeRgb);
    return image;
}

std::optional<QColorSpace> JpegFile::readRows(const std::function<void(const uchar *)> &receive) const
{
    const auto space = JpegDecoder::readRows(m_source, storedSize(), receive);
    return space && m_isAdobeRgb ? QColorSpace(QColorSpace::AdobeRgb) : space;
}

QImage JpegFile::decodeFull(int maxPixels, DecodeMode) const
{
    return decoded(m_source, maxPixels);
}

QImage JpegFile::decodeEmbedded(int maxPixels) const
{
    return m_thumbnail.isEmpty() ? QImage() : decoded(ByteSource(m_thumbnail), maxPixels);
}
