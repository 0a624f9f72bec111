#pragma once

#include "Edits/PhotoEdit.h"

#include <QImage>

// What a photo's colours say about the looks that suit it. Faces are shares of the photo. Some milliseconds each; not
// for the main thread.
namespace PhotoLooks
{
// The automatic black and white of a photo: its colours apart in grey, skin luminous, the full range from black to
// white. `sky`: its mask, white where it is; may be null.
BlackWhite blackWhite(const QImage &photo, const QImage &sky, const QList<QRectF> &faces);

enum class MonochromeReason {
    MutedContrast,  // few colours, strong light and shade
    TonalStructure, // its shapes stay distinct without colour
};
// Why the photo would do well in black and white, if it would.
std::optional<MonochromeReason> suggestsBlackWhite(const QImage &photo, const QList<QRectF> &faces);
// In the language of the program.
QString helpOf(MonochromeReason reason);

// For ColorGrade::suggestions. A thumbnail is enough.
ColorGrade::Palette palette(const QImage &photo, const QList<QRectF> &faces);
} // namespace PhotoLooks
