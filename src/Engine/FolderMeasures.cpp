#include "Engine/FolderMeasures.h"

#include "Engine/NativeStore.h"

#include <algorithm>

namespace
{
FolderMeasures::Verdict verdict(const SQLiteDB::Row &row, int first)
{
    const auto number = [&](int offset) { return row.number(first + offset); };
    return {.scores = {.sharpness = number(0),
                       .eyes = number(1),
                       .smile = number(2),
                       .aesthetic = number(3),
                       .exposure = number(4),
                       .taste = number(5),
                       .overall = number(6)},
            .group = row.integer(first + 7),
            .rank = row.integer(first + 8),
            .category = row.string(first + 9).value_or(QString()),
            .reasons = row.string(first + 10).value_or(QString()),
            .base = number(11),
            .baseReasons = row.string(first + 12).value_or(QString()),
            .subject = number(13),
            .subjectSharp = number(14)};
}

bool readPhotos(SQLiteDB &db, FolderMeasures &measures)
{
    PhotoScores::Folder &folder = measures.folder;
    return db.query(
        QStringLiteral("SELECT id, filename, captured_at, sharp_global, exp_mean, exp_clip_high, exp_clip_low, "
                       "aesthetic_raw, %1, COALESCE(rotation, 0), "
                       "score_sharpness, score_eyes, score_smile, score_aesthetic, score_exposure, score_taste, "
                       "score_overall, group_id, group_rank, category, reasons, score_base, reasons_base, "
                       "subject_strength, subject_sharpness\nFROM photos WHERE analyzed = 1")
            .arg(folder.taste ? QStringLiteral("embedding") : QStringLiteral("NULL")),
        {}, [&](const SQLiteDB::Row &row) {
            FolderMeasures::Row photo{.id = row.integer(0).value_or(0),
                                      .filename = row.string(1).value_or(QString()),
                                      .capturedAt = row.number(2),
                                      .measures = {.sharpGlobal = row.number(3),
                                                   .expMean = row.number(4).value_or(0),
                                                   .expClipHigh = row.number(5).value_or(0),
                                                   .expClipLow = row.number(6).value_or(0),
                                                   .aesthetic = row.number(7)},
                                      .rotation = int(row.integer(9).value_or(0) & 3),
                                      .verdict = verdict(row, 10)};
            if (const auto embedding = row.floats(8))
                photo.measures.taste = folder.taste->rawValue(*embedding);
            if (photo.measures.aesthetic)
                folder.aesthetics.append(*photo.measures.aesthetic);
            if (photo.measures.taste)
                folder.tastes.append(*photo.measures.taste);
            measures.rows.append(photo);
        });
}

bool readFaces(SQLiteDB &db, FolderMeasures &measures)
{
    QHash<qint64, FolderMeasures::Row *> photos;
    for (FolderMeasures::Row &photo : measures.rows)
        photos.insert(photo.id, &photo);
    return db.query(QStringLiteral("SELECT photo_id, area, eyes_open, smile, sharpness, brightness, x, y, w, h, id, "
                                   "selection_person FROM faces ORDER BY area DESC, id"),
                    {}, [&](const SQLiteDB::Row &row) {
                        FolderMeasures::Row *photo = photos.value(row.integer(0).value_or(0));
                        if (!photo)
                            return;
                        photo->faceIds.append(*row.integer(10));
                        photo->faceRows.append({.area = row.number(1).value_or(0),
                                                .eyesOpen = row.number(2),
                                                .smile = row.number(3),
                                                .sharpness = row.number(4),
                                                .brightness = row.number(5)});
                        const auto person = row.integer(11);
                        photo->faces.append({.rect = QRectF(row.number(6).value_or(0), row.number(7).value_or(0),
                                                            row.number(8).value_or(0), row.number(9).value_or(0)),
                                             .eyesOpen = row.number(2),
                                             .smile = row.number(3),
                                             .sharpness = row.number(4),
                                             .selectionPerson = person ? std::optional(int(*person)) : std::nullopt});
                    });
}

// Photos with a time come first, by time, then by number.
bool isEarlier(const FolderMeasures::Row &a, const FolderMeasures::Row &b)
{
    if (a.capturedAt.has_value() != b.capturedAt.has_value())
        return a.capturedAt.has_value();
    if (a.capturedAt != b.capturedAt)
        return a.capturedAt < b.capturedAt;
    return a.id < b.id;
}
} // namespace

QList<float> StoredVectors::embedding(const Photo &photo) const
{
    QList<float> embedding;
    (void)m_db.query(QStringLiteral("SELECT embedding FROM photos WHERE filename = ?"), {photo.filename},
                     [&](const SQLiteDB::Row &row) { embedding = row.floats(0).value_or(QList<float>()); });
    return embedding;
}

QList<Face> StoredVectors::faces(const Photo &photo) const
{
    QList<std::optional<QList<float>>> prints;
    (void)m_db.query(QStringLiteral("SELECT f.embedding FROM faces f JOIN photos p ON p.id = f.photo_id "
                                    "WHERE p.filename = ? ORDER BY f.area DESC, f.id"),
                     {photo.filename}, [&](const SQLiteDB::Row &row) { prints.append(row.floats(0)); });
    QList<Face> faces = photo.faces;
    for (qsizetype i = 0; i < faces.size() && prints.size() == faces.size(); ++i)
        faces[i].identity = prints[i];
    return faces;
}

Result<FolderMeasures> FolderMeasures::read(NativeStore &store, const std::optional<TasteModel> &taste)
{
    FolderMeasures measures;
    measures.folder.taste = taste;
    if (!readPhotos(store.db(), measures) || !readFaces(store.db(), measures))
        return Failure{store.db().lastError()};
    std::sort(measures.rows.begin(), measures.rows.end(), isEarlier);
    std::sort(measures.folder.aesthetics.begin(), measures.folder.aesthetics.end());
    std::sort(measures.folder.tastes.begin(), measures.folder.tastes.end());
    return measures;
}
