#pragma once

#include "Files/Identity/NotedFile.h"
#include "Files/Identity/SeenPhoto.h"
#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/PhotoTable.h"

class FolderWriter;

// Carries all that one folder's database knows of photos into another folder's, where they are now.
class RowCarrier
{
public:
    // A photo's rows in the old folder, and the new file that it is.
    struct Move {
        NotedFile photo;
        QString now;
        FileStamp file = {}; // as it was seen
        std::optional<qint64> imprint = {};
    };
    // Aside: the old folder has put them away.
    RowCarrier(SQLiteDB &source, bool isAside, const QString &from, const QString &to, FolderWriter &writer);

    // The old folder gives its rows away only after the new one has them for good. Answers which files have got some.
    QStringList carry(const QList<Move> &moves);

private:
    struct Belongings {
        QString row; // the name that it has there
        PhotoTable::Row photo = {};
        QList<FaceTable::Row> faces = {};
        std::optional<DecisionTable::Row> decision = {};
        std::optional<QString> edit = {};
        SeenPhoto now = {}; // in its new folder
        std::optional<qint64> imprint = {};
    };
    std::optional<Belongings> read(const Move &move);
    void takeVersion(SQLiteDB::Transaction &transaction);
    static void insert(const Belongings &all, SQLiteDB::Transaction &transaction);
    static void insertMeasurements(const Belongings &all, SQLiteDB::Transaction &transaction);
    void remove(const QList<Belongings> &given, SQLiteDB::Transaction &transaction) const;

    SQLiteDB &m_source;
    const Table<PhotoTable::Row> m_photos;
    const Table<FaceTable::Row> m_faces;
    const QString m_from;
    const QString m_to;
    FolderWriter &m_writer;
};
