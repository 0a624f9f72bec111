#include "BookImages.h"

#include "Edits/EditJson.h"
#include "Images/ImageDecoder.h"
#include "Library/Library.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/PhotoStore.h"
#include "Platform/Image/Raster.h"

QString BookImages::keyOf(const AlbumPhoto &photo, Size size)
{
    return ImagePipeline::key(photo.path, photo.rotation & 3) + QStringLiteral(" %1").arg(size);
}

BookImages::BookImages(Library *library, EditSource edits, const QString &cacheFolder, QObject *parent)
    : QObject(parent), m_library(library), m_edits(std::move(edits)), m_disk(ImageDiskCache::bookPreviews(cacheFolder)),
      m_jobs(QStringLiteral("book-previews"), 2)
{
    connect(library->edits(), &PhotoEdits::enabledChanged, this, &BookImages::refresh);
    // Other programs edit photos too, or give their names to others: often many at a time.
    if (const ImagePipeline *pipeline = library->services().pipeline)
        connect(pipeline, &ImagePipeline::invalidated, this,
                [this] { m_refresh.after(std::chrono::milliseconds(0), [this] { refresh(); }); });
}

bool BookImages::isInPipeline(const QString &path) const
{
    const Photo *photo = m_library && m_library->edits()->isEnabled()
                             ? m_library->photos()->photo(m_library->sources()->photoID(path))
                             : nullptr;
    if (!photo)
        return false;
    // It learns of an edit that stands only in the photo's file when the photo is edited. One that changes nothing says
    // at most what its areas could become.
    const auto edit = m_library->edits()->edit(*photo);
    return m_library->edits()->stored(photo->id) || !edit || edit->isNeutral();
}

QImage BookImages::cached(const AlbumPhoto &photo, Size size)
{
    return m_latest.value(keyOf(photo, size)).value_or(QImage());
}

Request BookImages::edited(const AlbumPhoto &photo, Size size, ImagePipeline::Answer answer)
{
    const QString key = keyOf(photo, size);
    const auto keep = [this, key, version = m_version, answer = std::move(answer)](const QImage &image) {
        if (!image.isNull() && version == m_version)
            m_latest.insert(key, image, costOf(image));
        answer(image);
    };
    return m_jobs.value(
        key + QLatin1Char(' ') + QString::number(m_version), size == Page ? 2 : 1,
        [this, photo, size] {
            const QImage image = make(photo);
            return image.isNull() ? image : Raster::fitted(image, size);
        },
        keep);
}

// On a worker.
QImage BookImages::make(const AlbumPhoto &photo)
{
    const std::optional<PhotoEdit> edit = m_edits.edit(photo);
    const auto json = edit && !edit->isNeutral() ? EditJson::json(*edit) : std::nullopt;
    if (!json)
        return {};
    const QString fingerprint = ImageDiskCache::fingerprint(json->toUtf8(), !edit->maskedAreas().isEmpty());
    // Named before the photo is read: if it changes meanwhile, the picture belongs to the old file.
    const QString slot = ImageDiskCache::slot(photo.path, QStringLiteral("%1|%2").arg(photo.rotation & 3).arg(Page));
    if (const QImage stored = m_disk.read(slot, fingerprint); !stored.isNull())
        return Raster::inSrgb(stored); // earlier versions kept it in the photo's own space
    const QImage image = Raster::inSrgb(ImageDecoder::rotated(ImageDecoder::image(photo.path, Page), photo.rotation));
    if (image.isNull())
        return {};
    const EditMasks masks = m_edits.masks(photo, *edit);
    if (!edit->maskedAreas().isEmpty())
        Threads::onMain([self = QPointer(this)] { self ? self->releaseLater() : void(); });
    const QImage drawn = m_renderer.renderNow({.image = image, .edit = *edit, .masks = masks});
    if (drawn.isNull())
        return {};
    if (masks.complete)
        m_disk.write(drawn, slot, fingerprint);
    return drawn;
}

// Looking for areas takes much memory, which nobody else gives back.
void BookImages::releaseLater()
{
    constexpr auto idle = std::chrono::seconds(60);
    const auto release = [this] {
        if (m_edits.release)
            m_edits.release();
        return QImage();
    };
    const auto start = [=, this] {
        m_releasing = m_jobs.value(QStringLiteral("release"), 1, release, [](const QImage &) {});
    };
    m_release.after(idle, start);
}

void BookImages::refresh()
{
    m_edits.renew();
    ++m_version;
    m_latest.clear();
    Q_EMIT changed();
}
