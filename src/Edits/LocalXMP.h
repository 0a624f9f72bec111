#pragma once

#include "Edits/PhotoEdit.h"
#include "Platform/Metadata/XmpTree.h"

// The areas and faces of an edit in a photo's XMP. An area becomes a correction that other programs draw with their own
// masks; corrections made elsewhere stay as they are.
namespace LocalXMP
{
void write(const PhotoEdit &edit, XmpTree &tree);
// The edit that a file's settings for the whole photo gave, completed with its areas and faces.
std::optional<PhotoEdit> includingLocalEdits(const std::optional<PhotoEdit> &edit, const XmpTree &tree);

// The tones of our own corrections in the file.
QMap<LocalArea, Tone> tonesIn(const XmpTree &tree);
// What tonesIn() gives after the edit was written.
QMap<LocalArea, Tone> tonesOf(const PhotoEdit &edit);
} // namespace LocalXMP
