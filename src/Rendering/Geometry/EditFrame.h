#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Drawing/Warp.h"

// The finished photo, or the one that lies under the frame while that is moved.
enum class EditMode {
    Final,       // cropped and straightened
    Straightened // turned about its middle, in its full size
};

// Where an edited picture lies in its photo.
namespace EditFrame
{
Drawing::Warp warp(const PhotoEdit &edit, EditMode mode, const QSize &photo);
// The part `region` (shares of the finished picture) of that, in `size` pixels.
Drawing::Warp part(const Drawing::Warp &whole, const QRectF &region, const QSize &size);
} // namespace EditFrame
