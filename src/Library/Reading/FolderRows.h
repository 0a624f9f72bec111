#pragma once

#include "Files/Tables/PhotoTable.h"
#include "Library/Reading/FolderReading.h"

#include <QMutex>
#include <atomic>

// Fills the listed photos of one folder from the rows of its database. Large folders are read over several connections
// at once: the threads write to different photos, or to different members of the same one.
class FolderRows
{
public:
    FolderRows(const QString &folder, int source, QList<Photo> listed);

    FolderReading::Read read(SQLiteDB &db);

private:
    // Row ids from first to last; none of the two means the listed names alone.
    struct Range {
        qint64 first = 0;
        qint64 last = -1;
        bool isEmpty() const { return last < first; }
    };
    struct Names {
        QString sql;
        SQLiteDB::Values values;
    };
    using Positions = QHash<qint64, int>; // of photos, by row
    using Phrases = QHash<QString, QStringList>;

    int position(const QString &filename) const;
    Names listedNames(const QString &column) const;
    QList<Range> ranges(SQLiteDB &db) const;
    void readPart(SQLiteDB &db, const Range &range);
    Positions readPhotos(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values);
    bool fillPhoto(const PhotoTable::Row &row, int position, Phrases &phrases);
    void readFaces(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values, const Positions &positions);
    void readDecisions(SQLiteDB &db);
    std::optional<GroupingParams> grouping(SQLiteDB &db);
    qint64 countThere(SQLiteDB &db) const;
    void closeBursts();
    void note(bool isRead);

    const QString m_folder;
    const int m_source;
    QList<Photo> m_photos;
    Photo *const m_photo; // m_photos' own, for all threads
    QList<FileStamp> m_stamps;
    FileStamp *const m_stamp;
    std::vector<std::atomic<qint64>> m_rows; // of each photo, 0 without one
    QHash<QString, int> m_exact;             // position by file name
    QHash<QString, int> m_otherForms;        // the same names as other systems write them
    QMutex m_lock;
    Positions m_undecided; // rows under another form of a listed name
    std::atomic<bool> m_hasFailed = false;
};
