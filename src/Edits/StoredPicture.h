#pragma once

#include <QSizeF>
#include <functional>

// How a file stores the picture that an edit belongs to.
struct StoredPicture {
    // How the edges of a turned frame are noted.
    enum class Frame {
        Corners, // as all programs do: two opposite corners of the frame as it lies turned on the picture
        Upright  // as this program did at first, which others show tilted to the wrong side: the frame before its turn
    };

    int orientation = 1;            // EXIF's 1 to 8
    std::function<QSizeF()> pixels; // as they lie in the file; asked for only where a frame is turned
    Frame frame = Frame::Corners;
};
