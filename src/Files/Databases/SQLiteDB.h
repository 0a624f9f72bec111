#pragma once

#include "Platform/System/FileNames.h"
#include "Platform/System/Result.h"

#include <QByteArray>
#include <QHash>
#include <QList>
#include <QString>
#include <chrono>
#include <concepts>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <variant>

struct sqlite3;
struct sqlite3_file;
struct sqlite3_stmt;

// One connection to a database file: the only way the program talks to SQLite. Whoever drops the last reference
// closes it. One thread at a time may use it, and never the main thread, except for databases that nobody else locks.
class SQLiteDB
{
public:
    // Immutable is for files on media that nobody can write now: no lock is taken and nothing is made beside them.
    enum class Access { ReadOnly, ReadWrite, Create, Immutable };

    // A value on its way into or out of a statement, with the storage class it has in the database. Truth values are
    // refused on purpose: say which number stands for them.
    class Value : public std::variant<std::monostate, qint64, double, QString, QByteArray>
    {
    public:
        Value() = default;
        Value(std::nullopt_t) {}
        template <std::integral T>
        requires(!std::same_as<T, bool>) Value(T number) : variant(static_cast<qint64>(number)) {}
        Value(std::floating_point auto number) : variant(static_cast<double>(number)) {}
        Value(const QString &text) : variant(text) {}
        Value(const QByteArray &bytes) : variant(bytes) {}
        Value(const QList<float> &floats);
        template <typename T>
        Value(const std::optional<T> &value) : Value(value ? Value(*value) : Value())
        {
        }
        Value(bool) = delete;
        Value(const char *) = delete;
        bool isNull() const { return index() == 0; }
    };
    using Values = QList<Value>;

    // The current row of a query, valid only while its closure runs. Columns count from 0; NULL reads as nothing.
    class Row
    {
    public:
        std::optional<qint64> integer(int column) const;
        std::optional<double> number(int column) const;
        // Text keeps every byte that a file name can have.
        std::optional<QString> string(int column) const;
        // Nothing also for bytes of length 0.
        std::optional<QByteArray> data(int column) const;
        // Whole 32-bit floats; bytes left over at the end are ignored.
        std::optional<QList<float>> floats(int column) const;
        // With its storage class, as it can be bound again.
        Value value(int column) const;

        // The same by type, for Table. Numbers that aren't finite read as nothing.
        void get(int column, qint64 &value) const { value = integer(column).value_or(0); }
        void get(int column, QString &value) const { value = string(column).value_or(QString()); }
        void get(int column, std::optional<qint64> &value) const { value = integer(column); }
        void get(int column, std::optional<double> &value) const;
        void get(int column, std::optional<QString> &value) const { value = string(column); }
        void get(int column, std::optional<QList<float>> &value) const { value = floats(column); }

    private:
        friend class SQLiteDB;
        explicit Row(sqlite3_stmt *statement) : m_statement(statement) {}
        sqlite3_stmt *m_statement;
    };
    using RowReader = std::function<void(const Row &)>;

    static Result<std::shared_ptr<SQLiteDB>> open(const QString &path, Access access = Access::ReadWrite);
    ~SQLiteDB();
    SQLiteDB(const SQLiteDB &) = delete;
    SQLiteDB &operator=(const SQLiteDB &) = delete;

    // Both answer whether the statement ran to its end; "?" stand for the values, in order.
    [[nodiscard]] bool query(const QString &sql, const Values &values, const RowReader &row);
    [[nodiscard]] bool exec(const QString &sql, const Values &values = {});

    bool tableExists(const QString &name);
    // In table order; empty when there is no such table.
    QStringList columns(const QString &table);
    // The same, but nothing when the database can't be read now.
    std::optional<QStringList> presentColumns(const QString &table);
    qint64 lastInsertRowID() const;
    // Rows that the last statement changed.
    int changes() const;

    QString path() const;
    // Why the last statement failed.
    QString lastError() const { return m_error; }
    enum class Fault {
        None,
        Lock,   // another connection holds it
        Place,  // a full disk, or no right to write there
        Damage, // what the file holds
        Other
    };
    Fault fault() const { return m_fault; }
    bool isBusy() const { return m_fault == Fault::Lock; }
    bool isDamaged() const { return m_fault == Fault::Damage; }
    void clearDamage() { m_fault = Fault::None; } // somebody saw to it

    // How long a statement waits for a lock that another connection holds: five seconds unless told otherwise.
    void setPatience(std::chrono::milliseconds patience);

    // Whether nobody else has it open. Nobody else can open it then, and there is no log beside it.
    bool isAlone();

    // All that the file holds, damaged or not, gives way to the content of another database. Whoever has it open sees
    // the new content from the next statement on.
    Result<void> replaceWith(SQLiteDB &other);

    // The bytes of the file, whatever they mean. Nothing else than SQLite may open a database that is in use: when the
    // program closes the file anywhere, the system forgets all locks that it has on it. Another program then takes away
    // the log from those who still need it.
    Result<QByteArray> readFile(qint64 atMost = std::numeric_limits<qint64>::max());
    Result<void> writeFile(const QByteArray &start);

    // A name from a database file, safe to stand in a statement.
    static QString quoted(const QString &name);
    // The same for several, with commas between them.
    static QString quoted(const QStringList &names);

    class Transaction;

private:
    explicit SQLiteDB(sqlite3 *db) : m_db(db) {}
    sqlite3_stmt *take(const QString &sql);
    void giveBack(const QString &sql, sqlite3_stmt *statement);
    bool run(const QString &sql, const Values &values, const RowReader *row);
    void noteError();
    qint64 pageLength();
    sqlite3_file *file() const;
    bool usesLog();
    void removeOthersLog(const QString &log);

    sqlite3 *m_db;
    QHash<QString, sqlite3_stmt *> m_idle; // prepared statements, ready for the next call with the same text
    QHash<QString, QStringList> m_columns; // by table, as long as these are as they were
    qint64 m_schema = 0;
    QString m_error;
    Fault m_fault = Fault::None;
};

// Writes that happen together or not at all. It takes the write lock at once, remembers whether any statement failed,
// and rolls back unless commit() succeeded.
class SQLiteDB::Transaction
{
public:
    explicit Transaction(SQLiteDB &db);
    ~Transaction();
    Transaction(const Transaction &) = delete;
    Transaction &operator=(const Transaction &) = delete;

    // A failure here makes commit() fail, so these results may be ignored.
    bool exec(const QString &sql, const Values &values = {});
    bool query(const QString &sql, const Values &values, const RowReader &row);
    bool hasFailed() const { return m_failed; }
    Fault fault() const { return m_fault; } // the first one
    SQLiteDB &database() { return m_db; }
    Result<void> commit();

private:
    bool check(bool succeeded);

    SQLiteDB &m_db;
    QString m_reason;
    bool m_open = false;
    bool m_failed = false;
    Fault m_fault = Fault::None;
};
