#pragma once

#include "Images/EditDrawing.h"
#include "Images/ImageDiskCache.h"

#include <QHash>
#include <QMutex>
#include <atomic>
#include <memory>

// What the image pipeline knows of the photos' edits: which photo has which, who draws them, and what was drawn before.
class EditedImages
{
public:
    enum class Kind { Thumbnail, Screen, Large };

    // Shared with those who draw it.
    struct Edit {
        PhotoEdit values;
        QString fingerprint; // while the program runs

        // Cropped or bent: no picture of the photo as it was taken can stand in for it.
        bool hasOwnShape() const;
        // Of stored pictures: other networks find other areas. On a worker, as the first one looks for their files.
        QString storedFingerprint() const;
    };
    using Known = std::shared_ptr<const Edit>;

    explicit EditedImages(const QString &cacheFolder);

    // Who draws; until somebody does, all photos are shown as they were taken.
    void setDrawing(EditDrawing *drawing) { m_drawing = drawing; }
    EditDrawing *drawing() const { return m_drawing; }

    // Whether that changes anything. An edit that does nothing counts as none.
    bool set(const QString &path, const std::optional<PhotoEdit> &edit);
    // Null without one. Safe from every thread.
    Known edit(const QString &path) const;

    struct Picture {
        QString path;
        int turns = 0;
        Known edit;
        Kind kind = Kind::Thumbnail;
    };
    // What was drawn before, with every area; null when there is none. On a worker, as it waits for the disk.
    QImage stored(const Picture &picture) const;
    // Draws the photo as it was taken, and stores what is complete. On a worker. `isStill`: the file is still the one
    // from which the original was read, perhaps long ago.
    QImage drawn(const Picture &picture, const EditDrawing::Drawer &drawer, const std::function<QImage()> &original,
                 const std::function<bool()> &isStill) const;

private:
    const ImageDiskCache &disk(Kind kind) const { return kind == Kind::Thumbnail ? m_thumbnails : m_photos; }
    static QString slot(const Picture &picture);

    std::atomic<EditDrawing *> m_drawing = nullptr;
    const ImageDiskCache m_thumbnails, m_photos;
    mutable QMutex m_lock;
    QHash<QString, Known> m_edits;
};
