/*
 * Groups the photos of a folder twice from their stored measurements and sets the two outcomes
 * side by side. read() loads photos and then faces into a Stored; compare() has the catalog fill
 * in persons, runs group() on two copies of the list, and makes an entry for each photo of a
 * burst. The loaded list and both copies are matched by position, so grouping must leave their
 * order alone. run() prints the result for a folder, or an error line.
 */
#include "App/Tools/BurstAudit.h"

#include "App/Tools/JsonLines.h"
#include "App/Tools/PlainText.h"
#include "Catalog/Catalog.h"
#include "Catalog/People/CataloguedPersons.h"
#include "Engine/Scoring/NativeScorer.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/Grouper.h"
#include "Photos/Reason.h"
#include "Platform/System/FileNames.h"

#include <QJsonArray>
#include <QJsonDocument>

namespace
{
using PhotoRow = PhotoTable::Row;
using FaceRow = FaceTable::Row;

// What one read of the folder's database yields. The places are positions in the photos, so the
// list must not be sorted or shortened between readPhotos() and readFaces().
struct Stored {
    PhotoList photos;
    QHash<QString, QJsonObject> verdicts; // of the last scoring, by file name
    QHash<qint64, qsizetype> places;      // in the list, by row
    Embeddings embeddings;
};

// A missing value becomes null and keeps its key, so that it differs from a measured 0.
template <typename T>
QJsonValue orNull(const std::optional<T> &value)
{
    return value ? QJsonValue(*value) : QJsonValue();
}

// Nothing unless it is a list of texts.
QStringList texts(const std::optional<QString> &json)
{
    QStringList texts;
    // Missing or broken JSON gives an empty array, so the loop does not run and the list stays
    // empty. A single element that is no text discards those before it as well.
    for (const QJsonValue &text : QJsonDocument::fromJson(json.value_or(QString()).toUtf8()).array()) {
        if (!text.isString())
            return {};
        texts.append(text.toString());
    }
    return texts;
}

// Takes over the measurements and leaves out overall score, rank and category, which the row has
// from the last scoring. Those go into the verdicts, and the photo gets its own from the grouping.
Photo photoOf(const PhotoRow &row, const QString &folder)
{
    Photo photo;
    photo.id = photo.filename = row.filename;
    photo.path = FileNames::join(folder, row.filename);
    photo.capturedAt = row.capturedAt;
    // Holds for each row that comes here, since the query in readPhotos() asks for analyzed photos
    // with a base score.
    photo.analyzed = true;
    photo.scores = {.sharpness = row.scoreSharpness,
                    .eyes = row.scoreEyes,
                    .smile = row.scoreSmile,
                    .aesthetic = row.scoreAesthetic,
                    .exposure = row.scoreExposure};
    photo.baseScore = row.scoreBase;
    photo.baseReasons = texts(row.reasonsBase);
    photo.subjectStrength = row.subjectStrength.value_or(0);
    photo.subjectSharpness = row.subjectSharpness;
    photo.analyzedRotation = int(row.rotation.value_or(0));
    return photo;
}

bool readPhotos(SQLiteDB &db, const QString &folder, Stored &stored)
{
    // Which embedding column is read depends on the database. The same member has to be among
    // those requested and be the one that is read from the row below.
    const PhotoTable::Embedding embedding = PhotoTable::comparedEmbedding(db);
    const PhotoTable::Members members{&PhotoRow::id,
                                      &PhotoRow::filename,
                                      &PhotoRow::capturedAt,
                                      &PhotoRow::scoreBase,
                                      &PhotoRow::reasonsBase,
                                      &PhotoRow::subjectStrength,
                                      &PhotoRow::subjectSharpness,
                                      &PhotoRow::scoreSharpness,
                                      &PhotoRow::scoreEyes,
                                      &PhotoRow::scoreSmile,
                                      &PhotoRow::scoreAesthetic,
                                      &PhotoRow::scoreExposure,
                                      &PhotoRow::scoreOverall,
                                      &PhotoRow::groupRank,
                                      &PhotoRow::category,
                                      &PhotoRow::rotation,
                                      embedding};
    // "captured_at IS NULL" is 0 for a photo with a time and 1 for one without, so those without
    // come last: times 5, none and 3 are read as 3, 5, none. The id settles equal times, so the
    // order is the same in each run.
    const QString inOrder = PhotoTable::Analyzed +
                            QStringLiteral(" AND score_base IS NOT NULL ORDER BY captured_at IS NULL, captured_at, id");
    return PhotoTable::table().read(db, members, inOrder, {}, [&](const PhotoRow &row) {
        if (row.filename.isEmpty())
            return;
        // The size before appending is the position that the photo is about to get: after three
        // photos, the fourth has place 3. Appending first would put its faces one photo too far.
        stored.places.insert(row.id, stored.photos.size());
        stored.photos.append(photoOf(row, folder));
        stored.verdicts.insert(row.filename, {{QStringLiteral("score"), orNull(row.scoreOverall)},
                                              {QStringLiteral("rank"), orNull(row.groupRank)},
                                              {QStringLiteral("category"), orNull(row.category)}});
        // Photos without an embedding get no entry, rather than an empty one.
        if (row.*embedding)
            stored.embeddings.insert(row.filename, *(row.*embedding));
    });
}

bool readFaces(SQLiteDB &db, Stored &stored)
{
    const FaceTable::Members members{&FaceRow::photoId,   &FaceRow::x,        &FaceRow::y,          &FaceRow::w,
                                     &FaceRow::h,         &FaceRow::eyesOpen, &FaceRow::eyeOpening, &FaceRow::smile,
                                     &FaceRow::sharpness, &FaceRow::embedding};
    // Faces are appended as they are read, so the list of each photo begins with its largest.
    const QString largestFirst = QStringLiteral("ORDER BY photo_id, area DESC, id");
    return FaceTable::table().read(db, members, largestFirst, {}, [&](const FaceRow &row) {
        // The face table also covers photos that readPhotos() left out, for instance without a
        // base score. Their faces have no place and are skipped.
        const auto place = stored.places.constFind(row.photoId);
        if (place == stored.places.cend())
            return;
        Face face = row.face();
        face.identity = row.embedding;
        // Cleared before compare() lets the catalog fill the photos, so no person is carried over
        // from the row.
        face.selectionPerson.reset();
        stored.photos.edit(*place).faces.append(face);
    });
}

// All as it was at one moment, also while the folder is being analysed.
Result<Stored> read(const QString &folder)
{
    const Failure unreadable{QStringLiteral("Cannot read ") + FolderDatabase::path(folder)};
    const auto db = FolderDatabase::openExisting(folder);
    // Opening can fail, or succeed without yielding a database. Both are reported as unreadable.
    if (!db || !*db)
        return unreadable;
    Stored stored;
    // Photos have to be read before faces, which look up their places. The first step that fails
    // stops the chain, and the folder then counts as unreadable instead of giving half a result.
    const bool isRead = (*db)->exec(QStringLiteral("BEGIN")) && readPhotos(**db, folder, stored) &&
                        readFaces(**db, stored) && (*db)->exec(QStringLiteral("COMMIT"));
    return isRead ? Result<Stored>(stored) : unreadable;
}

// In milliseconds.
double group(PhotoList &photos, const Stored &stored, const GroupingParams &params, bool diversity)
{
    // Changes the photos in place, so each run needs a copy of its own.
    return PlainText::milliseconds([&] { Grouper::apply(photos, stored.embeddings, params, diversity); });
}

// Loaded is the photo before any grouping, before and after are the two runs, and stored is the
// verdict in the database. Group and size come from the second run. Scores and ranks that are
// missing show as 0 here, but as null within stored.
QJsonObject entry(const Photo &loaded, const Photo &before, const Photo &after, const QJsonObject &stored)
{
    return {
        {QStringLiteral("filename"), loaded.filename},
        {QStringLiteral("path"), loaded.path},
        {QStringLiteral("group"), after.groupID.value_or(0)},
        {QStringLiteral("size"), after.groupSize},
        {QStringLiteral("base_quality"), loaded.baseScore.value_or(0)},
        {QStringLiteral("old_score"), before.scores.overall.value_or(0)},
        {QStringLiteral("new_score"), after.scores.overall.value_or(0)},
        {QStringLiteral("old_rank"), before.groupRank.value_or(0)},
        {QStringLiteral("new_rank"), after.groupRank.value_or(0)},
        {QStringLiteral("old_category"), before.categoryText()},
        {QStringLiteral("new_category"), after.categoryText()},
        {QStringLiteral("old_reasons"), QJsonArray::fromStringList(before.reasons)},
        {QStringLiteral("new_reasons"), QJsonArray::fromStringList(after.reasons)},
        {QStringLiteral("addition"), after.reasons.contains(Reason::alternative)},
        {QStringLiteral("keeper"), after.reasons.contains(Reason::keeper)},
        {QStringLiteral("stored"), stored},
        {QStringLiteral("sharpness"), orNull(loaded.scores.sharpness)},
        {QStringLiteral("faces"), loaded.faces.size()},
    };
}
} // namespace

Result<QJsonObject> BurstAudit::compare(const QString &folder, const GroupingParams &params)
{
    auto stored = read(folder);
    if (!stored)
        return stored.failure();
    // Before the copies are made, so that both runs judge the same persons and differ by the
    // diversity flag alone.
    cataloguedPersons(Catalog::defaultDirectory(), &MountTable::now).fill(stored->photos);
    PhotoList before = stored->photos;
    PhotoList after = stored->photos;
    const double oldTime = group(before, *stored, params, false);
    const double newTime = group(after, *stored, params, true);
    QJsonArray entries;
    for (qsizetype i = 0; i < after.size(); ++i) {
        const Photo &loaded = stored->photos[i];
        // A burst begins at two photos, by the second run. Single ones count in photo_count but
        // get no entry.
        if (after[i].groupSize >= 2)
            entries.append(entry(loaded, before[i], after[i], stored->verdicts.value(loaded.filename)));
    }
    return QJsonObject{{QStringLiteral("event"), QStringLiteral("burst_audit")},
                       {QStringLiteral("version"), NativeScorer::rules()},
                       {QStringLiteral("folder"), folder},
                       {QStringLiteral("photo_count"), after.size()},
                       {QStringLiteral("burst_photo_count"), entries.size()},
                       {QStringLiteral("old_ms"), oldTime},
                       {QStringLiteral("new_ms"), newTime},
                       {QStringLiteral("photos"), entries}};
}

int BurstAudit::run(const Command &command)
{
    JsonLines output;
    for (const QString &folder : command.files) {
        const auto result = compare(folder, command.grouping);
        // A folder that cannot be read gives an error line, and the loop goes on with the next.
        // The exit code stays Fine.
        output.emit(result ? *result
                           : QJsonObject{{QStringLiteral("event"), QStringLiteral("error")},
                                         {QStringLiteral("folder"), folder},
                                         {QStringLiteral("message"), result.reason()}});
    }
    return Command::Fine;
}
