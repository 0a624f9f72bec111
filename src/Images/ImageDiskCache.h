#pragma once

#include "Images/CacheFolder.h"

#include <QImage>

// Rendered pictures kept across starts, each valid for one edit only: it carries the edit's fingerprint, and a reader
// that asks with another one gets nothing.
class ImageDiskCache
{
public:
    static ImageDiskCache editedPhotos(const QString &cacheFolder);
    static ImageDiskCache editedThumbnails(const QString &cacheFolder);
    static ImageDiskCache bookPreviews(const QString &cacheFolder);

    ImageDiskCache(const QString &folder, qint64 maxBytes, double quality)
        : m_folder(folder, maxBytes), m_quality(quality)
    {
    }

    // Empty when the photo can't be read: there is nothing to store then.
    static QString slot(const QString &photo, const QString &variant);
    void write(const QImage &image, const QString &slot, const QString &fingerprint) const;
    QImage read(const QString &slot, const QString &fingerprint) const;
    void prune() const { m_folder.prune(); }

    // The edit as JSON with sorted keys; empty for none and for one that changes nothing.
    static QString fingerprint(const QByteArray &editJson, bool needsMasks);

private:
    CacheFolder m_folder;
    double m_quality;
};
