#pragma once

#include "Images/RequestScheduler.h"
#include "Rendering/Masks/PhotoMasks.h"

class Vision;

// Gets the masks of photos for whoever edits or shows them. However many ask for a photo in one rotation, its masks are
// found once: from the disk at once, else computed, one photo that somebody waits for and one ahead of need at a time.
// Belongs to the main thread.
class MaskLoader
{
public:
    enum class Effort {
        LookUp, // only what the disk has
        Ahead,  // for later, first come first served
        Urgent  // for the photo on the screen, the newest one first
    };
    // Nothing when there are none on the disk, when the photo can't be read, or after cancelAll.
    using Answer = std::function<void(const std::optional<PhotoMasks> &)>;

    // What happens in the background.
    struct Work {
        std::function<std::optional<PhotoMasks>(const QString &photo, int turns)> read;
        std::function<std::optional<PhotoMasks>(const QString &photo, int turns,
                                                const std::function<bool()> &cancelled)>
            compute;
        std::function<void()> release; // after a while without work
    };
    static Work photoMasks(Vision &vision, const QString &cacheFolder);

    explicit MaskLoader(Work work);
    // Waits for what runs, which is told to stop.
    ~MaskLoader();

    [[nodiscard]] Request load(const QString &photo, int turns, Effort effort, Answer answer);
    void cancelAll();

private:
    struct State;
    const std::shared_ptr<State> m_state;
};
