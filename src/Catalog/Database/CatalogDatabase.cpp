#include "CatalogDatabase.h"

#include "Catalog/Database/KeptRoots.h"
#include "Files/Databases/DatabaseRescue.h"
#include "Platform/System/Files.h"

#include <QDateTime>

namespace
{
// Earlier versions read no pictures. 0 stands for a file that has none.
const QString IsUnread = QStringLiteral("(meta_done = 0 OR imprint IS NULL)");

const QStringList schema{
    QStringLiteral("CREATE TABLE IF NOT EXISTS volumes (id INTEGER PRIMARY KEY, key TEXT UNIQUE NOT NULL, name TEXT, "
                   "mount_path TEXT, event_id INTEGER, events_uuid TEXT)"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS roots (id INTEGER PRIMARY KEY, volume_id INTEGER NOT NULL, "
                   "rel_path TEXT NOT NULL, added_at REAL, recursive INTEGER NOT NULL DEFAULT 1, "
                   "UNIQUE(volume_id, rel_path))"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS excluded (volume_id INTEGER NOT NULL, rel_path TEXT NOT NULL, "
                   "PRIMARY KEY (volume_id, rel_path))"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS folders (id INTEGER PRIMARY KEY, volume_id INTEGER NOT NULL, "
                   "parent_id INTEGER, rel_path TEXT NOT NULL, name TEXT NOT NULL, "
                   "photo_count INTEGER NOT NULL DEFAULT 0, analyzed_count INTEGER NOT NULL DEFAULT 0, "
                   "rated_count INTEGER NOT NULL DEFAULT 0, analysis_stamp REAL, UNIQUE(volume_id, rel_path))"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS files (id INTEGER PRIMARY KEY, folder_id INTEGER NOT NULL, "
                   "name TEXT NOT NULL, size INTEGER, mtime REAL, captured_at REAL, width INTEGER, height INTEGER, "
                   "meta_done INTEGER NOT NULL DEFAULT 0, inode INTEGER, first_mtime REAL, imprint INTEGER, "
                   "UNIQUE(folder_id, name))"),
    // Photos that went away: one that comes back gets its id again, and no id is ever given to another photo.
    QStringLiteral("CREATE TABLE IF NOT EXISTS departed (id INTEGER PRIMARY KEY, name TEXT NOT NULL, size INTEGER, "
                   "mtime REAL, inode INTEGER, gone_at REAL, imprint INTEGER)"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS last_id (id INTEGER NOT NULL)"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS files_folder_time ON files(folder_id, captured_at)"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS files_unread ON files(folder_id) WHERE ") + IsUnread,
    QStringLiteral("DROP INDEX IF EXISTS files_todo"),
    QStringLiteral("CREATE INDEX IF NOT EXISTS departed_size ON departed(size, mtime)"),
};

// Columns that earlier versions lacked.
struct Column {
    QString table;
    QString name;
    QString type;
};
const QList<Column> laterColumns{
    {QStringLiteral("volumes"), QStringLiteral("event_id"), QStringLiteral("INTEGER")},
    {QStringLiteral("volumes"), QStringLiteral("events_uuid"), QStringLiteral("TEXT")},
    {QStringLiteral("folders"), QStringLiteral("analyzed_count"), QStringLiteral("INTEGER NOT NULL DEFAULT 0")},
    {QStringLiteral("roots"), QStringLiteral("recursive"), QStringLiteral("INTEGER NOT NULL DEFAULT 1")},
    {QStringLiteral("folders"), QStringLiteral("rated_count"), QStringLiteral("INTEGER NOT NULL DEFAULT 0")},
    {QStringLiteral("folders"), QStringLiteral("analysis_stamp"), QStringLiteral("REAL")},
    {QStringLiteral("files"), QStringLiteral("inode"), QStringLiteral("INTEGER")},
    {QStringLiteral("files"), QStringLiteral("first_mtime"), QStringLiteral("REAL")},
    {QStringLiteral("files"), QStringLiteral("imprint"), QStringLiteral("INTEGER")},
    {QStringLiteral("departed"), QStringLiteral("imprint"), QStringLiteral("INTEGER")},
};

// Rises faster than photos are added.
qint64 now()
{
    return QDateTime::currentMSecsSinceEpoch();
}

using Step = std::function<void(SQLiteDB::Transaction &)>;

Result<void> update(SQLiteDB &db, const Step &last = {})
{
    if (!db.exec(QStringLiteral("PRAGMA journal_mode=WAL")) || !db.exec(QStringLiteral("PRAGMA synchronous=NORMAL")) ||
        // A first walk writes much at once: settle() waits for the disk when nobody else does.
        !db.exec(QStringLiteral("PRAGMA wal_autocheckpoint=20000")) ||
        !db.exec(QStringLiteral("PRAGMA cache_size=-65536")))
        return Failure{db.lastError()};
    SQLiteDB::Transaction transaction(db);
    for (const Column &column : laterColumns) {
        const QStringList present = db.columns(column.table);
        if (!present.isEmpty() && !present.contains(column.name))
            transaction.exec(
                QStringLiteral("ALTER TABLE %1 ADD COLUMN %2 %3").arg(column.table, column.name, column.type));
    }
    for (const QString &statement : schema)
        transaction.exec(statement);
    if (last)
        last(transaction);
    return transaction.commit();
}

// Also of drives that are away: the user finds what they added.
void addTopFolders(SQLiteDB::Transaction &transaction)
{
    QList<SQLiteDB::Values> tops;
    transaction.query(QStringLiteral("SELECT r.volume_id, r.rel_path, v.name FROM roots r "
                                     "JOIN volumes v ON v.id = r.volume_id"),
                      {}, [&](const SQLiteDB::Row &row) {
                          const QString path = row.string(1).value_or(QString());
                          const QString name =
                              path.isEmpty() ? row.string(2).value_or(QString()) : FileNames::nameOf(path);
                          tops.append({row.value(0), path, name});
                      });
    for (const SQLiteDB::Values &top : std::as_const(tops))
        transaction.exec(QStringLiteral("INSERT OR IGNORE INTO folders (volume_id, rel_path, name) VALUES (?, ?, ?)"),
                         top);
}

// After much of the catalog was lost: the folders that the user added come back, and what hangs in the air goes. Photos
// whose folders are gone keep their ids until they are found again. All of it, or else the catalog stays lost: nobody
// would know later what is missing.
void complete(SQLiteDB::Transaction &transaction, const QString &directory)
{
    KeptRoots::restore(transaction, directory);
    addTopFolders(transaction);
    for (const char *statement :
         {"DELETE FROM folders WHERE volume_id NOT IN (SELECT id FROM volumes)",
          "INSERT OR REPLACE INTO departed (id, name, size, mtime, inode, imprint) "
          "SELECT id, name, size, mtime, inode, imprint "
          "FROM files WHERE folder_id NOT IN (SELECT id FROM folders)",
          "DELETE FROM files WHERE folder_id NOT IN (SELECT id FROM folders)",
          "UPDATE folders SET photo_count = (SELECT COUNT(*) FROM files WHERE files.folder_id = folders.id)"})
        transaction.exec(QString::fromLatin1(statement));
    // Albums and others may still know ids that nobody can read any more: new photos begin far above them.
    transaction.exec(QStringLiteral("DELETE FROM last_id"));
    transaction.exec(QStringLiteral("INSERT INTO last_id (id) VALUES (?)"), {now()});
}

QString marks(qsizetype count)
{
    return QStringList(count, QStringLiteral("?")).join(u',');
}

SQLiteDB::Values valuesOf(const QList<qint64> &numbers)
{
    return SQLiteDB::Values(numbers.begin(), numbers.end());
}
} // namespace

bool CatalogPlaces::cover(qint64 volume, const QString &folder) const
{
    return std::any_of(begin(), end(), [&](const auto &place) {
        return place.first == volume && CatalogDatabase::RootRow{0, 0, place.second, true}.covers(folder);
    });
}

QString CatalogDatabase::VolumeRow::lastPlace(const MountTable &mounts) const
{
    return mounts.hasDrive(mount) ? mount + QStringLiteral(" (%1)").arg(id) : mount;
}

bool CatalogDatabase::RootRow::covers(const QString &folder) const
{
    return folder == path || (recursive && (path.isEmpty() || folder.startsWith(path + u'/')));
}

QString CatalogDatabase::path(const QString &directory)
{
    return FileNames::join(directory, QStringLiteral("catalog.db"));
}

Result<std::shared_ptr<CatalogDatabase>> CatalogDatabase::create(const QString &directory)
{
    if (const auto made = Files::makeFolder(directory); !made)
        return made.failure();
    auto db = SQLiteDB::open(path(directory), SQLiteDB::Access::Create);
    // Others may still know the ids of an earlier one.
    const bool isLost =
        db && !(*db)->tableExists(QStringLiteral("volumes")) &&
        (KeptRoots::exist(directory) || Files::exists(FileNames::join(directory, QStringLiteral("albums.db"))));
    const auto completed = [&](SQLiteDB::Transaction &transaction) { complete(transaction, directory); };
    auto updated = db ? update(**db, isLost ? Step(completed) : Step()) : db.failure();
    if (const auto mended = db && !updated ? mend(directory) : false; mended && *mended)
        updated = update(**db);
    if (!updated)
        return updated.failure();
    const std::shared_ptr<CatalogDatabase> catalog(new CatalogDatabase(*std::move(db)));
    if (const auto kept = KeptRoots::store(*catalog, directory); !kept)
        qWarning("Catalog: its folders can't be kept: %s", qPrintable(kept.reason()));
    return catalog;
}

Result<std::shared_ptr<CatalogDatabase>> CatalogDatabase::open(const QString &directory)
{
    auto db = SQLiteDB::open(path(directory), SQLiteDB::Access::ReadWrite);
    if (!db)
        return db.failure();
    // Its file is there before its tables.
    if (const auto columns = (*db)->presentColumns(QStringLiteral("volumes")); columns && columns->isEmpty())
        return Failure{QStringLiteral("it is just being made")};
    return std::shared_ptr<CatalogDatabase>(new CatalogDatabase(*std::move(db)));
}

Result<bool> CatalogDatabase::mend(const QString &directory)
{
    const QString file = path(directory);
    if (!DatabaseRescue::isDamaged(file))
        return false;
    const DatabaseRescue::Content content{.makeTables = [](SQLiteDB &db) { return update(db); },
                                          .tables = {QStringLiteral("volumes"), QStringLiteral("roots"),
                                                     QStringLiteral("excluded"), QStringLiteral("folders"),
                                                     QStringLiteral("files"), QStringLiteral("departed")},
                                          .correct = [&](auto &transaction) { complete(transaction, directory); }};
    const auto kept = DatabaseRescue::rescue(file, content);
    if (!kept)
        return kept.failure();
    const QString aside = FileNames::join(directory, QStringLiteral("catalog-damaged-%1.db").arg(now()));
    (void)Files::moveWithoutReplacing(*kept, aside);
    (void)Files::moveWithoutReplacing(*kept + QStringLiteral("-wal"), aside + QStringLiteral("-wal"));
    qWarning("Catalog: it was damaged and was kept as %s", qPrintable(aside));
    return true;
}

bool CatalogDatabase::isRejected(const QString &folder)
{
    return QString(u'/' + folder + u'/').contains(QStringLiteral("/_Rejected/"));
}

bool CatalogDatabase::attach(const QString &file, const QString &schema)
{
    const QString name = SQLiteDB::quoted(schema);
    const auto isFound = [&](const QString &sql, const SQLiteDB::Values &values) {
        bool found = false;
        return m_db->query(sql, values, [&](const SQLiteDB::Row &) { found = true; }) && found;
    };
    if (isFound(QStringLiteral("SELECT 1 FROM pragma_database_list WHERE name = ?"), {schema}))
        return true;
    if (!Files::exists(file) || !m_db->exec(QStringLiteral("ATTACH DATABASE ? AS ") + name, {file}))
        return false;
    if (isFound(QStringLiteral("SELECT 1 FROM %1.sqlite_master LIMIT 1").arg(name), {}))
        return true;
    (void)m_db->exec(QStringLiteral("DETACH DATABASE ") + name); // somebody is just making it
    return false;
}

void CatalogDatabase::settle()
{
    (void)m_db->exec(QStringLiteral("PRAGMA wal_checkpoint(PASSIVE)"));
    (void)m_db->exec(QStringLiteral("PRAGMA shrink_memory"));
}

std::pair<QString, SQLiteDB::Values> CatalogDatabase::condition(const Scope &scope)
{
    if (!scope.recursive)
        return {QStringLiteral("d.volume_id = ? AND d.rel_path = ?"), {scope.volume, scope.path}};
    if (scope.path.isEmpty())
        return {QStringLiteral("d.volume_id = ?"), {scope.volume}};
    // "0" comes right after "/": the index serves the range, and the rest leaves out folders beside this one.
    return {QStringLiteral("d.volume_id = ? AND d.rel_path >= ? AND d.rel_path < ? AND "
                           "(d.rel_path = ? OR d.rel_path >= ?)"),
            {scope.volume, scope.path, scope.path + u'0', scope.path, scope.path + u'/'}};
}

std::optional<QList<CatalogDatabase::VolumeRow>> CatalogDatabase::volumes()
{
    QList<VolumeRow> rows;
    const bool isRead =
        m_db->query(QStringLiteral("SELECT id, key, name, mount_path FROM volumes"), {}, [&](const SQLiteDB::Row &row) {
            rows.append({row.integer(0).value_or(0), row.string(1).value_or(QString()),
                         row.string(2).value_or(QString()), row.string(3).value_or(QString())});
        });
    return isRead ? std::optional(rows) : std::nullopt;
}

QHash<qint64, Volume> CatalogDatabase::connected(const MountTable &mounts)
{
    QHash<qint64, Volume> connected;
    for (const VolumeRow &row : volumes().value_or(QList<VolumeRow>())) {
        if (const Volume *volume = mounts.withKey(row.key))
            connected[row.id] = *volume;
    }
    return connected;
}

std::optional<QList<CatalogDatabase::RootRow>> CatalogDatabase::roots()
{
    QList<RootRow> rows;
    const bool isRead = m_db->query(QStringLiteral("SELECT id, volume_id, rel_path, recursive FROM roots "
                                                   "ORDER BY rel_path, id"),
                                    {}, [&](const SQLiteDB::Row &row) {
                                        rows.append({row.integer(0).value_or(0), row.integer(1).value_or(0),
                                                     row.string(2).value_or(QString()), row.integer(3) != 0});
                                    });
    return isRead ? std::optional(rows) : std::nullopt;
}

std::optional<QStringList> CatalogDatabase::excluded(qint64 volume)
{
    QStringList paths;
    const bool isRead = m_db->query(QStringLiteral("SELECT rel_path FROM excluded WHERE volume_id = ?"), {volume},
                                    [&](const SQLiteDB::Row &row) { paths.append(row.string(0).value_or(QString())); });
    return isRead ? std::optional(paths) : std::nullopt;
}

std::optional<QList<CatalogDatabase::FolderRow>> CatalogDatabase::folders()
{
    return readFolders(QStringLiteral("1"), {});
}

std::optional<QList<CatalogDatabase::FolderRow>> CatalogDatabase::folders(const Scope &scope)
{
    const auto [sql, values] = condition(scope);
    return readFolders(sql, values);
}

std::optional<QList<CatalogDatabase::FolderRow>> CatalogDatabase::readFolders(const QString &condition,
                                                                              const SQLiteDB::Values &values)
{
    QList<FolderRow> rows;
    const QString sql = QStringLiteral("SELECT d.id, d.volume_id, d.parent_id, d.rel_path, d.name, d.photo_count, "
                                       "d.analyzed_count, d.rated_count, d.analysis_stamp FROM folders d WHERE ");
    const bool isRead = m_db->query(sql + condition, values, [&](const SQLiteDB::Row &row) {
        const auto count = [&](int column) { return int(row.integer(column).value_or(0)); };
        rows.append({row.integer(0).value_or(0), row.integer(1).value_or(0), row.integer(2),
                     row.string(3).value_or(QString()), row.string(4).value_or(QString()), count(5), count(6), count(7),
                     row.number(8)});
    });
    return isRead ? std::optional(rows) : std::nullopt;
}

std::optional<QList<CatalogDatabase::FileRow>> CatalogDatabase::files(qint64 folder)
{
    QList<FileRow> rows;
    const bool isRead = m_db->query(
        QStringLiteral("SELECT id, name, size, mtime, inode FROM files WHERE folder_id = ?"), {folder},
        [&](const SQLiteDB::Row &row) {
            rows.append({row.integer(0).value_or(0), row.string(1).value_or(QString()), row.integer(2).value_or(-1),
                         row.number(3).value_or(-1), row.integer(4).value_or(0)});
        });
    return isRead ? std::optional(rows) : std::nullopt;
}

bool CatalogDatabase::photos(const std::function<void(const PhotoRow &)> &found, std::optional<qint64> folder)
{
    const QString sql = QStringLiteral("SELECT id, folder_id, name, size, mtime, captured_at, width, height, "
                                       "NULLIF(imprint, 0) FROM files %1 ORDER BY id")
                            .arg(folder ? QStringLiteral("WHERE folder_id = ?") : QString());
    return m_db->query(sql, folder ? SQLiteDB::Values{*folder} : SQLiteDB::Values(), [&](const SQLiteDB::Row &row) {
        found({row.integer(0).value_or(0), row.integer(1).value_or(0), row.string(2).value_or(QString()),
               row.integer(3).value_or(-1), row.number(4).value_or(-1), row.number(5), row.integer(6), row.integer(7),
               row.integer(8)});
    });
}

bool CatalogDatabase::readDates(const std::function<void(qint64 folder, double capturedAt)> &dated,
                                const std::function<void(qint64 folder, const QString &name, double mtime)> &undated)
{
    // The first is answered by the index alone.
    return m_db->query(QStringLiteral("SELECT folder_id, captured_at FROM files WHERE captured_at IS NOT NULL"), {},
                       [&](const SQLiteDB::Row &row) { dated(*row.integer(0), *row.number(1)); }) &&
           m_db->query(
               QStringLiteral("SELECT folder_id, name, %1 FROM files f WHERE captured_at IS NULL").arg(FirstTime), {},
               [&](const SQLiteDB::Row &row) {
                   undated(*row.integer(0), row.string(1).value_or(QString()), row.number(2).value_or(0));
               });
}

std::optional<QList<CatalogDatabase::Unread>> CatalogDatabase::unread(qint64 after, int count,
                                                                      const QList<qint64> &volumes)
{
    QList<Unread> rows;
    const QString sql = QStringLiteral("SELECT f.id, d.volume_id, d.rel_path, f.name, f.size, f.mtime, "
                                       "f.meta_done FROM files f JOIN folders d ON d.id = f.folder_id WHERE %1 AND "
                                       "f.id > ? AND d.volume_id IN (%2) ORDER BY f.id LIMIT ?")
                            .arg(IsUnread, marks(volumes.size()));
    const bool isRead = m_db->query(
        sql, SQLiteDB::Values{after} + valuesOf(volumes) + SQLiteDB::Values{count}, [&](const SQLiteDB::Row &row) {
            const QString folder = row.string(2).value_or(QString());
            const QString name = row.string(3).value_or(QString());
            rows.append({row.integer(0).value_or(0), row.integer(1).value_or(0),
                         folder.isEmpty() ? name : FileNames::join(folder, name), row.integer(4).value_or(-1),
                         row.number(5).value_or(-1), row.integer(6) != 0});
        });
    return isRead ? std::optional(rows) : std::nullopt;
}

std::optional<int> CatalogDatabase::countUnread(const QList<qint64> &volumes)
{
    std::optional<int> count;
    const QString sql = QStringLiteral("SELECT COUNT(*) FROM files f JOIN folders d ON d.id = f.folder_id "
                                       "WHERE %1 AND d.volume_id IN (%2)")
                            .arg(IsUnread, marks(volumes.size()));
    (void)m_db->query(sql, valuesOf(volumes),
                      [&](const SQLiteDB::Row &row) { count = int(row.integer(0).value_or(0)); });
    return count;
}
