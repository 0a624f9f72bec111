#pragma once

#include "Files/Databases/Table.h"
#include "Files/Tables/FileStamp.h"

// The table `photos` of a folder's database: each photo's file when it was measured, the measurements, and what scoring
// made of them. A new column is a member of Row and a line in the source.
namespace PhotoTable
{
struct Row {
    qint64 id = 0;
    QString filename;
    std::optional<qint64> fileSize;
    std::optional<double> mtime;
    std::optional<qint64> width, height;
    std::optional<double> capturedAt;
    std::optional<double> fileTime; // stands for a missing date: the file's time before this program wrote into it
    qint64 analyzed = 0;
    std::optional<qint64> imprint;     // tells which picture is in the file
    std::optional<double> imprintTime; // the file's when that was read: with another one, the imprint is outdated

    std::optional<double> sharpGlobal, sharpFace;
    std::optional<double> expMean, expClipHigh, expClipLow;
    std::optional<double> focus, expTop, expBlown; // correct the verdicts of those above
    std::optional<qint64> fineVersion;             // of the rules for these, and for how sharp faces are
    std::optional<double> aestheticRaw;
    std::optional<QList<float>> embedding, uprightEmbedding;
    std::optional<qint64> faceCount;

    std::optional<double> scoreSharpness, scoreEyes, scoreSmile, scoreAesthetic, scoreExposure, scoreOverall;
    std::optional<double> scoreTaste, scoreBase;
    std::optional<QString> reasonsBase;
    std::optional<double> subjectStrength, subjectSharpness;
    std::optional<qint64> groupId, groupRank;
    std::optional<QString> category, reasons;

    std::optional<qint64> rotation;     // the user's turns when it was measured
    std::optional<qint64> rotationHint; // what the analysis would add

    std::optional<qint64> groupSize; // only for statements with JoinGroups

    FileStamp stamp() const { return {fileSize.value_or(-1), mtime.value_or(-1)}; }
    // The file carries no date of the capture, as far as can be told: it was measured with the file's own time.
    bool isUndated() const { return capturedAt && (capturedAt == mtime || capturedAt == fileTime); }
};
using Members = Table<Row>::Members;
const Table<Row> &table();

inline const QString Analyzed = QStringLiteral("WHERE analyzed = 1");
inline const QString JoinGroups = QStringLiteral("LEFT JOIN groups ON groups.id = photos.group_id");

bool hasAnalyzed(SQLiteDB &db);
// By which embedding photos are compared: the upright one, once the whole folder has it.
using Embedding = std::optional<QList<float>> Row::*;
Embedding comparedEmbedding(SQLiteDB &db);
// What the file is like, so that the photo is known again after a move, measured or not. A measured one keeps the stamp
// that it was measured with. One that isn't loses its date, which may be that of the photo that had the name before.
void noteFile(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp);
// Which picture is in the file that the row is about.
void setImprint(SQLiteDB::Transaction &transaction, const QString &filename, qint64 imprint, const FileStamp &stamp);
// When it was taken, as its file says now. Without a date, a measured photo keeps what the analysis put in its place.
void setCapture(SQLiteDB::Transaction &transaction, const QString &filename, std::optional<double> capturedAt);
// The file was written by this program: its measurements still hold, and so does the time that stands for its date.
void setStamp(SQLiteDB::Transaction &transaction, const QString &filename, const FileStamp &stamp);
// For a photo without a date that was measured anew since: gives it back the file's time from before that writing.
void restoreDate(SQLiteDB::Transaction &transaction, const QString &filename);
// Unless another photo has the new name.
void rename(SQLiteDB::Transaction &transaction, const QString &before, const QString &now);
// With the photo's faces.
void remove(SQLiteDB::Transaction &transaction, const QString &filename);
} // namespace PhotoTable
