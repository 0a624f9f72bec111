#include "Files/Databases/DatabaseRescue.h"

#include "Platform/System/Files.h"

#include <QDateTime>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QtEndian>

namespace
{
constexpr std::chrono::milliseconds ShortPatience(100);
constexpr int MostProbes = 20'000; // for rows behind damaged parts, in one table
constexpr qint64 Endless = qint64(1) << 62;
constexpr qint64 LongestProbing = 60'000; // milliseconds: rows that never end are given up

bool hasFalseTables(SQLiteDB &db, const QStringList &tables)
{
    bool found = false;
    (void)db.query(QStringLiteral("SELECT name FROM sqlite_master WHERE type = 'view'"), {},
                   [&](const SQLiteDB::Row &row) { found |= tables.contains(row.string(0).value_or(QString())); });
    return found;
}

// Copies a table by row numbers, around whatever can't be read.
class Salvage
{
public:
    Salvage(SQLiteDB &from, SQLiteDB::Transaction &to, const QString &table, bool takesParts)
        : m_from(from), m_to(to), m_table(table)
    {
        QStringList marks;
        const QStringList wanted = to.database().columns(table);
        for (const QString &column : from.columns(table)) {
            if (wanted.contains(column)) {
                m_columns.append(SQLiteDB::quoted(column));
                marks.append(QStringLiteral("?"));
            }
        }
        if (m_columns.isEmpty() || !from.tableExists(table))
            return;
        m_read =
            QStringLiteral("SELECT rowid, %1 FROM %2 WHERE rowid >= ? ORDER BY rowid").arg(m_columns.join(u','), table);
        m_write = QStringLiteral("INSERT OR IGNORE INTO %1 (%2) VALUES (%3)")
                      .arg(table, m_columns.join(u','), marks.join(u','));
        m_clock.start();
        std::optional<qint64> next = 0; // the first row that SQLite gives is 1
        while (next && !copyFrom(*next) && !m_clock.hasExpired(LongestProbing)) {
            if (!takesParts || !copyParts(*next))
                next = readableAfter(*next);
        }
    }

private:
    // Until something can't be read: `next` is what was to come then.
    bool copyFrom(qint64 &next)
    {
        const qint64 first = next;
        return m_from.query(m_read, {next}, [&](const SQLiteDB::Row &row) {
            SQLiteDB::Values values;
            for (int column = 1; column <= m_columns.size(); ++column)
                values.append(row.value(column));
            (void)m_to.database().exec(m_write, values);                // a row that doesn't fit is left out
            if (const qint64 number = *row.integer(0); number >= first) // damaged ones may be in any order
                next = number + 1;
        });
    }
    // What can still be read of the next row. Long texts lie on pages of their own.
    bool copyParts(qint64 &next)
    {
        std::optional<qint64> damaged;
        (void)m_from.query(QStringLiteral("SELECT rowid FROM %1 WHERE rowid >= ? ORDER BY rowid LIMIT 1").arg(m_table),
                           {next}, [&](const SQLiteDB::Row &row) { damaged = row.integer(0); });
        if (!damaged)
            return false;
        SQLiteDB::Values values;
        for (const QString &column : std::as_const(m_columns)) {
            values.append(SQLiteDB::Value());
            (void)m_from.query(QStringLiteral("SELECT %1 FROM %2 WHERE rowid = ?").arg(column, m_table), {*damaged},
                               [&](const SQLiteDB::Row &row) { values.last() = row.value(0); });
        }
        (void)m_to.database().exec(m_write, values);
        next = *damaged + 1;
        return true;
    }
    bool canRead(qint64 row)
    {
        ++m_probes;
        return m_from.query(m_read + QStringLiteral(" LIMIT 1"), {row}, [&](const SQLiteDB::Row &found) {
            for (int column = 1; column <= m_columns.size(); ++column)
                (void)found.value(column);
        });
    }
    // Further and further ahead until there is something, then back to where that begins.
    std::optional<qint64> readableAfter(qint64 damaged)
    {
        qint64 step = 1;
        while (m_probes < MostProbes && step < Endless && damaged < Endless && !canRead(damaged + step))
            step *= 2;
        if (m_probes >= MostProbes || step >= Endless || damaged >= Endless)
            return {};
        qint64 readable = damaged + step;
        for (qint64 before = damaged + step / 2; readable - before > 1;) {
            const qint64 middle = before + (readable - before) / 2;
            (canRead(middle) ? readable : before) = middle;
        }
        return readable;
    }

    SQLiteDB &m_from;
    SQLiteDB::Transaction &m_to;
    const QString m_table;
    QStringList m_columns;
    int m_probes = 0;
    QElapsedTimer m_clock;
    QString m_read;
    QString m_write;
};

// Some tables are only made when there is something for them.
void makeLike(SQLiteDB &from, SQLiteDB::Transaction &to, const QString &table)
{
    const QStringList columns = from.columns(table);
    if (!columns.isEmpty() && !to.database().tableExists(table))
        to.exec(QStringLiteral("CREATE TABLE %1 (%2)").arg(table, SQLiteDB::quoted(columns)));
}

// Whether the file ends before the pages do that its first bytes tell of: a copy may have been broken off.
bool isCutOff(const QByteArray &header, const QString &database)
{
    const qint64 length = qFromBigEndian<quint16>(header.constData() + 16);
    const qint64 pages = qFromBigEndian<quint32>(header.constData() + 28);
    const auto file = Files::status(database);
    return file && pages * (length == 1 ? 65536 : length) > file->size;
}

// The first bytes of a file say how it is written. Without them, nothing behind them can be read, nor the file be
// replaced while others have it open. Answers whether they were damaged.
Result<bool> mendStart(const QString &database, SQLiteDB &sound)
{
    constexpr int headerSize = 100, pageCount = 28;
    const auto damaged = SQLiteDB::open(database);
    if (!damaged)
        return damaged.failure();
    (void)sound.exec(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)")); // else user_version may be missing in them
    const auto header = sound.readFile(headerSize);
    const auto there = header ? (*damaged)->readFile(headerSize) : header;
    if (!there)
        return there.failure();
    const bool isStart = there->size() == headerSize && there->left(16) == header->left(16);
    if (isStart && !isCutOff(*there, database))
        return false;
    QByteArray start = isStart ? *there : *header;
    start.replace(pageCount, 4, QByteArray(4, '\0')); // 0: SQLite goes by the file's size
    const auto written = (*damaged)->writeFile(start);
    return written ? Result(true) : written.failure();
}

bool isSound(SQLiteDB &db, const QStringList &tables)
{
    QString verdict;
    const bool isRead = db.query(QStringLiteral("PRAGMA integrity_check(1)"), {},
                                 [&](const SQLiteDB::Row &row) { verdict = row.string(0).value_or(QString()); });
    return isRead ? verdict == QLatin1String("ok") && !hasFalseTables(db, tables) : !db.isDamaged();
}

Result<void> salvage(SQLiteDB &from, SQLiteDB &to, const DatabaseRescue::Content &content)
{
    SQLiteDB::Transaction transaction(to);
    for (const QString &table : content.tables) {
        makeLike(from, transaction, table);
        Salvage(from, transaction, table, content.worthInParts.contains(table));
    }
    if (content.correct)
        content.correct(transaction);
    return transaction.commit();
}

// For a file on places of the disk that can't be read any more: it can neither be copied nor changed, so the sound one
// takes its name. Not while others have it open.
Result<void> setAside(SQLiteDB &damaged, SQLiteDB &sound, const QString &aside)
{
    const QString place = damaged.path();
    (void)damaged.exec(QStringLiteral("COMMIT"));
    if (!damaged.isAlone() || !sound.isAlone())
        return Failure{damaged.lastError()};
    const auto moved = Files::moveWithoutReplacing(place, aside);
    return moved ? Files::moveWithoutReplacing(sound.path(), place) : moved;
}

// Those who have it open go on with the same file. Keeps a copy of it.
Result<void> replace(SQLiteDB &damaged, SQLiteDB &sound, const QString &copy)
{
    const auto bytes = damaged.readFile();
    if (!bytes)
        return setAside(damaged, sound, copy);
    if (const auto copied = Files::writeAtomically(copy, *bytes); !copied)
        return copied;
    const QString log = QStringLiteral("-wal");
    if (Files::status(damaged.path() + log).value_or(FileStatus()).size > 0)
        (void)Files::copyWithoutReplacing(damaged.path() + log, copy + log);
    (void)damaged.exec(QStringLiteral("COMMIT"));
    const auto replaced = damaged.replaceWith(sound);
    if (!replaced) { // the next attempt makes another copy, and the disk may be full
        (void)Files::remove(copy);
        (void)Files::remove(copy + log);
    }
    return replaced;
}
} // namespace

bool DatabaseRescue::isDamaged(const QString &database, const QStringList &tables)
{
    const auto db = Files::exists(database) ? SQLiteDB::open(database) : Failure{};
    if (db)
        (*db)->setPatience(ShortPatience);
    return db && !isSound(**db, tables);
}

Result<QString> DatabaseRescue::rescue(const QString &database, const Content &content)
{
    const QString stamp = QDateTime::currentDateTime().toString(QStringLiteral("yyyyMMdd-hhmmss-zzz"));
    const QTemporaryDir place(database + QStringLiteral(".rescued-XXXXXX")); // another computer may be at it, too
    if (!place.isValid())
        return Failure{place.errorString()};
    const auto sound = SQLiteDB::open(place.filePath(QStringLiteral("sound.db")), SQLiteDB::Access::Create);
    if (!sound)
        return sound.failure();
    if (const auto made = content.makeTables(**sound); !made)
        return made.failure();
    const auto hadNoStart = mendStart(database, **sound);
    if (!hadNoStart)
        return hadNoStart.failure();
    const auto damaged = SQLiteDB::open(database);
    if (!damaged)
        return damaged.failure();
    // What others write or lock meanwhile would be lost: they wait.
    if (!(*damaged)->exec(QStringLiteral("BEGIN IMMEDIATE")) && (*damaged)->isBusy())
        return Failure{(*damaged)->lastError()};
    if (!*hadNoStart && isSound(**damaged, content.tables)) // the other one was quicker
        return QString();
    if (const auto salvaged = salvage(**damaged, **sound, content); !salvaged)
        return salvaged.failure();
    const QString kept = database + QStringLiteral(".damaged-") + stamp;
    const auto replaced = replace(**damaged, **sound, kept);
    return replaced ? Result<QString>(kept) : replaced.failure();
}
