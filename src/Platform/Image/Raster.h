#pragma once

#include <QImage>

// What can be done to a bitmap without knowing what it shows. Every result keeps the colour space of its source.
namespace Raster
{
// An empty picture of any size, its pixels not yet set. Large ones are much quicker to fill than QImage's own.
QImage blank(const QSize &size, QImage::Format format);
// A part that lies within the picture, read where it stands: with large pictures, copies would add up.
QImage part(QImage image, const QRect &area);
// Turned clockwise by quarter turns; only the turns modulo 4 count. Exact: no pixel is mixed with another.
QImage turned(const QImage &image, int quarterTurns);
// Turned and mirrored so that a picture stored with this EXIF orientation (1 to 8) stands upright.
QImage upright(const QImage &image, int orientation);
// Some rows of a picture stored in this way (2 to 8), from its row `first` on, put where they belong in the upright
// one.
void place(const QImage &rows, int first, QImage &upright, int orientation);
// The other way round: how an upright picture lies in a file with this orientation.
QImage stored(const QImage &image, int orientation);
// The size with its longest side at most maxPixels, never larger than it was, no side below one pixel.
QSize fitted(const QSize &size, int maxPixels);
// Scaled down to that size; a picture that already fits comes back as it is.
QImage fitted(const QImage &image, int maxPixels);
// Scaled smoothly to exactly that size.
QImage scaled(const QImage &image, const QSize &size);
// In another colour space, within its own memory where nobody else holds the picture. One without a colour space stays
// as it is.
QImage inSpace(QImage image, const QColorSpace &space);
// In the colours that screens and networks expect. A picture without a colour space counts as sRGB.
QImage inSrgb(QImage image);
} // namespace Raster
