#pragma once

#include "Albums/AlbumPhoto.h"
#include "Edits/PhotoEdit.h"
#include "Platform/Image/MemoryCache.h"
#include "Rendering/EditMasks.h"
#include "Rendering/Masks/MaskLoader.h"

#include <QHash>
#include <QList>
#include <QMutex>
#include <QRectF>

// What the databases of photo folders know of an album's photos, whichever folder is open: their edits and faces, and
// the areas that an edit is about. Safe from every thread but the main one, as it waits for disks.
class FolderInfo
{
public:
    explicit FolderInfo(MaskLoader::Work masks);

    // Nothing for a photo without an edit.
    std::optional<PhotoEdit> edit(const AlbumPhoto &photo);
    // False when its folder's database can't be read: then nobody knows whether the photo has an edit.
    bool isReadable(const AlbumPhoto &photo) { return folderOf(photo)->isReadable; }
    // Shares of the photo as the album turns it, the largest first.
    QList<QRectF> faces(const AlbumPhoto &photo);
    // What it takes to draw the edit. May search the photo for its areas, which takes a second.
    EditMasks masks(const AlbumPhoto &photo, const PhotoEdit &edit);
    // All areas of the photo; nothing when it can't be read, or when somebody cancelled that.
    std::optional<PhotoMasks> areas(
        const AlbumPhoto &photo, const std::function<bool()> &cancelled = [] { return false; });
    // What Auto Edit finds in the photo, at that strength; nothing when it can't be read.
    std::optional<AutoAdjustment> autoEdit(
        const AlbumPhoto &photo, double strength, const std::function<bool()> &cancelled = [] { return false; });
    // The edit with what it promises, for which the photo is measured. The promise stays, too, when the photo's areas
    // couldn't be found.
    PhotoEdit whole(const AlbumPhoto &photo, PhotoEdit edit);
    // Many photos were searched for their areas: what that took of the memory goes back.
    void release()
    {
        if (m_work.release)
            m_work.release();
    }
    // Folders are read anew: their edits may have changed. The main thread may ask for it: it waits for no disk.
    void reset();

private:
    struct Faces {
        int turns = 0; // of the photo when they were found
        QList<QRectF> rects;
    };
    struct Folder {
        bool isReadable = true;
        QHash<QString, PhotoEdit> edits; // by file name
        QHash<QString, Faces> faces;
    };
    static Folder read(const QString &folder);
    std::optional<AutoAdjustment> adjustment(const AlbumPhoto &photo, double strength,
                                             const std::optional<PhotoMasks> &masks);
    std::shared_ptr<const Folder> folderOf(const AlbumPhoto &photo);

    const MaskLoader::Work m_work;
    MemoryCache<PhotoMasks> m_masks;
    QMutex m_lock; // for what follows
    QHash<QString, std::shared_ptr<const Folder>> m_folders;
    int m_resets = 0;
};
