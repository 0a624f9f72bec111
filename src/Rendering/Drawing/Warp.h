#pragma once

#include "Rendering/Drawing/Kernels.h"

#include <QImage>
#include <QSizeF>
#include <QTransform>
#include <functional>

namespace Drawing
{
// Where the pixels of a finished picture lie in the photo: cropped, turned, set upright, larger or smaller.
struct Warp {
    QTransform frame;                     // from the finished picture to the photo, which may be set upright
    QTransform upright;                   // from that to the photo as it was taken
    bool edgesGoOn = true;                // beyond the photo; otherwise it is transparent there
    bool isFine = false;                  // sharper, for pictures that are kept
    QSize size;                           // of the finished picture
    QRect part(const QSize &photo) const; // the pixels of the photo that it is made of

    // Nothing but a part of the photo, pixel by pixel.
    bool isPlain(const QSize &photo) const;
};

// `part`: the pixels of warp.part(photo). Format_RGB32 in; the same out, or with transparency where the warp has it.
QImage warped(const QImage &part, const QSize &photo, const Warp &warp);

// The same, slower and sharper, for pictures that are kept. `read` puts pixels of the photo, from x and y on, into a
// row: as numbers from 0 to 255. It is asked for small parts, which are still in the processor's cache when they are
// needed.
using ReadLevels = std::function<void(Kernels::Row row, int x, int y)>;
QImage warpedFinely(const QSize &photo, const Warp &warp, const ReadLevels &read);
} // namespace Drawing
