#include "PhotoHeader.h"

#include "Images/ImageDecoder.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/System/Files.h"

PhotoHeader PhotoHeader::read(qint64 id, const QString &path)
{
    PhotoHeader result{.isOpened = bool(Files::read(path, 1)), .header = {.id = id}, .preview = {.id = id}};
    if (!result.isOpened)
        return result;
    if (const auto exif = ExifReader::read(path)) {
        result.header.capturedAt = ExifReader::captureTime(*exif);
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
