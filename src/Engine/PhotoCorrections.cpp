#include "Engine/PhotoCorrections.h"

#include "Engine/Focus.h"
#include "Engine/ImageModel.h"
#include "Platform/Image/Raster.h"

PhotoCorrections PhotoCorrections::measure(const Vision &vision, const QImage &image,
                                           const NativeQuality::Plane &detail, const QImage &small, int turns)
{
    PhotoCorrections result{.focus = NativeQuality::focus(detail), .lights = NativeQuality::lights(image)};
    if (small.isNull())
        return result;
    const QSize size = turns & 1 ? image.size().transposed() : image.size();
    if (const auto even = NativeCLIP::score(vision, NativeCLIP::evenlyLit(Raster::turned(small, turns), size)))
        result.evenEmbedding = even->embedding;
    return result;
}
