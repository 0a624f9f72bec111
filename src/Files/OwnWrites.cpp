#include "Files/OwnWrites.h"

#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Files.h"

#include <QMutexLocker>

namespace
{
size_t stateOf(const QString &file)
{
    const auto status = Files::status(file);
    return status && status->size > 0 ? qHashMulti(0, status->size, status->modified, status->inode) : 0;
}

// An empty log counts as none: whoever reads makes one and removes it.
size_t filesOf(const QString &database)
{
    return qHashMulti(0, stateOf(database), stateOf(database + QStringLiteral("-wal")));
}
} // namespace

void OwnWrites::follow(const QString &folder, SQLiteDB::Transaction &transaction, Seen &seen)
{
    SQLiteDB &db = transaction.database();
    std::optional<qint64> version;
    if (!transaction.hasFailed())
        (void)db.query(QStringLiteral("PRAGMA data_version"), {},
                       [&](const SQLiteDB::Row &row) { version = row.integer(0); });
    const size_t files = filesOf(db.path());

    const QMutexLocker locker(&m_lock);
    const bool isOthers = seen.version && seen.version != version;
    // Two writes within a moment can leave the same size and time behind.
    if (isOthers && m_last.value(folder).files == files)
        seen.stamp = qHashMulti(0, files, version.value_or(0));
    else if (isOthers || !seen.version)
        seen.stamp = stampFor(folder, files);
    seen.version = version;
    m_last.insert(folder, {files, seen.stamp});
}

size_t OwnWrites::stampFor(const QString &folder, size_t files) const
{
    const Last last = m_last.value(folder);
    return last.files == files ? last.stamp : files;
}

size_t OwnWrites::othersStamp(const QString &folder) const
{
    const QString database = FolderDatabase::path(folder);
    const QString inside = FolderDatabase::pathInside(folder);
    const size_t files = filesOf(database);
    const size_t news = database == inside ? 0 : stateOf(inside); // the one kept elsewhere takes over its changes
    const QMutexLocker locker(&m_lock);
    const size_t stamp = stampFor(FileNames::standardized(folder), files);
    return news ? qHashMulti(0, stamp, news) : stamp;
}
