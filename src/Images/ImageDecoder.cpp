/*
 * Opens and decodes photos, with each decode holding a claim on a shared memory budget. The
 * overload for a path passes the opened file to the other one, so both make that claim.
 */
#include "ImageDecoder.h"

#include "Images/DecodeBudget.h"
#include "Platform/Image/Raster.h"

QImage ImageDecoder::image(const QString &path, int maxPixels, DecodeMode mode)
{
    const auto file = ImageFile::open(path);
    return file ? image(*file, maxPixels, mode) : QImage();
}

QImage ImageDecoder::image(const ImageFile &file, int maxPixels, DecodeMode mode)
{
    // Must stay a named variable: it holds the claim until the decode has returned.
    const auto claim = DecodeBudget::shared().claim(DecodeBudget::cost(file, maxPixels, mode));
    return file.decode(maxPixels, mode);
}

QSize ImageDecoder::pixelSize(const QString &path)
{
    const auto file = ImageFile::open(path);
    return file ? file->pixelSize() : QSize();
}

QImage ImageDecoder::rotated(const QImage &image, int turns)
{
    return Raster::turned(image, turns);
}
