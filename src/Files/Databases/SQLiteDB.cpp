#include "Files/Databases/SQLiteDB.h"

#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QtDebug>
#include <cerrno>
#include <cmath>
#include <cstring>
#include <sqlite3.h>

namespace
{
constexpr std::chrono::seconds patience(5);
constexpr qsizetype idleStatements = 48;

// What one statement may take, in steps of SQLite's machine: a row needs some ten for each column. A file can be made
// so that its rows never end, by somebody who wants that or by damage.
constexpr int stepsAtOnce = 1'000'000;
constexpr qint64 stepsOfAnyFile = 100'000'000; // some seconds
constexpr qint64 stepsOfAByte = 100;
thread_local int runningStatements = 0; // one inside the other
thread_local qint64 stepsTaken = 0;

qint64 sizeOf(sqlite3 *db)
{
    const char *file = sqlite3_db_filename(db, "main");
    const QString path = file ? FileNames::fromBytes(file) : QString();
    qint64 size = 0;
    for (const char *part : {"", "-wal"}) {
        if (const auto status = path.isEmpty() ? std::nullopt : Files::status(path + QLatin1StringView(part)))
            size += status->size;
    }
    return size;
}

int isEndless(void *db)
{
    stepsTaken += stepsAtOnce;
    return stepsTaken > stepsOfAnyFile && stepsTaken > stepsOfAByte * sizeOf(static_cast<sqlite3 *>(db));
}

// SQL that came in a database file may ask this before it copies rows elsewhere. The answer is always no.
void syncEnabled(sqlite3_context *context, int, sqlite3_value **)
{
    sqlite3_result_int(context, 0);
}

// What users can do something about is said in their language.
QString reasonFor(int code, const char *message)
{
    switch (code) {
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
        return QCoreApplication::translate("SQLiteDB", "Another program is using the database.");
    case SQLITE_FULL:
        return QCoreApplication::translate("SQLiteDB", "The disk is full.");
    case SQLITE_READONLY:
        return QCoreApplication::translate("SQLiteDB", "The database can't be written.");
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
    case SQLITE_INTERRUPT:
        return QCoreApplication::translate("SQLiteDB", "The database is damaged.");
    default:
        return QString::fromUtf8(message);
    }
}

SQLiteDB::Fault faultOf(int code)
{
    switch (code) {
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
        return SQLiteDB::Fault::Lock;
    case SQLITE_FULL:
    case SQLITE_READONLY:
        return SQLiteDB::Fault::Place;
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
        return SQLiteDB::Fault::Damage;
    default:
        return SQLiteDB::Fault::Other;
    }
}

void bind(sqlite3_stmt *statement, int index, const SQLiteDB::Value &value)
{
    if (const auto *number = std::get_if<qint64>(&value)) {
        sqlite3_bind_int64(statement, index, *number);
    } else if (const auto *number = std::get_if<double>(&value)) {
        sqlite3_bind_double(statement, index, *number);
    } else if (const auto *text = std::get_if<QString>(&value)) {
        sqlite3_bind_text(statement, index, FileNames::toBytes(*text).constData(), -1, SQLITE_TRANSIENT);
    } else if (const auto *bytes = std::get_if<QByteArray>(&value)) {
        sqlite3_bind_blob64(statement, index, bytes->constData(), bytes->size(), SQLITE_TRANSIENT);
    } else {
        sqlite3_bind_null(statement, index);
    }
}
} // namespace

SQLiteDB::Value::Value(const QList<float> &floats)
    : variant(QByteArray(reinterpret_cast<const char *>(floats.constData()), floats.size() * qsizetype(sizeof(float))))
{
}

std::optional<qint64> SQLiteDB::Row::integer(int column) const
{
    if (sqlite3_column_type(m_statement, column) == SQLITE_NULL)
        return std::nullopt;
    return sqlite3_column_int64(m_statement, column);
}

std::optional<double> SQLiteDB::Row::number(int column) const
{
    if (sqlite3_column_type(m_statement, column) == SQLITE_NULL)
        return std::nullopt;
    return sqlite3_column_double(m_statement, column);
}

std::optional<QString> SQLiteDB::Row::string(int column) const
{
    const auto *text = reinterpret_cast<const char *>(sqlite3_column_text(m_statement, column));
    return text ? std::optional(FileNames::fromBytes(text)) : std::nullopt;
}

std::optional<QByteArray> SQLiteDB::Row::data(int column) const
{
    const auto *bytes = static_cast<const char *>(sqlite3_column_blob(m_statement, column));
    return bytes ? std::optional(QByteArray(bytes, sqlite3_column_bytes(m_statement, column))) : std::nullopt;
}

std::optional<QList<float>> SQLiteDB::Row::floats(int column) const
{
    const void *bytes = sqlite3_column_blob(m_statement, column);
    if (!bytes)
        return std::nullopt;
    QList<float> floats(sqlite3_column_bytes(m_statement, column) / qsizetype(sizeof(float)));
    if (!floats.isEmpty())
        std::memcpy(floats.data(), bytes, floats.size() * sizeof(float));
    return floats;
}

void SQLiteDB::Row::get(int column, std::optional<double> &value) const
{
    value = number(column);
    if (value && !std::isfinite(*value))
        value.reset();
}

SQLiteDB::Value SQLiteDB::Row::value(int column) const
{
    switch (sqlite3_column_type(m_statement, column)) {
    case SQLITE_INTEGER:
        return sqlite3_column_int64(m_statement, column);
    case SQLITE_FLOAT:
        return sqlite3_column_double(m_statement, column);
    case SQLITE_TEXT:
        return string(column);
    case SQLITE_BLOB:
        return data(column).value_or(QByteArray(""));
    default:
        return {};
    }
}

Result<std::shared_ptr<SQLiteDB>> SQLiteDB::open(const QString &path, Access access)
{
    const int flags = access == Access::ReadOnly    ? SQLITE_OPEN_READONLY
                      : access == Access::ReadWrite ? SQLITE_OPEN_READWRITE
                      : access == Access::Create    ? SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE
                                                    : SQLITE_OPEN_READONLY | SQLITE_OPEN_URI;
    QByteArray file = FileNames::toBytes(path);
    if (access == Access::Immutable)
        file = "file:" + file.toPercentEncoding("/") + "?immutable=1";
    // Else all threads wait for each other with every piece of memory, for statistics that nobody reads.
    [[maybe_unused]] static const int isUncounted = sqlite3_config(SQLITE_CONFIG_MEMSTATUS, 0);
    sqlite3 *handle = nullptr;
    // One thread at a time uses a connection: no lock for every single value.
    const int opened = sqlite3_open_v2(file.constData(), &handle, flags | SQLITE_OPEN_NOMUTEX, nullptr);
    if (opened != SQLITE_OK) {
        const Failure failure{reasonFor(opened & 0xFF, handle ? sqlite3_errmsg(handle) : sqlite3_errstr(opened))};
        sqlite3_close(handle);
        return failure;
    }
    std::shared_ptr<SQLiteDB> db(new SQLiteDB(handle));
    // Accounts may share a folder. One that can't write the database would leave a log of its own, in which nobody else
    // could write.
    const QString log = path + QStringLiteral("-wal");
    const bool isRefused = access != Access::ReadOnly && sqlite3_db_readonly(handle, "main") == 1;
    if (isRefused && access != Access::Immutable && !Files::exists(log) && db->usesLog())
        return open(path, Access::Immutable);
    if (!isRefused && !Files::isWritable(log) && Files::exists(log))
        db->removeOthersLog(log);
    sqlite3_extended_result_codes(handle, 1);
    db->setPatience(patience);
    // Databases arrive with folders from elsewhere. They give rows; whatever else they hold doesn't run, or is harmless
    // and ends.
    sqlite3_db_config(handle, SQLITE_DBCONFIG_ENABLE_TRIGGER, 0, nullptr);
    sqlite3_db_config(handle, SQLITE_DBCONFIG_ENABLE_VIEW, 0, nullptr);
    sqlite3_db_config(handle, SQLITE_DBCONFIG_TRUSTED_SCHEMA, 0, nullptr);
    sqlite3_progress_handler(handle, stepsAtOnce, isEndless, handle);
    sqlite3_db_config(handle, SQLITE_DBCONFIG_DEFENSIVE, 1, nullptr);
    sqlite3_create_function_v2(handle, "quirn_sync_enabled", 2, SQLITE_UTF8 | SQLITE_INNOCUOUS, nullptr, syncEnabled,
                               nullptr, nullptr, nullptr);
    return db;
}

SQLiteDB::~SQLiteDB()
{
    for (sqlite3_stmt *statement : std::as_const(m_idle))
        sqlite3_finalize(statement);
    sqlite3_close(m_db);
}

// A statement leaves the list while it runs, so that a query can run another one of the same text in its closure.
sqlite3_stmt *SQLiteDB::take(const QString &sql)
{
    if (sqlite3_stmt *idle = m_idle.take(sql))
        return idle;
    sqlite3_stmt *statement = nullptr;
    const QByteArray text = FileNames::toBytes(sql);
    if (sqlite3_prepare_v3(m_db, text.constData(), -1, SQLITE_PREPARE_PERSISTENT, &statement, nullptr) != SQLITE_OK) {
        noteError();
        if (m_fault != Fault::Lock) // an everyday thing, which is tried again
            qWarning("SQLite prepare failed: %s", qUtf8Printable(m_error));
    }
    return statement;
}

void SQLiteDB::giveBack(const QString &sql, sqlite3_stmt *statement)
{
    sqlite3_reset(statement);
    sqlite3_clear_bindings(statement);
    if (m_idle.size() >= idleStatements) {
        for (sqlite3_stmt *idle : std::as_const(m_idle))
            sqlite3_finalize(idle);
        m_idle.clear();
    }
    if (sqlite3_stmt *twin = std::exchange(m_idle[sql], statement))
        sqlite3_finalize(twin);
}

bool SQLiteDB::run(const QString &sql, const Values &values, const RowReader *row)
{
    sqlite3_stmt *statement = take(sql);
    if (!statement)
        return false;
    for (int i = 0; i < values.size(); ++i)
        bind(statement, i + 1, values[i]);
    if (runningStatements++ == 0)
        stepsTaken = 0;
    int step = sqlite3_step(statement);
    for (; step == SQLITE_ROW; step = sqlite3_step(statement)) {
        if (row)
            (*row)(Row(statement));
    }
    --runningStatements;
    if (step != SQLITE_DONE)
        noteError();
    giveBack(sql, statement);
    return step == SQLITE_DONE;
}

bool SQLiteDB::query(const QString &sql, const Values &values, const RowReader &row)
{
    return run(sql, values, &row);
}

bool SQLiteDB::exec(const QString &sql, const Values &values)
{
    return run(sql, values, nullptr);
}

bool SQLiteDB::tableExists(const QString &name)
{
    bool found = false;
    const QString sql = QStringLiteral("SELECT 1 FROM sqlite_master WHERE type='table' AND name=?");
    return query(sql, {name}, [&](const Row &) { found = true; }) && found;
}

QStringList SQLiteDB::columns(const QString &table)
{
    return presentColumns(table).value_or(QStringList());
}

std::optional<QStringList> SQLiteDB::presentColumns(const QString &table)
{
    qint64 schema = 0;
    if (!query(QStringLiteral("PRAGMA schema_version"), {}, [&](const Row &row) { row.get(0, schema); }))
        return {};
    if (std::exchange(m_schema, schema) != schema)
        m_columns.clear();
    if (const auto known = m_columns.constFind(table); known != m_columns.cend())
        return *known;
    QStringList names;
    const auto read = [&](const Row &row) {
        if (const auto name = row.string(0))
            names.append(*name);
    };
    if (!query(QStringLiteral("SELECT name FROM pragma_table_info(?)"), {table}, read))
        return {};
    if (!names.isEmpty()) // a missing one may still come in an attached database, unnoticed by schema_version
        m_columns.insert(table, names);
    return names;
}

qint64 SQLiteDB::lastInsertRowID() const
{
    return sqlite3_last_insert_rowid(m_db);
}

int SQLiteDB::changes() const
{
    return sqlite3_changes(m_db);
}

void SQLiteDB::setPatience(std::chrono::milliseconds patience)
{
    sqlite3_busy_timeout(m_db, int(patience.count()));
}

QString SQLiteDB::path() const
{
    const char *file = sqlite3_db_filename(m_db, "main");
    return file ? FileNames::fromBytes(file) : QString();
}

bool SQLiteDB::isAlone()
{
    QString journal;
    setPatience({});
    return exec(QStringLiteral("PRAGMA main.locking_mode=EXCLUSIVE")) &&
           query(QStringLiteral("PRAGMA journal_mode=DELETE"), {},
                 [&](const Row &row) { journal = row.string(0).value_or(QString()); }) &&
           journal == QStringLiteral("delete") && exec(QStringLiteral("BEGIN EXCLUSIVE")) &&
           exec(QStringLiteral("COMMIT"));
}

Result<void> SQLiteDB::replaceWith(SQLiteDB &other)
{
    (void)columns(QStringLiteral("sqlite_master")); // now it knows how the file is written, and stays with that
    sqlite3_db_config(m_db, SQLITE_DBCONFIG_RESET_DATABASE, 1, nullptr);
    // A log takes pages of one length only, and earlier versions chose another one.
    if (const qint64 length = pageLength(); length != other.pageLength())
        (void)(other.exec(QStringLiteral("PRAGMA journal_mode=DELETE")) &&
               other.exec(QStringLiteral("PRAGMA page_size=%1").arg(length)) && other.exec(QStringLiteral("VACUUM")));
    sqlite3_backup *copy = sqlite3_backup_init(m_db, "main", other.m_db, "main");
    const int copied = copy ? sqlite3_backup_step(copy, -1) : SQLITE_ERROR;
    const int finished = copy ? sqlite3_backup_finish(copy) : SQLITE_ERROR;
    sqlite3_db_config(m_db, SQLITE_DBCONFIG_RESET_DATABASE, 0, nullptr);
    if (copied == SQLITE_DONE && finished == SQLITE_OK)
        return {};
    noteError();
    return Failure{m_error};
}

qint64 SQLiteDB::pageLength()
{
    qint64 length = 0;
    (void)query(QStringLiteral("PRAGMA page_size"), {}, [&](const Row &row) { length = row.integer(0).value_or(0); });
    return length;
}

sqlite3_file *SQLiteDB::file() const
{
    sqlite3_file *file = nullptr;
    sqlite3_file_control(m_db, "main", SQLITE_FCNTL_FILE_POINTER, &file);
    return file;
}

// Asks the file alone: SQLite would make a log to find that out.
bool SQLiteDB::usesLog()
{
    constexpr int howToRead = 19; // the place of a number that is 2 then
    const auto header = readFile(howToRead + 1);
    return header && header->size() > howToRead && header->at(howToRead) == 2;
}

// An empty one that nobody needs any more. Whoever uses the log keeps a lock on the database.
void SQLiteDB::removeOthersLog(const QString &log)
{
    sqlite3_file *file = this->file();
    const auto lock = [&](int kind) { return file->pMethods->xLock(file, kind) == SQLITE_OK; };
    if (lock(SQLITE_LOCK_SHARED) && lock(SQLITE_LOCK_EXCLUSIVE) &&
        Files::status(log).value_or(FileStatus()).size == 0) {
        (void)Files::remove(path() + QStringLiteral("-shm"));
        (void)Files::remove(log);
    }
    file->pMethods->xUnlock(file, SQLITE_LOCK_NONE);
}

Result<QByteArray> SQLiteDB::readFile(qint64 atMost)
{
    sqlite3_file *file = this->file();
    sqlite3_int64 size = 0;
    int read = file->pMethods->xFileSize(file, &size);
    QByteArray bytes(std::min<qint64>(size, atMost), Qt::Uninitialized);
    constexpr qint64 atOnce = 1 << 20;
    for (qint64 at = 0; at < bytes.size() && read == SQLITE_OK; at += atOnce)
        read = file->pMethods->xRead(file, bytes.data() + at, int(std::min(atOnce, bytes.size() - at)), at);
    return read == SQLITE_OK ? Result(bytes) : Failure{reasonFor(read & 0xFF, sqlite3_errstr(read))};
}

Result<void> SQLiteDB::writeFile(const QByteArray &start)
{
    sqlite3_file *file = this->file();
    const int written = file->pMethods->xWrite(file, start.constData(), int(start.size()), 0);
    return written == SQLITE_OK ? Result<void>() : Failure{reasonFor(written & 0xFF, sqlite3_errstr(written))};
}

void SQLiteDB::noteError()
{
    int code = sqlite3_errcode(m_db) & 0xFF;
    if (code == SQLITE_IOERR && sqlite3_system_errno(m_db) == ENOSPC)
        code = SQLITE_FULL; // there was no place for a file beside the database
    m_fault = faultOf(code);
    m_error = reasonFor(code, sqlite3_errmsg(m_db));
}

QString SQLiteDB::quoted(const QString &name)
{
    return u'"' + QString(name).replace(u'"', QStringLiteral("\"\"")) + u'"';
}

QString SQLiteDB::quoted(const QStringList &names)
{
    QStringList all;
    for (const QString &name : names)
        all.append(quoted(name));
    return all.join(QStringLiteral(", "));
}

SQLiteDB::Transaction::Transaction(SQLiteDB &db) : m_db(db)
{
    m_open = check(m_db.exec(QStringLiteral("BEGIN IMMEDIATE")));
}

SQLiteDB::Transaction::~Transaction()
{
    if (m_open)
        m_db.m_columns.clear(); // the next change of a table gets the same schema_version as the one taken back
    // After some errors SQLite has rolled back by itself; then there is nothing left to take back.
    if (m_open && !sqlite3_get_autocommit(m_db.m_db))
        (void)m_db.exec(QStringLiteral("ROLLBACK"));
}

bool SQLiteDB::Transaction::check(bool succeeded)
{
    if (!succeeded && !m_failed) {
        m_failed = true;
        m_reason = m_db.lastError();
        m_fault = m_db.fault();
    }
    return succeeded;
}

bool SQLiteDB::Transaction::exec(const QString &sql, const Values &values)
{
    return !m_failed && check(m_db.exec(sql, values));
}

bool SQLiteDB::Transaction::query(const QString &sql, const Values &values, const RowReader &row)
{
    return !m_failed && check(m_db.query(sql, values, row));
}

Result<void> SQLiteDB::Transaction::commit()
{
    if (!m_failed && check(m_db.exec(QStringLiteral("COMMIT")))) {
        m_open = false;
        return {};
    }
    return Failure{m_reason};
}
