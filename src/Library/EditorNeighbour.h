#pragma once

#include "Edits/PhotoEdit.h"

#include <QHash>
#include <QString>
#include <functional>
#include <optional>

struct Photo;

// What the library asks of the editor, which it must not know. Every question has an answer here that means "nothing",
// so that the library works without one. Answers come on the main thread.
class EditorNeighbour
{
public:
    virtual ~EditorNeighbour() = default;

    virtual bool isEnabled() const { return false; }
    // By photo id.
    virtual QHash<QString, PhotoEdit> edits() const { return {}; }
    // Whether a photo's edit isn't the one that its file holds, if any. Workers ask that of whole folders: what they
    // get here goes by the edits of this moment.
    using IsUnsaved = std::function<bool(const Photo &photo, const std::optional<PhotoEdit> &inFile)>;
    virtual IsUnsaved isUnsaved() const
    {
        return [](const Photo &, const std::optional<PhotoEdit> &) { return false; };
    }
    // Reads the stored edits of the photos on show anew.
    virtual void loadEdits() {}
    // Called before the photo takes its new rotation, with the clockwise turns it gains.
    virtual void photoTurned(const Photo &, int /*turns*/) {}
};
