#pragma once

#include "Platform/Image/MemoryCache.h"

// The latest rendered picture of each photo, in memory, valid for the edit that it was made from.
class LatestImages
{
public:
    explicit LatestImages(qint64 costLimit) : m_cache(costLimit) {}

    QImage image(const QString &key, const QString &fingerprint)
    {
        const auto entry = m_cache.value(key);
        return entry && entry->fingerprint == fingerprint ? entry->image : QImage();
    }
    void store(const QImage &image, const QString &key, const QString &fingerprint)
    {
        m_cache.insert(key, {fingerprint, image}, costOf(image));
    }
    void clear() { m_cache.clear(); }

private:
    struct Entry {
        QString fingerprint;
        QImage image;
    };
    MemoryCache<Entry> m_cache;
};
