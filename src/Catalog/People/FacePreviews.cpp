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

void FacePreviews::make(const FacePrints::Pause &pause, const std::function<void()> &seen, const std::stop_token &stop)
{
    QList<qint64> waiting;
    (void)m_people.query(QStringLiteral("SELECT s.file_id FROM scanned s JOIN faces f ON f.file_id = s.file_id "
                                        "WHERE s.previewed = 0 GROUP BY s.file_id ORDER BY MAX(f.area) DESC"),
                         {}, [&](const SQLiteDB::Row &row) { waiting << *row.integer(0); });
    QElapsedTimer unseen;
    unseen.start();
    bool isNew = false;
    for (qsizetype first = 0; first < waiting.size() && !stop.stop_requested(); first += PhotosAtOnce) {
        const QList<qint64> files = waiting.mid(first, PhotosAtOnce);
        const auto places = m_photos.places(QSet<qint64>(files.begin(), files.end()));
        QList<qint64> done;
        for (const qint64 file : files) {
            const auto place = places.constFind(file);
            if (place == places.cend())
                continue; // its drive is away
            pause();
            if (stop.stop_requested())
                break;
            const bool isThere = m_thumbs.has(file, place->volume);
            const auto decode = [path = place->path](const auto &) {
                const QImage image = ImageDecoder::image(path, CatalogThumbs::Side, DecodeMode::PreferEmbedded);
                return std::pair(image, !image.isNull() || Files::exists(path));
            };
            const auto [picture, isRead] =
                isThere ? std::pair(QImage(), true)
                        : HangingDrives::instance()->ask(place->path, decode).value_or(std::pair(QImage(), false));
            if (!picture.isNull())
                m_thumbs.store({CatalogThumbs::item(file, picture)}, place->volume, CatalogThumbs::Existing::Keep);
            isNew = isNew || !picture.isNull();
            // A drive that was just taken out hides photos; one that can't be read stays that way.
            if (isRead)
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
