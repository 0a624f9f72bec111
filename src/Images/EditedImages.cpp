/*
 * Keeps each photo's edit in memory and moves finished pictures of edited photos to and from two
 * disk caches. `set` replaces a photo's entry under the lock and `edit` hands it out as a shared
 * pointer, so a worker goes on with the edit it started with when another one is set meanwhile.
 * `drawn` queues a write under the slot and stored fingerprint by which `stored` later looks the
 * picture up. Both need a picture that has an edit.
 */
#include "EditedImages.h"

#include "Edits/EditJson.h"
#include "Platform/System/Threads.h"

bool EditedImages::Edit::hasOwnShape() const
{
    return values.upright || (values.crop && !values.crop->isFull());
}

QString EditedImages::Edit::storedFingerprint() const
{
    // `set` has already computed this value; only masks make a stored picture depend on the
    // version of the areas.
    if (values.maskedAreas().isEmpty())
        return fingerprint;
    return ImageDiskCache::fingerprint(EditJson::json(values).value_or(QString()).toUtf8(), true);
}

EditedImages::EditedImages(const QString &cacheFolder)
    : m_thumbnails(ImageDiskCache::editedThumbnails(cacheFolder)), m_photos(ImageDiskCache::editedPhotos(cacheFolder))
{
}

bool EditedImages::set(const QString &path, const std::optional<PhotoEdit> &edit)
{
    Known known;
    if (const auto json = edit && !edit->isNeutral() ? EditJson::json(*edit) : std::nullopt)
        known = std::make_shared<const Edit>(Edit{*edit, ImageDiskCache::fingerprint(json->toUtf8(), false)});
    const QMutexLocker locker(&m_lock);
    const Known before = m_edits.value(path);
    if (known)
        m_edits.insert(path, known);
    else
        m_edits.remove(path);
    // Fingerprints are compared, not pointers, so setting an equal edit again reports no change.
    return (before ? before->fingerprint : QString()) != (known ? known->fingerprint : QString());
}

EditedImages::Known EditedImages::edit(const QString &path) const
{
    const QMutexLocker locker(&m_lock);
    return m_drawing ? m_edits.value(path) : Known();
}

// Empty for a picture that isn't stored.
QString EditedImages::slot(const Picture &picture)
{
    if (picture.kind == Kind::Large)
        return {};
    const bool isThumbnail = picture.kind == Kind::Thumbnail;
    // The turns belong to the variant: one quarter turn gives "1|thumb" or "1|2560".
    return ImageDiskCache::slot(
        picture.path, (isThumbnail ? QStringLiteral("%1|thumb") : QStringLiteral("%1|2560")).arg(picture.turns));
}

QImage EditedImages::stored(const Picture &picture) const
{
    return disk(picture.kind).read(slot(picture), picture.edit->storedFingerprint());
}

QImage EditedImages::drawn(const Picture &picture, const EditDrawing::Drawer &drawer,
                           const std::function<QImage()> &original, const std::function<bool()> &isStill) const
{
    // Named before the photo is read: if it changes meanwhile, the picture belongs to the old file.
    const QString slot = drawer.isComplete ? EditedImages::slot(picture) : QString();
    const QImage photo = original();
    const QImage image = photo.isNull() ? QImage() : drawer.draw(photo);
    if (!image.isNull() && !slot.isEmpty() && isStill()) {
        Threads::pool(Urgency::Background)->start([=, disk = disk(picture.kind), edit = picture.edit] {
            disk.write(image, slot, edit->storedFingerprint());
        });
    }
    return image;
}
