#pragma once

#include "Edits/PhotoEdit.h"

class XmpTree;

// An edit in the XMP of a photo file: in the settings that other programs read, and beside them as our own record. The
// record says more, and counts as long as nobody else has changed the settings.
namespace EditXmp
{
// The edit of the photo as displayed, for a file whose picture is stored with that EXIF orientation.
std::optional<PhotoEdit> read(const XmpTree &tree, int orientation);
// Takes back what an earlier edit of ours had set. Settings and masks of other programs stay.
void write(const PhotoEdit &edit, int orientation, XmpTree &tree);
} // namespace EditXmp
