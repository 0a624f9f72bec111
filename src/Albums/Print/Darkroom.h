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
    // With the Auto Edit that the photo is still to be measured for, which takes a second.
    std::function<PhotoEdit(const AlbumPhoto &, const PhotoEdit &)> whole;
    std::function<EditMasks(const AlbumPhoto &, const PhotoEdit &)> masks;
};

// Makes photos as they go onto paper: with their edits, cropped to their place, at most 300 dots per inch.
class Darkroom
{
public:
    static constexpr double WantedDots = 300;
    enum class Problem { None, Missing, Unreadable, Unedited };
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
    // The same without the image, from the header of the file.
    Print preview(const PrintedPhoto &photo) const;

private:
    std::optional<PhotoEdit> editOf(const AlbumPhoto &photo) const;
    QImage edited(QImage image, const AlbumPhoto &photo, const PhotoEdit &edit) const;

    const EditSource m_edits;
    const EditRenderer m_renderer;
};
