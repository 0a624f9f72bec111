#include "Rendering/Masks/MaskDiskCache.h"

#include "Platform/System/Files.h"
#include "Rendering/Masks/MaskFile.h"

#include <atomic>
#include <thread>

namespace
{
constexpr qint64 MostBytes = 500'000'000;

QString nameOf(const QString &slot)
{
    return slot + QStringLiteral(".masks");
}
} // namespace

MaskDiskCache::MaskDiskCache(const QString &cacheFolder, const QString &version)
    : m_folder(cacheFolder + QStringLiteral("/masks"), MostBytes), m_version(version)
{
}

QString MaskDiskCache::slot(const QString &photo, int turns) const
{
    return CacheFolder::slot(photo, QStringLiteral("%1|%2").arg(turns & 3).arg(m_version));
}

std::optional<PhotoMasks> MaskDiskCache::readSlot(const QString &slot) const
{
    const auto bytes = slot.isEmpty() ? Result<QByteArray>(Failure()) : Files::read(m_folder.file(nameOf(slot)));
    return bytes ? MaskFile::decode(*bytes) : std::nullopt;
}

void MaskDiskCache::writeSlot(const PhotoMasks &masks, const QString &slot) const
{
    if (!slot.isEmpty())
        m_folder.write(nameOf(slot), MaskFile::encode(masks));
}

std::optional<PhotoMasks> MaskDiskCache::run(const Run &run) const
{
    // Named before the photo is read: masks of an older version of the file must not be taken for those of a newer one.
    const QString before = slot(run.photo, run.turns);
    const auto masks = find(run, before);
    const QString now = slot(run.photo, run.turns);
    return now == before ? masks : find(run, now);
}

std::optional<PhotoMasks> MaskDiskCache::find(const Run &run, const QString &place) const
{
    if (auto stored = readSlot(place))
        return stored;
    std::atomic<bool> wasCancelled = false; // asked by several threads
    const Cancelled cancelled = [&] {
        if (run.cancelled())
            wasCancelled = true;
        return wasCancelled.load();
    };
    const QImage image = cancelled() ? QImage() : run.image();
    if (image.isNull() || cancelled())
        return {};
    PhotoMasks masks = run.compute(image, cancelled);
    if (!masks.complete && !cancelled()) {
        std::this_thread::sleep_for(run.retryAfter);
        if (!cancelled())
            masks = run.compute(image, cancelled);
    }
    if (cancelled())
        return {};
    if (masks.complete)
        writeSlot(masks, place);
    return masks;
}
