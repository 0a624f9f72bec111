#include "EditedImages.h"

#include "Edits/EditJson.h"
#include "Platform/System/Threads.h"

bool EditedImages::Edit::hasOwnShape() const
{
    return values.upright || (values.crop && !values.crop->isFull());
}

EditedImages::EditedImages(const QString &cacheFolder)
    : m_thumbnails(ImageDiskCache::editedThumbnails(cacheFolder)), m_photos(ImageDiskCache::editedPhotos(cacheFolder))
{
}

bool EditedImages::set(const QString &path, const std::optional<PhotoEdit> &edit)
{
    Known known;
    if (const auto json = edit && !edit->isNeutral() ? EditJson::json(*edit) : std::nullopt)
        known = std::make_shared<const Edit>(
            Edit{*edit, ImageDiskCache::fingerprint(json->toUtf8(), !edit->maskedAreas().isEmpty())});
    const QMutexLocker locker(&m_lock);
    const Known before = m_edits.value(path);
    if (known)
        m_edits.insert(path, known);
    else
        m_edits.remove(path);
    return (before ? before->fingerprint : QString()) != (known ? known->fingerprint : QString());
}

EditedImages::Known EditedImages::edit(const QString &path) const
{
    const QMutexLocker locker(&m_lock);
    return m_drawing ? m_edits.value(path) : Known();
}

EditedImages::Plan EditedImages::plan(const QString &path, int turns, const Known &edit, Kind kind) const
{
    const EditDrawing::Drawer drawer = m_drawing->drawer(path, turns, edit->values, kind == Kind::Thumbnail);
    const ImageDiskCache &disk = kind == Kind::Thumbnail ? m_thumbnails : m_photos;
    const QString variant =
        (kind == Kind::Thumbnail ? QStringLiteral("%1|thumb") : QStringLiteral("%1|2560")).arg(turns);
    const bool isStored = kind != Kind::Large;
    const auto make = [=](const std::function<QImage()> &original) {
        // Named before the photo is read: if it changes meanwhile, the picture belongs to the old file.
        const QString slot = isStored ? ImageDiskCache::slot(path, variant) : QString();
        if (const QImage stored = disk.read(slot, edit->fingerprint); !stored.isNull())
            return stored;
        const QImage photo = original();
        const QImage image = photo.isNull() ? QImage() : drawer.draw(photo);
        if (!image.isNull() && isStored && drawer.isComplete)
            Threads::pool(Urgency::Background)->start([=] { disk.write(image, slot, edit->fingerprint); });
        return image;
    };
    return {make, drawer.isComplete};
}
