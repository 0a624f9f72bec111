#pragma once

#include "Platform/Vision/FoundFace.h"
#include "Platform/Vision/PicturePyramid.h"
#include "Platform/Vision/SoftMap.h"

// Tells people from what surrounds them. Safe from every thread.
class PersonMask
{
public:
    explicit PersonMask(const QString &file) : m_network(file) {}

    // For each pixel of the picture; null when the network isn't installed. Small people are found by their faces.
    Result<SoftMap> people(const QImage &image, const QList<FoundFace> &faces);
    void release() { m_network.release(); }

private:
    Network m_network;
};
