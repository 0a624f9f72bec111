#pragma once

#include "Platform/Metadata/XmpTree.h"

#include <QString>
#include <optional>

// How a photo's edit stands in the XMP of its file. Only the editor knows what the settings mean; files are written
// below it, so it brings this when the program is put together. An edit is handed on as the text in which the folder
// database keeps it. Called from worker threads, several at once.
class EditMetadata
{
public:
    virtual ~EditMetadata() = default;

    // The edit that the develop settings mean, for a file whose picture is stored with that orientation.
    virtual std::optional<QString> read(const XmpTree &tree, int orientation) const = 0;
    // Whether the edit in a file, once turned clockwise by so many quarter turns, gives the same picture as the wanted
    // one. A file without an edit counts as unedited.
    virtual bool looksSame(const QString &wanted, const std::optional<QString> &inFile, int turns) const = 0;
    // Sets the develop settings; those of other programs that aren't ours to change stay in the tree.
    virtual void write(const QString &edit, int orientation, XmpTree &tree) const = 0;
};
