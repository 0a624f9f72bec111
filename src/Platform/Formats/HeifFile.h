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
    HeifFile(const ByteSource &source, const QRect &shown, int orientation)
        : ImageFile(Type::Heif, shown.size(), orientation), m_source(source), m_shown(shown)
    {
    }

    const ByteSource m_source;
    const QRect m_shown; // of the coded picture
};
