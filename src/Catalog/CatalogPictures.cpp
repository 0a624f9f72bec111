/*
 * Leads from a photo's path to its entry in the catalog, and from there to its stored small
 * picture. ref() reads a whole folder at once and holds it, so that its other photos need no
 * further query. number() and knows() also compare the file with what the catalog has seen of it.
 * The volumes and folders held are guarded by one lock and stay until forget().
 */
#include "CatalogPictures.h"

#include "Catalog/Database/PhotoLookup.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

namespace
{
constexpr int FoldersAtHand = 500;
} // namespace

CatalogPictures::CatalogPictures(const QString &directory, std::function<MountTable()> mounts)
    : m_directory(directory), m_mounts(std::move(mounts)), m_thumbs(directory), m_folders(FoldersAtHand)
{
}

bool CatalogPictures::prepare()
{
    // Volumes are read once and stay until forget(). When none were found, the next call tries
    // again.
    if (!m_volumes.isEmpty())
        return true;
    if (!m_db) {
        const auto opened = CatalogDatabase::open(m_directory);
        m_db = opened ? *opened : nullptr;
    }
    const auto volumes = m_db ? m_db->volumes() : std::nullopt;
    const MountTable mounts = m_mounts();
    for (const CatalogDatabase::VolumeRow &row : volumes.value_or(QList<CatalogDatabase::VolumeRow>())) {
        const Volume *volume = mounts.withKey(row.key);
        // A connected volume is filed under its mount point of now, another under its last place,
        // so that paths on a drive that is away still lead to its rows.
        m_volumes[volume ? volume->mount : row.lastPlace(mounts)] = row;
    }
    return !m_volumes.isEmpty();
}

CatalogPictures::Refs CatalogPictures::readFolder(const QString &folder)
{
    QString start = folder;
    // For /media/card/2024/May this tries that folder, then /media/card/2024, then /media/card.
    // The last one tried is "/", so the loop ends even when no volume fits.
    while (!m_volumes.contains(start) && start.size() > 1)
        start = FileNames::folderOf(start);
    const auto volume = m_volumes.constFind(start);
    if (volume == m_volumes.cend())
        return {};
    Refs refs;
    const auto rows = m_db->folders({volume->id, MountTable::relative(folder, start), false});
    if (rows && !rows->isEmpty()) {
        const auto files = m_db->files(rows->first().id);
        for (const CatalogDatabase::FileRow &file : files.value_or(QList<CatalogDatabase::FileRow>()))
            refs[file.name] = {file.id, volume->key, file.size, file.mtime};
    }
    return refs;
}

std::optional<CatalogRef> CatalogPictures::ref(const QString &path)
{
    const QString folder = FileNames::folderOf(path);
    QMutexLocker locker(&m_lock);
    std::optional<Refs> refs = m_folders.value(folder);
    if (!refs) {
        // A folder may have been opened by way of a link: the catalog has it under its true name.
        locker.unlock();
        const QString place = HangingDrives::instance()->resolved(folder);
        locker.relock();
        // forget() may have run while the lock was open, so the volumes are made ready only after
        // it is taken again.
        if (!prepare())
            return {};
        refs = readFolder(place);
        // Filed under the folder as it was asked for, not its true name, so that the next question
        // by way of the link finds it. A folder without catalogued photos is held as well, as an
        // empty list.
        m_folders.insert(folder, *refs, 1);
    }
    const auto ref = refs->constFind(FileNames::nameOf(path));
    return ref == refs->cend() ? std::nullopt : std::optional(*ref);
}

std::optional<qint64> CatalogPictures::number(const QString &path)
{
    const auto known = ref(path);
    const auto look = [known, path](const auto &) { return isSame(*known, path); };
    // A file whose size or time no longer fits keeps its number unless another photo has taken its
    // name. When the drive gives no answer, it counts as the same file.
    const bool isIt =
        known && (HangingDrives::instance()->ask(path, look).value_or(true) || !isReplaced(known->id, path));
    return isIt ? std::optional(known->id) : std::nullopt;
}

bool CatalogPictures::isReplaced(qint64 photo, const QString &path) const
{
    // Takes copies instead of this object, so the question can run without it.
    const auto look = [photo, path, directory = m_directory, mounts = m_mounts](const auto &) {
        const auto replaced = PhotoLookup(directory, mounts).replaced({{photo, path}});
        return replaced && !replaced->isEmpty();
    };
    return HangingDrives::instance()->ask(path, look).value_or(false);
}

bool CatalogPictures::isSame(const CatalogRef &ref, const QString &path)
{
    const auto status = Files::status(path);
    return !status || CatalogDatabase::isStill({ref.size, ref.mtime}, FileStamp::of(*status));
}

bool CatalogPictures::knows(const QString &path)
{
    const auto known = ref(path);
    return known && isSame(*known, path);
}

QImage CatalogPictures::load(const QString &path)
{
    const auto known = ref(path);
    // The file isn't compared with the catalog here, so a changed photo still gets its former
    // picture; knows() is what tells the difference.
    return known ? m_thumbs.load(known->id, known->volume) : QImage();
}

void CatalogPictures::keep(const QString &path, const QImage &image)
{
    if (const auto known = ref(path))
        m_thumbs.keep(image, known->id, known->volume);
}

void CatalogPictures::forget()
{
    const QMutexLocker locker(&m_lock);
    m_folders.clear();
    // Without volumes, prepare() asks the database again at the next lookup. The connection itself
    // stays open.
    m_volumes.clear();
}
