#include "ImageFile.h"

#include "Platform/Image/Raster.h"
#include "Platform/System/Files.h"

#include <QBuffer>
#include <QImageReader>

namespace
{
int exifOrientation(QImageIOHandler::Transformations transformation)
{
    using Io = QImageIOHandler;
    switch (int(transformation)) {
    case Io::TransformationMirror:
        return 2;
    case Io::TransformationRotate180:
        return 3;
    case Io::TransformationFlip:
        return 4;
    case Io::TransformationFlipAndRotate90:
        return 5;
    case Io::TransformationRotate90:
        return 6;
    case Io::TransformationMirrorAndRotate90:
        return 7;
    case Io::TransformationRotate270:
        return 8;
    default:
        return 1;
    }
}

class JpegFile : public ImageFile
{
public:
    JpegFile(const QByteArray &bytes, const QSize &size, int orientation)
        : ImageFile(Type::Jpeg, size, orientation), m_bytes(bytes)
    {
    }

    QImage decode(int maxPixels, DecodeMode mode) const override
    {
        if (mode == DecodeMode::EmbeddedOnly)
            return {};
        QBuffer buffer(&m_bytes);
        buffer.open(QIODevice::ReadOnly);
        QImageReader reader(&buffer, "jpeg");
        reader.setScaledSize(Raster::fitted(storedSize(), maxPixels));
        return Raster::upright(reader.read(), orientation());
    }

private:
    mutable QByteArray m_bytes;
};
} // namespace

std::unique_ptr<ImageFile> ImageFile::open(const QString &path)
{
    const auto bytes = Files::read(path);
    return bytes ? fromBytes(*bytes) : nullptr;
}

std::unique_ptr<ImageFile> ImageFile::fromBytes(const QByteArray &bytes)
{
    QBuffer buffer;
    buffer.setData(bytes);
    buffer.open(QIODevice::ReadOnly);
    QImageReader reader(&buffer, "jpeg");
    if (!reader.canRead() || !reader.size().isValid())
        return nullptr;
    return std::make_unique<JpegFile>(bytes, reader.size(), exifOrientation(reader.transformation()));
}
