#include "AlbumDatabase.h"

#include "Albums/BookJson.h"
#include "Albums/KeptBooks.h"
#include "Files/Databases/DatabaseRescue.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QDateTime>

namespace
{
const QStringList schema{
    // `planned` is the book as it was laid out, before anybody changed it.
    QStringLiteral("CREATE TABLE IF NOT EXISTS albums (id INTEGER PRIMARY KEY, name TEXT NOT NULL, created REAL, "
                   "brief TEXT, book TEXT, planned TEXT)"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS album_photos (album_id INTEGER NOT NULL, file_id INTEGER NOT NULL, "
                   "path TEXT NOT NULL, captured REAL, aspect REAL, fx REAL, fy REAL, rotation INTEGER, score REAL, "
                   "manual INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (album_id, file_id))"),
    // Thousands of photos move at once when their drive gets another name.
    QStringLiteral("CREATE INDEX IF NOT EXISTS album_photos_file ON album_photos (file_id)"),
    QStringLiteral("CREATE TABLE IF NOT EXISTS last_album (id INTEGER NOT NULL)"),
};

// Should the last id be lost: nobody knows how many albums were.
const QString neverTwice =
    QStringLiteral("INSERT INTO last_album (id) SELECT 1000 + MAX(IFNULL((SELECT MAX(id) FROM albums), 0), "
                   "IFNULL((SELECT MAX(album_id) FROM album_photos), 0)) WHERE NOT EXISTS (SELECT 1 FROM last_album)");

// A reason for an error that has none of its own.
struct Words {
    Q_DECLARE_TR_FUNCTIONS(AlbumStore)
public:
    static Failure gone() { return {tr("The album doesn't exist any more")}; }
    static Failure unreadableBook() { return {tr("The album's book can't be read; it stays as it is")}; }
    static Failure unreadableBrief() { return {tr("The album's description can't be read")}; }
    static Failure noFormerBook() { return {tr("There is no former book")}; }
    static Failure unsound() { return {tr("A number in it is out of range")}; }
};

double now()
{
    return QDateTime::currentMSecsSinceEpoch() / 1000.0;
}

// After damage: albums of which only the photos are left. A number that stands in one row alone may itself be damaged.
void bringBackNameless(SQLiteDB::Transaction &transaction)
{
    transaction.exec(QStringLiteral("INSERT OR IGNORE INTO albums (id, name, created) SELECT album_id, ?, ? FROM "
                                    "album_photos WHERE album_id > 0 GROUP BY album_id HAVING COUNT(*) > 1"),
                     {QCoreApplication::translate("LibraryAlbums", "New Album"), now()});
}

void insert(SQLiteDB::Transaction &transaction, qint64 album, const AlbumPhoto &photo)
{
    transaction.exec(QStringLiteral("INSERT OR REPLACE INTO album_photos (album_id, file_id, path, captured, aspect, "
                                    "fx, fy, rotation, score, manual) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)"),
                     {album, photo.id, photo.path, photo.time, photo.aspect, photo.focus.x(), photo.focus.y(),
                      photo.rotation, photo.score, int(photo.manual)});
}

bool exists(SQLiteDB::Transaction &transaction, qint64 album)
{
    bool isThere = false;
    transaction.query(QStringLiteral("SELECT 1 FROM albums WHERE id = ?"), {album},
                      [&](const SQLiteDB::Row &) { isThere = true; });
    return isThere || transaction.hasFailed(); // commit() then tells what went wrong
}
} // namespace

QString AlbumDatabase::path(const QString &directory)
{
    return FileNames::join(directory, QStringLiteral("albums.db"));
}

Result<std::shared_ptr<AlbumDatabase>> AlbumDatabase::open(const QString &directory)
{
    if (const auto made = Files::makeFolder(directory); !made)
        return made.failure();
    // Albums are few, and all of them are the user's own work: a file that is damaged anywhere is mended at once.
    if (DatabaseRescue::isDamaged(path(directory))) {
        const DatabaseRescue::Content content{.makeTables = &AlbumDatabase::update,
                                              .tables = {QStringLiteral("albums"), QStringLiteral("album_photos"),
                                                         QStringLiteral("last_album"), QStringLiteral("kept_books"),
                                                         QStringLiteral("kept_photos")},
                                              .correct =
                                                  [](SQLiteDB::Transaction &transaction) {
                                                      bringBackNameless(transaction);
                                                      transaction.exec(neverTwice);
                                                  },
                                              .worthInParts = {QStringLiteral("albums")}};
        const auto kept = DatabaseRescue::rescue(path(directory), content);
        qWarning("Albums: their database is damaged: %s", qPrintable(kept ? *kept : kept.reason()));
    }
    auto db = SQLiteDB::open(path(directory), SQLiteDB::Access::Create);
    if (!db)
        return db.failure();
    const std::shared_ptr<AlbumDatabase> albums(new AlbumDatabase(*std::move(db)));
    const auto updated = update(*albums->m_db);
    return updated ? Result<std::shared_ptr<AlbumDatabase>>(albums) : updated.failure();
}

Result<void> AlbumDatabase::update(SQLiteDB &db)
{
    if (!db.exec(QStringLiteral("PRAGMA journal_mode=WAL")))
        return Failure{db.lastError()};
    SQLiteDB::Transaction transaction(db);
    for (const QString &statement : schema)
        transaction.exec(statement);
    if (!db.columns(QStringLiteral("album_photos")).contains(QStringLiteral("manual")))
        transaction.exec(QStringLiteral("ALTER TABLE album_photos ADD COLUMN manual INTEGER NOT NULL DEFAULT 0"));
    if (!db.columns(QStringLiteral("albums")).contains(QStringLiteral("planned")))
        transaction.exec(QStringLiteral("ALTER TABLE albums ADD COLUMN planned TEXT"));
    KeptBooks(transaction).update();
    return transaction.commit();
}

Result<QList<AlbumSummary>> AlbumDatabase::albums()
{
    QList<AlbumSummary> albums;
    const bool isRead = m_db->query(
        QStringLiteral("SELECT a.id, a.name, (SELECT COUNT(*) FROM album_photos p WHERE p.album_id = a.id), "
                       "(SELECT p.file_id FROM album_photos p WHERE p.album_id = a.id ORDER BY p.score DESC LIMIT 1) "
                       "FROM albums a ORDER BY a.created DESC, a.id DESC"),
        {}, [&](const SQLiteDB::Row &row) {
            albums.append({row.integer(0).value_or(0), row.string(1).value_or(QString()),
                           int(row.integer(2).value_or(0)), row.integer(3)});
        });
    return isRead ? Result(albums) : Failure{m_db->lastError()};
}

Result<QList<AlbumPhoto>> AlbumDatabase::photos(qint64 album)
{
    return photos(QStringLiteral("album_photos WHERE album_id = ?"), {album});
}

Result<QList<AlbumPhoto>> AlbumDatabase::photos()
{
    auto all = photos(QStringLiteral("album_photos"), {});
    const auto kept = photos(QStringLiteral("kept_photos"), {});
    if (all && kept)
        *all += *kept;
    return kept ? all : kept;
}

Result<QList<AlbumPhoto>> AlbumDatabase::photos(const QString &source, const SQLiteDB::Values &values)
{
    QList<AlbumPhoto> photos;
    const bool isRead = m_db->query(
        QStringLiteral("SELECT file_id, path, captured, aspect, fx, fy, rotation, score, "
                       "manual FROM ") +
            source,
        values, [&](const SQLiteDB::Row &row) {
            photos.append(
                {row.integer(0).value_or(0), row.string(1).value_or(QString()), row.number(2),
                 row.number(3).value_or(1.5), QPointF(row.number(4).value_or(0.5), row.number(5).value_or(0.5)),
                 int(row.integer(6).value_or(0)), row.number(7).value_or(0.5), row.integer(8).value_or(0) != 0});
        });
    return isRead ? Result(photos) : Failure{m_db->lastError()};
}

Result<std::optional<QString>> AlbumDatabase::text(const QString &column, qint64 album)
{
    std::optional<QString> text;
    const bool isRead = m_db->query(QStringLiteral("SELECT %1 FROM albums WHERE id = ?").arg(column), {album},
                                    [&](const SQLiteDB::Row &row) { text = row.string(0); });
    return isRead ? Result(text) : Failure{m_db->lastError()};
}

Result<std::optional<AlbumBrief>> AlbumDatabase::brief(qint64 album)
{
    const auto stored = text(QStringLiteral("brief"), album);
    if (!stored)
        return stored.failure();
    const auto brief = *stored ? BookJson::readBrief(**stored) : std::nullopt;
    return brief || !*stored ? Result(brief) : Words::unreadableBrief();
}

Result<std::optional<Book>> AlbumDatabase::book(qint64 album)
{
    const auto stored = text(QStringLiteral("book"), album);
    if (!stored)
        return stored.failure();
    const auto book = *stored ? BookJson::readBook(**stored) : std::nullopt;
    if (*stored && !book)
        return Words::unreadableBook();
    m_readable.insert(album);
    return book;
}

Result<bool> AlbumDatabase::hasReadableBook(qint64 album)
{
    if (m_readable.contains(album))
        return true;
    const auto stored = text(QStringLiteral("book"), album);
    return stored ? Result(!*stored || BookJson::readBook(**stored)) : stored.failure();
}

Result<qint64> AlbumDatabase::create(const QString &name, const std::optional<AlbumBrief> &brief)
{
    const auto json = brief ? BookJson::json(*brief) : std::nullopt;
    if (brief && !json)
        return Words::unsound();
    SQLiteDB::Transaction transaction(*m_db);
    qint64 id = 0;
    transaction.query(QStringLiteral("SELECT MAX(IFNULL((SELECT MAX(id) FROM albums), 0), "
                                     "IFNULL((SELECT MAX(album_id) FROM album_photos), 0), "
                                     "IFNULL((SELECT MAX(id) FROM last_album), 0)) + 1"),
                      {}, [&](const SQLiteDB::Row &row) { id = row.integer(0).value_or(0); });
    transaction.exec(QStringLiteral("DELETE FROM last_album"));
    transaction.exec(QStringLiteral("INSERT INTO last_album (id) VALUES (?)"), {id});
    transaction.exec(QStringLiteral("INSERT INTO albums (id, name, created, brief) VALUES (?, ?, ?, ?)"),
                     {id, name, now(), json});
    const auto stored = transaction.commit();
    return stored ? Result(id) : stored.failure();
}

Result<void> AlbumDatabase::set(const QString &column, const QString &text, qint64 album)
{
    if (!m_db->exec(QStringLiteral("UPDATE albums SET %1 = ? WHERE id = ?").arg(column), {text, album}))
        return Failure{m_db->lastError()};
    return m_db->changes() > 0 ? Result<void>() : Words::gone();
}

Result<void> AlbumDatabase::rename(qint64 album, const QString &name)
{
    return set(QStringLiteral("name"), name, album);
}

Result<void> AlbumDatabase::remove(qint64 album)
{
    SQLiteDB::Transaction transaction(*m_db);
    transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE album_id = ?"), {album});
    transaction.exec(QStringLiteral("DELETE FROM albums WHERE id = ?"), {album});
    KeptBooks(transaction).remove(album);
    return transaction.commit();
}

Result<void> AlbumDatabase::setBrief(qint64 album, const AlbumBrief &brief)
{
    const auto json = BookJson::json(brief);
    return json ? set(QStringLiteral("brief"), *json, album) : Words::unsound();
}

Result<Book> AlbumDatabase::renumbered(qint64 album, Book book)
{
    if (m_numbers.isEmpty())
        return book;
    const auto photos = this->photos(album);
    if (!photos)
        return photos.failure();
    QHash<qint64, qint64> numbers = m_numbers;
    for (const AlbumPhoto &photo : *photos)
        numbers.remove(photo.id);
    book.renumber(numbers);
    return book;
}

Result<void> AlbumDatabase::saveBook(qint64 album, const Book &changed)
{
    const auto book = renumbered(album, changed);
    if (!book)
        return book.failure();
    const auto json = BookJson::json(*book);
    if (!json)
        return Words::unsound();
    const auto isReadable = hasReadableBook(album);
    if (!isReadable)
        return isReadable.failure();
    if (!*isReadable)
        return Words::unreadableBook();
    const auto stored = set(QStringLiteral("book"), *json, album);
    if (stored)
        m_readable.insert(album);
    return stored;
}

Result<void> AlbumDatabase::addPhotos(qint64 album, const QList<AlbumPhoto> &photos)
{
    SQLiteDB::Transaction transaction(*m_db);
    if (!exists(transaction, album))
        return Words::gone();
    for (const AlbumPhoto &photo : photos)
        insert(transaction, album, photo);
    return transaction.commit();
}

Result<void> AlbumDatabase::removePhotos(qint64 album, const QList<qint64> &photos)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (const qint64 photo : photos)
        transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE album_id = ? AND file_id = ?"), {album, photo});
    return transaction.commit();
}

Result<bool> AlbumDatabase::replace(qint64 album, const QList<AlbumPhoto> &photos,
                                    const std::optional<AlbumBrief> &brief, const Book &book)
{
    const auto briefJson = brief ? BookJson::json(*brief) : std::nullopt;
    const auto bookJson = BookJson::json(book);
    if (!bookJson || (brief && !briefJson))
        return Words::unsound();
    SQLiteDB::Transaction transaction(*m_db);
    if (!exists(transaction, album))
        return Words::gone();
    const bool isKept = KeptBooks(transaction).keep(album);
    transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE album_id = ?"), {album});
    for (const AlbumPhoto &photo : photos)
        insert(transaction, album, photo);
    transaction.exec(
        QStringLiteral("UPDATE albums SET book = ?1, planned = ?1, brief = IFNULL(?2, brief) WHERE id = ?3"),
        {*bookJson, briefJson, album});
    const auto stored = transaction.commit();
    if (!stored)
        return stored.failure();
    m_readable.insert(album);
    return isKept;
}

Result<std::optional<BookSlot>> AlbumDatabase::chosenCover(qint64 album)
{
    const auto stored = text(QStringLiteral("book"), album), plan = text(QStringLiteral("planned"), album);
    if (!stored || !plan)
        return stored ? plan.failure() : stored.failure();
    const auto book = *stored ? BookJson::readBook(**stored) : std::nullopt;
    const auto planned = *plan ? BookJson::readBook(**plan) : std::nullopt;
    return book && (!planned || planned->cover != book->cover) ? book->cover : std::nullopt;
}

Result<void> AlbumDatabase::keepBook(qint64 album)
{
    SQLiteDB::Transaction transaction(*m_db);
    KeptBooks(transaction).keepPages(album);
    return transaction.commit();
}

Result<bool> AlbumDatabase::hasFormerBook(qint64 album)
{
    return KeptBooks::has(*m_db, album);
}

Result<void> AlbumDatabase::bringBackBook(qint64 album)
{
    return exchangeBook(album, &KeptBooks::bringBack);
}

Result<void> AlbumDatabase::leaveFormerBook(qint64 album)
{
    return exchangeBook(album, &KeptBooks::leave);
}

Result<void> AlbumDatabase::exchangeBook(qint64 album, bool (KeptBooks::*exchange)(qint64))
{
    SQLiteDB::Transaction transaction(*m_db);
    KeptBooks books(transaction);
    if (!(books.*exchange)(album) && !transaction.hasFailed()) // else commit() tells what went wrong
        return Words::noFormerBook();
    m_readable.remove(album);
    return transaction.commit();
}

Result<QSet<qint64>> AlbumDatabase::renumber(const QHash<qint64, qint64> &numbers)
{
    SQLiteDB::Transaction transaction(*m_db);
    QSet<qint64> albums;
    for (auto number = numbers.cbegin(); number != numbers.cend(); ++number) {
        transaction.query(QStringLiteral("SELECT album_id FROM album_photos WHERE file_id = ?"), {number.key()},
                          [&](const SQLiteDB::Row &row) { albums.insert(row.integer(0).value_or(0)); });
        // Below zero at first: the new number of one may be the old one of the next.
        transaction.exec(QStringLiteral("UPDATE OR IGNORE album_photos SET file_id = ? WHERE file_id = ?"),
                         {-*number, number.key()});
        transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE file_id = ?"), {number.key()});
    }
    // The user may have added it again.
    transaction.exec(QStringLiteral("UPDATE OR IGNORE album_photos SET file_id = -file_id WHERE file_id < 0"));
    transaction.exec(QStringLiteral("DELETE FROM album_photos WHERE file_id < 0"));
    KeptBooks(transaction).renumber(numbers);
    const auto stored = transaction.commit();
    if (stored)
        m_numbers.insert(numbers);
    return stored ? Result(albums) : stored.failure();
}

Result<void> AlbumDatabase::notePlaces(const QHash<qint64, QString> &paths)
{
    SQLiteDB::Transaction transaction(*m_db);
    for (auto path = paths.cbegin(); path != paths.cend(); ++path) {
        for (const char *table : {"album_photos", "kept_photos"})
            transaction.exec(QStringLiteral("UPDATE %1 SET path = ? WHERE file_id = ?").arg(QLatin1String(table)),
                             {*path, path.key()});
    }
    return transaction.commit();
}
