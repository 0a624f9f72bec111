#pragma once

#include "Edits/PhotoEdit.h"
#include "Rendering/EditMasks.h"
#include "Rendering/Geometry/EditFrame.h"

#include <QImage>
#include <QPointer>
#include <functional>
#include <memory>

// What is to be drawn.
struct EditJob {
    QImage image; // upright, of any size: what is drawn from it looks the same
    PhotoEdit edit;
    EditMasks masks;
    EditMode mode = EditMode::Final;
    std::optional<LocalArea> overlay; // an area to highlight
    bool proxy = false;               // 2560 pixels are enough
};

// Draws photos with their edits: a frame while a slider moves, thumbnails, exports. All ways of asking give the same
// picture. A null image means that there is none: nothing left of it, no memory, or overtaken. Any number of them can
// work side by side.
class EditRenderer
{
public:
    using Answer = std::function<void(const QImage &)>;
    static constexpr int ProxySide = 2560;

    EditRenderer();
    // Waits for what is being drawn.
    ~EditRenderer();

    // Draws in the background. Of all jobs with the same slot (a photo's key, "histogram", "thumb:" and a photo's key,
    // "preload") only the newest is drawn; one that it overtakes is answered with a null image. The answer comes on the
    // main thread, unless the receiver is gone by then.
    void render(const EditJob &job, const QString &slot, const QObject *receiver, Answer answer);

    // Draws on this thread, with the best filters, in the colour space of the photo. A photo that was moved into the
    // job, and that nobody else holds, lends its memory to the result.
    QImage renderNow(EditJob job) const;

    // A part of the finished picture for a view that follows a slider.
    struct LiveView {
        QRectF region{0, 0, 1, 1}; // shares of the finished picture
        QSize size;                // in pixels of the screen
        bool isRough = false;      // seen for a moment only: what lies around a pixel needn't be measured well
    };
    struct LiveFrame {
        QImage image;
        double milliseconds = 0; // that it took to draw
    };
    // Never more than one frame waits for a receiver: the newest. An overtaken one isn't answered at all.
    void renderLive(const EditJob &job, const LiveView &view, const QObject *receiver,
                    std::function<void(const LiveFrame &)> presented);

private:
    struct Data;
    const std::unique_ptr<Data> d;
};
