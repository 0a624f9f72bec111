#include "FacePreviews.h"

#include "Images/ImageDecoder.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"

#include <QElapsedTimer>

namespace
{
constexpr int PhotosAtOnce = 64;
constexpr int SeenAfter = 5000; // milliseconds
} // namespace

std::optional<QImage> FacePreviews::read(const QString &path)
{
    const auto decode = [path](const auto &) {
        const QImage image = ImageDecoder::image(path, CatalogThumbs::Side, DecodeMode::PreferEmbedded);
        return image.isNull() && !Files::exists(path) ? std::nullopt : std::optional(image);
    };
    return HangingDrives::instance()->ask(path, decode).value_or(std::nullopt);
}

// Whoever writes into a photo takes the picture away that it had.
QList<qint64> FacePreviews::waiting()
{
    QHash<qint64, FileStamp> now;
    const auto folders = m_photos.folders();
    for (const AnalyzedPhotos::Folder &folder : folders.value_or(QList<AnalyzedPhotos::Folder>())) {
        for (const AnalyzedPhotos::File &file : folder.files)
            now[file.id] = file.stamp;
    }
    QList<qint64> waiting;
    (void)m_people.query(
        QStringLiteral("SELECT s.file_id, s.previewed, s.size, s.mtime FROM scanned s "
                       "JOIN faces f ON f.file_id = s.file_id GROUP BY s.file_id ORDER BY MAX(f.area) DESC"),
        {}, [&](const SQLiteDB::Row &row) {
            const FileStamp then{row.integer(2).value_or(-1), row.number(3).value_or(-1)};
            if (row.integer(1) == 0 || !now.value(*row.integer(0), then).isSame(then))
                waiting << *row.integer(0);
        });
    return waiting;
}

void FacePreviews::make(const FacePrints::Pause &pause, const std::function<void()> &seen, const std::stop_token &stop)
{
    const QList<qint64> waiting = this->waiting();
    QElapsedTimer unseen;
    unseen.start();
    bool isNew = false;
    for (qsizetype first = 0; first < waiting.size() && !stop.stop_requested(); first += PhotosAtOnce) {
        const QList<qint64> files = waiting.mid(first, PhotosAtOnce);
        const auto places = m_photos.places(QSet<qint64>(files.begin(), files.end()));
        QList<qint64> done;
        for (const qint64 file : files) {
            if (!places.contains(file))
                continue; // its drive is away
            pause();
            if (stop.stop_requested())
                break;
            const auto place = m_photos.place(file);
            if (!place)
                continue;
            const bool isThere = m_thumbs.has(file, place->volume);
            const auto picture = isThere ? std::optional(QImage()) : read(place->path);
            if (picture && !picture->isNull()) {
                m_thumbs.store({CatalogThumbs::item(file, *picture)}, place->volume, CatalogThumbs::Existing::Keep);
                isNew = true;
            }
            // A drive that was just taken out hides photos; one that can't be read stays that way.
            if (picture)
                done << file;
        }
        SQLiteDB::Transaction transaction(m_people);
        for (const qint64 file : std::as_const(done))
            transaction.exec(QStringLiteral("UPDATE scanned SET previewed = 1 WHERE file_id = ?"), {file});
        if (!transaction.commit())
            break;
        if (isNew && unseen.elapsed() > SeenAfter) {
            seen();
            isNew = false;
            unseen.start();
        }
    }
    if (isNew)
        seen();
}
