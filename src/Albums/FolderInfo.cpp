#include "Albums/FolderInfo.h"

#include "Edits/EditJson.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Images/ImageDecoder.h"
#include "Images/ThumbnailDiskCache.h"
#include "Platform/Image/Raster.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/StoredNames.h"
#include "Platform/System/Threads.h"
#include "Rendering/Automatic/AutoAdjust.h"

namespace
{
constexpr int MostMasks = 24; // photos
constexpr qint64 MostBytes = 80'000'000;
constexpr double SmallestFace = 0.002; // of the photo

qint64 costOf(const PhotoMasks &masks)
{
    constexpr qint64 areas = 5'242'880, face = 1'048'576;
    return std::min(MostBytes, areas + face * masks.faceRegions.size()); // the last photo always has a place
}
} // namespace

FolderInfo::FolderInfo(MaskLoader::Work masks) : m_work(std::move(masks)), m_masks(MostBytes, MostMasks) {}

FolderInfo::Folder FolderInfo::read(const QString &path)
{
    Folder folder;
    const auto opened = FolderDatabase::openExisting(path);
    folder.isReadable = bool(opened);
    if (!opened || !*opened)
        return folder;
    SQLiteDB &db = **opened;
    const auto isWhole =
        EditTable::table().read(db, EditTable::Members{&EditTable::Row::filename, &EditTable::Row::settings}, {}, {},
                                [&](const EditTable::Row &row) {
                                    if (const auto edit = EditJson::read(row.settings))
                                        folder.edits.insert(row.filename, *edit);
                                });
    folder.isReadable = isWhole;
    using Photo = PhotoTable::Row;
    QHash<qint64, QString> names;
    const bool hasPhotos =
        PhotoTable::table().read(db, PhotoTable::Members{&Photo::id, &Photo::filename, &Photo::rotation},
                                 PhotoTable::Analyzed, {}, [&](const Photo &row) {
                                     names.insert(row.id, row.filename);
                                     folder.faces[row.filename].turns = int(row.rotation.value_or(0) % 4);
                                 });
    using Face = FaceTable::Row;
    const bool hasFaces = FaceTable::table().read(
        db, FaceTable::Members{&Face::photoId, &Face::x, &Face::y, &Face::w, &Face::h},
        QStringLiteral("WHERE area >= ? ORDER BY area DESC"), {SmallestFace}, [&](const Face &row) {
            if (const auto name = names.constFind(row.photoId); name != names.cend())
                folder.faces[*name].rects.append(row.face().rect);
        });
    if (!isWhole || !hasPhotos || !hasFaces)
        qWarning("%s can't be read whole", qUtf8Printable(FolderDatabase::path(path)));
    return folder;
}

std::shared_ptr<const FolderInfo::Folder> FolderInfo::folderOf(const AlbumPhoto &photo)
{
    const QString path = FileNames::folderOf(photo.path);
    QMutexLocker locker(&m_lock);
    if (const auto known = m_folders.value(path))
        return known;
    const int resets = m_resets;
    locker.unlock();
    const auto folder = std::make_shared<const Folder>(read(path));
    locker.relock();
    if (resets == m_resets) // or else it may be from before a change
        m_folders.insert(path, folder);
    return folder;
}

std::optional<PhotoEdit> FolderInfo::edit(const AlbumPhoto &photo)
{
    const auto folder = folderOf(photo);
    const auto found = StoredNames::find(folder->edits, FileNames::nameOf(photo.path));
    return found == folder->edits.cend() ? std::nullopt : std::optional(*found);
}

QList<QRectF> FolderInfo::faces(const AlbumPhoto &photo)
{
    const auto folder = folderOf(photo);
    const auto found = StoredNames::find(folder->faces, FileNames::nameOf(photo.path));
    QList<QRectF> faces;
    for (const QRectF &rect : found == folder->faces.cend() ? QList<QRectF>() : found->rects)
        faces.append(Face::turned(rect, photo.rotation - found->turns));
    return faces;
}

std::optional<PhotoMasks> FolderInfo::areas(const AlbumPhoto &photo, const std::function<bool()> &cancelled)
{
    const int turns = photo.rotation & 3;
    const QString key = QStringLiteral("%1#%2#").arg(photo.path).arg(turns) + ThumbnailDiskCache::slot(photo.path);
    if (const auto known = m_masks.value(key))
        return known;
    auto found = m_work.read ? m_work.read(photo.path, turns) : std::nullopt;
    if (!found && m_work.compute)
        found = m_work.compute(photo.path, turns, cancelled);
    if (found && found->complete)
        m_masks.insert(key, *found, costOf(*found));
    return found;
}

std::optional<AutoAdjustment> FolderInfo::autoEdit(const AlbumPhoto &photo, double strength,
                                                   const std::function<bool()> &cancelled)
{
    return adjustment(photo, strength, areas(photo, cancelled));
}

std::optional<AutoAdjustment> FolderInfo::adjustment(const AlbumPhoto &photo, double strength,
                                                     const std::optional<PhotoMasks> &masks)
{
    constexpr int side = 420; // pixels, as for a single photo
    const QImage image = ImageDecoder::image(photo.path, side);
    if (image.isNull())
        return {};
    return AutoAdjust::analyze(Raster::inSrgb(ImageDecoder::rotated(image, photo.rotation)), faces(photo),
                               masks ? &*masks : nullptr, strength);
}

PhotoEdit FolderInfo::whole(const AlbumPhoto &photo, PhotoEdit edit)
{
    const auto promised = edit.promised;
    if (!promised)
        return edit;
    const auto masks = areas(photo);
    if (const auto found = adjustment(photo, AutoAdjust::strengthOf(edit), masks))
        edit.keepPromise(*found);
    if (masks && !masks->complete)
        edit.promised = promised;
    return edit;
}

EditMasks FolderInfo::masks(const AlbumPhoto &photo, const PhotoEdit &edit)
{
    const QList<LocalArea> wanted = edit.maskedAreas();
    if (wanted.isEmpty())
        return {};
    const PhotoMasks found = areas(photo).value_or(PhotoMasks{.complete = false});
    EditMasks masks = EditMasks::of(found, wanted.contains(LocalArea::Faces) ? faces(photo) : QList<QRectF>());
    masks.areas.removeIf([&](auto area) { return !wanted.contains(area.key()); });
    return masks;
}

void FolderInfo::reset()
{
    const QMutexLocker locker(&m_lock);
    Threads::dispose(std::exchange(m_folders, {}));
    ++m_resets;
}
