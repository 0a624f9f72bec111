#include "PhotoHeader.h"

#include "Engine/AnalysisImage.h"
#include "Images/ImageDecoder.h"
#include "Platform/Metadata/ExifReader.h"

#include <fcntl.h>
#include <unistd.h>

namespace
{
bool canOpen(const QString &path)
{
    const int file = ::open(FileNames::toBytes(path).constData(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    if (file < 0)
        return false;
    char byte;
    const bool isRead = ::read(file, &byte, 1) >= 0;
    ::close(file);
    return isRead;
}
} // namespace

PhotoHeader PhotoHeader::read(qint64 id, const QString &path)
{
    PhotoHeader result{.isOpened = canOpen(path), .header = {.id = id}, .preview = {.id = id}};
    if (!result.isOpened)
        return result;
    if (const auto exif = ExifReader::read(path)) {
        result.header.capturedAt = NativeImage::captureTime(*exif);
        const QSize size = exif->orientation > 4 ? exif->pixelSize.transposed() : exif->pixelSize;
        if (!size.isEmpty()) {
            result.header.width = size.width();
            result.header.height = size.height();
        }
    }
    const QImage preview = ImageDecoder::image(path, CatalogThumbs::Side, DecodeMode::EmbeddedOnly);
    if (!preview.isNull())
        result.preview = CatalogThumbs::item(id, preview);
    return result;
}
