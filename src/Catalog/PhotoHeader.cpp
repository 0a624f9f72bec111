#include "PhotoHeader.h"

#include "Images/ImageDecoder.h"
#include "Platform/Metadata/ExifReader.h"
#include "Platform/Metadata/Imprint.h"

#include <cmath>

// A raw file tells how large its sensor is, also of photos that the camera made square or wide.
static QSize sizeOf(const ExifData &exif, const ImageFile *file)
{
    const QSize told = exif.orientation > 4 ? exif.pixelSize.transposed() : exif.pixelSize;
    const QSize shown = file ? file->pixelSize() : told;
    const double first = double(told.width()) * shown.height(), second = double(shown.width()) * told.height();
    return std::abs(first - second) < 0.05 * first ? told : shown;
}

PhotoHeader PhotoHeader::read(qint64 id, const QString &path, bool imprintAlone)
{
    PhotoHeader result{.header = {.id = id, .isImprintAlone = imprintAlone}, .preview = {.id = id}};
    const auto source = ByteSource::open(path); // also for the dates: on a network drive, each opening takes its time
    result.isOpened = source && source->read(0, std::min<qint64>(1, source->size()));
    if (!result.isOpened)
        return result;
    result.header.imprint = Imprint::of(*source);
    if (imprintAlone)
        return result;
    const auto file = ImageFile::open(path);
    if (const auto exif = ExifReader::read(*source)) {
        result.header.capturedAt = ExifReader::captureTime(*exif);
        const QSize size = sizeOf(*exif, file.get());
        if (!size.isEmpty()) {
            result.header.width = size.width();
            result.header.height = size.height();
        }
    }
    const QImage preview = file ? ImageDecoder::image(*file, CatalogThumbs::Side, DecodeMode::EmbeddedOnly) : QImage();
    if (!preview.isNull())
        result.preview = CatalogThumbs::item(id, preview);
    return result;
}
