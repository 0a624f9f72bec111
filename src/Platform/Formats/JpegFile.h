#pragma once

#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ByteSource.h"

class JpegFile : public ImageFile
{
public:
    static std::unique_ptr<ImageFile> open(const ByteSource &source);
    std::optional<QColorSpace> readRows(const std::function<void(const uchar *row)> &receive) const override;

protected:
    QImage decodeFull(int maxPixels, DecodeMode mode) const override;
    QImage decodeEmbedded(int maxPixels) const override;

private:
    JpegFile(const ByteSource &source, const QSize &size, int orientation, const QByteArray &thumbnail,
             bool isAdobeRgb);
    QImage decoded(const ByteSource &source, int maxPixels) const;

    const ByteSource m_source;
    const QByteArray m_thumbnail;
    const bool m_isAdobeRgb;
};
