#pragma once

#include <QImage>

// What a file's colour profile makes of its pixels. Profiles of three colours become the picture's colour space, and
// nothing is converted; others (printing inks, greys, tables that Qt can't hold) are applied, which gives sRGB.
namespace ColorProfile
{
// Format_RGB32 or Format_Grayscale8 in, Format_RGB32 out. A profile that can't be read counts as none.
QImage tagged(QImage image, const QByteArray &profile);
// Four bytes for each pixel: cyan, magenta, yellow, black, where 255 is full ink.
QImage fromInks(const QImage &inks, const QByteArray &profile);
} // namespace ColorProfile
