/*
 * Cuts faces out of the stored small pictures, or out of the photo's own file when a sharp one is
 * asked for. A job looks up the face's place, gets the picture, cuts and turns it and puts the
 * result into a memory cache. prefetch() sets the list of wanted faces, and prefetchNext() works
 * through a copy of it one by one, each answer starting the next.
 */
#include "CatalogFaces.h"

#include "Catalog/People/FacePreviews.h"
#include "Images/FaceCropper.h"
#include "Images/ImageDecoder.h"

namespace
{
constexpr double Room = FaceCropper::Room; // hair and chin belong to a face
constexpr qsizetype MostAhead = 200;
} // namespace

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

Request CatalogFaces::sharpImage(qint64 face, int side, std::function<void(const QImage &)> answer)
{
    // The side belongs to the key, so one face is held once for each size: 12@200 and 12@400.
    const QString key = QStringLiteral("%1@%2").arg(face).arg(side);
    if (const auto held = m_sharp.value(key))
        return RequestScheduler<QImage>::ready(*held, std::move(answer));
    const auto job = [this, key, face, side] {
        const QImage image = makeSharp(face, side);
        // A failure isn't held, so that a later request tries again, for instance when the drive
        // is back.
        if (!image.isNull())
            m_sharp.insert(key, image, costOf(image));
        return image;
    };
    return m_sharpRequests.value(key, 1, job, std::move(answer));
}

void CatalogFaces::prefetch(const QList<CatalogPerson> &people)
{
    m_wanted.clear();
    for (const CatalogPerson &person : people) {
        // People marked unknown are passed over and take none of the 200 places.
        if (!person.unknown && m_wanted.size() < MostAhead)
            m_wanted << person.coverFace;
    }
    prefetchAll();
}

void CatalogFaces::prefetchAll()
{
    m_ahead = m_wanted;
    // A request under way calls prefetchNext() when it is answered, and that goes on with the new
    // list. Starting here as well would make a second chain.
    if (!m_prefetching.isWaiting())
        prefetchNext();
}

void CatalogFaces::renew()
{
    // Both caches are emptied before the signal, or whoever asks again on hearing it would get the
    // old image.
    m_images.clear();
    m_sharp.clear();
    Q_EMIT renewed();
    prefetchAll();
}

void CatalogFaces::lookAgain()
{
    // Stands for no single face. Images at hand are kept, unlike in renew().
    Q_EMIT came(0);
    prefetchAll();
}

void CatalogFaces::prefetchNext()
{
    while (!m_ahead.isEmpty() && !cached(m_ahead.first()).isNull())
        m_ahead.removeFirst();
    if (m_ahead.isEmpty())
        return;
    const qint64 face = m_ahead.takeFirst();
    const auto made = [this, face](const QImage &image) {
        // A face that gives no image is passed over without a signal, and the chain goes on.
        if (!image.isNull())
            Q_EMIT came(face);
        prefetchNext();
    };
    m_prefetching = m_requests.value(
        QString::number(face), 0, [this, face] { return make(face); }, made);
}

std::optional<SubjectReader::FacePlace> CatalogFaces::place(qint64 face)
{
    const QMutexLocker locker(&m_lock);
    return m_reader.place(face);
}

bool CatalogFaces::canRead(const SubjectReader::FacePlace &place) const
{
    // Another photo may have the name by now, and the stored rectangle would then cut something
    // else out of it.
    return !place.path.isEmpty() && !m_pictures->isReplaced(place.photo, place.path);
}

QImage CatalogFaces::makeSharp(qint64 face, int side)
{
    const auto place = this->place(face);
    if (!place || !canRead(*place))
        return {};
    return ImageDecoder::rotated(FaceCropper::make(place->path, {place->rect}, place->turns, side).value(0),
                                 place->upright);
}

QImage CatalogFaces::make(qint64 face)
{
    const auto place = this->place(face);
    if (!place)
        return {};
    QImage picture = m_pictures->thumbs().load(place->photo, place->volume);
    // The file is opened only when no small picture is stored. Its preview is then stored, so the
    // next face from this photo needs no file.
    if (picture.isNull() && canRead(*place)) {
        picture = FacePreviews::read(place->path).value_or(QImage());
        if (!picture.isNull())
            m_pictures->thumbs().keep(picture, place->photo, place->volume);
    }
    if (picture.isNull())
        return {};
    // The rectangle is cut from the picture as it is after its turns, so turning comes first. Only
    // the cut piece is then set upright.
    const QImage image =
        ImageDecoder::rotated(cut(ImageDecoder::rotated(picture, place->turns), place->rect), place->upright);
    m_images.insert(QString::number(face), image, costOf(image));
    return image;
}

QImage CatalogFaces::cut(const QImage &picture, const QRectF &face)
{
    const double width = picture.width(), height = picture.height();
    // A face of 0.1 by 0.2 in a picture of 600 by 400 measures 60 by 80, so the side is Room times
    // 80, but at most 400.
    const double side =
        std::min(Room * std::max(face.width() * width, face.height() * height), std::min(width, height));
    const auto inside = [side](double middle, double length) {
        const double start = middle - side / 2;
        // With a side of 100 in a width of 600, a face centred at 580 would start at 530 and is
        // moved to 500; one centred at 20 starts at 0 instead of -30.
        return start > 0 ? std::min(start, length - side) : 0; // also for what is no number
    };
    const QRectF square(inside(face.center().x() * width, width), inside(face.center().y() * height, height), side,
                        side);
    // Rounding to whole pixels may reach past the edge, hence the intersection. An empty picture
    // or face has a side below 1 and gives a null image.
    return side >= 1 ? picture.copy(square.toAlignedRect() & picture.rect()) : QImage();
}
