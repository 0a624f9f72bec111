#include "Files/Tables/PhotoTable.h"

#include "Files/Tables/StampNotes.h"

const Table<PhotoTable::Row> &PhotoTable::table()
{
    static const Table<Row> table("photos", {{"id", "INTEGER PRIMARY KEY", &Row::id},
                                             {"filename", "TEXT UNIQUE NOT NULL", &Row::filename},
                                             {"file_size", "INTEGER", &Row::fileSize},
                                             {"mtime", "REAL", &Row::mtime},
                                             {"width", "INTEGER", &Row::width},
                                             {"height", "INTEGER", &Row::height},
                                             {"captured_at", "REAL", &Row::capturedAt},
                                             {"file_time", "REAL", &Row::fileTime},
                                             {"analyzed", "INTEGER NOT NULL DEFAULT 0", &Row::analyzed},
                                             {"imprint", "INTEGER", &Row::imprint},
                                             {"imprint_time", "REAL", &Row::imprintTime},
                                             {"sharp_global", "REAL", &Row::sharpGlobal},
                                             {"sharp_face", "REAL", &Row::sharpFace},
                                             {"exp_mean", "REAL", &Row::expMean},
                                             {"exp_clip_high", "REAL", &Row::expClipHigh},
                                             {"exp_clip_low", "REAL", &Row::expClipLow},
                                             {"fine_focus", "REAL", &Row::focus},
                                             {"exp_top", "REAL", &Row::expTop},
                                             {"exp_blown", "REAL", &Row::expBlown},
                                             {"fine_version", "INTEGER", &Row::fineVersion},
                                             {"aesthetic_raw", "REAL", &Row::aestheticRaw},
                                             {"embedding", "BLOB", &Row::embedding},
                                             {"embedding_even", "BLOB", &Row::uprightEmbedding},
                                             {"face_count", "INTEGER", &Row::faceCount},
                                             {"score_sharpness", "REAL", &Row::scoreSharpness},
                                             {"score_eyes", "REAL", &Row::scoreEyes},
                                             {"score_smile", "REAL", &Row::scoreSmile},
                                             {"score_aesthetic", "REAL", &Row::scoreAesthetic},
                                             {"score_exposure", "REAL", &Row::scoreExposure},
                                             {"score_overall", "REAL", &Row::scoreOverall},
                                             {"score_taste", "REAL", &Row::scoreTaste},
                                             {"score_base", "REAL", &Row::scoreBase},
                                             {"reasons_base", "TEXT", &Row::reasonsBase},
                                             {"subject_strength", "REAL", &Row::subjectStrength},
                                             {"subject_sharpness", "REAL", &Row::subjectSharpness},
                                             {"group_id", "INTEGER", &Row::groupId},
                                             {"group_rank", "INTEGER", &Row::groupRank},
                                             {"category", "TEXT", &Row::category},
                                             {"reasons", "TEXT", &Row::reasons},
                                             {"rotation", "INTEGER", &Row::rotation},
                                             {"rotation_hint", "INTEGER", &Row::rotationHint},
                                             {"groups.size", nullptr, &Row::groupSize}});
    return table;
}

bool PhotoTable::hasAnalyzed(SQLiteDB &db)
{
    bool found = false;
    return table().read(db, {&Row::id}, QStringLiteral("WHERE analyzed = 1 LIMIT 1"), {}, [&](const Row &) {
        found = true;
    }) && found;
}

PhotoTable::Embedding PhotoTable::comparedEmbedding(SQLiteDB &db)
{
    const auto columns = db.presentColumns(table().name());
    if (!columns || !columns->contains(QStringLiteral("embedding_even")))
        return &Row::embedding;
    bool isMissing = false;
    const QString older =
        QStringLiteral("WHERE analyzed = 1 AND embedding IS NOT NULL AND embedding_even IS NULL LIMIT 1");
    const bool isRead = table().read(db, {&Row::id}, older, {}, [&](const Row &) { isMissing = true; });
    return isRead && !isMissing ? &Row::uprightEmbedding : &Row::embedding;
}

void PhotoTable::noteFile(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp)
{
    transaction.exec(QStringLiteral("INSERT INTO photos (filename, file_size, mtime) VALUES (?, ?, ?) "
                                    "ON CONFLICT(filename) DO UPDATE SET file_size = excluded.file_size, "
                                    "mtime = excluded.mtime, captured_at = NULL, width = NULL WHERE analyzed = 0 "
                                    "AND (file_size IS NOT excluded.file_size OR mtime IS NOT excluded.mtime)"),
                     {filename, stamp.size, stamp.mtime});
}

void PhotoTable::setImprint(SQLiteDB::Transaction &transaction, const QString &filename, qint64 imprint,
                            const FileStamp &stamp)
{
    transaction.exec(QStringLiteral("UPDATE photos SET imprint = ?, imprint_time = ? WHERE filename = ?"),
                     {imprint, stamp.mtime, filename});
}

void PhotoTable::setCapture(SQLiteDB::Transaction &transaction, const QString &filename,
                            std::optional<double> capturedAt)
{
    transaction.exec(QStringLiteral("UPDATE photos SET captured_at = ? WHERE filename = ?") +
                         QLatin1String(capturedAt ? "" : " AND analyzed = 0"),
                     {capturedAt, filename});
}

void PhotoTable::setStamp(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp)
{
    transaction.exec(QStringLiteral("UPDATE photos SET file_time = mtime WHERE filename = ? AND captured_at = mtime"),
                     {filename});
    transaction.exec(QStringLiteral("UPDATE photos SET imprint_time = ? WHERE filename = ? AND imprint_time = mtime"),
                     {stamp.mtime, filename});
    static const auto write = table().update(&Row::filename, {&Row::fileSize, &Row::mtime});
    write(transaction, {.filename = filename, .fileSize = stamp.size, .mtime = stamp.mtime});
    ChangedFiles.forget(transaction, filename);
}

void PhotoTable::restoreDate(SQLiteDB::Transaction &transaction, const QString &filename)
{
    transaction.exec(QStringLiteral("UPDATE photos SET captured_at = file_time "
                                    "WHERE filename = ? AND captured_at = mtime AND file_time IS NOT NULL"),
                     {filename});
}

void PhotoTable::rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now)
{
    transaction.exec(QStringLiteral("UPDATE OR IGNORE photos SET filename = ? WHERE filename = ?"), {now, before});
}

void PhotoTable::remove(SQLiteDB::Transaction &transaction, const QString &filename)
{
    transaction.exec(QStringLiteral("DELETE FROM faces WHERE photo_id IN (SELECT id FROM photos WHERE filename = ?)"),
                     {filename});
    transaction.exec(QStringLiteral("DELETE FROM photos WHERE filename = ?"), {filename});
}
