#include "Engine/NativeStore.h"

#include "Files/FolderDatabase.h"
#include "Files/PhotoMoves.h"
#include "Photos/Photo.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <algorithm>

namespace
{
constexpr qint64 LongestWrite = 3'000'000; // nanoseconds
const QString VersionKey = QStringLiteral("analysis_version");
const QString Version = QStringLiteral("native-1");

const QString SavePhoto =
    QStringLiteral(R"(INSERT INTO photos (filename, file_size, mtime, width, height, captured_at, analyzed,
    sharp_global, sharp_face, exp_mean, exp_clip_high, exp_clip_low,
    aesthetic_raw, embedding, face_count, rotation, rotation_hint)
VALUES (?, ?, ?, ?, ?, ?, 1, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)
ON CONFLICT(filename) DO UPDATE SET
    file_size=excluded.file_size, mtime=excluded.mtime, width=excluded.width,
    height=excluded.height, captured_at=excluded.captured_at, analyzed=1,
    sharp_global=excluded.sharp_global, sharp_face=excluded.sharp_face,
    exp_mean=excluded.exp_mean, exp_clip_high=excluded.exp_clip_high,
    exp_clip_low=excluded.exp_clip_low, aesthetic_raw=excluded.aesthetic_raw,
    embedding=excluded.embedding, face_count=excluded.face_count,
    rotation=excluded.rotation, rotation_hint=excluded.rotation_hint)");
const QString SaveFace = QStringLiteral(
    R"(INSERT INTO faces (photo_id, x, y, w, h, det_score, area, eyes_open, smile, sharpness, brightness, embedding)
VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?))");

SQLiteDB::Value floats(const QList<float> &values)
{
    return values.isEmpty() ? SQLiteDB::Value() : SQLiteDB::Value(values);
}

std::optional<double> firstSharpness(const QList<NativeFace> &faces)
{
    const auto face = std::find_if(faces.cbegin(), faces.cend(), [](const NativeFace &f) { return f.sharpness; });
    return face == faces.cend() ? std::nullopt : face->sharpness;
}

void savePhoto(SQLiteDB::Transaction &transaction, const NativeStore::Measured &measured)
{
    const NativeMeasurement &photo = measured.photo;
    const QString name = FileNames::nameOf(photo.path);
    transaction.exec(SavePhoto, {name, measured.file.size, measured.file.modified, photo.width, photo.height,
                                 photo.capturedAt, photo.sharpGlobal, firstSharpness(photo.faces), photo.exposure.mean,
                                 photo.exposure.clipHigh, photo.exposure.clipLow, photo.aesthetic,
                                 floats(photo.embedding), photo.faces.size(), photo.rotation, photo.rotationHint});
    std::optional<qint64> id;
    transaction.query(QStringLiteral("SELECT id FROM photos WHERE filename = ?"), {name},
                      [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    if (!id)
        return;
    transaction.exec(QStringLiteral("DELETE FROM faces WHERE photo_id = ?"), {*id});
    for (const NativeFace &face : photo.faces)
        transaction.exec(SaveFace, {*id, face.box.x(), face.box.y(), face.box.width(), face.box.height(), face.detScore,
                                    face.area, face.eyesOpen, face.smile, face.sharpness, face.brightness,
                                    floats(face.embedding)});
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

Result<int> NativeStore::pruneMissing(const QSet<QString> &present)
{
    QList<qint64> gone;
    const bool read = m_db->query(QStringLiteral("SELECT id, filename FROM photos"), {}, [&](const SQLiteDB::Row &row) {
        const auto name = row.string(1);
        if (name && !present.contains(*name))
            gone.append(*row.integer(0));
    });
    if (!read)
        return Failure{m_db->lastError()};
    const Result<void> pruned = writeEach(gone.size(), [&](SQLiteDB::Transaction &transaction, qsizetype i) {
        PhotoMoves::setAside({gone[i]}, transaction);
        transaction.exec(QStringLiteral("DELETE FROM faces WHERE photo_id = ?"), {gone[i]});
        transaction.exec(QStringLiteral("DELETE FROM photos WHERE id = ?"), {gone[i]});
    });
    if (!pruned)
        return pruned.failure();
    return int(gone.size());
}

bool NativeStore::analysisIsCurrent()
{
    bool hasPhotos = false;
    (void)m_db->query(QStringLiteral("SELECT 1 FROM photos LIMIT 1"), {}, [&](const auto &) { hasPhotos = true; });
    return !hasPhotos || meta(VersionKey) == Version;
}

Result<void> NativeStore::markAnalysisCurrent()
{
    return meta(VersionKey) == Version ? Result<void>() : setMeta(VersionKey, Version);
}

QHash<QString, int> NativeStore::rotations()
{
    QHash<QString, int> turns;
    (void)m_db->query(QStringLiteral("SELECT filename, rotation FROM decisions"), {}, [&](const SQLiteDB::Row &row) {
        const int rotation = row.integer(1).value_or(0) & 3;
        if (rotation && row.string(0))
            turns.insert(*row.string(0), rotation);
    });
    return turns;
}

Result<void> NativeStore::save(const QList<Measured> &photos)
{
    return writeEach(photos.size(),
                     [&](SQLiteDB::Transaction &transaction, qsizetype i) { savePhoto(transaction, photos[i]); });
}

std::optional<QString> NativeStore::meta(const QString &key)
{
    std::optional<QString> value;
    (void)m_db->query(QStringLiteral("SELECT value FROM meta WHERE key = ?"), {key},
                      [&](const SQLiteDB::Row &row) { value = row.string(0); });
    return value;
}

Result<void> NativeStore::setMeta(const QString &key, const std::optional<QString> &value)
{
    return writeEach(1, [&](SQLiteDB::Transaction &transaction, qsizetype) {
        if (value)
            transaction.exec(QStringLiteral("INSERT OR REPLACE INTO meta (key, value) VALUES (?, ?)"), {key, *value});
        else
            transaction.exec(QStringLiteral("DELETE FROM meta WHERE key = ?"), {key});
    });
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
