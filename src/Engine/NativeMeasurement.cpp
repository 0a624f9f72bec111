#include "Engine/NativeMeasurement.h"

#include "Engine/Focus.h"
#include "Engine/NativeCLIP.h"
#include "Engine/NativeImage.h"
#include "Engine/Sharpness.h"
#include "Platform/System/FileNames.h"

Result<NativeMeasurement> NativeMeasurement::measure(const Vision &vision, const QString &path, int rotation,
                                                     bool withPhotoModel)
{
    const std::optional<DecodedPhoto> photo = NativeImage::decode(path, rotation);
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
    const NativeQuality::Plane grey = NativeQuality::grey(photo->image, photo->image.rect());
    result.path = path;
    result.width = photo->width;
    result.height = photo->height;
    result.capturedAt = photo->capturedAt;
    const NativeQuality::Plane detail = NativeQuality::fitted(grey, NativeQuality::focusSide);
    result.sharpGlobal = NativeQuality::globalSharpness(detail); // which would fit it into the same size
    result.exposure = NativeQuality::exposure(grey);
    result.corrections = PhotoCorrections::measure(photo->image, detail);
    if (withPhotoModel) {
        result.corrections.uprightEmbedding =
            faces.facesTurns == 0 ? result.embedding : PhotoCorrections::upright(vision, small, faces.facesTurns);
    }
    result.faces = std::move(faces.faces);
    result.rotation = rotation;
    result.rotationHint = faces.rotationHint;
    return result;
}
