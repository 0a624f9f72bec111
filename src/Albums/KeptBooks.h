#pragma once

#include "Albums/Book.h"
#include "Files/Databases/SQLiteDB.h"

// The books that albums had before they were laid out anew, each with its photos and its brief: what was made by hand
// can be had back. Belongs to AlbumDatabase, whose changes these are part of.
class KeptBooks
{
public:
    explicit KeptBooks(SQLiteDB::Transaction &transaction) : m_transaction(transaction) {}

    void update();
    // Another book is about to take its place. What the planner makes again at any time isn't kept; the answer is
    // whether this one can be brought back.
    bool keep(qint64 album);
    // Pages of it are about to go, or to be laid out around others. The last ten such books are kept.
    void keepPages(qint64 album);
    // Gives the album its last one back, and keeps the present one, which comes last of all. False when there is none.
    bool bringBack(qint64 album);
    // Takes that back, if nothing was kept since. False when there is none.
    bool leave(qint64 album);
    void remove(qint64 album);
    void renumber(const QHash<qint64, qint64> &numbers);

    static bool has(SQLiteDB &db, qint64 album);

private:
    void store(qint64 album, double at);
    // The one from that time is the album's again; the present one is kept as of another.
    void exchange(qint64 album, double at, double present);
    double now(qint64 album);
    void forget(qint64 album, double at);
    std::optional<double> time(const QString &which, qint64 album);

    SQLiteDB::Transaction &m_transaction;
};
