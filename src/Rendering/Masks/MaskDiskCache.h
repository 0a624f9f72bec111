#pragma once

#include "Images/AreasVersion.h"
#include "Images/CacheFolder.h"
#include "Rendering/Masks/PhotoMasks.h"

#include <chrono>
#include <functional>

// Masks that were found once, for each photo file as it is now and each rotation. Safe from every thread.
class MaskDiskCache
{
public:
    explicit MaskDiskCache(const QString &cacheFolder, const QString &version = AreasVersion::current());

    std::optional<PhotoMasks> read(const QString &photo, int turns) const { return readSlot(slot(photo, turns)); }
    void write(const PhotoMasks &masks, const QString &photo, int turns) const { writeSlot(masks, slot(photo, turns)); }
    void prune() const { m_folder.prune(); }

    using Cancelled = std::function<bool()>;
    struct Run {
        QString photo;
        int turns = 0;
        std::function<QImage()> image; // the photo as displayed, or null when it can't be read
        std::function<PhotoMasks(const QImage &, const Cancelled &)> compute;
        Cancelled cancelled = [] { return false; };
        std::chrono::milliseconds retryAfter = std::chrono::seconds(1);
    };
    // The way to every photo's masks: from the disk, or computed, once more when something failed. Only complete ones
    // are kept. Nothing when it was cancelled or the photo can't be read. A file that changes meanwhile is read again.
    std::optional<PhotoMasks> run(const Run &run) const;

private:
    QString slot(const QString &photo, int turns) const;
    std::optional<PhotoMasks> readSlot(const QString &slot) const;
    void writeSlot(const PhotoMasks &masks, const QString &slot) const;
    std::optional<PhotoMasks> find(const Run &run, const QString &slot) const;

    CacheFolder m_folder;
    QString m_version;
};
