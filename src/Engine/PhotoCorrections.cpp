#include "Engine/PhotoCorrections.h"

#include "Engine/Focus.h"
#include "Engine/ImageModel.h"

PhotoCorrections PhotoCorrections::measure(const Vision &vision, const QImage &image, const NativeQuality::Plane &grey,
                                           const QImage &small)
{
    PhotoCorrections result{.focus = NativeQuality::focus(grey), .lights = NativeQuality::lights(image)};
    if (small.isNull())
        return result;
    if (const auto even = NativeCLIP::score(vision, NativeCLIP::evenlyLit(small, image.size())))
        result.evenEmbedding = even->embedding;
    return result;
}
