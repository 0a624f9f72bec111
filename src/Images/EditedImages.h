#pragma once

#include "Images/EditDrawing.h"
#include "Images/ImageDiskCache.h"

#include <QHash>
#include <QMutex>
#include <memory>

// What the image pipeline knows of the photos' edits: which photo has which, and what was drawn before.
class EditedImages
{
public:
    enum class Kind { Thumbnail, Screen, Large };

    // Shared with those who draw it.
    struct Edit {
        PhotoEdit values;
        QString fingerprint;

        // Cropped or bent: no picture of the photo as it was taken can stand in for it.
        bool hasOwnShape() const;
    };
    using Known = std::shared_ptr<const Edit>;

    explicit EditedImages(const QString &cacheFolder);

    // Who draws; until somebody does, all photos are shown as they were taken.
    void setDrawing(EditDrawing *drawing) { m_drawing = drawing; }

    // Whether that changes anything. An edit that does nothing counts as none.
    bool set(const QString &path, const std::optional<PhotoEdit> &edit);
    // Null without one. Safe from every thread.
    Known edit(const QString &path) const;

    // How to make a picture of an edited photo, on a worker thread: from disk, or from the photo as it was taken, which
    // is asked for only when it is needed.
    struct Plan {
        std::function<QImage(const std::function<QImage()> &original)> make;
        bool isKept = true;
    };
    Plan plan(const QString &path, int turns, const Known &edit, Kind kind) const;

private:
    EditDrawing *m_drawing = nullptr;
    const ImageDiskCache m_thumbnails, m_photos;
    mutable QMutex m_lock;
    QHash<QString, Known> m_edits;
};
