#pragma once

#include <QRectF>
#include <array>
#include <optional>

// The part of a photo that is kept. Shares of the photo as it is displayed, from the top left corner.
struct Crop {
    QRectF rect{0, 0, 1, 1};
    double angle = 0; // degrees by which the picture turns clockwise inside the frame

    bool operator==(const Crop &other) const;

    // Keeps the whole photo as it is.
    bool isFull() const;
    // The same to the eye, and to what files can hold.
    bool isClose(const Crop &other) const;
    // The frame over the unturned picture, clockwise from its own top left corner, in pixels.
    std::array<QPointF, 4> corners(const QSizeF &photo) const;
    // Whether the frame lies in the picture, half a pixel aside.
    bool fits(const QSizeF &photo) const;
    // What lies in the photo of a frame that somebody else made. Nothing when that is nothing.
    std::optional<Crop> withinPhoto() const;
    // The largest frame of the same shape that does.
    Crop shrunkToFit(const QSizeF &photo) const;
    // From the pixels as a file with that EXIF orientation stores them to the photo as it is displayed.
    Crop reoriented(int orientation) const;
    // The way back.
    Crop stored(int orientation) const;
};
