#include "KeptBooks.h"

#include "Albums/BookJson.h"

#include <QDateTime>

namespace
{
const QString photoColumns =
    QStringLiteral("file_id, path, captured, aspect, fx, fy, rotation, score, manual"); // of both tables

std::optional<Book> read(const std::optional<QString> &text)
{
    return text ? BookJson::readBook(*text) : std::nullopt;
}

// Whether the user has changed more than what another plan takes over.
bool isHandmade(const Book &book, const std::optional<Book> &planned)
{
    if (!planned)
        return !book.pages.isEmpty();
    Book before = *planned;
    before.title = book.title;
    before.cover = book.cover;
    return before != book;
}

// The newest one that can be read.
template <typename Source>
std::optional<double> newest(Source &source, qint64 album)
{
    std::optional<double> found;
    const bool isRead =
        source.query(QStringLiteral("SELECT kept, book FROM kept_books WHERE album_id = ? ORDER BY kept DESC"), {album},
                     [&](const SQLiteDB::Row &row) {
                         if (!found && read(row.string(1)))
                             found = row.number(0);
                     });
    return isRead ? found : std::nullopt;
}
} // namespace

void KeptBooks::update()
{
    m_transaction.exec(QStringLiteral(
        "CREATE TABLE IF NOT EXISTS kept_books (album_id INTEGER NOT NULL, kept REAL, book TEXT, brief TEXT, "
        "planned TEXT, pages TEXT)"));
    m_transaction.exec(QStringLiteral(
        "CREATE TABLE IF NOT EXISTS kept_photos (album_id INTEGER NOT NULL, kept REAL, file_id INTEGER NOT NULL, "
        "path TEXT NOT NULL, captured REAL, aspect REAL, fx REAL, fy REAL, rotation INTEGER, score REAL, "
        "manual INTEGER NOT NULL DEFAULT 0)"));
    m_transaction.exec(QStringLiteral("CREATE INDEX IF NOT EXISTS kept_photos_file ON kept_photos (file_id)"));
    const QStringList present = m_transaction.database().columns(QStringLiteral("kept_books"));
    for (const QString &column : {QStringLiteral("brief"), QStringLiteral("planned"), QStringLiteral("pages")}) {
        if (!present.contains(column))
            m_transaction.exec(QStringLiteral("ALTER TABLE kept_books ADD COLUMN %1 TEXT").arg(column));
    }
}

std::optional<double> KeptBooks::time(const QString &which, qint64 album)
{
    std::optional<double> time;
    m_transaction.query(QStringLiteral("SELECT %1(kept) FROM kept_books WHERE album_id = ?").arg(which), {album},
                        [&](const SQLiteDB::Row &row) { time = row.number(0); });
    return time;
}

// Later than all that are kept.
double KeptBooks::now(qint64 album)
{
    const double now = double(QDateTime::currentMSecsSinceEpoch()) / 1000;
    return std::max(now, time(QStringLiteral("MAX"), album).value_or(0) + 1);
}

void KeptBooks::forget(qint64 album, double at)
{
    for (const char *table : {"kept_books", "kept_photos"})
        m_transaction.exec(QStringLiteral("DELETE FROM %1 WHERE album_id = ? AND kept = ?").arg(QLatin1String(table)),
                           {album, at});
}

void KeptBooks::store(qint64 album, double at)
{
    m_transaction.exec(QStringLiteral("INSERT INTO kept_books (album_id, kept, book, brief, planned) "
                                      "SELECT id, ?, book, brief, planned FROM albums WHERE id = ?"),
                       {at, album});
    m_transaction.exec(QStringLiteral("INSERT INTO kept_photos (album_id, kept, %1) "
                                      "SELECT album_id, ?, %1 FROM album_photos WHERE album_id = ?")
                           .arg(photoColumns),
                       {at, album});
}

bool KeptBooks::keep(qint64 album)
{
    std::optional<QString> text, planned;
    m_transaction.query(QStringLiteral("SELECT book, planned FROM albums WHERE id = ?"), {album},
                        [&](const SQLiteDB::Row &row) {
                            text = row.string(0);
                            planned = row.string(1);
                        });
    const std::optional<Book> book = read(text);
    if (!text || (book && !isHandmade(*book, read(planned))))
        return false;
    store(album, now(album));
    return book.has_value(); // one that can't be read waits for a version that can
}

void KeptBooks::keepPages(qint64 album)
{
    constexpr int Steps = 10;
    const double at = now(album);
    store(album, at);
    m_transaction.exec(QStringLiteral("UPDATE kept_books SET pages = 1 WHERE album_id = ? AND kept = ?"), {album, at});
    QList<double> old;
    m_transaction.query(QStringLiteral("SELECT kept FROM kept_books WHERE album_id = ? AND pages IS NOT NULL "
                                       "ORDER BY kept DESC LIMIT -1 OFFSET ?"),
                        {album, Steps}, [&](const SQLiteDB::Row &row) { old << row.number(0).value_or(0); });
    for (const double step : std::as_const(old))
        forget(album, step);
}

bool KeptBooks::bringBack(qint64 album)
{
    const std::optional<double> at = newest(m_transaction, album);
    if (at)
        exchange(album, *at, time(QStringLiteral("MIN"), album).value_or(0) - 1);
    return at.has_value();
}

bool KeptBooks::leave(qint64 album)
{
    const std::optional<double> at = time(QStringLiteral("MIN"), album);
    if (at)
        exchange(album, *at, now(album));
    return at.has_value();
}

void KeptBooks::exchange(qint64 album, double at, double present)
{
    store(album, present);
    m_transaction.exec(QStringLiteral("UPDATE albums SET (book, brief, planned) = (SELECT book, brief, planned FROM "
                                      "kept_books WHERE album_id = ? AND kept = ?) WHERE id = ?"),
                       {album, at, album});
    // What the user has added since stays.
    m_transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE album_id = ? AND manual = 0"), {album});
    m_transaction.exec(QStringLiteral("INSERT OR IGNORE INTO album_photos (album_id, %1) "
                                      "SELECT album_id, %1 FROM kept_photos WHERE album_id = ? AND kept = ?")
                           .arg(photoColumns),
                       {album, at});
    forget(album, at);
}

void KeptBooks::remove(qint64 album)
{
    m_transaction.exec(QStringLiteral("DELETE FROM kept_books WHERE album_id = ?"), {album});
    m_transaction.exec(QStringLiteral("DELETE FROM kept_photos WHERE album_id = ?"), {album});
}

void KeptBooks::renumber(const QHash<qint64, qint64> &numbers)
{
    for (auto number = numbers.cbegin(); number != numbers.cend(); ++number)
        m_transaction.exec(QStringLiteral("UPDATE kept_photos SET file_id = ? WHERE file_id = ?"),
                           {-*number, number.key()});
    m_transaction.exec(QStringLiteral("UPDATE kept_photos SET file_id = -file_id WHERE file_id < 0"));
    for (const char *place : {"albums book", "albums planned", "kept_books book", "kept_books planned"}) {
        const QStringList names = QString::fromLatin1(place).split(u' ');
        QHash<qint64, QString> changed;
        m_transaction.query(QStringLiteral("SELECT rowid, %2 FROM %1").arg(names[0], names[1]), {},
                            [&](const SQLiteDB::Row &row) {
                                const auto before = read(row.string(1)); // one that can't be read stays as it is
                                auto after = before;
                                if (after)
                                    after->renumber(numbers);
                                if (const auto text = after != before ? BookJson::json(*after) : std::nullopt)
                                    changed[row.integer(0).value_or(0)] = *text;
                            });
        for (auto text = changed.cbegin(); text != changed.cend(); ++text)
            m_transaction.exec(QStringLiteral("UPDATE %1 SET %2 = ? WHERE rowid = ?").arg(names[0], names[1]),
                               {*text, text.key()});
    }
}

bool KeptBooks::has(SQLiteDB &db, qint64 album)
{
    return newest(db, album).has_value();
}
