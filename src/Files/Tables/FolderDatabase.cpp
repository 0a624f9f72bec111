#include "Files/Tables/FolderDatabase.h"

#include "Files/Tables/DecisionTable.h"
#include "Files/Tables/EditTable.h"
#include "Files/Tables/FaceTable.h"
#include "Files/Tables/GroupTable.h"
#include "Files/Tables/MetaTable.h"
#include "Files/Tables/PhotoTable.h"
#include "Platform/System/Directories.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QCryptographicHash>
#include <QRandomGenerator>
#include <QSet>
#include <cmath>
#include <sys/stat.h>
#include <sys/vfs.h>
#include <unistd.h>

namespace
{
const QString fileName = QStringLiteral(".pickframe-native.db");
constexpr std::chrono::seconds usualPatience(5);

// A database is at home in its folder. Where the folder gives no locks, one is kept elsewhere, and notes under this key
// of `meta` what the one at home was like when it was last looked at.
const QString seenAtHome = QStringLiteral("seen_at_home");

struct FolderTable {
    QString name;
    QString creation = {}; // nothing where somebody else makes it, when there is something for it
};
template <typename Row>
FolderTable of(const Table<Row> &table)
{
    return {table.name(), table.creation()};
}
// Other programs and other versions of this one read these tables: names and types are fixed. Foreign keys are never
// enforced: who deletes a photo's row deletes its faces as well.
QList<FolderTable> allTables()
{
    return {of(PhotoTable::table()),         of(FaceTable::table()),         of(GroupTable::table()),
            of(DecisionTable::table()),      of(EditTable::table()),         of(MetaTable::table()),
            {QStringLiteral("gone_photos")}, {QStringLiteral("gone_faces")}, {QStringLiteral("seen_decisions")},
            {QStringLiteral("seen_edits")}};
}

QStringList schema()
{
    QStringList statements;
    for (const FolderTable &table : allTables()) {
        if (!table.creation.isEmpty())
            statements << table.creation;
    }
    return statements << QStringLiteral("CREATE INDEX IF NOT EXISTS faces_photo ON faces(photo_id)");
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

QString keptElsewhere(const QString &folder)
{
    const QByteArray name = FileNames::toBytes(FileNames::standardized(folder));
    const QByteArray hash = QCryptographicHash::hash(name, QCryptographicHash::Sha256).left(12).toHex();
    return Directories::data() + QStringLiteral("/databases/") + QString::fromLatin1(hash) + fileName;
}

// Other programs may have given all photos other names since.
bool knowsAnyFile(SQLiteDB &db, const QString &folder)
{
    const auto printOf = [](qint64 size, double time) { return std::pair(size, std::llround(time * 100)); };
    QSet<std::pair<qint64, long long>> prints;
    const auto files = Files::regularFiles(folder);
    for (const FolderEntry &file : files ? *files : QList<FolderEntry>())
        prints.insert(printOf(file.status.size, file.status.modified));
    bool known = false;
    const auto look = [&](const SQLiteDB::Row &row) {
        known |= prints.contains(printOf(row.integer(0).value_or(-1), row.number(1).value_or(-1)));
    };
    return db.query(QStringLiteral("SELECT file_size, mtime FROM photos"), {}, look) && known;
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
            known) ||
           knowsAnyFile(db, folder);
}

// Nothing when it can't be read.
std::optional<bool> hasTables(SQLiteDB &db, std::chrono::milliseconds patience = usualPatience)
{
    bool found = false;
    db.setPatience(patience);
    const bool isRead = db.query(QStringLiteral("SELECT 1 FROM sqlite_master LIMIT 1"), {},
                                 [&](const SQLiteDB::Row &) { found = true; });
    db.setPatience(usualPatience);
    return isRead ? std::optional(found) : std::nullopt;
}

// Whoever may write into the folder may write into its database, too: SQLite thinks of its owner alone. Not in folders
// where each may only remove his own files.
void share(const QString &file)
{
    const QByteArray path = FileNames::toBytes(file);
    struct stat folder, own;
    if (::stat(FileNames::toBytes(FileNames::folderOf(file)).constData(), &folder) != 0 ||
        ::stat(path.constData(), &own) != 0 || own.st_uid != ::geteuid() || (folder.st_mode & S_ISVTX) != 0)
        return;
    mode_t mode = own.st_mode;
    if ((folder.st_mode & S_IWGRP) != 0 && folder.st_gid == own.st_gid)
        mode |= S_IRGRP | S_IWGRP;
    if ((folder.st_mode & S_IWOTH) != 0)
        mode |= S_IROTH | S_IWOTH;
    if (mode != own.st_mode)
        (void)::chmod(path.constData(), mode & 07777);
}

Result<std::shared_ptr<SQLiteDB>> make(const QString &file, std::chrono::milliseconds patience = usualPatience)
{
    if (Files::exists(file) && !Files::isWritable(file)) // SQLite would open it for reading
        return Failure{QCoreApplication::translate("SQLiteDB", "The database can't be written.")};
    const auto db = SQLiteDB::open(file, SQLiteDB::Access::Create);
    if (!db)
        return db;
    share(file);
    (*db)->setPatience(patience);
    const Result<void> migrated = FolderDatabase::migrate(**db);
    return migrated ? db : migrated.failure();
}

QString freshName(const QString &file)
{
    return file + u'.' + QString::number(QRandomGenerator::global()->generate64(), 36);
}

void removeDatabase(const QString &file)
{
    for (const char *part : {"", "-wal", "-shm", "-journal"})
        (void)Files::remove(file + QLatin1String(part));
}

// What keeps databases in a folder from being used, tried with one that nobody else knows.
SQLiteDB::Fault faultIn(const QString &folder)
{
    const QString file = freshName(FolderDatabase::pathInside(folder));
    const auto faultWith = [&](SQLiteDB::Access access) {
        const auto db = SQLiteDB::open(file, access);
        if (!db)
            return SQLiteDB::Fault::None;
        (*db)->setPatience({});
        (void)(*db)->exec(QStringLiteral("PRAGMA synchronous = OFF"));
        // Some drives give every lock but the last one, which it takes to store something.
        return (*db)->exec(QStringLiteral("PRAGMA user_version = 1")) ? SQLiteDB::Fault::None : (*db)->fault();
    };
    SQLiteDB::Fault fault = faultWith(SQLiteDB::Access::Create);
    // And some let nobody change a file that is there.
    if (fault == SQLiteDB::Fault::None && faultWith(SQLiteDB::Access::ReadWrite) != SQLiteDB::Fault::None)
        fault = SQLiteDB::Fault::Other;
    removeDatabase(file);
    return fault;
}

// Some network drives give no lock, not even on such a file.
bool refusesLocks(const QString &folder)
{
    const SQLiteDB::Fault fault = faultIn(folder);
    return fault != SQLiteDB::Fault::None && fault != SQLiteDB::Fault::Place;
}

// path() tells by the photos whether a database that is kept elsewhere is about this folder. Once all have moved on,
// only this tells: the folder still gives no locks.
bool isKeptElsewhere(const QString &folder)
{
    const auto kept = SQLiteDB::open(keptElsewhere(folder));
    return kept && MetaTable::value(**kept, seenAtHome) && refusesLocks(folder);
}

// What the user did lies in two tables: the statement runs for each, with its name, its columns, and which of its rows
// are somebody's work.
void execForWork(SQLiteDB::Transaction &transaction, const QString &sql)
{
    const auto exec = [&](const auto &table, const QString &isWork) {
        QStringList columns;
        for (const auto &column : table.columns())
            columns.append(QLatin1String(column.name));
        transaction.exec(QString(sql)
                             .replace(QStringLiteral("%1"), table.name())
                             .replace(QStringLiteral("%2"), columns.join(u','))
                             .replace(QStringLiteral("%3"), isWork));
    };
    exec(DecisionTable::table(), DecisionTable::isDecided());
    exec(EditTable::table(), QStringLiteral("1"));
}

// What changed in `from` since both were last compared goes to `to`. Rows that `from` has lost are deleted there,
// unless they have changed there. Suggestions never replace what somebody decided.
void carryWork(SQLiteDB::Transaction &transaction, const QString &from, const QString &to)
{
    execForWork(transaction, QStringLiteral("CREATE TABLE IF NOT EXISTS main.seen_%1 (%2, PRIMARY KEY (filename))"));
    execForWork(transaction, QStringLiteral("DELETE FROM @to.%1 WHERE filename NOT IN (SELECT filename FROM @from.%1) "
                                            "AND filename IN (SELECT filename FROM (SELECT %2 FROM @to.%1 INTERSECT "
                                            "SELECT %2 FROM main.seen_%1))")
                                 .replace(QStringLiteral("@from"), from)
                                 .replace(QStringLiteral("@to"), to));
    execForWork(transaction, QStringLiteral("INSERT OR REPLACE INTO @to.%1 (%2) SELECT %2 FROM @from.%1 "
                                            "WHERE %3 OR filename NOT IN (SELECT filename FROM @to.%1 WHERE %3) "
                                            "EXCEPT SELECT %2 FROM main.seen_%1")
                                 .replace(QStringLiteral("@from"), from)
                                 .replace(QStringLiteral("@to"), to));
}

// Takes over what has changed at home since the last look. Whatever differs after that was done here.
bool takeNews(const QString &kept, const QString &copyOfHome, const QString &state)
{
    const auto db = make(kept);
    if (!db || !make(copyOfHome) || !(*db)->exec(QStringLiteral("ATTACH ? AS home"), {copyOfHome}))
        return false;
    SQLiteDB::Transaction transaction(**db);
    carryWork(transaction, QStringLiteral("home"), QStringLiteral("main"));
    execForWork(transaction, QStringLiteral("DELETE FROM seen_%1"));
    execForWork(transaction, QStringLiteral("INSERT INTO seen_%1 (%2) SELECT %2 FROM home.%1"));
    MetaTable::set(transaction, seenAtHome, state);
    return bool(transaction.commit());
}

// With the logs that its last user may have left beside it. Fails when somebody writes into it meanwhile.
bool copyDatabase(const QString &from, const QString &to)
{
    const auto before = Files::status(from);
    for (const char *part : {"-journal", "-wal", ""}) {
        const QString file = from + QLatin1String(part);
        if (Files::exists(file) && !Files::copyWithoutReplacing(file, to + QLatin1String(part)))
            return false;
    }
    return before && before == Files::status(from);
}

// For a folder that gives no locks. It may have a database, into which others go on writing: the one that is kept
// elsewhere begins as its copy and follows it.
bool follow(const QString &home, const QString &kept)
{
    const auto file = Files::status(home);
    const QString state = file ? QStringLiteral("%1 %2").arg(file->size).arg(file->modified, 0, 'f', 3) : QString();
    const auto known = SQLiteDB::open(kept);
    const auto seen = known ? MetaTable::value(**known, seenAtHome) : std::nullopt;
    if (seen == state)
        return true;
    const QString copy = freshName(kept);
    bool isDone = !file || copyDatabase(home, copy);
    if (isDone && !make(copy)) { // damaged: nobody can mend it there
        removeDatabase(copy);
        if (seen)
            return true; // what was taken over from it stays
    }
    if (isDone && !Files::exists(kept))
        (void)Files::copyWithoutReplacing(copy, kept);
    isDone = isDone && takeNews(kept, copy, state);
    removeDatabase(copy);
    return isDone;
}

// There is another one at home: only the work that was done here moves.
bool join(SQLiteDB &db, const QString &home)
{
    if (!make(home) || !db.exec(QStringLiteral("ATTACH ? AS home"), {home}))
        return false;
    SQLiteDB::Transaction transaction(db);
    carryWork(transaction, QStringLiteral("main"), QStringLiteral("home"));
    return bool(transaction.commit());
}

// The whole of it, into a place where there is none.
bool move(SQLiteDB &db, const QString &to)
{
    const QString copy = freshName(db.path());
    const bool isMoved = db.exec(QStringLiteral("VACUUM INTO ?"), {copy}) && Files::copyWithoutReplacing(copy, to);
    removeDatabase(copy);
    return isMoved;
}

// Only when nobody else has it open; the old file goes last.
void bringHome(const QString &old, const QString &home)
{
    const auto db = SQLiteDB::open(old);
    if (db && (*db)->isAlone() && (Files::exists(home) ? join(**db, home) : move(**db, home)))
        (void)Files::remove(old);
}

// A quick look, which mostly saves trying whether the folder gives locks.
bool isReadable(const QString &file)
{
    const auto db = SQLiteDB::open(file);
    return db && hasTables(**db, {}).has_value();
}

QString pathForWriting(const QString &folder)
{
    const QString home = FolderDatabase::pathInside(folder);
    const QString elsewhere = keptElsewhere(folder);
    const QString found = FolderDatabase::path(folder);
    // Network drives may let everybody read and nobody write.
    const bool isRefused = (isRemote(folder) || !isReadable(home)) && refusesLocks(folder);
    if (found == home && !isRefused)
        return home;
    (void)Files::makeFolder(FileNames::folderOf(elsewhere));
    if (isRefused)
        return follow(home, elsewhere) || found == elsewhere ? elsewhere : home;
    if (!Files::exists(found) || !Files::isWritable(folder))
        return found;
    bringHome(found, home);
    return FolderDatabase::path(folder);
}
} // namespace

QStringList FolderDatabase::tables()
{
    QStringList names;
    for (const FolderTable &table : allTables())
        names << table.name;
    return names;
}

QString FolderDatabase::pathInside(const QString &folder)
{
    return FileNames::join(FileNames::standardized(folder), fileName);
}

bool FolderDatabase::isOf(const QString &folder, const QString &file)
{
    return file == pathInside(folder) || file == keptElsewhere(folder);
}

QString FolderDatabase::path(const QString &folder)
{
    const QString inside = pathInside(folder);
    const QString elsewhere = keptElsewhere(folder);
    const bool isInside = Files::exists(inside);
    if (!isInside && !Files::isWritable(folder))
        return elsewhere;
    if (!Files::exists(elsewhere))
        return inside;
    const auto kept = SQLiteDB::open(elsewhere);
    if (isInside && !(kept && MetaTable::value(**kept, seenAtHome)))
        return inside; // the other one is from a time when the folder couldn't be written
    return kept && !isAbout(**kept, folder) ? inside : elsewhere;
}

Result<std::shared_ptr<SQLiteDB>> FolderDatabase::open(const QString &folder, std::chrono::milliseconds patience)
{
    // A drive that was taken out must not leave its decisions among the program's own data.
    const auto status = Files::status(folder);
    if (!status || status->kind != FileStatus::Kind::Folder)
        return Failure{QCoreApplication::translate("FolderDatabase", "The folder can't be found.")};
    return make(pathForWriting(folder), patience);
}

Result<std::shared_ptr<SQLiteDB>> FolderDatabase::openExisting(const QString &folder)
{
    const QString home = pathInside(folder);
    QString file = path(folder);
    if (file == home && isKeptElsewhere(folder))
        file = keptElsewhere(folder);
    if (!Files::exists(file))
        return std::shared_ptr<SQLiteDB>();
    if (file != home && Files::exists(home))
        (void)follow(home, file);
    auto db = SQLiteDB::open(file);
    auto isMade = db ? hasTables(**db, {}) : std::nullopt;
    // A write-ahead log can't be opened where nothing can be written, nor anything where no lock is given.
    const QString place = FileNames::folderOf(file);
    if (!isMade && (!Files::isWritable(place) || faultIn(place) != SQLiteDB::Fault::None))
        db = SQLiteDB::open(file, SQLiteDB::Access::Immutable);
    if (!isMade && db)
        isMade = hasTables(**db);
    if (db && !isMade)
        return Failure{(*db)->lastError()};
    return !db || *isMade ? db : std::shared_ptr<SQLiteDB>(); // somebody is just making it
}

void FolderDatabase::folderMoved(const QString &from, const QString &to)
{
    const QString old = keptElsewhere(from);
    const QString now = keptElsewhere(to);
    const auto db = Files::exists(old) ? SQLiteDB::open(old) : Failure{};
    if (db && (Files::exists(now) ? join(**db, now) : move(**db, now)))
        removeDatabase(old);
}

void FolderDatabase::bringBackLost(SQLiteDB::Transaction &transaction)
{
    for (const QString &table : {DecisionTable::table().name(), EditTable::table().name()}) {
        const QString seen = QStringLiteral("seen_") + table;
        if (!transaction.database().tableExists(seen))
            continue;
        transaction.exec(
            QStringLiteral("DELETE FROM %1 WHERE filename NOT IN (SELECT filename FROM %2)").arg(seen, table));
        if (transaction.database().changes() > 0)
            MetaTable::set(transaction, seenAtHome, QString()); // so that somebody looks again
    }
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
