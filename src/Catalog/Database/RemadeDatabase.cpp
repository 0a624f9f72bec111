#include "RemadeDatabase.h"

#include "Platform/System/Files.h"

namespace
{
// Damage in the middle of a file shows only when that part is read.
bool isSound(SQLiteDB &db, const QStringList &schema)
{
    // All tables at once: others look into the file as soon as it is there.
    const QStringList statements = QStringList{QStringLiteral("PRAGMA journal_mode=WAL"), QStringLiteral("BEGIN")} +
                                   schema + QStringList{QStringLiteral("COMMIT")};
    for (const QString &statement : statements) {
        if (!db.exec(statement))
            return false;
    }
    QString verdict;
    const bool isRead = db.query(QStringLiteral("PRAGMA quick_check(1)"), {},
                                 [&](const SQLiteDB::Row &row) { verdict = row.string(0).value_or(QString()); });
    return isRead && verdict == QLatin1StringView("ok");
}
} // namespace

Result<std::shared_ptr<SQLiteDB>> RemadeDatabase::open(const QString &path, const QStringList &schema)
{
    auto opened = SQLiteDB::open(path, SQLiteDB::Access::Create);
    if (!opened)
        return opened;
    if (isSound(**opened, schema))
        return opened;
    // Somebody else may write into it, or the disk may be full: then it stays as it is.
    const QString reason = (*opened)->lastError();
    if (!reason.isEmpty() && !(*opened)->isDamaged())
        return Failure{reason};
    qWarning("%s is damaged and is made anew", qUtf8Printable(path));
    opened = Failure{reason};
    for (const char *part : {"", "-wal", "-shm"}) {
        const QString file = path + QLatin1StringView(part);
        if (const auto removed = Files::exists(file) ? Files::remove(file) : Result<void>(); !removed)
            return removed.failure();
    }
    opened = SQLiteDB::open(path, SQLiteDB::Access::Create);
    return opened && !isSound(**opened, schema) ? Failure{(*opened)->lastError()} : opened;
}
