#pragma once

#include "Files/Databases/SQLiteDB.h"
#include "Files/Tables/FileStamp.h"

// A photo's file as its folder's database knows it: when the photo was measured or decided on, and after other programs
// wrote into it.
struct NotedFile {
    QString name;
    FileStamp first = {}, last = {};
    bool isMeasured = false;
    std::optional<double> capturedAt = {}; // as far as somebody has looked
    std::optional<qint64> imprint = {};    // likewise

    bool isMeasuredAs(const FileStamp &file) const { return isMeasured && first.isSame(file); }
    bool isLike(const FileStamp &file) const { return first.isSame(file) || last.isSame(file); }
    // Of one that was put away, the name that it had.
    QString fileName() const { return name.section(u'/', 0, 0); }

    // The table may be that of photos that were put away.
    static QList<NotedFile> read(SQLiteDB &db, const QString &table, const QString &condition = {},
                                 const SQLiteDB::Values &values = {});
    static std::optional<NotedFile> find(SQLiteDB &db, const QString &name);
    // The columns that from() reads, in SQL. Databases of earlier versions lack some.
    static QString columns(const QString &table, SQLiteDB &db);
    static NotedFile from(const SQLiteDB::Row &row, int first = 0);
};
