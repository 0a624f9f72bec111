#pragma once

#include <QDateTime>
#include <QImage>
#include <QMap>

// Small photo files, made in memory.
namespace PhotoFiles
{
// Four fields of plain colour: red, green / blue, white. It shows every turn, mirror and crop.
QImage fourFields(const QSize &size);
// The same with a small difference, as no two photos look the same.
QImage moment(const QSize &size, quint32 number);
// The fields of a picture in reading order, as "RGBW" for the one above; '?' where the colour is none of the four.
QByteArray fields(const QImage &image);

struct Exif {
    int orientation = 1;
    QByteArray thumbnail;
    bool adobeRgb = false;
    QByteArray taken = {}; // by a camera: "2024:05:31 18:20:05", with "250" when it tells parts of a second
    QByteArray part = {};
    QByteArray changed = {}; // else the same
    QSize noted = {};
};
QByteArray jpeg(const QImage &image, const Exif &exif = {}, int quality = 95);
// Saves one as cameras do, which takes them two seconds: its file is as old, and has so many bytes more.
// Somebody may have set its date right.
void shoot(const QString &path, const QDateTime &taken, int more = 0, const QDateTime &corrected = {});
// The container carries the turn that `orientation` (1 to 8) asks for, and the part of the picture to show.
QByteArray heic(const QImage &image, int orientation = 1, const QRect &shown = {});
// Bayer data, and a JPEG preview with that longest side unless it is 0. It shows the whole picture or a part of it.
QByteArray dng(const QImage &image, int orientation, int previewSide, const QRect &previewed = {},
               const QByteArray &xmp = {});
} // namespace PhotoFiles
