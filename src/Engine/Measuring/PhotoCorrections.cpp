#include "Engine/Measuring/PhotoCorrections.h"

#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/NativeCLIP.h"
#include "Platform/Image/Raster.h"

PhotoCorrections PhotoCorrections::measure(QImage image, const NativeQuality::Plane &detail)
{
    PhotoCorrections result{.lights = NativeQuality::lights(image)};
    image = QImage();
    result.focus = NativeQuality::focus(detail);
    return result;
}

QList<float> PhotoCorrections::upright(const Vision &vision, const QImage &small, int turns)
{
    const auto print = NativeCLIP::score(vision, Raster::turned(small, turns));
    return print ? print->embedding : QList<float>();
}
