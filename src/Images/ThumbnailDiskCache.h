#pragma once

#include "Images/CacheFolder.h"

#include <QImage>

// The thumbnails of photos, not turned by the user's turns, kept across starts: a folder opened again shows them
// without reading a photo.
class ThumbnailDiskCache
{
public:
    explicit ThumbnailDiskCache(const QString &cacheFolder);

    // The slot says which state of the photo file a thumbnail shows: take it before reading the photo.
    static QString slot(const QString &photo) { return CacheFolder::slot(photo); }
    bool contains(const QString &slot) const;
    QImage read(const QString &slot) const;
    // A thumbnail that is already there stays.
    void write(const QImage &image, const QString &slot) const;
    void prune() const { m_folder.prune(); }

private:
    CacheFolder m_folder;
};
