#include "HeaderReading.h"

#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Threads.h"

namespace
{
constexpr int AtOnce = 128;
constexpr int Readers = 2;

// Nothing when another photo has its name by now: the next look through the folder tells where it is.
PhotoHeader readOne(const CatalogDatabase::Unread &photo, const QString &path)
{
    PhotoHeader header = PhotoHeader::read(photo.id, path, photo.isKnown);
    const auto file = Files::status(path);
    header.isOpened =
        header.isOpened && file && CatalogDatabase::isStill({photo.size, photo.mtime}, FileStamp::of(*file));
    return header;
}
} // namespace

HeaderReading::HeaderReading(CatalogDatabase &db, CatalogThumbs &thumbs, const QHash<qint64, Volume> &connected)
    : m_db(db), m_thumbs(thumbs), m_count(db.countUnread(connected.keys()).value_or(0))
{
}

// Those of a drive that hangs are read when it has come back.
QList<PhotoHeader> HeaderReading::read(const Photos &photos, const Volume &volume, const std::stop_token &stop)
{
    const auto work = [photos, volume, stop](const HangingDrives::SignOfLife &alive) {
        QList<PhotoHeader> headers(photos.size());
        Threads::parallel(int(photos.size()), Readers, [&, all = headers.data()](int i) {
            if (!stop.stop_requested())
                all[i] = readOne(photos[i], MountTable::absolute(volume.mount, photos[i].path));
            alive();
        });
        return headers;
    };
    return HangingDrives::instance()->ask(volume.mount, work).value_or(QList<PhotoHeader>());
}

std::optional<CatalogProgress> HeaderReading::readSome(const QHash<qint64, Volume> &connected,
                                                       const std::stop_token &stop)
{
    const auto photos = m_db.unread(m_last, AtOnce, connected.keys());
    if (!photos || photos->isEmpty())
        return {};
    QHash<qint64, Photos> drives;
    for (const CatalogDatabase::Unread &photo : *photos)
        drives[photo.volume] << photo;
    QHash<QString, QList<CatalogThumbs::Item>> previews;
    QList<CatalogChanges::Header> headers;
    for (auto drive = drives.cbegin(); drive != drives.cend(); ++drive) {
        const Volume &volume = connected[drive.key()];
        for (const PhotoHeader &header : read(*drive, volume, stop)) {
            if (!header.isOpened)
                continue;
            headers << header.header;
            if (!header.preview.jpeg.isEmpty())
                previews[volume.key] << header.preview;
        }
    }
    CatalogChanges changes(m_db);
    for (const CatalogChanges::Header &header : std::as_const(headers))
        changes.setHeader(header);
    if (const auto stored = changes.commit(); !stored) {
        qWarning("Catalog: %s", qPrintable(stored.reason()));
        return {};
    }
    for (auto volume = previews.cbegin(); volume != previews.cend(); ++volume)
        m_thumbs.store(*volume, volume.key(), CatalogThumbs::Existing::Keep);
    m_last = photos->last().id;
    m_read += int(photos->size());
    const QString folder = FileNames::nameOf(FileNames::folderOf(photos->last().path));
    return CatalogProgress{CatalogProgress::ReadingPreviews,
                           folder.isEmpty() ? connected[photos->last().volume].name : folder, m_read,
                           std::max(m_read, m_count)};
}
