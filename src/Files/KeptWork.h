#pragma once

#include "Files/DecisionTable.h"
#include "Files/PhotoNames.h"

#include <QSet>

class DatabaseWriter;

// Decisions and edits once more, among the program's own data: whoever moves photos on and deletes their old folder
// deletes its database as well. A photo is told by the name, size and time of its file.
class KeptWork
{
public:
    // For a connection that writes into the folder's database. What it changes is noted from now on.
    KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder);
    ~KeptWork();
    // After each commit: keeps what has changed last, of a few photos at once. The rest waits for the next one or for
    // the end, like all while another program keeps the lock.
    void keepNews() { (void)keepLast(20); }
    bool isBehind() const { return m_isBehind; }
    // Keeps what nobody noted: other computers and earlier versions write into the folder's database as well. For
    // workers: 50,000 photos take 0.2 seconds.
    static void keepAll(const QString &folder);

    struct Restored {
        QSet<QString> photos; // that took something
        QSet<QString> places; // folders that know more of them, by now under their new names
    };
    // Gives these files of the folder what was decided on them in folders that are gone, or under other names
    // elsewhere. For workers.
    static Restored restore(const QHash<QString, FileStamp> &files, const QString &folder, DatabaseWriter &writer);
    // What damage took from the folder's database, of photos that are still the same. Later that would look like what
    // the user has taken back.
    static void bringBackLost(const QString &database, SQLiteDB::Transaction &transaction);

private:
    void keepRest();
    bool keepLast(int most); // answers whether it has kept something
    bool keep(const QString &changes);
    bool findFolder();
    void forgetFormerNames(const SeenPhoto &photo, SQLiteDB::Transaction &transaction);
    bool isNewer(const DecisionTable::Row &now, const DecisionTable::Row &kept) const;
    bool hasGone(qint64 folder);

    const std::shared_ptr<SQLiteDB> m_db; // the folder's
    const QString m_path;
    std::shared_ptr<SQLiteDB> m_kept; // null when there can't be any
    qint64 m_folder = 0;              // as it is numbered there
    QHash<qint64, bool> m_gone;
    bool m_isBehind = false;
};
