#pragma once

#include "Engine/Scoring/PhotoScores.h"
#include "Files/Tables/PhotoTable.h"
#include "Photos/PhotoVectors.h"

class NativeStore;
class SQLiteDB;

// Reads the long vectors from the folder's database when they are asked for. Photos go by their file names.
class StoredVectors : public PhotoVectors
{
public:
    explicit StoredVectors(SQLiteDB &db) : m_db(db), m_compared(PhotoTable::comparedEmbedding(db)) {}
    QList<float> embedding(const Photo &photo) const override;
    QList<Face> faces(const Photo &photo) const override;

private:
    SQLiteDB &m_db;
    const PhotoTable::Embedding m_compared;
};

// All stored measurements of a folder but the long vectors, with the verdicts that stand beside them, in capture order.
struct FolderMeasures {
    // What scoring writes of a photo, to see whether it differs.
    struct Verdict {
        Scores scores;
        std::optional<qint64> group;
        std::optional<qint64> rank;
        QString category;
        QString reasons;
        std::optional<double> base;
        QString baseReasons;
        std::optional<double> subject;
        std::optional<double> subjectSharp;

        bool operator==(const Verdict &) const = default;
    };
    struct Row {
        qint64 id = 0;
        QString filename;
        std::optional<double> capturedAt;
        PhotoScores::Measures measures;
        int rotation = 0;
        QList<qint64> faceIds;
        QList<PhotoScores::FaceRow> faceRows;
        QList<Face> faces; // all three in the same order, largest first
        Verdict verdict;
    };

    QList<Row> rows;
    PhotoScores::Folder folder;

    static Result<FolderMeasures> read(NativeStore &store, const std::optional<TasteModel> &taste);
};
