/*
 * Makes pictures of photos from the quickest source that will do: the disk cache, the stored
 * thumbnails, then the file itself. Each request carries a PhotoView, which fixes the photo's
 * turns and generation at the time of asking. Files are read without the lock, as a drive may be
 * slow; what comes of it is noted only while the generation is still the same, so forget() shuts
 * out results from the old file. Thumbnails are stored unturned and turned on the way out, so new
 * turns need no new thumbnail.
 */
#include "PictureMaker.h"

#include "Images/ImageDecoder.h"
#include "Images/ImagePipeline.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/Threads.h"

namespace
{
constexpr int ThumbnailSide = 420;
constexpr int GoodEnough = 300; // a stored thumbnail of this size isn't made again

int longSide(const QSize &size)
{
    return std::max(size.width(), size.height());
}
} // namespace

QString PhotoView::key() const
{
    // With an edit, the generation and the edit's fingerprint follow: generation 2 and fingerprint
    // "abc" end the key in "|2|abc". A plain key stays the same when the file changes; jobKey puts
    // the generation in front in both cases.
    const QString plain = ImagePipeline::key(path + variant, turns);
    return edit ? plain + QStringLiteral("|%1|").arg(generation) + edit->fingerprint : plain;
}

QImage PhotoView::turned(const QImage &image) const
{
    return Raster::turned(Raster::inSrgb(image), turns);
}

PictureMaker::PictureMaker(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> catalogued,
                           qint64 glimpseMemory)
    : m_disk(cacheFolder), m_stored(catalogued ? std::move(catalogued) : std::make_shared<StoredThumbnails>()),
      m_glimpses(glimpseMemory)
{
}

PhotoView PictureMaker::view(const QString &path, int turns, const QString &variant,
                             const EditedImages::Known &edit) const
{
    const QMutexLocker locker(&m_lock);
    // Negative turns stand for the recorded ones, and the mask keeps the result within 0 to 3, so
    // 5 becomes 1. Turns and generation are read under one lock and belong to the same moment.
    return {path, (turns < 0 ? m_turns.value(path) : turns) & 3, m_generations.value(path), variant, edit};
}

int PictureMaker::turns(const QString &path) const
{
    const QMutexLocker locker(&m_lock);
    return m_turns.value(path);
}

void PictureMaker::setTurns(const QString &path, int turns)
{
    const QMutexLocker locker(&m_lock);
    // Turns wrap around: -1 is stored as 3, and 4 removes the entry, since a photo without one
    // reads back as 0.
    if (turns & 3)
        m_turns.insert(path, turns & 3);
    else
        m_turns.remove(path);
}

void PictureMaker::forget(const QString &path)
{
    {
        const QMutexLocker locker(&m_lock);
        m_sizes.remove(path);
        m_seen->remove(path);
        // Views made before this no longer match, so work still under way for them can't put its
        // results into the tables emptied here.
        ++m_generations[path];
    }
    // Comes after the new generation is set. keepGlimpse checks and inserts under the lock, so an
    // old glimpse is either in already and removed here, or refused.
    m_glimpses.remove(path);
}

void PictureMaker::see(const PhotoView &view)
{
    if (m_seen->contains(view.path))
        return;
    // Asked without the lock, so that a slow drive doesn't hold up those who only need the tables.
    // The generation is compared afterwards, as the file may have been forgotten meanwhile.
    const auto status = Files::status(view.path);
    const QMutexLocker locker(&m_lock);
    if (status && m_generations.value(view.path) == view.generation)
        m_seen->insert(view.path, *status);
}

std::unique_ptr<ImageFile> PictureMaker::open(const PhotoView &view)
{
    // The status is taken before the file is opened. If the file changes in between, the recorded
    // status is the older one and a later check finds the difference.
    see(view);
    auto file = ImageFile::open(view.path);
    const bool isMissing = !file && !Files::exists(view.path);
    const QMutexLocker locker(&m_lock);
    // The caller still gets the file, but its size isn't recorded for a photo that was forgotten
    // in the meantime.
    if (m_generations.value(view.path) != view.generation)
        return file;
    if (file)
        m_sizes.insert(view.path, file->pixelSize());
    else if (isMissing)
        m_seen->insert(view.path, {}); // its drive may be away: once it is there, it counts as changed
    return file;
}

void PictureMaker::keep(MemoryCache<QImage> &cache, const PhotoView &view, const QImage &image)
{
    const QMutexLocker locker(&m_lock);
    // Check and insertion share the lock, so forget() can't come between them.
    if (!image.isNull() && m_generations.value(view.path) == view.generation)
        cache.insert(view.key(), image, costOf(image));
}

void PictureMaker::keepGlimpse(const PhotoView &view, const QImage &image)
{
    if (image.isNull() || m_glimpses.contains(view.path))
        return;
    // RGB16 takes two bytes a pixel: 64 by 48 pixels make 6144 bytes, the same as GlimpseBytes.
    const QImage glimpse = Raster::inSrgb(Raster::fitted(image, GlimpseSide)).convertToFormat(QImage::Format_RGB16);
    const QMutexLocker locker(&m_lock);
    if (m_generations.value(view.path) == view.generation)
        m_glimpses.insert(view.path, glimpse, costOf(glimpse));
}

void PictureMaker::readGlimpse(const QString &path)
{
    if (m_glimpses.value(path)) // asked for: when memory is full, those far from the view go first
        return;
    // Zero turns rather than the recorded ones, as glimpses are kept unturned.
    const PhotoView view = this->view(path, 0, {}, {});
    const auto file = open(view);
    if (!file)
        return;
    // A raw photo's preview is large: the thumbnail made of it before is there sooner.
    const QImage made = file->type() == ImageFile::Type::Raw ? m_disk.read(ThumbnailDiskCache::slot(path)) : QImage();
    // For other types the embedded picture comes first, and the disk cache is tried below only
    // when there is none.
    const QImage stored = made.isNull() ? ImageDecoder::image(*file, GlimpseSide, DecodeMode::EmbeddedOnly) : made;
    keepGlimpse(view, stored.isNull() ? m_disk.read(ThumbnailDiskCache::slot(path)) : stored);
}

QImage PictureMaker::thumbnail(const PhotoView &view)
{
    // Whoever races through a grid needs the processors for drawing, and for the small pictures that come first.
    Threads::stepBack(Urgency::Utility);
    // Named before the photo is read: if it changes meanwhile, the picture belongs to the old file.
    see(view);
    const QString slot = ThumbnailDiskCache::slot(view.path);
    if (const QImage image = m_disk.read(slot); !image.isNull()) {
        keepGlimpse(view, image);
        return view.turned(image);
    }
    const bool catalogued = m_stored->knows(view.path);
    const QImage known = catalogued ? m_stored->load(view.path) : QImage();
    // A smaller stored picture isn't enough, but it is held back as the answer in case the file
    // can't be opened or decoded.
    if (longSide(known.size()) >= GoodEnough)
        return view.turned(known);
    const auto file = open(view);
    const QImage image = file ? Raster::inSrgb(ImageDecoder::image(*file, ThumbnailSide)) : QImage();
    if (image.isNull())
        return view.turned(known);
    keepGlimpse(view, image);
    // Writing is left to another job so that the answer needn't wait for it. The job holds its own
    // copies and a share of the stored thumbnails, and so doesn't depend on this object's life.
    Threads::pool(Urgency::Utility)
        ->start([image, slot, catalogued, path = view.path, disk = m_disk, stored = m_stored] {
            if (!catalogued)
                disk.write(image, slot);
            else if (ThumbnailDiskCache::slot(path) == slot) // or the next photo of that name would have this picture
                stored->keep(path, image);
        });
    return view.turned(image);
}

QImage PictureMaker::readyThumbnail(const PhotoView &view)
{
    if (m_disk.contains(ThumbnailDiskCache::slot(view.path)))
        return {};
    const QImage known = m_stored->knows(view.path) ? m_stored->load(view.path) : QImage();
    if (!known.isNull())
        return view.turned(known);
    const auto file = open(view);
    return file ? view.turned(ImageDecoder::image(*file, ThumbnailSide, DecodeMode::EmbeddedOnly)) : QImage();
}

QImage PictureMaker::full(const PhotoView &view, MemoryCache<QImage> &previews)
{
    // Without variant and edit, so that the preview is found and kept under the plain photo's key.
    const PhotoView plain{view.path, view.turns, view.generation, {}};
    const auto file = open(view);
    if (!file)
        return {};
    QImage preview = previews.value(plain.key()).value_or(QImage());
    if (preview.isNull()) {
        preview = view.turned(ImageDecoder::image(*file, Unlimited));
        keep(previews, plain, preview);
    }
    // Only a raw photo whose preview is too small goes on: a preview 1600 long for a photo of 6000
    // is developed, one of 6000 is returned as it is. Should developing fail, the preview still
    // serves.
    if (file->type() != ImageFile::Type::Raw || longSide(preview.size()) >= longSide(file->pixelSize()))
        return preview;
    const QImage developed = view.turned(ImageDecoder::image(*file, Unlimited, DecodeMode::FullDecode));
    return developed.isNull() ? preview : developed;
}

QSize PictureMaker::size(const PhotoView &view) const
{
    const QMutexLocker locker(&m_lock);
    // An unopened photo gives 0 by 0 instead of Qt's invalid size of -1 by -1.
    const QSize stored = m_sizes.value(view.path, QSize(0, 0));
    const QSize size = view.turns % 2 ? stored.transposed() : stored;
    // The edit gets the size after turning, so its crop is worked out on the photo as it stands
    // upright for the user.
    return view.edit ? view.edit->values.outputSize(size).toSize() : size;
}

QImage PictureMaker::picture(const PhotoView &view, int side)
{
    const auto file = open(view);
    return file ? view.turned(ImageDecoder::image(*file, side)) : QImage();
}
