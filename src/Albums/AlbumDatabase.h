#pragma once

#include "Albums/AlbumBrief.h"
#include "Albums/AlbumPhoto.h"
#include "Albums/Book.h"
#include "Files/Databases/SQLiteDB.h"

#include <QSet>

class KeptBooks;

// albums.db, beside the catalog: the only place with SQL on its tables, except that the catalog lists an album's photos
// by `album_photos`. One thread at a time, never the main one. A write happens whole or not at all.
class AlbumDatabase
{
public:
    static QString path(const QString &directory);
    // Makes or updates the file. Of a damaged one, all that can still be read is saved.
    static Result<std::shared_ptr<AlbumDatabase>> open(const QString &directory);

    Result<QList<AlbumSummary>> albums();
    // In no particular order.
    Result<QList<AlbumPhoto>> photos(qint64 album);
    // Those of all albums, and of the books that were kept.
    Result<QList<AlbumPhoto>> photos();
    Result<std::optional<AlbumBrief>> brief(qint64 album);
    Result<std::optional<Book>> book(qint64 album);

    // Ids are never given twice: whoever still works for an album that is gone must not reach another.
    Result<qint64> create(const QString &name, const std::optional<AlbumBrief> &brief);
    Result<void> rename(qint64 album, const QString &name);
    Result<void> remove(qint64 album);
    Result<void> setBrief(qint64 album, const AlbumBrief &brief);
    Result<void> saveBook(qint64 album, const Book &book);
    Result<void> addPhotos(qint64 album, const QList<AlbumPhoto> &photos);
    Result<void> removePhotos(qint64 album, const QList<qint64> &photos);
    // The album was planned anew. A book that was changed by hand is kept: the answer is whether this one can be
    // brought back.
    Result<bool> replace(qint64 album, const QList<AlbumPhoto> &photos, const std::optional<AlbumBrief> &brief,
                         const Book &book);
    // The cover that the user chose; nothing while it is the planner's.
    Result<std::optional<BookSlot>> chosenCover(qint64 album);
    // Before pages go or are laid out around others.
    Result<void> keepBook(qint64 album);
    Result<bool> hasFormerBook(qint64 album);
    // The kept book takes the place of the present one, with its photos and its brief, and the other way round.
    Result<void> bringBackBook(qint64 album);
    // Right after that: everything is as it was before.
    Result<void> leaveFormerBook(qint64 album);

    // Photos get new numbers, in albums and in books. Answers with the albums that have any of them.
    Result<QSet<qint64>> renumber(const QHash<qint64, qint64> &numbers);
    // Where photos were last seen.
    Result<void> notePlaces(const QHash<qint64, QString> &paths);

private:
    explicit AlbumDatabase(std::shared_ptr<SQLiteDB> db) : m_db(std::move(db)) {}
    static Result<void> update(SQLiteDB &db);
    Result<QList<AlbumPhoto>> photos(const QString &source, const SQLiteDB::Values &values);
    // The column's text; nothing when it is empty.
    Result<std::optional<QString>> text(const QString &column, qint64 album);
    // Whether nothing would be lost by writing another book.
    Result<bool> hasReadableBook(qint64 album);
    // Whoever changes a book may not know yet that its photos have other numbers.
    Result<Book> renumbered(qint64 album, Book book);
    Result<void> exchangeBook(qint64 album, bool (KeptBooks::*exchange)(qint64));
    // Changes one column of an album that must be there.
    Result<void> set(const QString &column, const QString &text, qint64 album);

    const std::shared_ptr<SQLiteDB> m_db;
    QSet<qint64> m_readable;         // albums whose book was read or written here
    QHash<qint64, qint64> m_numbers; // that were given here, by the old ones
};
