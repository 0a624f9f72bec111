#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/Drawing/Development.h"
#include "Rendering/EditMasks.h"

// An edit as the filters that draw it, in their order: the whole photo, its areas, faces, looks.
namespace EditChain
{
// `overlay`: the area to highlight.
Drawing::Adjustments adjustments(const PhotoEdit &edit, const EditMasks &masks, std::optional<LocalArea> overlay);
} // namespace EditChain
