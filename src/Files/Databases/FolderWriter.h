#pragma once

#include "Files/Databases/SQLiteDB.h"

#include <QStringList>

// Stores in the databases of photo folders, for workers that need to know before they go on. The program has one, the
// DatabaseWriter.
class FolderWriter
{
public:
    using Work = std::function<void(SQLiteDB::Transaction &)>;

    // The folder's database is made when missing. Work may be run more than once. Never on the main thread, nor inside
    // of work.
    virtual Result<void> writeAndWait(const QString &folder, const Work &work) = 0;
    // Tries once more what waits for the lock on the folder's database. Answers whether another program still keeps it.
    virtual bool isLocked(const QString &folder) = 0;
    // These names belong to other photos now: whoever can undo steps on the former ones must hear of it.
    virtual void tellReplaced(const QString &folder, const QStringList &names) = 0;

protected:
    ~FolderWriter() = default;
};
