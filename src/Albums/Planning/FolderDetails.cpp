#include "FolderDetails.h"

#include "Edits/EditJson.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Images/ImageDecoder.h"
#include "Photos/Category.h"
#include "Photos/DotProduct.h"
#include "Platform/System/Files.h"
#include "Platform/System/StoredNames.h"

namespace
{
constexpr double SmallestFace = 0.002; // smaller ones are bystanders

struct MeasuredFace {
    QRectF rect;
    double area = 0;
    std::optional<double> eyesOpen;
};
struct Analysis {
    PhotoTable::Row row;
    QList<MeasuredFace> faces; // the largest first
};

struct Tables {
    QHash<QString, Analysis> analyses;
    QHash<QString, DecisionTable::Row> decisions;
    QSet<QString> edited;
    QHash<QString, Crop> crops;
    QHash<QString, FileStamp> unreadable; // as the analysis found
};

bool readAnalyses(SQLiteDB &db, QHash<QString, Analysis> &analyses)
{
    using Row = PhotoTable::Row;
    QHash<qint64, QString> names;
    const PhotoTable::Members columns{&Row::id,       &Row::filename, &Row::scoreOverall,
                                      &Row::category, &Row::groupId,  &Row::rotation};
    const auto found = [&](const Row &row) {
        names[row.id] = row.filename;
        analyses[row.filename].row = row;
    };
    using Face = FaceTable::Row;
    const FaceTable::Members faceColumns{&Face::photoId, &Face::x,    &Face::y,       &Face::w,
                                         &Face::h,       &Face::area, &Face::eyesOpen};
    const auto foundFace = [&](const Face &row) {
        const auto analysis = analyses.find(names.value(row.photoId));
        if (analysis != analyses.end())
            analysis->faces.append({row.face().rect, row.area.value_or(0), row.eyesOpen});
    };
    return PhotoTable::table().read(db, columns, PhotoTable::Analyzed, {}, found) &&
           FaceTable::table().read(db, faceColumns, QStringLiteral("WHERE area >= ? ORDER BY area DESC"),
                                   {SmallestFace}, foundFace);
}

// Auto Edit may have gone over all photos: only what the user did himself says something of this one.
bool isOwnEdit(const QString &settings)
{
    std::optional<PhotoEdit> edit = EditJson::read(settings);
    if (edit)
        edit->removeAuto();
    return edit && !edit->isNeutral();
}

QHash<QString, Crop> readCrops(SQLiteDB &db)
{
    QHash<QString, Crop> crops;
    (void)EditTable::table().read(db, EditTable::Members{&EditTable::Row::filename, &EditTable::Row::settings},
                                  QStringLiteral("WHERE instr(settings, '\"crop\"')"), {},
                                  [&](const EditTable::Row &row) {
                                      const std::optional<PhotoEdit> edit = EditJson::read(row.settings);
                                      if (edit && edit->crop)
                                          crops[row.filename] = *edit->crop;
                                  });
    return crops;
}

std::optional<Crop> cropOf(const QHash<QString, Crop> &crops, const QString &name)
{
    const auto crop = StoredNames::find(crops, name);
    return crop == crops.cend() ? std::nullopt : std::optional(*crop);
}

std::optional<Tables> read(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db)
        return {};
    Tables tables;
    using Row = DecisionTable::Row;
    const bool isRead =
        !*db || (readAnalyses(**db, tables.analyses) &&
                 DecisionTable::table().read(
                     **db, {&Row::filename, &Row::flag, &Row::rating, &Row::source, &Row::ratingSource, &Row::rotation},
                     {}, {}, [&](const Row &row) { tables.decisions[row.filename] = row; }));
    if (*db) {
        tables.unreadable = UnreadablePhotos.read(**db);
        tables.crops = readCrops(**db);
        (void)EditTable::table().read(**db, EditTable::Members{&EditTable::Row::filename, &EditTable::Row::settings},
                                      {}, {}, [&](const EditTable::Row &row) {
                                          if (isOwnEdit(row.settings))
                                              tables.edited.insert(row.filename);
                                      });
    }
    return isRead ? std::optional(tables) : std::nullopt;
}

// A file that was cut off still tells its size.
bool isDamaged(const QHash<QString, FileStamp> &unreadable, const QString &folder, const QString &name)
{
    const auto noted = StoredNames::find(unreadable, name);
    const auto file = noted == unreadable.cend() ? std::nullopt : Files::status(FileNames::join(folder, name));
    return file && FileStamp::of(*file).isSame(*noted);
}

QSizeF sizeOf(const PhotoLookup::Photo &photo, const QString &path)
{
    const QSizeF known(photo.width.value_or(0), photo.height.value_or(0));
    return known.isEmpty() ? QSizeF(ImageDecoder::pixelSize(path)) : known;
}

// A part of the photo in shares of what the crop leaves; empty when that is nothing. Its angle is too small to count.
QRectF within(const QRectF &crop, const QRectF &part)
{
    const QRectF left = part & crop;
    return {(left.x() - crop.x()) / crop.width(), (left.y() - crop.y()) / crop.height(), left.width() / crop.width(),
            left.height() / crop.height()};
}

// Where crops centre: between the faces, the larger ones counting more; else a little above the middle.
QPointF focusOf(const QList<MeasuredFace> &faces)
{
    QPointF sum;
    double weight = 0;
    for (const MeasuredFace &face : faces) {
        sum += face.rect.center() * face.area;
        weight += face.area;
    }
    return weight > 0 ? sum / weight : QPointF(0.5, 0.42);
}

// What no crop should cut: all faces but those much smaller than the largest, with the hair above them.
std::optional<QRectF> headsOf(const QList<MeasuredFace> &faces)
{
    std::optional<QRectF> heads;
    for (const MeasuredFace &face : faces) {
        if (face.area < 0.2 * faces.first().area)
            continue;
        const QRectF head = face.rect.adjusted(0, -0.25 * face.rect.height(), 0, 0);
        heads = (heads ? heads->united(head) : head).intersected({0, 0, 1, 1});
    }
    return heads;
}

void addFaces(AlbumCandidate &candidate, QList<MeasuredFace> faces, int turns, const std::optional<Crop> &crop)
{
    for (MeasuredFace &face : faces)
        face.rect = within(crop.value_or(Crop()).rect, Face::turned(face.rect, turns));
    faces.removeIf([](const MeasuredFace &face) { return face.rect.isEmpty(); });
    for (const MeasuredFace &face : std::as_const(faces)) {
        if (face.eyesOpen)
            candidate.eyes = std::min(candidate.eyes.value_or(*face.eyesOpen), *face.eyesOpen);
    }
    candidate.photo.focus = focusOf(faces);
    candidate.heads = headsOf(faces);
}
} // namespace

std::optional<QList<AlbumCandidate>> FolderDetails::describe(const QString &folder,
                                                             const QList<PhotoLookup::Photo> &photos)
{
    const auto tables = read(folder);
    if (!tables)
        return {};
    const auto names = Files::regularNames(folder);
    const QSet<QString> present = names ? QSet<QString>(names->cbegin(), names->cend()) : QSet<QString>();
    QList<AlbumCandidate> candidates;
    for (const PhotoLookup::Photo &photo : photos) {
        const auto decided = StoredNames::find(tables->decisions, photo.name);
        const auto decision = decided == tables->decisions.cend() ? DecisionTable::Row() : *decided;
        const auto flag = flagFrom(decision.flag.value_or(QString()));
        const bool isRejected = flag == Flag::Reject && decision.isOwnFlag();
        const bool isValued = !isRejected && ((flag == Flag::Pick && decision.isOwnFlag()) ||
                                              (decision.stars() >= 3 && decision.areOwnStars()) ||
                                              StoredNames::find(tables->edited, photo.name) != tables->edited.cend());
        const int turns = int(decision.rotation.value_or(0) & 3);
        const QString path = FileNames::join(folder, photo.name);
        const QSizeF size = sizeOf(photo, path);
        const std::optional<Crop> crop = cropOf(tables->crops, photo.name);
        const QSizeF share = crop.value_or(Crop()).rect.size();
        AlbumCandidate candidate{.photo = {.id = photo.id,
                                           .path = path,
                                           .time = photo.time,
                                           .aspect = aspectOf(size, turns, crop),
                                           .focus = focusOf({}),
                                           .rotation = turns},
                                 .rating = decision.stars(),
                                 .picked = flag == Flag::Pick,
                                 .rejected = flag == Flag::Reject && !isValued,
                                 .damaged = size.isEmpty() || isDamaged(tables->unreadable, folder, photo.name),
                                 .away = !present.contains(photo.name),
                                 .pixels = size.width() * size.height(),
                                 .left = share.width() * share.height(),
                                 .valued = isValued};
        if (const auto analysis = StoredNames::find(tables->analyses, photo.name);
            analysis != tables->analyses.cend()) {
            const PhotoTable::Row &row = analysis->row;
            const auto category = categoryFrom(row.category.value_or(QString()));
            if (row.scoreOverall)
                candidate.quality = std::clamp(*row.scoreOverall / 100, 0.0, 1.0);
            candidate.worst = category == Category::Worst && !isValued;
            candidate.best = category == Category::Best;
            if (row.groupId)
                candidate.group = folder + u'#' + QString::number(*row.groupId);
            candidate.analysis = row.id;
            addFaces(candidate, analysis->faces, turns - int(row.rotation.value_or(0) & 3), crop);
        }
        candidates.append(candidate);
    }
    return candidates;
}

std::optional<FolderDetails::Changes> FolderDetails::changes(const QString &folder)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return {};
    Changes changes{.crops = readCrops(**db)};
    (void)EditTable::table().read(**db, EditTable::Members{&EditTable::Row::filename}, {}, {},
                                  [&](const EditTable::Row &row) { changes.edited.insert(row.filename); });
    const QHash<QString, FileStamp> unreadable = UnreadablePhotos.read(**db);
    for (const QString &name : unreadable.keys()) {
        if (isDamaged(unreadable, folder, name))
            changes.damaged.insert(name);
    }
    using Row = DecisionTable::Row;
    const bool isRead = DecisionTable::table().read(
        **db, {&Row::filename, &Row::rotation}, QStringLiteral("WHERE rotation & 3 != 0"), {},
        [&](const Row &row) { changes.turns[row.filename] = int(row.rotation.value_or(0) & 3); });
    return isRead ? std::optional(changes) : std::nullopt;
}

double FolderDetails::aspectOf(const QSizeF &size, int turns, const std::optional<Crop> &crop)
{
    const double aspect = size.isEmpty() ? 1.5 : size.width() / size.height();
    const QSizeF share = crop.value_or(Crop()).rect.size();
    return (turns % 2 ? 1 / aspect : aspect) * share.width() / share.height();
}

void FolderDetails::crop(AlbumPhoto &photo, const Crop &crop)
{
    photo.aspect *= crop.rect.width() / crop.rect.height();
    const QRectF focus = within(crop.rect, {photo.focus, QSizeF(1e-6, 1e-6)});
    if (photo.focus != focusOf({}))
        photo.focus = focus.isEmpty() ? focusOf({}) : focus.topLeft();
}

void FolderDetails::addLooks(const QString &folder, const QList<AlbumCandidate *> &photos)
{
    const auto db = FolderDatabase::openExisting(folder);
    if (!db || !*db)
        return;
    QHash<qint64, AlbumCandidate *> byRow;
    for (AlbumCandidate *photo : photos)
        byRow[photo->analysis] = photo;
    const SQLiteDB::Value rows(PhotoLookup::listOf(byRow.keys()));
    using Photo = PhotoTable::Row;
    (void)PhotoTable::table().read(
        **db, {&Photo::id, &Photo::embedding, &Photo::uprightEmbedding, &Photo::rotation},
        QStringLiteral("WHERE id IN (SELECT value FROM json_each(?))"), {rows}, [&](const Photo &row) {
            AlbumCandidate *photo = byRow.value(row.id);
            if (!photo)
                return;
            const QList<float> asShown = normalized(row.embedding.value_or(QList<float>()));
            // As if it stood upright and had the light of its neighbours.
            photo->embedding = row.uprightEmbedding ? normalized(*row.uprightEmbedding) : asShown;
            photo->isOdd = row.rotation.value_or(0) == photo->photo.rotation && !asShown.isEmpty() &&
                           dotProduct(asShown, photo->embedding) < 0.95f;
        });
    using Face = FaceTable::Row;
    (void)FaceTable::table().read(
        **db, {&Face::photoId, &Face::embedding},
        QStringLiteral("WHERE photo_id IN (SELECT value FROM json_each(?)) AND area >= ? ORDER BY area"),
        {rows, SmallestFace}, [&](const Face &row) {
            if (AlbumCandidate *photo = byRow.value(row.photoId)) // the largest comes last
                photo->face = normalized(row.embedding.value_or(QList<float>()));
        });
}
