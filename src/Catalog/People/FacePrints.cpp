#include "FacePrints.h"

#include "Engine/Measuring/FaceIdentity.h"
#include "Engine/Measuring/NativeImage.h"
#include "Platform/System/HangingDrives.h"

QHash<qint64, QList<FacePrints::Face>> FacePrints::pending()
{
    QHash<qint64, QList<Face>> faces;
    (void)m_people.query(
        QStringLiteral("SELECT id, file_id, x, y, w, h, rotation FROM faces WHERE embedding IS NULL AND tried = 0"), {},
        [&](const SQLiteDB::Row &row) {
            const auto number = [&](int column) { return row.number(column).value_or(0); };
            faces[row.integer(1).value_or(0)].append({*row.integer(0),
                                                      QRectF(number(2), number(3), number(4), number(5)),
                                                      int(row.integer(6).value_or(0) & 3)});
        });
    return faces;
}

int FacePrints::fingerprint(const Pause &pause, const Progress &progress, const std::stop_token &stop)
{
    const auto files = pending();
    if (files.isEmpty() || !m_vision.canFindFaces() || !m_vision.canIdentify())
        return 0;
    const QList<qint64> present = m_photos.places(QSet<qint64>(files.keyBegin(), files.keyEnd())).keys();
    int total = 0, done = 0, made = 0;
    for (const qint64 file : present)
        total += int(files[file].size());
    for (const qint64 file : present) {
        progress(done, total);
        pause();
        if (stop.stop_requested())
            break;
        if (const auto place = m_photos.place(file))
            made += printFaces(place->path, files[file]);
        done += int(files[file].size());
    }
    return made;
}

int FacePrints::printFaces(const QString &path, const QList<Face> &faces)
{
    const auto decode = [path, turns = faces.first().turns](const auto &) { return NativeImage::decode(path, turns); };
    const auto photo = HangingDrives::instance()->ask(path, decode).value_or(std::nullopt);
    if (!photo)
        return 0;
    QList<std::pair<qint64, QList<float>>> prints;
    for (const Face &face : faces) {
        const QImage aligned = FaceIdentity::align(m_vision, photo->image, face.rect);
        prints.append({face.id, aligned.isNull() ? QList<float>() : FaceIdentity::embed(m_vision, aligned)});
    }
    int made = 0;
    SQLiteDB::Transaction transaction(m_people);
    for (const auto &[face, print] : std::as_const(prints)) {
        if (print.isEmpty()) {
            transaction.exec(QStringLiteral("UPDATE faces SET tried = 1 WHERE id = ?"), {face});
            continue;
        }
        transaction.exec(QStringLiteral("UPDATE faces SET embedding = ? WHERE id = ?"), {print, face});
        ++made;
    }
    return transaction.commit() ? made : 0;
}
