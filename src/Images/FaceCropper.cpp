#include "FaceCropper.h"

#include "Images/ImageDecoder.h"
#include "Platform/Image/Raster.h"

namespace
{
constexpr int LongestSide = 512;

QString keyOf(const QString &path, const QList<QRectF> &faces, int turns)
{
    QString key = ImagePipeline::key(path, turns & 3);
    for (const QRectF &face : faces)
        key += QStringLiteral("|%1,%2,%3,%4").arg(face.x()).arg(face.y()).arg(face.width()).arg(face.height());
    return key;
}

// 1.6 times the face, shifted so that it stays inside the picture.
QImage square(const QImage &image, const QRectF &face)
{
    const double width = image.width();
    const double height = image.height();
    const double side = std::min({width, height, 1.6 * std::max(face.width() * width, face.height() * height)});
    const auto start = [side](double centre, double length) {
        return std::clamp(centre - side / 2, 0., length - side);
    };
    const QRectF area(start(face.center().x() * width, width), start(face.center().y() * height, height), side, side);
    return Raster::fitted(image.copy(area.toAlignedRect().intersected(image.rect())), LongestSide);
}
} // namespace

FaceCropper::FaceCropper(ImagePipeline *pipeline) : m_pipeline(pipeline) {}

FaceCropper::Crops FaceCropper::cut(const QImage &image, const QList<QRectF> &faces)
{
    Crops crops;
    for (const QRectF &face : faces)
        crops.append(square(image, face));
    return crops;
}

FaceCropper::Crops FaceCropper::make(const QString &path, const QList<QRectF> &faces, int turns)
{
    const QImage image = faces.isEmpty() ? QImage() : ImageDecoder::image(path, 4096);
    return image.isNull() ? Crops() : cut(Raster::turned(Raster::inSrgb(image), turns), faces);
}

Request FaceCropper::crops(const QString &path, const QList<QRectF> &faces, int turns, Answer answer)
{
    const QString key = keyOf(path, faces, turns);
    return m_requests.value(
        key, ImagePipeline::Wanted,
        [this, key, path, faces, turns] {
            if (const auto held = m_cache.value(key))
                return *held;
            const Crops crops = make(path, faces, turns);
            qint64 cost = 0;
            for (const QImage &crop : crops)
                cost += costOf(crop);
            if (!crops.isEmpty())
                m_cache.insert(key, crops, cost);
            return crops;
        },
        std::move(answer));
}

FaceCropper::Crops FaceCropper::cached(const QString &path, const QList<QRectF> &faces, int turns)
{
    return m_cache.value(keyOf(path, faces, turns)).value_or(Crops());
}

void FaceCropper::clear()
{
    m_cache.clear();
}
