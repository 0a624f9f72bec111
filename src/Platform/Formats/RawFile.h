#pragma once

#include "Platform/Formats/ImageFile.h"
#include "Platform/Formats/RawDecoder.h"
#include "Platform/Metadata/ByteSource.h"

// The camera's own formats: ARW, CR2, CR3, CRW, DNG, NEF, ORF, RAF, RW2 and their relatives.
class RawFile : public ImageFile
{
public:
    static std::unique_ptr<ImageFile> open(const ByteSource &source);
    QRectF framedPart() const override;
    bool readsSensor(int maxPixels, DecodeMode mode) const override;

protected:
    QImage decodeFull(int maxPixels, DecodeMode mode) const override;
    QImage decodeEmbedded(int maxPixels) const override;

private:
    static constexpr int OtherPicture = -1;

    RawFile(const ByteSource &source, const RawDecoder::Header &header, const QSize &size, int orientation,
            int previewSide, bool isCropped)
        : ImageFile(Type::Raw, size, orientation), m_source(source), m_header(header), m_previewSide(previewSide),
          m_isCropped(isCropped)
    {
    }
    QSize framedSize(const QSize &preview) const;
    bool showsAllInPreview() const;
    QImage preview(int maxPixels) const;
    QImage storedPreview(int maxPixels) const;
    QImage fromSensor(int maxPixels) const;                       // in the library's own tones
    QImage developed(int maxPixels, const QImage &preview) const; // with the preview's tones

    const ByteSource m_source;
    const RawDecoder::Header m_header;
    const int m_previewSide; // the longer one; 0 without a preview, OtherPicture when it shows only a part of the photo
    const bool m_isCropped;  // by another program, perhaps in the preview too
};
