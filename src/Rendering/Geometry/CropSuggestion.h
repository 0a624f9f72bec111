#pragma once

#include "Rendering/Masks/PhotoMasks.h"

// A tighter frame around what a photo is about, by the rule of thirds. All boxes are shares of the photo.
namespace CropSuggestion
{
// None when the photo is framed well, or when it isn't clear what it is about. `subject` may be null.
std::optional<QRectF> find(const QList<QRectF> &faces, const AreaMask *subject);
// The frame for something that lies there; with faces in it, the eyes lie on the upper third.
std::optional<QRectF> around(const QRectF &rect, bool eyesHigh);
} // namespace CropSuggestion
