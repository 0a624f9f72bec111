#pragma once

#include "Platform/Formats/ImageFile.h"
#include "Platform/Metadata/ByteSource.h"

class HeifFile : public ImageFile
{
public:
    static std::unique_ptr<ImageFile> open(const ByteSource &source);

protected:
    QImage decodeFull(int maxPixels, DecodeMode mode) const override;
    QImage decodeEmbedded(int maxPixels) const override;

private:
    HeifFile(const ByteSource &source, const QSize &size, int orientation)
        : ImageFile(Type::Heif, size, orientation), m_source(source)
    {
    }

    const ByteSource m_source;
};
