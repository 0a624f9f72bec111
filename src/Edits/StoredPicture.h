#pragma once

#include <QRectF>
#include <QSizeF>
#include <functional>

// How a file stores the picture that an edit belongs to.
struct StoredPicture {
    // How the edges of a turned frame are noted.
    enum class Frame {
        Corners, // as all programs do: two opposite corners of the frame as it lies turned on the picture
        Upright  // as this program did at first, which others show tilted to the wrong side: the frame before its turn
    };

    struct Pixels {
        Pixels(const QSizeF &photo = {}, const QRectF &framed = {0, 0, 1, 1}) : size(photo), part(framed) {}
        QSizeF size; // of the photo, as it lies in the file
        // Cameras that are told to make square or wide photos keep all that the sensor saw. This much of it is the
        // photo: other programs crop the whole.
        QRectF part;
    };

    int orientation = 1;            // EXIF's 1 to 8
    std::function<Pixels()> pixels; // asked for only where there is a crop
    Frame frame = Frame::Corners;
};
