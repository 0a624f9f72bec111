/*
 * Cuts a square around each face of a photo and keeps the crops in memory. `crops` answers from
 * there or queues a job, which uses a picture that the pipeline holds if it is large enough and
 * decodes the file otherwise. The key counts how often the photo was invalidated, so crops of an
 * earlier file are no longer found.
 */
#include "FaceCropper.h"

#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"

#include <cmath>

namespace
{
constexpr int CropSide = FaceCropper::Side;
constexpr double Room = FaceCropper::Room;
constexpr int SmallestDecode = 1024;

// An unusable face gets a null crop and has no say in the size of the decode.
bool isUsable(const QRectF &face)
{
    return std::isfinite(face.x()) && std::isfinite(face.y()) && face.width() > 0 && face.height() > 0 &&
           std::isfinite(face.width()) && std::isfinite(face.height());
}

// Around the face, shifted so that it stays inside the picture.
QImage square(const QImage &image, const QRectF &face)
{
    if (!isUsable(face) || image.isNull())
        return {};
    const double width = image.width();
    const double height = image.height();
    // The picture's shorter side limits the square, so `length - side` can't fall below zero in
    // `start`. In 4000 × 3000 pixels, a face of 0.1 × 0.2 measures 400 × 600 and gets a side of
    // 960.
    const double side = std::min({width, height, Room * std::max(face.width() * width, face.height() * height)});
    const auto start = [side](double centre, double length) {
        return std::clamp(centre - side / 2, 0., length - side);
    };
    const QRectF area(start(face.center().x() * width, width), start(face.center().y() * height, height), side, side);
    // Rounding outwards may pass the edge, where QImage::copy would fill in blank pixels.
    const QImage crop = image.copy(area.toAlignedRect().intersected(image.rect()));
    return crop.width() > CropSide ? Raster::scaled(crop, {CropSide, CropSide}) : crop;
}

// The longest side at which the smallest face comes out at the size of a crop.
int sideFor(const QSize &turnedPhoto, const QList<QRectF> &faces, int cropSide = CropSide)
{
    const int longest = std::max(turnedPhoto.width(), turnedPhoto.height());
    double smallest = 1;
    for (const QRectF &face : faces) {
        if (isUsable(face))
            smallest = std::min(
                smallest, std::max(face.width() * turnedPhoto.width(), face.height() * turnedPhoto.height()) / longest);
    }
    // A face over 0.1 of the longest side needs 512 / (0.1 * 1.6) = 3200 pixels. The floor of
    // 0.001 keeps the divisor above zero, and the photo's own size is the upper limit.
    return std::min(longest, std::max(SmallestDecode, int(cropSide / (std::max(0.001, smallest) * Room))));
}

QSize turnedSize(const QSize &size, int turns)
{
    // Negative turns work too: -1 % 2 is -1, which counts as true.
    return turns % 2 ? size.transposed() : size;
}
} // namespace

FaceCropper::FaceCropper(ImagePipeline *pipeline) : m_pipeline(pipeline)
{
    // `m_listener` is the context and is declared after `m_changes`, so the connection ends before
    // the counts are destroyed.
    QObject::connect(pipeline, &ImagePipeline::invalidated, &m_listener,
                     [this](const QString &path) { ++m_changes[path]; });
}

QString FaceCropper::keyOf(const QString &path, const QList<QRectF> &faces, int turns) const
{
    // The mask maps 5 to 1 and -1 to 3, so equal positions share a key.
    QString key = ImagePipeline::key(path, turns & 3) + QStringLiteral("|%1").arg(m_changes.value(path));
    for (const QRectF &face : faces)
        key += QStringLiteral("|%1,%2,%3,%4").arg(face.x()).arg(face.y()).arg(face.width()).arg(face.height());
    return key;
}

FaceCropper::Crops FaceCropper::cut(const QImage &image, const QList<QRectF> &faces)
{
    Crops crops;
    for (const QRectF &face : faces)
        crops.append(square(image, face));
    return crops;
}

FaceCropper::Crops FaceCropper::make(const QString &path, const QList<QRectF> &faces, int turns, int side)
{
    const auto file = faces.isEmpty() ? nullptr : ImageFile::open(path);
    if (!file)
        return {};
    const QImage image = ImageDecoder::image(*file, sideFor(turnedSize(file->pixelSize(), turns), faces, side));
    // Turned before the cut, because the faces are fractions of the turned photo.
    return image.isNull() ? Crops() : cut(Raster::turned(Raster::inSrgb(image), turns), faces);
}

// From a picture that is in memory anyway when it shows the smallest face well enough, else from the file.
FaceCropper::Crops FaceCropper::best(const QString &path, const QList<QRectF> &faces, int turns) const
{
    // Asks for the photo without its edit, since `make` decodes the file without it too.
    const ImagePipeline::Look asTaken(turns, true);
    const QSize photo = m_pipeline->cachedPixelSize(path, asTaken);
    if (!photo.isEmpty() && !faces.isEmpty()) {
        const int side = sideFor(photo, faces);
        for (const QImage &image :
             {m_pipeline->cachedScreenImage(path, asTaken), m_pipeline->cachedFull(path, asTaken)}) {
            if (std::max(image.width(), image.height()) >= side)
                return cut(image, faces);
        }
    }
    return make(path, faces, turns);
}

Request FaceCropper::crops(const QString &path, const QList<QRectF> &faces, int turns, Answer answer)
{
    // Made before the photo is read: if that is invalidated meanwhile, the crops land under the
    // old count, where no later request looks.
    const QString key = keyOf(path, faces, turns);
    if (const auto held = m_cache.value(key))
        return RequestScheduler<Crops>::ready(*held, std::move(answer));
    const auto job = [this, key, path, faces, turns = turns & 3] {
        // Another job may have stored these crops since the request was made.
        if (const auto held = m_cache.value(key))
            return *held;
        const Crops crops = best(path, faces, turns);
        qint64 cost = 0;
        for (const QImage &crop : crops)
            cost += costOf(crop);
        // A photo that couldn't be read may be readable next time.
        if (!crops.isEmpty())
            m_cache.insert(key, crops, cost);
        return crops;
    };
    return m_requests.value(key, ImagePipeline::Wanted, job, std::move(answer));
}

FaceCropper::Crops FaceCropper::cached(const QString &path, const QList<QRectF> &faces, int turns)
{
    return m_cache.value(keyOf(path, faces, turns)).value_or(Crops());
}

void FaceCropper::clear()
{
    m_cache.clear();
}
