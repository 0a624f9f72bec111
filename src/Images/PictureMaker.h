#pragma once

#include "Images/EditedImages.h"
#include "Images/PictureFiles.h"
#include "Images/StoredThumbnails.h"
#include "Images/ThumbnailDiskCache.h"
#include "Platform/Image/MemoryCache.h"

class ImageFile;

// A photo as somebody wants to see it.
struct PhotoView {
    QString path;
    int turns = 0;
    int generation = 0; // how often the file had changed when it was asked for
    QString variant;
    EditedImages::Known edit = {};

    PhotoView original() const { return {path, turns, generation, variant}; }
    QString key() const;
    QString jobKey(char tag) const { return QLatin1Char(tag) + QString::number(generation) + u'|' + key(); }
    QImage turned(const QImage &image) const;
};

// Makes the pictures that the image pipeline hands out, and knows what was read of each file meanwhile. Safe from every
// thread; the pictures wait for the disk.
class PictureMaker
{
public:
    static constexpr int Unlimited = 100'000;
    static constexpr int GlimpseSide = 64;
    static constexpr int GlimpseBytes = GlimpseSide * GlimpseSide * 3 / 2; // of a 4:3 photo

    PictureMaker(const QString &cacheFolder, std::shared_ptr<StoredThumbnails> catalogued, qint64 glimpseMemory);

    PhotoView view(const QString &path, int turns, const QString &variant, const EditedImages::Known &edit) const;
    // The user's turns of each photo.
    int turns(const QString &path) const;
    void setTurns(const QString &path, int turns);
    // Of the photo as it is shown; nothing before the file was opened.
    QSize size(const PhotoView &view) const;
    // Its file has changed.
    void forget(const QString &path);
    std::shared_ptr<const PictureFiles> seen() const { return m_seen; }

    // Whoever opens a file anyway remembers its size: views lay photos out with it.
    std::unique_ptr<ImageFile> open(const PhotoView &view);
    // A picture of a file that has changed since is not kept.
    void keep(MemoryCache<QImage> &cache, const PhotoView &view, const QImage &image);

    QImage thumbnail(const PhotoView &view);
    // What the file or the catalog holds; nothing when the thumbnail itself is quick.
    QImage readyThumbnail(const PhotoView &view);
    // At most so long. Of a raw photo, the preview that is stored in it.
    QImage picture(const PhotoView &view, int side);
    // The preview when it has all pixels of the photo, else what the sensor's data gives.
    QImage full(const PhotoView &view, MemoryCache<QImage> &previews);

    // Tiny ones, by path and not turned.
    MemoryCache<QImage> &glimpses() { return m_glimpses; }
    void readGlimpse(const QString &path);

private:
    void see(const PhotoView &view);
    void keepGlimpse(const PhotoView &view, const QImage &image);

    const ThumbnailDiskCache m_disk;
    const std::shared_ptr<StoredThumbnails> m_stored;
    const std::shared_ptr<PictureFiles> m_seen = std::make_shared<PictureFiles>();
    MemoryCache<QImage> m_glimpses;

    mutable QMutex m_lock; // for the three tables
    QHash<QString, int> m_turns;
    QHash<QString, QSize> m_sizes;
    QHash<QString, int> m_generations;
};
