#include "Engine/Measuring/NativeStore.h"

#include "Files/Identity/GonePhotos.h"
#include "Files/Identity/PhotoRows.h"
#include "Files/Identity/RowNames.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/FolderDatabase.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Files/Tables/StampNotes.h"
#include "Photos/Photo.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <algorithm>

namespace
{
constexpr qint64 LongestWrite = 3'000'000; // nanoseconds
constexpr qsizetype SetAsideAtOnce = 32;   // photos
const QString Version = QStringLiteral("native-1");

std::optional<QList<float>> floats(const QList<float> &values)
{
    return values.isEmpty() ? std::nullopt : std::optional(values);
}

std::optional<double> firstSharpness(const QList<NativeFace> &faces)
{
    const auto face = std::find_if(faces.cbegin(), faces.cend(), [](const NativeFace &f) { return f.sharpness; });
    return face == faces.cend() ? std::nullopt : face->sharpness;
}

void saveFaces(SQLiteDB::Transaction &transaction, qint64 photo, const QList<NativeFace> &faces)
{
    using Row = FaceTable::Row;
    static const auto save = FaceTable::table().insert(
        {&Row::photoId, &Row::x, &Row::y, &Row::w, &Row::h, &Row::detScore, &Row::area, &Row::eyesOpen,
         &Row::eyeOpening, &Row::smile, &Row::sharpness, &Row::brightness, &Row::embedding});
    transaction.exec(QStringLiteral("DELETE FROM faces WHERE photo_id = ?"), {photo});
    for (const NativeFace &face : faces)
        save(transaction, {.photoId = photo,
                           .x = face.box.x(),
                           .y = face.box.y(),
                           .w = face.box.width(),
                           .h = face.box.height(),
                           .detScore = face.detScore,
                           .area = face.area,
                           .eyesOpen = face.eyesOpen,
                           .eyeOpening = face.eyeOpening,
                           .smile = face.smile,
                           .sharpness = face.sharpness,
                           .brightness = face.brightness,
                           .embedding = floats(face.embedding)});
}

void savePhoto(SQLiteDB::Transaction &transaction, const NativeStore::Measured &measured)
{
    using Row = PhotoTable::Row;
    static const auto save =
        PhotoTable::table().upsert(&Row::filename, {&Row::fileSize,     &Row::mtime,      &Row::width,
                                                    &Row::height,       &Row::capturedAt, &Row::analyzed,
                                                    &Row::sharpGlobal,  &Row::sharpFace,  &Row::expMean,
                                                    &Row::expClipHigh,  &Row::expClipLow, &Row::focus,
                                                    &Row::expTop,       &Row::expBlown,   &Row::fineVersion,
                                                    &Row::aestheticRaw, &Row::embedding,  &Row::uprightEmbedding,
                                                    &Row::faceCount,    &Row::rotation,   &Row::rotationHint});
    const NativeMeasurement &photo = measured.photo;
    QString name = FileNames::nameOf(photo.path);
    if (!measured.isAsListed) {
        RowNames names(transaction);
        const FileStamp file = FileStamp::of(measured.file);
        name = names.nameOf(name, file);
        if (names.isAnothers(name, file)) // whose decisions this one would take over; the next analysis knows more
            return;
    }
    save(transaction, {.filename = name,
                       .fileSize = measured.file.size,
                       .mtime = measured.file.modified,
                       .width = photo.width,
                       .height = photo.height,
                       .capturedAt = photo.capturedAt,
                       .analyzed = 1,
                       .sharpGlobal = photo.sharpGlobal,
                       .sharpFace = firstSharpness(photo.faces),
                       .expMean = photo.exposure.mean,
                       .expClipHigh = photo.exposure.clipHigh,
                       .expClipLow = photo.exposure.clipLow,
                       .focus = photo.corrections.focus,
                       .expTop = photo.corrections.lights.top,
                       .expBlown = photo.corrections.lights.blown,
                       .fineVersion = PhotoCorrections::version,
                       .aestheticRaw = photo.aesthetic,
                       .embedding = floats(photo.embedding),
                       .uprightEmbedding = floats(photo.corrections.uprightEmbedding),
                       .faceCount = photo.faces.size(),
                       .rotation = photo.rotation,
                       .rotationHint = photo.rotationHint});
    if (measured.imprint)
        PhotoTable::setImprint(transaction, name, *measured.imprint, FileStamp::of(measured.file));
    PhotoTable::restoreDate(transaction, name);
    std::optional<qint64> id;
    transaction.query(QStringLiteral("SELECT id FROM photos WHERE filename = ?"), {name},
                      [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    if (id)
        saveFaces(transaction, *id, photo.faces);
    UnreadablePhotos.forget(transaction, name);
    ChangedFiles.forget(transaction, name);
}
} // namespace

Result<std::shared_ptr<NativeStore>> NativeStore::open(const QString &folder, DatabaseWriter &writer)
{
    const Result<void> made = writer.writeAndWait(folder, [](SQLiteDB::Transaction &) {});
    if (!made)
        return made.failure();
    const auto db = FolderDatabase::openExisting(folder);
    if (!db)
        return db.failure();
    if (!*db)
        return Failure{QStringLiteral("the database is gone")};
    return std::shared_ptr<NativeStore>(new NativeStore(folder, writer, *db));
}

std::optional<quint64> NativeStore::driveOf(const QString &folder)
{
    const auto status = Files::status(folder);
    return status ? std::optional(status->device) : std::nullopt;
}

Result<void> NativeStore::check() const
{
    if (m_drive && driveOf(m_folder) == m_drive)
        return {};
    return Failure{QCoreApplication::translate("FolderDatabase", "The folder can't be found.")};
}

Result<QList<FolderEntry>> NativeStore::listPhotos(const QString &folder)
{
    const auto files = Files::regularFiles(folder);
    if (!files)
        return files;
    // The bytes of UTF-8 stand in the order of the characters' numbers.
    QList<std::pair<QByteArray, FolderEntry>> photos;
    for (const FolderEntry &file : *files) {
        if (Photo::isPhotoName(file.name))
            photos.append({FileNames::toBytes(FileNames::composed(file.name)), file});
    }
    std::sort(photos.begin(), photos.end(), [](const auto &a, const auto &b) {
        return a.first != b.first ? a.first < b.first : a.second.name < b.second.name;
    });
    QList<FolderEntry> sorted;
    for (auto &[key, photo] : photos)
        sorted.append(std::move(photo));
    return sorted;
}

Result<void> NativeStore::takeOverSpelling(const QSet<QString> &present)
{
    QHash<QString, QString> names;
    for (const QString &name : present) {
        const QString composed = FileNames::composed(name);
        if (composed != name.normalized(QString::NormalizationForm_D))
            names.insert(composed, name);
    }
    QStringList renamed;
    const auto look = [&](const SQLiteDB::Row &row) {
        const QString stored = row.string(0).value_or(QString());
        const auto name = names.constFind(FileNames::composed(stored));
        if (name != names.cend() && !present.contains(stored))
            renamed.append(FileNames::join(m_folder, *name));
    };
    if (!names.isEmpty() && !m_db->query(QStringLiteral("SELECT filename FROM photos UNION SELECT filename FROM "
                                                        "decisions UNION SELECT filename FROM edits"),
                                         {}, look))
        return Failure{m_db->lastError()};
    return writeEach(renamed.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        PhotoRows::takeOverSpelling(transaction, renamed[i]);
    });
}

Result<int> NativeStore::pruneMissing(const QSet<QString> &present)
{
    if (const Result<void> taken = takeOverSpelling(present); !taken)
        return taken.failure();
    QStringList gone;
    using Row = PhotoTable::Row;
    const bool read = PhotoTable::table().read(*m_db, {&Row::filename}, {}, {}, [&](const Row &row) {
        if (!present.contains(row.filename))
            gone.append(row.filename);
    });
    if (!read)
        return Failure{m_db->lastError()};
    // Also when there are none: what was set aside before grows old.
    const qsizetype parts = std::max<qsizetype>(1, (gone.size() + SetAsideAtOnce - 1) / SetAsideAtOnce);
    const Result<void> pruned = writeEach(parts, [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        GonePhotos::setAside(gone.mid(i * SetAsideAtOnce, SetAsideAtOnce), transaction);
    });
    if (!pruned)
        return pruned.failure();
    return int(gone.size());
}

bool NativeStore::analysisIsCurrent()
{
    return !PhotoTable::hasAnalyzed(*m_db) || meta(MetaTable::AnalysisVersion) == Version;
}

Result<void> NativeStore::markAnalysisCurrent()
{
    return meta(MetaTable::AnalysisVersion) == Version ? Result<void>() : setMeta(MetaTable::AnalysisVersion, Version);
}

QHash<QString, int> NativeStore::rotations()
{
    QHash<QString, int> turns;
    using Row = DecisionTable::Row;
    (void)DecisionTable::table().read(*m_db, {&Row::filename, &Row::rotation}, {}, {}, [&](const Row &row) {
        if (const int rotation = row.decision().rotation)
            turns.insert(row.filename, rotation);
    });
    return turns;
}

Result<void> NativeStore::save(const QList<Measured> &photos)
{
    return writeEach(photos.size(),
                     [&](SQLiteDB::Transaction &transaction, qsizetype i) { savePhoto(transaction, photos[i]); });
}

Result<void> NativeStore::noteUnreadable(const QList<FolderEntry> &photos)
{
    return writeEach(photos.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        UnreadablePhotos.note(transaction, photos[i].name, FileStamp::of(photos[i].status));
    });
}

std::optional<QString> NativeStore::meta(const QString &key)
{
    return MetaTable::value(*m_db, key);
}

Result<void> NativeStore::setMeta(const QString &key, const std::optional<QString> &value)
{
    return writeEach(1,
                     [&](SQLiteDB::Transaction &transaction, qsizetype) { MetaTable::set(transaction, key, value); });
}

Result<void> NativeStore::writeEach(qsizetype count,
                                    const std::function<void(SQLiteDB::Transaction &, qsizetype)> &write)
{
    for (qsizetype next = 0; next < count;) {
        if (const Result<void> there = check(); !there)
            return there;
        qsizetype end = next;
        const Result<void> written = m_writer.writeAndWait(m_folder, [&](SQLiteDB::Transaction &transaction) {
            QElapsedTimer clock;
            clock.start();
            for (end = next; end < count && (end == next || clock.nsecsElapsed() < LongestWrite); ++end)
                write(transaction, end);
        });
        if (!written)
            return written;
        next = end;
    }
    return {};
}
