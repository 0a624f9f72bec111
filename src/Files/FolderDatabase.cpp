#include "FolderDatabase.h"

#include "Files/DecisionTable.h"
#include "Files/EditTable.h"
#include "Files/FaceTable.h"
#include "Files/GroupTable.h"
#include "Files/MetaTable.h"
#include "Files/PhotoTable.h"
#include "Platform/System/Directories.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QSet>
#include <sys/vfs.h>

namespace
{
const QString fileName = QStringLiteral(".pickframe-native.db");

// Other programs and other versions of this one read these tables: names and types are fixed. Foreign keys are never
// enforced: who deletes a photo's row deletes its faces as well.
QStringList schema()
{
    return {PhotoTable::table().creation(),
            FaceTable::table().creation(),
            QStringLiteral("CREATE INDEX IF NOT EXISTS faces_photo ON faces(photo_id)"),
            GroupTable::table().creation(),
            DecisionTable::table().creation(),
            EditTable::table().creation(),
            MetaTable::table().creation()};
}

struct Column {
    QString table;
    QString name;
    QString definition;
};

// What the schema above asks for, read back from SQLite. Keys can't be added to a table that is there already.
QList<Column> columnsOfSchema()
{
    QList<Column> columns;
    const auto model = SQLiteDB::open(QStringLiteral(":memory:"), SQLiteDB::Access::Create);
    if (!model)
        return columns;
    for (const QString &statement : schema())
        (void)(*model)->exec(statement);
    const QString sql = QStringLiteral("SELECT t.name, c.name, c.type || CASE WHEN c.dflt_value IS NULL THEN '' "
                                       "ELSE ' NOT NULL DEFAULT ' || c.dflt_value END "
                                       "FROM sqlite_master t, pragma_table_info(t.name) c "
                                       "WHERE t.type = 'table' AND c.pk = 0 "
                                       "AND (c.\"notnull\" = 0 OR c.dflt_value IS NOT NULL)");
    (void)(*model)->query(sql, {}, [&](const SQLiteDB::Row &row) {
        columns.append({*row.string(0), *row.string(1), *row.string(2)});
    });
    return columns;
}

QList<Column> missingColumns(SQLiteDB &db)
{
    static const QList<Column> wanted = columnsOfSchema();
    QHash<QString, QSet<QString>> present;
    QList<Column> missing;
    for (const Column &column : wanted) {
        if (!present.contains(column.table)) {
            const QStringList names = db.columns(column.table);
            present.insert(column.table, QSet<QString>(names.begin(), names.end()));
        }
        const QSet<QString> &names = present[column.table];
        if (!names.isEmpty() && !names.contains(column.name))
            missing.append(column);
    }
    return missing;
}

std::optional<qint64> versionOf(SQLiteDB &db)
{
    std::optional<qint64> version;
    const bool read = db.query(QStringLiteral("PRAGMA user_version"), {},
                               [&](const SQLiteDB::Row &row) { version = row.integer(0).value_or(0); });
    return read ? version : std::nullopt;
}

// The write-ahead log needs memory that all users of the file share: not so over a network.
bool isRemote(const QString &path)
{
    struct statfs info;
    if (::statfs(FileNames::toBytes(path).constData(), &info) != 0)
        return false;
    static const QSet<quint32> remote = {0x6969,     0x517B,     0xFF534D42, 0xFE534D42, 0x01021997,
                                         0x65735546, 0x5346414F, 0x00C36400, 0x73757245};
    return remote.contains(static_cast<quint32>(info.f_type));
}

QString keptInside(const QString &folder)
{
    return FileNames::join(FileNames::standardized(folder), fileName);
}

QString keptElsewhere(const QString &folder)
{
    const QByteArray name = FileNames::toBytes(FileNames::standardized(folder));
    const QByteArray hash = QCryptographicHash::hash(name, QCryptographicHash::Sha256).left(12).toHex();
    return Directories::data() + QStringLiteral("/databases/") + QString::fromLatin1(hash) + fileName;
}

// Two memory cards can appear under the same path: the database must know a photo that is there.
bool isAbout(SQLiteDB &db, const QString &folder)
{
    bool known = false;
    const auto look = [&](const SQLiteDB::Row &row) {
        if (known || !row.string(0))
            return;
        const auto status = Files::status(FileNames::join(folder, *row.string(0)));
        known = status && (!row.integer(1) || *row.integer(1) == status->size);
    };
    return (db.query(QStringLiteral("SELECT filename, file_size FROM photos LIMIT 200"), {}, look) && known) ||
           (db.query(QStringLiteral("SELECT filename, NULL FROM decisions WHERE filename NOT IN "
                                    "(SELECT filename FROM photos) LIMIT 200"),
                     {}, look) &&
            known);
}

// Only when nobody else has it open; the old file goes last.
void bringHome(const QString &old, const QString &home)
{
    const auto opened = SQLiteDB::open(old);
    if (!opened)
        return;
    SQLiteDB &db = **opened;
    const QString copy = old + QStringLiteral(".moving");
    (void)Files::remove(copy);
    QString journal;
    db.setPatience({});
    const bool alone = db.exec(QStringLiteral("PRAGMA locking_mode=EXCLUSIVE")) &&
                       db.query(QStringLiteral("PRAGMA journal_mode=DELETE"), {},
                                [&](const SQLiteDB::Row &row) { journal = row.string(0).value_or(QString()); }) &&
                       journal == QStringLiteral("delete") && db.exec(QStringLiteral("BEGIN EXCLUSIVE")) &&
                       db.exec(QStringLiteral("COMMIT"));
    if (alone && db.exec(QStringLiteral("VACUUM INTO ?"), {copy}) && Files::copyWithoutReplacing(copy, home))
        (void)Files::remove(old);
    (void)Files::remove(copy);
}

QString pathForWriting(const QString &folder)
{
    const QString found = FolderDatabase::path(folder);
    if (found != keptElsewhere(folder))
        return found;
    (void)Files::makeFolder(FileNames::folderOf(found));
    if (!Files::exists(found) || !Files::isWritable(folder))
        return found;
    bringHome(found, keptInside(folder));
    return FolderDatabase::path(folder);
}

// Nothing when it can't be read.
std::optional<bool> hasTables(SQLiteDB &db)
{
    bool found = false;
    const bool isRead = db.query(QStringLiteral("SELECT 1 FROM sqlite_master LIMIT 1"), {},
                                 [&](const SQLiteDB::Row &) { found = true; });
    return isRead ? std::optional(found) : std::nullopt;
}
} // namespace

QString FolderDatabase::path(const QString &folder)
{
    const QString inside = keptInside(folder);
    if (Files::exists(inside))
        return inside;
    const QString elsewhere = keptElsewhere(folder);
    if (!Files::isWritable(folder))
        return elsewhere;
    if (!Files::exists(elsewhere))
        return inside;
    const auto kept = SQLiteDB::open(elsewhere);
    return kept && !isAbout(**kept, folder) ? inside : elsewhere;
}

Result<std::shared_ptr<SQLiteDB>> FolderDatabase::open(const QString &folder, std::chrono::milliseconds patience)
{
    // A drive that was taken out must not leave its decisions among the program's own data.
    const auto status = Files::status(folder);
    if (!status || status->kind != FileStatus::Kind::Folder)
        return Failure{QCoreApplication::translate("FolderDatabase", "The folder can't be found.")};
    const auto db = SQLiteDB::open(pathForWriting(folder), SQLiteDB::Access::Create);
    if (!db)
        return db;
    (*db)->setPatience(patience);
    const Result<void> migrated = migrate(**db);
    return migrated ? db : migrated.failure();
}

Result<std::shared_ptr<SQLiteDB>> FolderDatabase::openExisting(const QString &folder)
{
    const QString file = path(folder);
    if (!Files::exists(file))
        return std::shared_ptr<SQLiteDB>();
    auto db = SQLiteDB::open(file);
    auto isMade = db ? hasTables(**db) : std::nullopt;
    // A write-ahead log can't be opened on a medium that takes no writes.
    if (!isMade && !Files::isWritable(FileNames::folderOf(file))) {
        db = SQLiteDB::open(file, SQLiteDB::Access::Immutable);
        isMade = db ? hasTables(**db) : std::nullopt;
    }
    if (db && !isMade)
        return Failure{(*db)->lastError()};
    return !db || *isMade ? db : std::shared_ptr<SQLiteDB>(); // somebody is just making it
}

Result<void> FolderDatabase::migrate(SQLiteDB &db)
{
    const bool remote = isRemote(db.path());
    (void)db.exec(remote ? QStringLiteral("PRAGMA journal_mode=DELETE") : QStringLiteral("PRAGMA journal_mode=WAL"));
    const auto before = versionOf(db);
    if (!before)
        return Failure{db.lastError()};
    if (*before >= version && missingColumns(db).isEmpty())
        return {};

    SQLiteDB::Transaction transaction(db);
    if (transaction.hasFailed())
        return transaction.commit();
    const qint64 stored = versionOf(db).value_or(0); // another program may have been quicker
    if (stored < version) {
        for (const QString &statement : schema())
            transaction.exec(statement);
    }
    // The first version had no source; rows without a flag were the program's own suggestions.
    if (stored < 1 && db.columns(QStringLiteral("decisions")).contains(QStringLiteral("source")))
        transaction.exec(QStringLiteral("UPDATE decisions SET source = 'suggested' WHERE flag IS NULL"));
    for (const Column &column : missingColumns(db))
        transaction.exec(
            QStringLiteral("ALTER TABLE %1 ADD COLUMN %2 %3").arg(column.table, column.name, column.definition));
    if (stored < version)
        transaction.exec(QStringLiteral("PRAGMA user_version = %1").arg(version));
    return transaction.commit();
}
