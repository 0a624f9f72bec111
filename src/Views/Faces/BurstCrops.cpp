/*
 * Fetches the face crops of a set of photos and keeps them scaled down to two sizes, keyed by
 * photo id. show() sets which photos and sizes are wanted and calls load() for entries whose faces
 * or cell size are new. load() takes crops from the cropper's cache or requests them, and scale()
 * shrinks them on a worker pool, stores both lists and emits changed(). retry() sends shots
 * through load() again after a failure or an invalidated image. cell() and enlarged() only look up
 * what has been stored so far.
 */
#include "Views/Faces/BurstCrops.h"

#include "Library/Library.h"
#include "Library/Reading/Loading.h"
#include "Platform/Image/Raster.h"

namespace
{
// As a square of so many pixels; a small face isn't blown up before it is drawn.
QList<QImage> fitted(const QList<QImage> &crops, int pixels)
{
    QList<QImage> result;
    // With pixels at 120, a crop 300 wide is scaled with 120 by 120 as target, while one 80 wide
    // is passed on as it is.
    for (const QImage &crop : crops)
        result.append(crop.width() > pixels ? Raster::scaled(crop, {pixels, pixels}) : crop);
    return result;
}
} // namespace

BurstCrops::BurstCrops(Library *library, QObject *parent) : QObject(parent), m_library(library)
{
    connect(library->loading(), &Loading::offlineChanged, this, [this] { retry({}); });
    if (ImagePipeline *pipeline = library->services().pipeline)
        connect(pipeline, &ImagePipeline::invalidated, this, &BurstCrops::retry);
}

void BurstCrops::show(const QList<Photo> &photos, int cellPixels, int enlargedPixels)
{
    m_cellPixels = cellPixels;
    m_enlargedPixels = enlargedPixels;
    QSet<QString> wanted;
    for (const Photo &photo : photos)
        wanted.insert(photo.id);
    std::erase_if(m_shots, [&](const auto &entry) { return !wanted.contains(entry.first); });
    for (const Photo &photo : photos) {
        Shot &shot = m_shots[photo.id];
        const QString key = photo.facesKey();
        // A shot with the same key keeps its pictures, so after a mere change of size the old ones
        // stay on show until scale() replaces them. With another key the pending work is cancelled
        // first, lest its result be stored for the new faces.
        if (shot.key != key) {
            shot.request.cancel();
            shot.scaling.cancel();
            shot.key = key;
            shot.path = photo.path;
            shot.turns = photo.rotation;
            shot.faces.clear();
            for (const Face &face : photo.faces)
                shot.faces.append(face.rect);
            shot.cells.clear();
            shot.enlarged.clear();
            shot.pixels = 0;
        }
        if (shot.pixels != cellPixels && !shot.faces.isEmpty() && cellPixels > 0)
            load(photo.id, shot);
    }
}

void BurstCrops::load(const QString &photoID, Shot &shot)
{
    FaceCropper *cropper = m_library->services().faces;
    if (!cropper)
        return;
    // Noted before the answer arrives, so that another show() with the same size doesn't ask
    // again. This holds after a failure too: from then on retry() is the way to a new attempt.
    shot.pixels = m_cellPixels;
    if (const Crops held = cropper->cached(shot.path, shot.faces, shot.turns); !held.isEmpty())
        return scale(photoID, shot, held);
    shot.request = cropper->crops(shot.path, shot.faces, shot.turns, [this, photoID](const Crops &crops) {
        Shot &shot = m_shots.at(photoID);
        shot.failed = crops.isEmpty();
        if (shot.failed)
            Q_EMIT changed(photoID);
        else
            scale(photoID, shot, crops);
    });
}

void BurstCrops::scale(const QString &photoID, Shot &shot, const Crops &crops)
{
    shot.failed = false;
    // The sizes are captured by value, because the first function runs on the pool while show()
    // may change the members.
    shot.scaling.start(
        Threads::pool(Urgency::User),
        [crops, cell = m_cellPixels, enlarged = m_enlargedPixels](std::stop_token) {
            return std::pair(fitted(crops, cell), fitted(crops, enlarged));
        },
        [this, photoID](std::pair<Crops, Crops> &&pictures) {
            Shot &shot = m_shots.at(photoID);
            std::tie(shot.cells, shot.enlarged) = std::move(pictures);
            Q_EMIT changed(photoID);
        });
}

void BurstCrops::retry(const QString &path)
{
    for (auto &[photoID, shot] : m_shots) {
        // An empty path means that reading may work again in general, so just the failed shots are
        // loaded; a given path reloads its shot whether it failed or not.
        if (path.isEmpty() ? shot.failed : shot.path == path)
            load(photoID, shot);
    }
}

QImage BurstCrops::cell(const QString &photoID, int face) const
{
    const auto shot = m_shots.find(photoID);
    // value() gives a null image for an index out of range, which covers a shot whose pictures
    // haven't arrived.
    return shot == m_shots.end() ? QImage() : shot->second.cells.value(face);
}

QImage BurstCrops::enlarged(const QString &photoID, int face) const
{
    const auto shot = m_shots.find(photoID);
    return shot == m_shots.end() ? QImage() : shot->second.enlarged.value(face);
}

bool BurstCrops::hasFailed(const QString &photoID) const
{
    const auto shot = m_shots.find(photoID);
    return shot != m_shots.end() && shot->second.failed;
}
