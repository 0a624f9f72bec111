#include "Files/Identity/PlacesDatabase.h"

#include "Files/Databases/DatabaseRescue.h"
#include "Files/Tables/FolderDatabase.h"
#include "Platform/System/Directories.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/MountTable.h"

#include <QDateTime>

namespace
{
constexpr qint64 KeptDays = 365; // after the folder has gone
constexpr qint64 DaysUnseen = 30;

QString databaseFile()
{
    return Directories::data() + QStringLiteral("/work.db");
}

Result<void> makeTables(SQLiteDB &db)
{
    (void)db.exec(QStringLiteral("PRAGMA journal_mode = WAL")); // fails while somebody else makes the file
    for (const char *statement :
         {"PRAGMA synchronous = NORMAL",
          "CREATE TABLE IF NOT EXISTS folders (id INTEGER PRIMARY KEY, path TEXT UNIQUE, drive TEXT, day INTEGER)",
          "CREATE TABLE IF NOT EXISTS work (filename TEXT, file_size INTEGER, mtime REAL, folder INTEGER, flag TEXT, "
          "rating INTEGER, source TEXT, rating_source TEXT, rotation INTEGER, settings TEXT)"}) {
        if (!db.exec(QString::fromLatin1(statement)))
            return Failure{db.lastError()};
    }
    for (const auto &[table, column] : {std::pair("folders", "learnt"), {"work", "imprint"}, {"work", "decided_at"}}) {
        if (!db.columns(table).contains(QLatin1String(column))) // or somebody else is just adding it
            (void)db.exec(QStringLiteral("ALTER TABLE %1 ADD COLUMN %2").arg(table, column));
    }
    for (const char *index :
         {"work_imprint ON work(imprint, file_size, mtime)", "work_photo ON work(folder, filename)"}) {
        if (!db.exec(QStringLiteral("CREATE INDEX IF NOT EXISTS %1").arg(index)))
            return Failure{db.lastError()};
    }
    return {};
}

QString driveOf(const QString &folder)
{
    const MountTable mounts = MountTable::now();
    const Volume *volume = mounts.holding(folder);
    return volume ? volume->mount : QString();
}

qint64 today()
{
    return QDateTime::currentSecsSinceEpoch() / (24 * 3600);
}

PhotoPlace placeFrom(const SQLiteDB::Row &row)
{
    PhotoPlace place;
    row.get(0, place.folder);
    row.get(1, place.drive);
    row.get(2, place.name);
    place.file = {row.integer(3).value_or(-1), row.number(4).value_or(-1)};
    place.imprint = row.integer(5);
    place.decidedAt = row.number(6).value_or(0);
    place.decision.filename = place.name;
    row.get(7, place.decision.flag);
    row.get(8, place.decision.rating);
    row.get(9, place.decision.source);
    row.get(10, place.decision.ratingSource);
    row.get(11, place.decision.rotation);
    row.get(12, place.edit);
    return place;
}
} // namespace

// A new folder of the same name has no database at first.
std::optional<bool> PhotoPlace::hasGone() const
{
    const auto look = [path = folder](const auto &) {
        if (Files::isGone(path))
            return true;
        const auto database = FolderDatabase::openExisting(path);
        return database && !*database;
    };
    return drive == driveOf(folder) ? HangingDrives::instance()->ask(folder, look) : std::nullopt;
}

std::shared_ptr<SQLiteDB> PlacesDatabase::open(std::chrono::milliseconds patience)
{
    const auto db =
        Files::makeFolder(Directories::data()) ? SQLiteDB::open(databaseFile(), SQLiteDB::Access::Create) : Failure{};
    if (!db)
        return {};
    const bool isMade = bool(makeTables(**db)); // once: whoever makes them at the same moment is waited for
    (*db)->setPatience(patience);
    return isMade ? *db : nullptr;
}

bool PlacesDatabase::mend()
{
    if (!DatabaseRescue::isDamaged(databaseFile()))
        return false;
    const auto damaged = DatabaseRescue::rescue(
        databaseFile(), {.makeTables = &makeTables, .tables = {QStringLiteral("folders"), QStringLiteral("work")}});
    if (damaged && !damaged->isEmpty()) { // only a copy
        (void)Files::remove(*damaged);
        (void)Files::remove(*damaged + QStringLiteral("-wal"));
    }
    return bool(damaged);
}

std::optional<qint64> PlacesDatabase::numberOf(const QString &folder, SQLiteDB &db)
{
    std::optional<qint64> number;
    (void)db.query(
        QStringLiteral("INSERT INTO folders (path, drive, day) VALUES (?, ?, ?) ON CONFLICT(path) DO UPDATE SET "
                       "drive = excluded.drive, day = excluded.day RETURNING id"),
        {folder, driveOf(folder), today()}, [&](const SQLiteDB::Row &row) { number = row.integer(0); });
    return number;
}

// Folders are looked at now and then: the last day on which one was there counts.
void PlacesDatabase::forgetOldFolders(SQLiteDB &db)
{
    SQLiteDB::Values old, others;
    const auto look = [&](const SQLiteDB::Row &row) {
        const PhotoPlace place{.folder = row.string(1).value_or(QString()), .drive = row.string(2).value_or(QString())};
        if (!place.hasGone().value_or(false))
            others << row.value(0);
        else if (row.integer(3).value_or(0) < today() - KeptDays)
            old << row.value(0);
    };
    (void)db.query(QStringLiteral("SELECT id, path, drive, day FROM folders WHERE day < ?"), {today() - DaysUnseen},
                   look);
    if (old.isEmpty() && others.isEmpty())
        return;
    SQLiteDB::Transaction transaction(db);
    for (const SQLiteDB::Value &id : std::as_const(others))
        transaction.exec(QStringLiteral("UPDATE folders SET day = ? WHERE id = ?"), {today(), id});
    for (const SQLiteDB::Value &id : std::as_const(old))
        transaction.exec(QStringLiteral("DELETE FROM folders WHERE id = ?"), {id});
    if (!old.isEmpty())
        transaction.exec(QStringLiteral("DELETE FROM work WHERE folder NOT IN (SELECT id FROM folders)"));
    (void)transaction.commit();
}

bool PlacesDatabase::read(SQLiteDB &db, const QString &condition, const SQLiteDB::Values &values,
                          const std::function<void(const PhotoPlace &)> &found)
{
    return db.query(QStringLiteral("SELECT path, drive, filename, file_size, mtime, imprint, decided_at, flag, rating, "
                                   "source, rating_source, rotation, settings "
                                   "FROM work JOIN folders ON folders.id = folder WHERE ") +
                        condition,
                    values, [&](const SQLiteDB::Row &row) { found(placeFrom(row)); });
}

void PlacesDatabase::put(SQLiteDB::Transaction &transaction, qint64 folder, const PhotoPlace &place)
{
    const DecisionTable::Row &decision = place.decision;
    transaction.exec(QStringLiteral("INSERT INTO work (folder, filename, file_size, mtime, imprint, decided_at, flag, "
                                    "rating, source, rating_source, rotation, settings) "
                                    "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)"),
                     {folder, place.name, place.file.size, place.file.mtime, place.imprint, place.decidedAt,
                      decision.flag, decision.rating, decision.source, decision.ratingSource, decision.rotation,
                      place.edit});
}

void PlacesDatabase::remove(SQLiteDB::Transaction &transaction, qint64 folder, const QString &name,
                            std::optional<qint64> imprint)
{
    transaction.exec(QStringLiteral("DELETE FROM work WHERE folder = ? AND filename = ? AND imprint IS ?"),
                     {folder, name, imprint});
}
