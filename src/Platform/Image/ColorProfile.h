#pragma once

#include <QColorSpace>
#include <QImage>

// What a file's colour profile makes of its pixels. Profiles of three colours become the picture's colour space, and
// nothing is converted; others (printing inks, greys, tables that Qt can't hold) are applied, which gives sRGB.
namespace ColorProfile
{
// Invalid unless the profile is for three colours: Qt takes greys as well, but nobody else reads such a picture.
QColorSpace spaceOf(const QByteArray &profile);
// Format_RGB32 or Format_Grayscale8 in, Format_RGB32 out. A profile that can't be read counts as none.
QImage tagged(QImage image, const QByteArray &profile);
// Four bytes for each pixel: cyan, magenta, yellow, black, where 255 is full ink.
QImage fromInks(const QImage &inks, const QByteArray &profile);
} // namespace ColorProfile
