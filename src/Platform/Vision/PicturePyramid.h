#pragma once

#include "Platform/Vision/Network.h"

#include <QImage>
#include <QTransform>
#include <array>

// A picture in several sizes, so that any piece of it can be looked at in any size and at any angle without aliasing.
// Points are in pixels of the picture, from its top left corner. For use by one thread.
class PicturePyramid
{
public:
    enum class Outside { Grey, Repeat };

    explicit PicturePyramid(const QImage &image);

    QSize size() const { return m_levels[0].size(); }
    // What a window shows: `toWindow` takes points of the picture to pixels of the window.
    QImage window(const QTransform &toWindow, const QSize &size, Outside outside) const;

private:
    mutable std::vector<QImage> m_levels; // each half as large as the one before
};

namespace Planes
{
// All of the picture, in a square.
QImage squeezed(const QImage &image, int side);
// (value + shift) * scale for each colour, in the order that the network wants.
NetworkInput colours(const QImage &window, float shift, float scale, bool blueFirst = false);
NetworkInput grey(const QImage &window, float scale);
} // namespace Planes
