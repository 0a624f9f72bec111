#include "CatalogFaces.h"

#include "Images/ImageDecoder.h"

namespace
{
constexpr double Room = 1.6; // hair and chin belong to a face
}

CatalogFaces::CatalogFaces(const QString &directory, std::function<MountTable()> mounts,
                           std::shared_ptr<CatalogPictures> pictures, QObject *parent)
    : FaceImages(parent), m_pictures(std::move(pictures)), m_reader(directory, std::move(mounts))
{
}

QImage CatalogFaces::cached(qint64 face)
{
    return m_images.value(QString::number(face)).value_or(QImage());
}

Request CatalogFaces::image(qint64 face, std::function<void(const QImage &)> answer)
{
    return m_requests.value(
        QString::number(face), 1, [this, face] { return make(face); }, std::move(answer));
}

QImage CatalogFaces::make(qint64 face)
{
    const auto place = [&] {
        const QMutexLocker locker(&m_lock);
        return m_reader.place(face);
    }();
    const QImage picture = place ? m_pictures->thumbs().load(place->photo, place->volume) : QImage();
    if (picture.isNull())
        return {};
    const QImage image = cut(ImageDecoder::rotated(picture, place->turns), place->rect);
    m_images.insert(QString::number(face), image, costOf(image));
    return image;
}

QImage CatalogFaces::cut(const QImage &picture, const QRectF &face)
{
    const double width = picture.width(), height = picture.height();
    const double side =
        std::min(Room * std::max(face.width() * width, face.height() * height), std::min(width, height));
    const auto inside = [side](double middle, double length) {
        const double start = middle - side / 2;
        return start > 0 ? std::min(start, length - side) : 0; // also for what is no number
    };
    const QRectF square(inside(face.center().x() * width, width), inside(face.center().y() * height, height), side,
                        side);
    return side >= 1 ? picture.copy(square.toAlignedRect() & picture.rect()) : QImage();
}
