#include "Engine/Measuring/PhotoMeasurer.h"

#include "Engine/Measuring/Focus.h"
#include "Engine/Measuring/NativeCLIP.h"
#include "Engine/Measuring/NativeImage.h"
#include "Images/ImageDecoder.h"
#include "Platform/Image/PictureMemory.h"

Result<void> VisionMeasurer::prepare()
{
    const Result<void> prepared = m_vision.preparePhotoModel();
    m_ready = bool(prepared);
    return prepared;
}

Result<NativeMeasurement> VisionMeasurer::measure(const QString &path, int rotation, bool withPhotoModel)
{
    return NativeMeasurement::measure(m_vision, path, rotation, withPhotoModel);
}

int VisionMeasurer::orientationHint(const QString &path, int rotation)
{
    const auto photo = NativeImage::decode(path, rotation);
    return photo ? NativeFaces::orientationHint(m_vision, photo->image, m_vision.faces(photo->image)) : 0;
}

std::optional<PhotoCorrections> VisionMeasurer::corrections(const QString &path, int rotation,
                                                            const QList<QRectF> &heads, bool withEmbedding)
{
    const auto photo = NativeImage::decode(path, rotation);
    if (!photo)
        return {};
    const QImage &image = photo->image;
    const auto detail = NativeQuality::fitted(image, NativeQuality::focusSide);
    PhotoCorrections result = PhotoCorrections::measure(image, detail);
    for (const QRectF &head : heads)
        result.faceSharpness.append(NativeFaces::sharpness(image, head));
    if (withEmbedding && m_ready) {
        const int turns = NativeFaces::turnsOf(m_vision.faces(image), image.size());
        result.uprightEmbedding = PhotoCorrections::upright(m_vision, NativeCLIP::small(image), turns);
    }
    return result;
}

QImage VisionMeasurer::thumbnail(const QString &path, int rotation)
{
    return ImageDecoder::rotated(ImageDecoder::image(path, 128, DecodeMode::PreferEmbedded), rotation);
}

void VisionMeasurer::release()
{
    m_ready = false;
    m_vision.release();
    PictureMemory::release();
}
