#include "Engine/Measuring/NativeMeasurement.h"

#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/NativeCLIP.h"
#include "Engine/Measuring/NativeImage.h"
#include "Engine/Measuring/Sharpness.h"
#include "Platform/System/FileNames.h"

Result<NativeMeasurement> NativeMeasurement::measure(const Vision &vision, const QString &path, int rotation,
                                                     bool withPhotoModel)
{
    std::optional<DecodedPhoto> photo = NativeImage::decode(path, rotation);
    if (!photo)
        return Failure{QStringLiteral("cannot decode ") + FileNames::nameOf(path)};
    NativeMeasurement result;
    const QImage small = withPhotoModel ? NativeCLIP::small(photo->image) : QImage();
    if (withPhotoModel) {
        const Result<PhotoPrint> print = NativeCLIP::score(vision, small);
        if (!print)
            return print.failure();
        result.aesthetic = print->aesthetic;
        result.embedding = print->embedding;
    }
    NativeFaces::Analysis faces = NativeFaces::analyzeWithHint(vision, photo->image);
    result.path = path;
    result.width = photo->width;
    result.height = photo->height;
    result.capturedAt = photo->capturedAt;
    const NativeQuality::Plane detail = NativeQuality::fitted(photo->image, NativeQuality::focusSide);
    result.sharpGlobal = NativeQuality::globalSharpness(detail); // which would fit it into the same size
    result.exposure = NativeQuality::exposure(photo->image);
    result.corrections = PhotoCorrections::measure(std::move(photo->image), detail);
    if (withPhotoModel) {
        result.corrections.uprightEmbedding =
            faces.facesTurns == 0 ? result.embedding : PhotoCorrections::upright(vision, small, faces.facesTurns);
    }
    result.faces = std::move(faces.faces);
    result.rotation = rotation;
    result.rotationHint = faces.rotationHint;
    return result;
}
