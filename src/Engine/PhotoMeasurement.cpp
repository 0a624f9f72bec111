#include "Engine/PhotoMeasurement.h"

#include "Engine/AnalysisImage.h"
#include "Platform/System/FileNames.h"

Result<NativeMeasurement> NativeMeasurement::measure(const Vision &, const QString &path, int rotation, bool)
{
    const std::optional<DecodedPhoto> photo = NativeImage::decode(path, rotation);
    if (!photo)
        return Failure{QStringLiteral("cannot decode ") + FileNames::nameOf(path)};
    return NativeMeasurement{.path = path, .width = photo->width, .height = photo->height};
}
