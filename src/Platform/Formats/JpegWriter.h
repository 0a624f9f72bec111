#pragma once

#include <QByteArray>
#include <QImage>
#include <QString>

namespace JpegWriter
{
// quality: 0 to 1. The caption can be read from the header alone (ExifData::caption); a colour space other than sRGB
// is written as a profile. Empty when the picture can't be written.
QByteArray encode(const QImage &image, double quality, const QString &caption = {});
} // namespace JpegWriter
