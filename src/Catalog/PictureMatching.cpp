#include "PictureMatching.h"

#include "Files/Identity/SamePhoto.h"
#include "Platform/Metadata/Imprint.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"

#include <QMap>

namespace
{
constexpr qsizetype AtOnce = 64; // whoever quits waits for these at most
constexpr int Readers = 4;
} // namespace

struct PictureMatching::Look {
    qsizetype found = 0;
    QString path;
    FileStamp file;
    std::optional<NotedFile> before; // the photo that had its name, while it may be that one
    std::optional<qint64> imprint = {};
    bool isAnother = false;

    void take()
    {
        imprint = Imprint::read(path);
        if (!before || !imprint)
            return;
        const bool isAsItWas = before->first.isExactly(file); // or a burst's photos have passed their names on
        isAnother =
            isAsItWas ? before->imprint && before->imprint != imprint : SamePhoto::isAnother(*before, path, imprint);
    }
};

bool PictureMatching::match()
{
    return checkNames() && findRewritten();
}

// Cameras count anew: a file with the name of a former photo may be the next card's. One that can't be read now stays
// in doubt, and is looked at again.
bool PictureMatching::checkNames()
{
    QList<qsizetype> inDoubt;
    for (qsizetype i = 0; i < m_photos.found.size(); ++i) {
        if (m_photos.found[i].isInDoubt())
            inDoubt << i;
    }
    const auto looks = read(inDoubt);
    QSet<qint64> known; // of photos that may have passed their names on, also within one burst
    for (const PhotoMatching::Missing &photo : std::as_const(m_photos.missing)) {
        if (!photo.isFound && photo.imprint)
            known << *photo.imprint;
    }
    bool hasOthers = false;
    for (const Look &look : looks.value_or(QList<Look>())) {
        PhotoMatching::Found &photo = m_photos.found[look.found];
        if (!look.imprint)
            continue;
        const bool isSamePicture = look.imprint == look.before->imprint;
        const bool isAnother = look.isAnother || (known.contains(*look.imprint) && !isSamePicture);
        hasOthers |= isAnother;
        isAnother ? m_photos.release(photo) : m_photos.take(photo, photo.before);
    }
    if (hasOthers)
        m_photos.match(); // those that have lost their names may be on another drive by now
    return looks.has_value();
}

// Other programs write into photos that they rename or move. Those that have changed both their folders and their names
// as well are new: whoever has known them finds them by their pictures, once these are read.
bool PictureMatching::findRewritten()
{
    QList<qsizetype> gone;
    for (qsizetype i = 0; i < m_photos.missing.size(); ++i) {
        const PhotoMatching::Missing &photo = m_photos.missing[i];
        if (!photo.isFound && !photo.isInDoubt && !photo.mayStay && photo.imprint)
            gone << i;
    }
    const auto looks = gone.isEmpty() ? QList<Look>() : read(likelyFiles(gone));
    for (const bool isSameFile : {true, false}) // copies have one picture
        pair(gone, looks.value_or(QList<Look>()), isSameFile);
    return looks.has_value();
}

// The new files that may be these photos, originals first: "IMG_7 (2).JPG" is a copy.
QList<qsizetype> PictureMatching::likelyFiles(const QList<qsizetype> &gone) const
{
    QSet<qint64> folders;
    QSet<QString> names;
    QSet<std::pair<qint64, double>> stamps;
    for (const qsizetype i : gone) {
        const PhotoMatching::Missing &photo = m_photos.missing[i];
        folders << photo.folder;
        names << photo.row.name;
        stamps << std::pair(photo.row.size, photo.row.mtime);
    }
    QList<qsizetype> likely;
    for (qsizetype i = 0; i < m_photos.found.size(); ++i) {
        const PhotoMatching::Found &photo = m_photos.found[i];
        const CatalogChanges::File &file = photo.file;
        if (photo.match < 0 && photo.before < 0 &&
            (folders.contains(file.folder) || names.contains(file.name) || stamps.contains({file.size, file.mtime})))
            likely << i;
    }
    std::sort(likely.begin(), likely.end(), [this](qsizetype a, qsizetype b) {
        const QString &one = m_photos.found[a].file.name, &other = m_photos.found[b].file.name;
        return std::pair(one.size(), one) < std::pair(other.size(), other);
    });
    return likely;
}

void PictureMatching::pair(const QList<qsizetype> &gone, const QList<Look> &looks, bool isSameFile)
{
    QHash<std::pair<qint64, qint64>, QList<qsizetype>> waiting; // by picture, and by the file's number
    for (const qsizetype i : gone) {
        const PhotoMatching::Missing &photo = m_photos.missing[i];
        if (!photo.isFound)
            waiting[{*photo.imprint, isSameFile ? photo.row.inode : 0}] << i;
    }
    for (const Look &look : looks) {
        PhotoMatching::Found &photo = m_photos.found[look.found];
        const auto same = waiting.find({look.imprint.value_or(0), isSameFile ? photo.file.inode : 0});
        if (photo.match < 0 && same != waiting.end() && !same->isEmpty())
            m_photos.take(photo, same->takeFirst());
    }
}

PictureMatching::Look PictureMatching::lookAt(qsizetype found) const
{
    const PhotoMatching::Found &photo = m_photos.found[found];
    const QString folder = MountTable::absolute(m_volumes[photo.home->root.volume].mount, photo.home->path);
    Look look{found, FileNames::join(folder, photo.file.name), {photo.file.size, photo.file.mtime}};
    if (photo.before < 0)
        return look;
    const PhotoMatching::Missing &before = m_photos.missing[photo.before];
    const FileStamp stamp{before.row.size, before.row.mtime};
    look.before = {before.row.name, stamp, stamp, false, before.capturedAt, before.imprint};
    return look;
}

// Nothing when it was stopped.
std::optional<QList<PictureMatching::Look>> PictureMatching::read(const QList<qsizetype> &found)
{
    QMap<qint64, QList<Look>> drives;
    for (const qsizetype i : found)
        drives[m_photos.found[i].home->root.volume] << lookAt(i);
    QList<Look> looks;
    for (auto drive = drives.cbegin(); drive != drives.cend(); ++drive) {
        for (qsizetype first = 0; first < drive->size() && !m_hanging.contains(drive.key()); first += AtOnce) {
            if (m_isStopped())
                return {};
            const auto work = [some = drive->mid(first, AtOnce)](const HangingDrives::SignOfLife &alive) {
                QList<Look> taken = some;
                Threads::parallel(int(taken.size()), Readers, [&, all = taken.data()](int i) {
                    all[i].take();
                    alive();
                });
                return taken;
            };
            if (const auto taken = HangingDrives::instance()->ask(m_volumes[drive.key()].mount, work))
                looks << *taken;
            else
                m_hanging << drive.key();
        }
    }
    return looks;
}
