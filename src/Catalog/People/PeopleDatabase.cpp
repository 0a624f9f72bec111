#include "PeopleDatabase.h"

#include "Files/Databases/DatabaseRescue.h"

#include <QtDebug>

namespace
{
struct TableShape {
    QString name;
    QStringList columns;
};

// Ids are never given twice: undo and what others have stored may still speak of somebody who is gone.
const QList<TableShape> tables{
    // Files whose faces were taken over, as they were then; the sum of what was measured on them; and whether the
    // catalog has its small picture of them.
    {QStringLiteral("scanned"),
     {QStringLiteral("file_id INTEGER PRIMARY KEY"), QStringLiteral("size INTEGER"), QStringLiteral("mtime REAL"),
      QStringLiteral("measured REAL"), QStringLiteral("previewed INTEGER NOT NULL DEFAULT 0")}},
    // Folders as they were when their photos were looked through last.
    {QStringLiteral("looked"),
     {QStringLiteral("folder_id INTEGER PRIMARY KEY"), QStringLiteral("analysis REAL"),
      QStringLiteral("files INTEGER")}},
    // `manual`: the user said whose it is. `tried`: no identity print can be made of it.
    {QStringLiteral("faces"),
     {QStringLiteral("id INTEGER PRIMARY KEY AUTOINCREMENT"), QStringLiteral("file_id INTEGER NOT NULL"),
      QStringLiteral("x REAL"), QStringLiteral("y REAL"), QStringLiteral("w REAL"), QStringLiteral("h REAL"),
      QStringLiteral("area REAL"), QStringLiteral("rotation INTEGER"), QStringLiteral("embedding BLOB"),
      QStringLiteral("person_id INTEGER"), QStringLiteral("tried INTEGER NOT NULL DEFAULT 0"),
      QStringLiteral("manual INTEGER NOT NULL DEFAULT 0"), QStringLiteral("confidence REAL")}},
    // Further turns until a face stands on its chin, for those that stand for persons; as long as the photo itself is
    // turned as it was then.
    {QStringLiteral("portraits"),
     {QStringLiteral("face_id INTEGER PRIMARY KEY"), QStringLiteral("rotation INTEGER NOT NULL"),
      QStringLiteral("turns INTEGER NOT NULL")}},
    // `kept`: the user made this person, so that grouping doesn't take it apart.
    {QStringLiteral("persons"),
     {QStringLiteral("id INTEGER PRIMARY KEY AUTOINCREMENT"), QStringLiteral("name TEXT"),
      QStringLiteral("hidden INTEGER NOT NULL DEFAULT 0"), QStringLiteral("sum BLOB"),
      QStringLiteral("unknown INTEGER NOT NULL DEFAULT 0"), QStringLiteral("kept INTEGER NOT NULL DEFAULT 0")}},
    // With the ids that the faces had: should their photos come back, undo still finds them.
    {QStringLiteral("remembered"),
     {QStringLiteral("person_id INTEGER NOT NULL"), QStringLiteral("embedding BLOB NOT NULL"),
      QStringLiteral("manual INTEGER NOT NULL DEFAULT 0"), QStringLiteral("face_id INTEGER")}},
    // Persons who turned out to be somebody else: albums may still ask for them.
    {QStringLiteral("merged"),
     {QStringLiteral("person_id INTEGER PRIMARY KEY"), QStringLiteral("into_id INTEGER NOT NULL")}},
};

const QStringList indexes{
    QStringLiteral("CREATE INDEX IF NOT EXISTS faces_file ON faces(file_id)"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS faces_person ON faces(person_id)"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS remembered_person ON remembered(person_id)"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS remembered_face ON remembered(face_id)"),
    // The list of people reads this alone, and none of the long rows.
    QStringLiteral("CREATE INDEX IF NOT EXISTS faces_shown ON faces(person_id, file_id, area)"),
};

QString nameOf(const QString &column)
{
    return column.section(u' ', 0, 0);
}

std::optional<int> versionOf(SQLiteDB &db)
{
    std::optional<int> version;
    const bool isRead = db.query(QStringLiteral("PRAGMA user_version"), {},
                                 [&](const SQLiteDB::Row &row) { version = int(row.integer(0).value_or(0)); });
    return isRead ? version : std::nullopt;
}

bool hasShape(SQLiteDB &db, const TableShape &table)
{
    QString creation;
    (void)db.query(QStringLiteral("SELECT sql FROM sqlite_master WHERE type = 'table' AND name = ?"), {table.name},
                   [&](const SQLiteDB::Row &row) { creation = row.string(0).value_or(QString()); });
    const QStringList present = db.columns(table.name);
    const bool isWhole =
        std::ranges::all_of(table.columns, [&](const QString &column) { return present.contains(nameOf(column)); });
    return isWhole && (creation.contains(u"AUTOINCREMENT") || !table.columns[0].contains(u"AUTOINCREMENT"));
}

// Older tables are written anew: a column can be added in place, but not how ids are given.
void shape(SQLiteDB::Transaction &transaction, const TableShape &table)
{
    SQLiteDB &db = transaction.database();
    const QStringList present = db.columns(table.name);
    if (!present.isEmpty() && hasShape(db, table))
        return;
    const QString old = table.name + QStringLiteral("_before");
    if (!present.isEmpty())
        transaction.exec(QStringLiteral("ALTER TABLE %1 RENAME TO %2").arg(table.name, old));
    transaction.exec(QStringLiteral("CREATE TABLE %1 (%2)").arg(table.name, table.columns.join(QStringLiteral(", "))));
    if (present.isEmpty())
        return;
    QStringList kept;
    for (const QString &column : table.columns) {
        if (present.contains(nameOf(column)))
            kept << nameOf(column);
    }
    transaction.exec(
        QStringLiteral("INSERT INTO %1 (%3) SELECT %3 FROM %2").arg(table.name, old, kept.join(QStringLiteral(", "))));
    transaction.exec(QStringLiteral("DROP TABLE ") + old);
}

Result<void> update(SQLiteDB &db)
{
    const auto found = versionOf(db);
    if (!found)
        return Failure{db.lastError()};
    // A newer program knows better; what this one needs is there or isn't.
    if (*found > PeopleDatabase::version)
        return std::ranges::all_of(tables, [&](const TableShape &table) { return hasShape(db, table); })
                   ? Result<void>()
                   : Failure{QStringLiteral("a newer version has made it")};
    // A row is half as long as a usual page: two would need three of them.
    if (!db.exec(QStringLiteral("PRAGMA page_size=16384")) || !db.exec(QStringLiteral("PRAGMA journal_mode=WAL")) ||
        !db.exec(QStringLiteral("PRAGMA synchronous=NORMAL")))
        return Failure{db.lastError()};
    SQLiteDB::Transaction transaction(db);
    if (*found <= 1) {
        // Its prints can't be compared with ours.
        for (const char *table : {"faces", "persons", "scanned"})
            transaction.exec(QStringLiteral("DROP TABLE IF EXISTS ") + QLatin1String(table));
    }
    for (const TableShape &table : tables)
        shape(transaction, table);
    for (const QString &index : indexes)
        transaction.exec(index);
    if (*found < 2)
        PeopleDatabase::setVersion(transaction);
    return transaction.commit();
}

Result<std::shared_ptr<SQLiteDB>> openSound(const QString &file)
{
    auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
    if (!db)
        return db;
    const auto updated = update(**db);
    return updated ? db : Result<std::shared_ptr<SQLiteDB>>(updated.failure());
}
} // namespace

QString PeopleDatabase::path(const QString &directory)
{
    return FileNames::join(directory, QStringLiteral("people.db"));
}

Result<std::shared_ptr<SQLiteDB>> PeopleDatabase::open(const QString &directory)
{
    const auto db = openSound(path(directory));
    return !db && mend(directory) ? openSound(path(directory)) : db;
}

bool PeopleDatabase::mend(const QString &directory)
{
    if (!DatabaseRescue::isDamaged(path(directory)))
        return false;
    // Persons and faces may be missing now. Whoever has faces can be named again, and all photos are looked through.
    const DatabaseRescue::Content content{
        update,
        {QStringLiteral("persons"), QStringLiteral("faces"), QStringLiteral("remembered"), QStringLiteral("merged"),
         QStringLiteral("scanned")},
        [](SQLiteDB::Transaction &transaction) {
            // A number that stands in one row alone may itself be damaged.
            transaction.exec(QStringLiteral("INSERT OR IGNORE INTO persons (id) SELECT person_id FROM faces "
                                            "WHERE person_id > 0 GROUP BY person_id HAVING COUNT(*) > 1"));
            transaction.exec(QStringLiteral("UPDATE scanned SET measured = -1"));
        }};
    const auto kept = DatabaseRescue::rescue(path(directory), content);
    qWarning("People: their database is damaged: %s", qPrintable(kept ? *kept : kept.reason()));
    return bool(kept);
}

bool PeopleDatabase::needsGrouping(SQLiteDB &db)
{
    return versionOf(db) == 2;
}

bool PeopleDatabase::setVersion(SQLiteDB::Transaction &transaction)
{
    return transaction.exec(QStringLiteral("PRAGMA user_version = %1").arg(version));
}

std::optional<qint64> PeopleDatabase::unknownPerson(SQLiteDB &db)
{
    std::optional<qint64> id;
    (void)db.query(QStringLiteral("SELECT id FROM persons WHERE unknown = 1 LIMIT 1"), {},
                   [&](const SQLiteDB::Row &row) { id = row.integer(0); });
    return id;
}
