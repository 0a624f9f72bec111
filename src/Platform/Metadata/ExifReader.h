#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QByteArray>
#include <QSize>
#include <QString>
#include <optional>

// What a photo file says about itself and how it was taken, read from its header alone. A value that is missing, of
// another kind or not finite is absent.
struct ExifData {
    QSize pixelSize;      // as stored, before the orientation is applied; empty when unknown
    QSize notedSize;      // as whoever took the photo noted it, in any order; empty when nobody did
    bool hasJfif = false; // a header that programs write and most cameras leave out
    int orientation = 1; // 1 to 8, as readers of that format apply it (for HEIC the container's turn, not the EXIF tag)

    // Texts as they stand in the file ("2024:05:31 18:20:05"): present also when they hold no valid date.
    std::optional<QString> dateTimeOriginal;
    std::optional<QString> subSecTimeOriginal;
    std::optional<QString> dateTime; // of the TIFF part: often the time of the last change

    QString make;
    QString model;
    QString lens;
    std::optional<double> focalLength; // millimetres
    std::optional<int> focalLength35;
    std::optional<double> aperture;     // f-number
    std::optional<double> exposureTime; // seconds
    std::optional<int> iso;
    bool flashFired = false;
    std::optional<double> latitude; // degrees, negative in the south and in the west
    std::optional<double> longitude;

    QString caption;      // IPTC's, or else EXIF's
    QByteArray thumbnail; // the small JPEG inside the EXIF block, not turned
};

namespace ExifReader
{
// Nothing when it is no photo of a known kind, whatever its name says. Callable from every thread; may wait for a disk.
std::optional<ExifData> read(const QString &path);
std::optional<ExifData> read(const QByteArray &file);
std::optional<ExifData> read(const ByteSource &file);
// From a bare EXIF block, which begins with its byte order.
ExifData readBlock(const QByteArray &exif);
// Seconds since 1970, in the time zone of this computer as cameras don't know theirs.
std::optional<double> captureTime(const ExifData &exif);
// Cameras set to Adobe RGB store no profile: they name the space in the interoperability directory. Of an EXIF block,
// or of a raw file that is built like one.
bool namesAdobeRgb(const ByteSource &tiff);
} // namespace ExifReader
