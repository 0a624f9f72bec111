#pragma once

#include "Platform/Vision/PicturePyramid.h"
#include "Platform/Vision/SoftMap.h"

#include <QRectF>

// Tells the areas of a photo apart. Every answer is a null map where the network isn't installed. Safe from every
// thread.
class AreaFinder
{
public:
    // The files of the networks, or empty texts.
    AreaFinder(const QString &areas, const QString &subject) : m_areas(areas), m_subject(subject) {}

    Result<Scenery> scenery(const QImage &image);
    // A null map for a bright picture too.
    Result<SoftMap> nightSky(const QImage &image);
    // What stands out, in a small square.
    Result<SoftMap> subject(const QImage &image);
    // Skin in a square of the picture, whose side is twice as long as the face in its middle. The square may reach over
    // the edge.
    Result<SoftMap> faceSkin(const PicturePyramid &picture, const QRectF &square);
    void release();

private:
    Result<std::vector<std::vector<float>>> look(const QImage &window);

    Network m_areas, m_subject;
};
