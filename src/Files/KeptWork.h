#pragma once

#include "Files/SQLiteDB.h"
#include "Platform/System/Files.h"

#include <QSet>

class DatabaseWriter;

// Decisions and edits once more, among the program's own data: whoever moves photos on and deletes their old folder
// deletes its database as well. A photo is told by the name, size and time of its file.
class KeptWork
{
public:
    // For a connection that writes into the folder's database. What it changes is noted from now on.
    KeptWork(std::shared_ptr<SQLiteDB> db, const QString &folder);
    // After each commit: keeps what has changed.
    void keepNews();
    // Keeps what the folder's database said before anybody noted changes. For workers: it takes a second for 50,000
    // photos, but only once.
    static void keepAll(const QString &folder);

    // Gives these files of the folder what was decided on them in folders that are gone. Answers which took something.
    // For workers.
    static QSet<QString> restore(const QHash<QString, FileStatus> &files, const QString &folder,
                                 DatabaseWriter &writer);

private:
    enum class Age { New, Unknown };
    bool keep(const QString &names, Age age);

    const std::shared_ptr<SQLiteDB> m_db; // the folder's
    std::shared_ptr<SQLiteDB> m_kept;     // null when there can't be any
    qint64 m_folder = 0;
    bool m_isWhole = false;
};
