#pragma once

#include "Files/Tables/FileStamp.h"
#include "Platform/Metadata/Imprint.h"
#include "Platform/System/FileNames.h"

// A photo as somebody saw it: its name may be another one's by now.
struct SeenPhoto {
    QString path;
    FileStamp file = {}; // nothing when nobody has looked at it
    bool isOld = false;  // the catalog knew it like this, perhaps long ago

    static SeenPhoto now(const QString &path)
    {
        const auto file = Files::status(path);
        return {path, file ? FileStamp::of(*file) : FileStamp()};
    }
    // To be asked after its file was read: somebody may have put another one in its place meanwhile.
    bool isStill() const { return now(path).file.isExactly(file); }
    std::optional<qint64> imprint() const
    {
        const auto imprint = Imprint::read(path);
        return isStill() ? imprint : std::nullopt;
    }
};

// Where several photos have one picture, all but one are copies: which is the file that somebody moved or renamed.
inline int likeness(const SeenPhoto &before, const SeenPhoto &now)
{
    return 2 * (FileNames::nameOf(before.path) == FileNames::nameOf(now.path)) + before.file.isSame(now.file);
}
