#pragma once

#include "Albums/Print/PrintedPage.h"
#include "Edits/PhotoEdit.h"
#include "Rendering/EditMasks.h"
#include "Rendering/EditRenderer.h"

class ImageFile;

// Where the edits of photos come from, and the masks that they need. Asked on all processors at once.
struct EditSource {
    std::function<void()> renew; // an export begins: nothing that was read before counts
    std::function<std::optional<PhotoEdit>(const AlbumPhoto &)> edit;
    std::function<bool(const AlbumPhoto &)> isReadable; // false when nobody can tell now whether it has one
    // With the Auto Edit that the photo is still to be measured for, which takes a second.
    // What can't be found stays promised.
    std::function<PhotoEdit(const AlbumPhoto &, const PhotoEdit &)> whole;
    std::function<EditMasks(const AlbumPhoto &, const PhotoEdit &)> masks;
    std::function<void()> release; // an export has ended: what the masks took of the memory goes back
};

// Makes photos as they go onto paper: with their edits, cropped to their place, at most 300 dots per inch.
class Darkroom
{
public:
    static constexpr double WantedDots = 300;
    enum class Problem { None, Missing, Unreadable, Unedited, PartlyEdited };
    struct Print {
        QImage image;    // null when there is nothing to print
        double dots = 0; // per inch
        Problem problem = Problem::None;
    };

    explicit Darkroom(EditSource edits) : m_edits(std::move(edits)) {}

    Print print(const PrintedPhoto &photo) const;
    void renewEdits() const
    {
        if (m_edits.renew)
            m_edits.renew();
    }
    void release() const
    {
        if (m_edits.release)
            m_edits.release();
    }
    // The same without the image, from the header of the file.
    Print preview(const PrintedPhoto &photo) const;

private:
    std::optional<PhotoEdit> editOf(const AlbumPhoto &photo) const;
    bool isEditReadable(const AlbumPhoto &photo) const { return !m_edits.isReadable || m_edits.isReadable(photo); }

    const EditSource m_edits;
    const EditRenderer m_renderer;
};
