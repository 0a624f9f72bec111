#include "Engine/Scoring/FolderMeasures.h"

#include "Engine/Measuring/NativeStore.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/Eyes.h"

#include <algorithm>

namespace
{
using PhotoRow = PhotoTable::Row;
using FaceRow = FaceTable::Row;

FolderMeasures::Verdict verdict(const PhotoRow &row)
{
    return {.scores = {.sharpness = row.scoreSharpness,
                       .eyes = row.scoreEyes,
                       .smile = row.scoreSmile,
                       .aesthetic = row.scoreAesthetic,
                       .exposure = row.scoreExposure,
                       .taste = row.scoreTaste,
                       .overall = row.scoreOverall},
            .group = row.groupId,
            .rank = row.groupRank,
            .category = row.category.value_or(QString()),
            .reasons = row.reasons.value_or(QString()),
            .base = row.scoreBase,
            .baseReasons = row.reasonsBase.value_or(QString()),
            .subject = row.subjectStrength,
            .subjectSharp = row.subjectSharpness};
}

FolderMeasures::Row measured(const PhotoRow &row)
{
    return {.id = row.id,
            .filename = row.filename,
            .capturedAt = row.capturedAt,
            .measures = {.sharpGlobal = row.sharpGlobal,
                         .expMean = row.expMean.value_or(0),
                         .expClipHigh = row.expClipHigh.value_or(0),
                         .expClipLow = row.expClipLow.value_or(0),
                         .focus = row.focus,
                         .expTop = row.expTop,
                         .expBlown = row.expBlown,
                         .aesthetic = row.aestheticRaw},
            .rotation = int(row.rotation.value_or(0) & 3),
            .verdict = verdict(row)};
}

bool readPhotos(SQLiteDB &db, FolderMeasures &measures)
{
    PhotoScores::Folder &folder = measures.folder;
    PhotoTable::Members members{&PhotoRow::id,
                                &PhotoRow::filename,
                                &PhotoRow::capturedAt,
                                &PhotoRow::sharpGlobal,
                                &PhotoRow::expMean,
                                &PhotoRow::expClipHigh,
                                &PhotoRow::expClipLow,
                                &PhotoRow::aestheticRaw,
                                &PhotoRow::focus,
                                &PhotoRow::expTop,
                                &PhotoRow::expBlown,
                                &PhotoRow::rotation,
                                &PhotoRow::scoreSharpness,
                                &PhotoRow::scoreEyes,
                                &PhotoRow::scoreSmile,
                                &PhotoRow::scoreTaste,
                                &PhotoRow::scoreAesthetic,
                                &PhotoRow::scoreExposure,
                                &PhotoRow::scoreOverall,
                                &PhotoRow::groupId,
                                &PhotoRow::groupRank,
                                &PhotoRow::category,
                                &PhotoRow::reasons,
                                &PhotoRow::scoreBase,
                                &PhotoRow::reasonsBase,
                                &PhotoRow::subjectStrength,
                                &PhotoRow::subjectSharpness};
    if (folder.taste)
        members.append(&PhotoRow::embedding);
    return PhotoTable::table().read(db, members, PhotoTable::Analyzed, {}, [&](const PhotoRow &row) {
        FolderMeasures::Row photo = measured(row);
        if (row.embedding)
            photo.measures.taste = folder.taste->rawValue(*row.embedding);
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
    const FaceTable::Members members{&FaceRow::id,
                                     &FaceRow::photoId,
                                     &FaceRow::area,
                                     &FaceRow::eyesOpen,
                                     &FaceRow::eyeOpening,
                                     &FaceRow::smile,
                                     &FaceRow::sharpness,
                                     &FaceRow::x,
                                     &FaceRow::y,
                                     &FaceRow::w,
                                     &FaceRow::h,
                                     &FaceRow::brightness,
                                     &FaceRow::selectionPerson};
    return FaceTable::table().read(db, members, QStringLiteral("ORDER BY area DESC, id"), {}, [&](const FaceRow &row) {
        FolderMeasures::Row *photo = photos.value(row.photoId);
        if (!photo)
            return;
        photo->faceIds.append(row.id);
        const auto eyesOpen = Eyes::open(row.eyesOpen, row.eyeOpening); // until neighbours are there to compare with
        photo->faces.append(row.face());
        photo->faces.last().eyesOpen = eyesOpen;
        photo->faceRows.append({.area = row.area.value_or(0),
                                .eyesOpen = eyesOpen,
                                .eyeOpening = row.eyeOpening,
                                .smile = row.smile,
                                .sharpness = row.sharpness,
                                .brightness = row.brightness});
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
    (void)PhotoTable::table().read(
        m_db, {m_compared}, QStringLiteral("WHERE filename = ?"), {photo.filename},
        [&](const PhotoRow &row) { embedding = (row.*m_compared).value_or(QList<float>()); });
    return embedding;
}

QList<Face> StoredVectors::faces(const Photo &photo) const
{
    QList<std::optional<QList<float>>> prints;
    (void)FaceTable::table().read(
        m_db, {&FaceRow::embedding},
        QStringLiteral("WHERE photo_id = (SELECT id FROM photos WHERE filename = ?) ORDER BY area DESC, id"),
        {photo.filename}, [&](const FaceRow &row) { prints.append(row.embedding); });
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
