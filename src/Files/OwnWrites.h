#pragma once

#include "Files/Databases/SQLiteDB.h"

#include <QMutex>

// Tells what others write into folder databases from what this program writes: a database's files change with both.
// Each own write is followed from one state of the files to the next. Safe from every thread.
class OwnWrites
{
public:
    // What is known through one open connection.
    struct Seen {
        std::optional<qint64> version; // SQLite's: it changes with what others write
        size_t stamp = 0;
    };
    // Call it at the beginning of each write, and in a transaction of its own at the end: the lock keeps others out.
    void follow(const QString &folder, SQLiteDB::Transaction &transaction, Seen &seen);
    // Another value than before: somebody else has written into the folder's database. Now and then that is said of an
    // own write, but never the other way round.
    size_t othersStamp(const QString &folder) const;

private:
    struct Last {
        size_t files = 0;
        size_t stamp = 0;
    };
    size_t stampFor(const QString &folder, size_t files) const;

    mutable QMutex m_lock;
    QHash<QString, Last> m_last; // by folder: the files' state after the last own write, and its stamp
};
