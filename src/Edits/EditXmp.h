#pragma once

#include "Edits/PhotoEdit.h"
#include "Edits/StoredPicture.h"

class XmpTree;

// An edit in the XMP of a photo file: in the settings that other programs read, and beside them as our own record. The
// record says more, and counts as long as nobody else has changed the settings.
namespace EditXmp
{
// The edit of the photo as displayed. How a frame is noted says the tree.
std::optional<PhotoEdit> read(const XmpTree &tree, StoredPicture picture);
// The same as this program wrote it last, whatever others have made of it since.
std::optional<PhotoEdit> written(const XmpTree &tree, int orientation);
// Takes back what an earlier edit of ours had set. Settings and masks of other programs stay.
void write(const PhotoEdit &edit, const StoredPicture &picture, XmpTree &tree);
} // namespace EditXmp
