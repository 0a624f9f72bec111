#include "Albums/AlbumStore.h"

#include "Albums/AlbumDatabase.h"
#include "Platform/System/Files.h"
#include "Platform/System/HangingDrives.h"
#include "Platform/System/Unsaved.h"
#include "Support/RefusedRows.h"

#include <QFile>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <mutex>
#include <sys/stat.h>

// While a test holds the lock, whoever asks for a file of this name waits, as for a server that has gone.
static std::mutex server;
constexpr char remoteName[] = "on-a-server.jpg";

extern "C" int stat(const char *path, struct stat *info) noexcept
{
    static const auto ask = reinterpret_cast<int (*)(const char *, struct stat *)>(::dlsym(RTLD_NEXT, "stat"));
    if (QByteArrayView(path).endsWith(remoteName))
        const std::lock_guard wait(server);
    return ask(path, info);
}

namespace
{
class AlbumStoreTest : public testing::Test
{
protected:
    void SetUp() override { start(); }
    void start()
    {
        m_store.reset();
        m_store = std::make_unique<AlbumStore>(m_folder.path(), [this](const QList<qint64> &) { return m_places; });
    }
    // Waits for an answer of the store.
    template <typename T, typename Ask>
    Result<T> answer(Ask ask)
    {
        std::optional<Result<T>> answer;
        ask([&](const Result<T> &result) { answer = result; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
        return answer.value_or(Result<T>(Failure{QStringLiteral("no answer")}));
    }
    qint64 create(const QString &name, const std::optional<AlbumBrief> &brief = {})
    {
        const auto id = answer<qint64>([&](auto done) { m_store->create(name, brief, done); });
        return id ? *id : 0;
    }
    QList<AlbumPhoto> photos(qint64 album)
    {
        const auto photos = answer<QList<AlbumPhoto>>([&](auto done) { m_store->photos(album, done); });
        EXPECT_TRUE(photos);
        return photos ? *photos : QList<AlbumPhoto>();
    }
    Result<std::optional<Book>> book(qint64 album)
    {
        return answer<std::optional<Book>>([&](auto done) { m_store->book(album, done); });
    }
    bool save(qint64 album, const Book &book)
    {
        return bool(answer<void>([&](auto done) { m_store->saveBook(album, book, done); }));
    }
    QString names() const
    {
        QStringList names;
        for (const AlbumSummary &album : m_store->albums())
            names << QStringLiteral("%1:%2:%3").arg(album.name).arg(album.count).arg(album.coverFile.value_or(0));
        return names.join(u' ');
    }
    void expectNames(const char *wanted)
    {
        EXPECT_TRUE(eventually([&] { return names() == QLatin1String(wanted); })) << names().toStdString();
    }
    // As another program, or another version, would.
    void change(const QString &sql, const SQLiteDB::Values &values = {})
    {
        const auto db = SQLiteDB::open(AlbumDatabase::path(m_folder.path()));
        ASSERT_TRUE(db);
        EXPECT_TRUE((*db)->exec(sql, values));
    }

    QTemporaryDir m_folder;
    QHash<qint64, QString> m_places;
    std::unique_ptr<AlbumStore> m_store;
};

AlbumPhoto photo(qint64 id, const QString &path, std::optional<double> time = {}, double score = 0.5)
{
    return {id, path, time, 0.75, {0.25, 0.5}, 3, score, id % 2 == 1};
}

Book bookOf(const QString &title)
{
    Book book;
    book.title = title;
    return book;
}
} // namespace

TEST_F(AlbumStoreTest, ListsAlbumsNewestFirstWithTheirBestPhoto)
{
    QSignalSpy changed(m_store.get(), &AlbumStore::photosChanged);
    const qint64 first = create(QStringLiteral("One"));
    EXPECT_FALSE(m_store->album(first)); // the list follows
    const qint64 second = create(QStringLiteral("Two"));
    expectNames("Two:0:0 One:0:0");
    m_store->addPhotos(first, {photo(4, QStringLiteral("/a"), {}, 0.2), photo(5, QStringLiteral("/b"), {}, 0.9)});
    m_store->addPhotos(first, {photo(4, QStringLiteral("/c"), 7, 0.3)}); // again
    m_store->addPhotos(first, {});
    expectNames("Two:0:0 One:2:5");
    EXPECT_EQ(photos(first), (QList{photo(4, QStringLiteral("/c"), 7, 0.3), photo(5, QStringLiteral("/b"), {}, 0.9)}));
    m_store->removePhotos(first, {5, 99});
    m_store->removePhotos(second, {});
    expectNames("Two:0:0 One:1:4");
    EXPECT_EQ(changed.size(), 3);
    EXPECT_EQ(changed.last().first().toLongLong(), first);
}

TEST_F(AlbumStoreTest, RenamesToWhatIsNotBlank)
{
    const qint64 album = create(QStringLiteral("One"));
    m_store->rename(album, QStringLiteral(" \n "));
    m_store->rename(album, QStringLiteral(" Summer 2026 \n"));
    expectNames("Summer 2026:0:0");
}

TEST_F(AlbumStoreTest, NeverGivesAnIdTwice)
{
    const qint64 first = create(QStringLiteral("One"));
    m_store->addPhotos(first, {photo(4, QStringLiteral("/a"))});
    m_store->remove(first);
    start(); // waits for all this
    const qint64 second = create(QStringLiteral("Two"));
    EXPECT_GT(second, first);
    EXPECT_TRUE(photos(second).isEmpty());
    // Late work for the old album reaches nobody.
    QSignalSpy failed(m_store.get(), &AlbumStore::failed);
    m_store->addPhotos(first, {photo(4, QStringLiteral("/a"))});
    m_store->replace(first, {photo(4, QStringLiteral("/a"))}, {}, bookOf(QStringLiteral("Late")));
    m_store->saveBook(first, bookOf(QStringLiteral("Late")));
    EXPECT_TRUE(eventually([&] { return failed.size() == 3; }));
    EXPECT_TRUE(photos(first).isEmpty());
}

TEST_F(AlbumStoreTest, SortsPhotosByTimeAndThenByPath)
{
    const qint64 album = create(QStringLiteral("One"));
    m_store->addPhotos(album, {photo(1, QStringLiteral("/d"), 300), photo(2, QStringLiteral("/c")),
                               photo(3, QStringLiteral("/b"), 100), photo(4, QStringLiteral("/a"))});
    QString order;
    for (const AlbumPhoto &photo : photos(album))
        order += photo.path;
    EXPECT_EQ(order, QStringLiteral("/b/d/a/c"));
}

TEST_F(AlbumStoreTest, FollowsPhotosThatMoved)
{
    const QString here = m_folder.filePath(QStringLiteral("here.jpg"));
    const QString renamed = m_folder.filePath(QStringLiteral("renamed.jpg"));
    for (const QString &path : {here, renamed})
        ASSERT_TRUE(QFile(path).open(QIODevice::WriteOnly));
    const qint64 album = create(QStringLiteral("One"));
    m_store->addPhotos(album, {photo(1, here, 1), photo(2, QStringLiteral("/no/moved.jpg"), 2),
                               photo(3, QStringLiteral("/no/away.jpg"), 3), photo(4, here, 4), photo(5, here, 5)});
    m_places = {{2, QStringLiteral("/new/moved.jpg")}, {4, renamed}, {5, QStringLiteral("/not/any/more.jpg")}};
    const QList<AlbumPhoto> found = photos(album);
    ASSERT_EQ(found.size(), 5);
    EXPECT_EQ(found[0].path, here);
    EXPECT_EQ(found[1].path, QStringLiteral("/new/moved.jpg"));
    EXPECT_EQ(found[2].path, QStringLiteral("/no/away.jpg")); // its drive may come back
    EXPECT_EQ(found[3].path, renamed) << "another photo has its name by now";
    EXPECT_EQ(found[4].path, here);

    m_store->relink([](const auto &) { return QHash<qint64, qint64>(); },
                    [places = m_places](const QList<qint64> &) { return places; });
    m_places.clear();
    EXPECT_EQ(photos(album)[3].path, renamed) << "also once its drive is away";
}

TEST_F(AlbumStoreTest, TheEndWaitsForNoLookAtPhotos)
{
    const qint64 album = create(QStringLiteral("One"));
    std::atomic<int> looks = 0;
    {
        AlbumStore store(m_folder.path(), {}, [&](QList<AlbumPhoto> &) {
            ++looks;
            QThread::msleep(20);
        });
        for (int i = 0; i < 100; ++i)
            store.photos(album, [](const auto &) {});
        store.rename(album, QStringLiteral("Two"));
    }
    EXPECT_LT(looks, 100);
    start();
    expectNames("Two:0:0");
}

TEST_F(AlbumStoreTest, ADriveThatHangsDoesNotStopIt)
{
    HangingDrives::instance()->setPatience(std::chrono::milliseconds(200));
    const qint64 album = create(QStringLiteral("One"));
    const QString remote = m_folder.filePath(QString::fromLatin1(remoteName));
    m_store->addPhotos(album, {photo(1, remote)});
    std::unique_lock gone(server);
    EXPECT_EQ(photos(album), QList{photo(1, remote)});
    EXPECT_NE(create(QStringLiteral("Two")), 0);
    gone.unlock();
    EXPECT_TRUE(eventually([&] { return !HangingDrives::instance()->contains(remote); }));
    HangingDrives::instance()->setPatience(std::chrono::minutes(1));
}

TEST_F(AlbumStoreTest, KeepsBriefAndBookWithTheAlbum)
{
    AlbumBrief brief;
    brief.people = {7};
    const qint64 album = create(QStringLiteral("One"), brief);
    const auto stored = [&] {
        return answer<std::optional<AlbumBrief>>([&](auto done) { m_store->brief(album, done); });
    };
    ASSERT_TRUE(stored());
    EXPECT_EQ(*stored(), brief);
    ASSERT_TRUE(book(album));
    EXPECT_FALSE(*book(album));
    EXPECT_TRUE(save(album, bookOf(QStringLiteral("First"))));
    EXPECT_EQ(*book(album), bookOf(QStringLiteral("First")));

    brief.pages = 60;
    m_store->replace(album, {photo(1, QStringLiteral("/a"))}, brief, bookOf(QStringLiteral("Second")));
    EXPECT_EQ(photos(album).size(), 1);
    EXPECT_EQ(*stored(), brief);
    m_store->replace(album, {}, {}, bookOf(QStringLiteral("Third")));
    EXPECT_EQ(*stored(), brief);
    start();
    EXPECT_EQ(*book(album), bookOf(QStringLiteral("Third")));
    EXPECT_TRUE(photos(album).isEmpty());
}

TEST_F(AlbumStoreTest, KeepsABookThatItCannotRead)
{
    const qint64 album = create(QStringLiteral("One"));
    const QString foreign = QStringLiteral(R"({"format":"ofALaterVersion"})");
    change(QStringLiteral("UPDATE albums SET book = ?"), {foreign});
    EXPECT_FALSE(book(album)); // a failure, not "no book"
    EXPECT_FALSE(save(album, bookOf(QStringLiteral("New"))));
    EXPECT_FALSE(book(album));

    m_store->replace(album, {}, {}, bookOf(QStringLiteral("Planned anew")));
    EXPECT_EQ(*book(album), bookOf(QStringLiteral("Planned anew")));
    m_store.reset();
    const auto db = SQLiteDB::open(AlbumDatabase::path(m_folder.path()));
    QString kept;
    EXPECT_TRUE((*db)->query(QStringLiteral("SELECT book FROM kept_books WHERE album_id = ?"), {album},
                             [&](const SQLiteDB::Row &row) { kept = row.string(0).value_or(QString()); }));
    EXPECT_EQ(kept, foreign);
}

TEST_F(AlbumStoreTest, BringsBackABookThatWasChangedByHand)
{
    const qint64 album = create(QStringLiteral("One"));
    const auto bookWith = [](qint64 photo) { return Book{.pages = {{.slots = {BookSlot{photo}}}}}; };
    const Book planned = bookWith(2), handmade = bookWith(4), later = bookWith(6);
    const auto replace = [&](const Book &book, const QList<AlbumPhoto> &photos) {
        const auto kept =
            answer<bool>([&](auto done) { m_store->replace(album, photos, AlbumBrief{.pages = 20}, book, done); });
        return kept && *kept;
    };
    const auto bringBack = [&] { return bool(answer<void>([&](auto done) { m_store->bringBackBook(album, done); })); };
    const auto chosenCover = [&] {
        return *answer<std::optional<BookSlot>>([&](auto done) { m_store->chosenCover(album, done); });
    };
    EXPECT_FALSE(replace(planned, {photo(2, QStringLiteral("/2")), photo(4, QStringLiteral("/4"))}));
    Book covered = planned;
    covered.title = QStringLiteral("Sea");
    covered.cover = BookSlot{4};
    EXPECT_TRUE(save(album, covered));
    EXPECT_EQ(chosenCover(), BookSlot{4});
    EXPECT_FALSE(replace(planned, {photo(2, QStringLiteral("/2")), photo(4, QStringLiteral("/4"))}))
        << "the next plan takes over all that was changed";
    EXPECT_EQ(chosenCover(), std::nullopt);
    EXPECT_FALSE(bringBack());

    EXPECT_TRUE(save(album, handmade));
    EXPECT_TRUE(replace(later, {photo(6, QStringLiteral("/6"))}));
    EXPECT_FALSE(replace(later, {photo(6, QStringLiteral("/6"))})) << "a second time in a row nothing is lost either";
    m_store->addPhotos(album, {photo(7, QStringLiteral("/7"))}); // by hand
    start();
    EXPECT_TRUE(bringBack());
    EXPECT_EQ(*book(album), handmade);
    EXPECT_EQ(photos(album),
              (QList{photo(2, QStringLiteral("/2")), photo(4, QStringLiteral("/4")), photo(7, QStringLiteral("/7"))}));
    // The catalog is made anew.
    m_store->relink([](const QList<AlbumPhoto> &) { return QHash<qint64, qint64>{{6, 16}, {4, 14}}; });
    EXPECT_EQ((*book(album))->placed(), QList<qint64>{14});
    EXPECT_TRUE(bringBack()) << "they have changed places";
    EXPECT_EQ((*book(album))->placed(), QList<qint64>{16});
    EXPECT_EQ(photos(album), (QList{photo(16, QStringLiteral("/6")), photo(7, QStringLiteral("/7"))}));
    m_store->remove(album);
    EXPECT_FALSE(bringBack());
}

TEST_F(AlbumStoreTest, TheProgramsEndWaitsForChanges)
{
    const qint64 album = create(QStringLiteral("One"));
    m_store->addPhotos(album, {photo(1, QStringLiteral("/1"))});
    std::mutex looking;
    std::atomic<int> looks = 0;
    {
        const std::lock_guard busy(looking);
        for (int news = 0; news < 100; ++news)
            m_store->relink([&](const QList<AlbumPhoto> &) {
                const std::lock_guard look(looking);
                ++looks;
                return QHash<qint64, qint64>();
            });
        m_store->rename(album, QStringLiteral("Two"));
        EXPECT_TRUE(eventually([] { return Unsaved::count() == 1; }));
    }
    EXPECT_TRUE(eventually([] { return Unsaved::count() == 0; }));
    expectNames("Two:1:1");
    EXPECT_EQ(photos(album).size(), 1);
    EXPECT_LE(looks, 2) << "whoever asks for an album doesn't wait for a hundred";
}

TEST_F(AlbumStoreTest, ABookThatCannotBeKeptIsNotReplaced)
{
    const qint64 album = create(QStringLiteral("One"));
    const Book mine{.pages = {{.slots = {BookSlot{2}}}}};
    ASSERT_TRUE(save(album, mine));
    change(QStringLiteral("ALTER TABLE kept_books RENAME TO elsewhere"));
    EXPECT_FALSE(
        answer<bool>([&](auto done) { m_store->replace(album, {}, {}, bookOf(QStringLiteral("New")), done); }));
    EXPECT_EQ(*book(album), mine);
    const auto brought = answer<void>([&](auto done) { m_store->bringBackBook(album, done); });
    EXPECT_TRUE(brought.reason().contains(QStringLiteral("kept_books"))) << brought.reason().toStdString();
}

TEST_F(AlbumStoreTest, StoresAllOfAChangeOrNothing)
{
    const qint64 album = create(QStringLiteral("One"));
    m_store->replace(album, {photo(1, QStringLiteral("/a")), photo(2, QStringLiteral("/b"))}, {},
                     bookOf(QStringLiteral("Old")));
    EXPECT_EQ(photos(album).size(), 2);
    // The third photo is refused, as a full disk would.
    change(refuseRows("album_photos", "file_id = 5"));
    QSignalSpy failed(m_store.get(), &AlbumStore::failed);
    QSignalSpy changed(m_store.get(), &AlbumStore::photosChanged);
    m_store->replace(album, {photo(3, {}), photo(4, {}), photo(5, {})}, {}, bookOf(QStringLiteral("New")));
    m_store->addPhotos(album, {photo(3, {}), photo(5, {})});
    EXPECT_TRUE(eventually([&] { return failed.size() == 2; }));
    EXPECT_EQ(photos(album).size(), 2);
    EXPECT_EQ(*book(album), bookOf(QStringLiteral("Old")));
    EXPECT_TRUE(changed.isEmpty());

    Book unsound = bookOf(QStringLiteral("New"));
    unsound.cover = BookSlot{1, qQNaN()};
    m_store->replace(album, {}, {}, unsound);
    EXPECT_EQ(photos(album).size(), 2);
}

TEST_F(AlbumStoreTest, TellsWhenTheDatabaseCannotBeRead)
{
    create(QStringLiteral("One"));
    expectNames("One:0:0");
    m_store.reset();
    const QString file = AlbumDatabase::path(m_folder.path()), aside = m_folder.filePath(QStringLiteral("aside"));
    ASSERT_TRUE(QFile::rename(file, aside) && QDir().mkdir(file));
    start();
    EXPECT_EQ(create(QStringLiteral("Two")), 0);
    // The last to be asked: nobody makes a new file while the old one comes back.
    EXPECT_FALSE(answer<QList<AlbumPhoto>>([&](auto done) { m_store->photos(1, done); }));
    EXPECT_TRUE(QFileInfo(file).isDir()); // nothing was made in its place
    EXPECT_EQ(names(), QString());
    ASSERT_TRUE(QDir().rmdir(file) && QFile::rename(aside, file));
    expectNames("One:0:0"); // nobody has to ask again
}

// A disk has lost a part of the file: what the other parts hold is saved, and the file kept.
TEST_F(AlbumStoreTest, SavesWhatCanBeReadOfADamagedDatabase)
{
    const qint64 album = create(QStringLiteral("One"));
    ASSERT_TRUE(save(album, bookOf(QStringLiteral("Book"))));
    QList<AlbumPhoto> many;
    for (int i = 1; i <= 2000; ++i)
        many << photo(i, QStringLiteral("/photos/%1").arg(i));
    m_store->addPhotos(album, many);
    EXPECT_EQ(photos(album).size(), 2000);
    change(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)"));
    m_store.reset();
    const auto damage = [this](qint64 start, qint64 size) {
        QFile file(AlbumDatabase::path(m_folder.path()));
        ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.seek(start));
        file.write(QByteArray(size, 'x'));
    };
    damage(QFileInfo(AlbumDatabase::path(m_folder.path())).size() / 2, 8192);
    start();
    EXPECT_GT(photos(album).size(), 1500);
    EXPECT_EQ(*book(album), bookOf(QStringLiteral("Book")));

    m_store.reset();
    damage(0, 8192); // nobody can read anything of it now
    start();
    EXPECT_GT(create(QStringLiteral("Two")), album);
    QStringList kept = QDir(m_folder.path()).entryList({QStringLiteral("*.damaged-*")});
    kept.removeIf([](const QString &name) { return name.endsWith(QStringLiteral("-wal")); });
    EXPECT_EQ(kept.size(), 2);
}

TEST_F(AlbumStoreTest, AnAlbumOutlivesItsBookAndItsName)
{
    const qint64 album = create(QStringLiteral("One")), other = create(QStringLiteral("Two"));
    ASSERT_TRUE(save(album, bookOf(QString(50'000, u'y'))) && save(other, bookOf(QStringLiteral("Book"))));
    m_store->addPhotos(album, {photo(1, QStringLiteral("/a")), photo(2, QStringLiteral("/b"))});
    EXPECT_EQ(photos(album).size(), 2);
    const auto damagePageOf = [this](const QByteArray &text, int pagesOn) {
        change(QStringLiteral("PRAGMA wal_checkpoint(TRUNCATE)"));
        m_store.reset();
        const QString file = AlbumDatabase::path(m_folder.path());
        QByteArray bytes = *Files::read(file);
        const qsizetype page = (bytes.indexOf(text) / 4096 + pagesOn) * 4096;
        ASSERT_TRUE(Files::writeAtomically(file, bytes.replace(page, 4096, QByteArray(4096, 'x'))));
        start();
    };
    damagePageOf(QByteArray(4000, 'y'), 1);
    expectNames("Two:0:0 One:2:1");
    EXPECT_FALSE(*book(album));
    EXPECT_EQ(*book(other), bookOf(QStringLiteral("Book")));
    damagePageOf("Two", 0);
    expectNames("New Album:2:1"); // nobody knows its name any more
}

TEST_F(AlbumStoreTest, UpdatesADatabaseFromBeforeHandPickedPhotos)
{
    m_store.reset();
    const auto db = SQLiteDB::open(AlbumDatabase::path(m_folder.path()), SQLiteDB::Access::Create);
    ASSERT_TRUE(db);
    for (const char *sql : {"DROP TABLE album_photos",
                            "CREATE TABLE album_photos (album_id INTEGER NOT NULL, file_id INTEGER NOT NULL, path TEXT "
                            "NOT NULL, captured REAL, aspect REAL, fx REAL, fy REAL, rotation INTEGER, score REAL, "
                            "PRIMARY KEY (album_id, file_id))",
                            "INSERT INTO album_photos (album_id, file_id, path) VALUES (8, 3, '/a')"})
        ASSERT_TRUE((*db)->exec(QLatin1String(sql)));
    start();
    EXPECT_EQ(photos(8), QList{AlbumPhoto({.id = 3, .path = QStringLiteral("/a")})});
    EXPECT_GT(create(QStringLiteral("One")), 8); // whose photos these were, nobody knows
}

TEST_F(AlbumStoreTest, FindsPhotosAgainUnderNewNumbers)
{
    const qint64 album = create(QStringLiteral("One")), other = create(QStringLiteral("Two"));
    m_store->addPhotos(album, {photo(1, QStringLiteral("/a")), photo(2, QStringLiteral("/b"))});
    m_store->addPhotos(album, {photo(12, QStringLiteral("/b"))}); // already added again
    m_store->addPhotos(other, {photo(3, QStringLiteral("/c")), photo(4, QStringLiteral("/d"))});
    Book book = bookOf(QStringLiteral("One"));
    book.cover = BookSlot{1};
    book.pages = {{.slots = {BookSlot{2, 1.5}}},
                  {.layout = PageTemplate::TwoColumns, .slots = {std::nullopt, BookSlot{3}}}};
    ASSERT_TRUE(save(album, book));

    QSignalSpy relinked(m_store.get(), &AlbumStore::relinked);
    m_store->relink([](const QList<AlbumPhoto> &photos) {
        EXPECT_EQ(photos.size(), 5);
        return QHash<qint64, qint64>{{1, 11}, {2, 12}, {3, 4}, {4, 3}}; // the last two have changed places
    });
    EXPECT_EQ(photos(album), (QList{photo(11, QStringLiteral("/a")), photo(12, QStringLiteral("/b"))}));
    EXPECT_EQ(photos(other)[0].id, 4);
    EXPECT_EQ(photos(other)[1].id, 3);
    const auto stored = this->book(album);
    ASSERT_TRUE(stored && *stored);
    EXPECT_EQ((*stored)->cover, BookSlot{11});
    EXPECT_EQ((*stored)->placed(), (QList<qint64>{12, 4}));
    EXPECT_EQ(relinked.size(), 2);
}
