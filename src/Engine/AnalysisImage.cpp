#include "Engine/AnalysisImage.h"

std::optional<DecodedPhoto> NativeImage::decode(const QString &, int)
{
    return std::nullopt;
}
