#include "Portraits.h"

#include "Engine/Measuring/NativeFaces.h"
#include "Images/FaceCropper.h"
#include "Platform/System/HangingDrives.h"

// The largest face of everybody who may be listed.
QList<Portraits::Portrait> Portraits::waiting()
{
    QList<Portrait> portraits;
    (void)m_people.query(
        QStringLiteral("SELECT f.id, f.file_id, f.x, f.y, f.w, f.h, f.rotation FROM "
                       "(SELECT f.id, f.file_id, f.x, f.y, f.w, f.h, f.rotation, MAX(f.area) FROM faces f "
                       "JOIN persons p ON p.id = f.person_id WHERE p.unknown = 0 GROUP BY f.person_id "
                       "HAVING COUNT(DISTINCT f.file_id) > 2 OR p.name IS NOT NULL) f "
                       "LEFT JOIN portraits t ON t.face_id = f.id AND t.rotation = f.rotation WHERE t.face_id IS NULL"),
        {}, [&](const SQLiteDB::Row &row) {
            const auto number = [&](int column) { return row.number(column).value_or(0); };
            portraits.append({*row.integer(0), row.integer(1).value_or(0),
                              QRectF(number(2), number(3), number(4), number(5)), int(row.integer(6).value_or(0) & 3)});
        });
    return portraits;
}

std::optional<int> Portraits::turnsOf(const Portrait &portrait, const QString &path) const
{
    const auto cut = [portrait, path](const auto &) {
        return FaceCropper::make(path, {portrait.rect}, portrait.turns).value(0);
    };
    const QImage face = HangingDrives::instance()->ask(path, cut).value_or(QImage());
    if (face.isNull())
        return {};
    return NativeFaces::turnsOf(m_vision.faces(face), face.size());
}

Portraits::Outcome Portraits::straighten(const FacePrints::Pause &pause, const std::stop_token &stop)
{
    const QList<Portrait> portraits = m_vision.canFindFaces() ? waiting() : QList<Portrait>();
    QSet<qint64> files;
    for (const Portrait &portrait : portraits)
        files << portrait.file;
    const auto places = files.isEmpty() ? QHash<qint64, AnalyzedPhotos::Place>() : m_photos.places(files);
    Outcome outcome;
    for (const Portrait &portrait : portraits) {
        if (!places.contains(portrait.file))
            continue; // its drive is away
        pause();
        if (stop.stop_requested())
            break;
        const auto place = m_photos.place(portrait.file);
        const auto turns = place ? turnsOf(portrait, place->path) : std::nullopt;
        const bool isStored =
            turns && m_people.exec(QStringLiteral("INSERT OR REPLACE INTO portraits (face_id, rotation, turns) "
                                                  "VALUES (?, ?, ?)"),
                                   {portrait.face, portrait.turns, *turns});
        outcome.seen += isStored;
        outcome.turned += isStored && *turns != 0;
    }
    return outcome;
}
