#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Platform/Vision/PicturePyramid.h"

// Tells people from what surrounds them. Safe from every thread.
class PersonMask
{
public:
    explicit PersonMask(const QString &file) : m_network(file) {}

    // 0 to 255 for each pixel of the picture; null when the network can't be used. Small people are found by their
    // faces.
    QImage people(const QImage &image, const QList<FoundFace> &faces);
    void release() { m_network.release(); }

private:
    Network m_network;
};
