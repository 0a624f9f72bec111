#pragma once

#include "Files/Databases/SQLiteDB.h"

// Keeps what somebody does with the photos of a folder once more, among their places: their old folder and its database
// may be deleted right after they were moved.
class KeptWork
{
public:
    // For a connection that writes into the folder's database. What it changes is noted from now on.
    KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder);
    ~KeptWork();
    // To be called after each commit: keeps the last changes, of 20 photos at most. The rest follows with the next
    // ones, at the latest when this ends; so does all of it while another program keeps the lock.
    void keepNews() { (void)keepLast(20); }
    bool isBehind() const { return m_isBehind; }

    // Keeps what nobody noted: other computers and earlier versions write into the folder's database as well. For
    // workers: 50,000 photos take 0.2 seconds. False when that can't be: the disk may be full.
    static bool keepAll(const QString &folder);
    // keepAll() for those of these folders whose databases were written since the last time. Answers which have failed.
    static QStringList learn(const QStringList &folders);

private:
    void keepRest();
    bool keepLast(int most); // answers whether it has kept something
    bool keep(const QString &changes);

    const std::shared_ptr<SQLiteDB> m_db; // the folder's
    const QString m_path;
    std::shared_ptr<SQLiteDB> m_places; // null when there can't be any
    qint64 m_folder = 0;                // as it is numbered there
    bool m_isBehind = false;
};
