#include "Albums/LibraryAlbums.h"

#include "Albums/AlbumStore.h"
#include "Library/LibraryFixture.h"
#include "Library/UserPrompts.h"

#include <atomic>

namespace
{
struct Prompts : UserPrompts {
    void ask(const Question &question, std::function<void(const Answer &)> answer) override
    {
        asked.append(question.message);
        answer({.cancelled = isCancelled});
    }
    void chooseFolder(const QString &, bool, std::function<void(const QString &)>) override {}

    QStringList asked;
    bool isCancelled = false;
};

// Photos 1.jpg to 4.jpg, of which the catalog doesn't know the last; number n is photo n.jpg.
class LibraryAlbumsTest : public LibraryTest
{
protected:
    void SetUp() override
    {
        m_services.prompts = &m_prompts;
        makeLibrary();
        m_albums = std::make_unique<LibraryAlbums>(m_library.get(), &m_store, sources());
        open(folder(QStringLiteral("shoot"), {QStringLiteral("1.jpg"), QStringLiteral("2.jpg"), QStringLiteral("3.jpg"),
                                              QStringLiteral("4.jpg")}));
    }
    LibraryAlbums::Sources sources()
    {
        return {.number = [](const QString &path) -> std::optional<qint64> {
                    const int number = FileNames::stemOf(path).toInt();
                    return number < 4 ? std::optional<qint64>(number) : std::nullopt;
                },
                .describe = [this](const QList<qint64> &ids) -> Result<QList<AlbumPhoto>> {
                    if (m_isUnreadable)
                        return Failure{QStringLiteral("locked")};
                    QList<AlbumPhoto> photos;
                    for (const qint64 id : ids)
                        photos.append({.id = id, .path = QString::number(id)});
                    return photos;
                }};
    }
    void select(const QStringList &ids)
    {
        m_library->selection()->setSelectedID(ids.first());
        for (const QString &id : ids.mid(1))
            m_library->selection()->select(id, true, false);
    }
    // Albums with their number of photos, newest first.
    void expectAlbums(const char *wanted)
    {
        const auto albums = [this] {
            QStringList albums;
            for (const AlbumSummary &album : m_albums->all())
                albums << QStringLiteral("%1:%2").arg(album.name).arg(album.count);
            return albums.join(u' ');
        };
        EXPECT_TRUE(eventually([&] { return albums() == QLatin1String(wanted); })) << albums().toStdString();
    }
    void expectNote(const char *wanted)
    {
        const auto note = [this] { return m_library->status()->note(); };
        EXPECT_TRUE(eventually([&] { return note() == QString::fromUtf8(wanted); })) << note().toStdString();
    }

    std::atomic<bool> m_isUnreadable = false;
    Prompts m_prompts;
    AlbumStore m_store{m_home.filePath(QStringLiteral("albums")), {}};
    std::unique_ptr<LibraryAlbums> m_albums;
};
} // namespace

TEST_F(LibraryAlbumsTest, AddsWhatIsSelectedOrThePhotoThatWasClicked)
{
    select({QStringLiteral("1.jpg"), QStringLiteral("2.jpg")});
    m_albums->addToAlbum(0, QStringLiteral("2.jpg"));
    expectAlbums("New Album:2");
    EXPECT_EQ(m_library->status()->note(), QString());
    const qint64 album = m_albums->all().first().id;
    m_albums->addToAlbum(album, QStringLiteral("3.jpg"));
    expectAlbums("New Album:3");
    expectNote("Added 1 photo(s) to “New Album”");
}

TEST_F(LibraryAlbumsTest, TellsWhichPhotosTheCatalogDoesNotKnow)
{
    m_albums->addToAlbum(0, QStringLiteral("4.jpg"));
    expectNote("1 photo(s) aren't in the Library yet: add their folder first");
    expectAlbums("");
    m_albums->addToAlbum(0, QStringLiteral("1.jpg"));
    expectAlbums("New Album:1");
    select({QStringLiteral("2.jpg"), QStringLiteral("3.jpg"), QStringLiteral("4.jpg")});
    m_albums->addToAlbum(m_albums->all().first().id, QStringLiteral("3.jpg"));
    expectNote("Added 2 photo(s) to “New Album” · 1 photo(s) aren't in the Library yet: add their folder first");

    m_isUnreadable = true;
    m_albums->addToAlbum(0, QStringLiteral("1.jpg"));
    expectNote("The photos weren't added: locked");
    m_albums->addToAlbum(99, QStringLiteral("4.jpg"));
    m_isUnreadable = false;
    m_albums->addToAlbum(99, QStringLiteral("1.jpg")); // deleted meanwhile
    expectNote("The album wasn't changed: The album doesn't exist any more");
    expectAlbums("New Album:3");
}

TEST_F(LibraryAlbumsTest, AddsPhotosThatAreBeingLookedUpWhenTheProgramEnds)
{
    const QString folder = m_home.filePath(QStringLiteral("ending"));
    LibraryAlbums::Sources slow = sources();
    slow.describe = [describe = slow.describe](const QList<qint64> &ids) {
        QThread::msleep(50);
        return describe(ids);
    };
    {
        AlbumStore store(folder, {});
        LibraryAlbums(m_library.get(), &store, slow).addToAlbum(0, QStringLiteral("1.jpg"));
    }
    const AlbumStore store(folder, {});
    ASSERT_TRUE(eventually([&] { return store.count() == 1; }));
    EXPECT_EQ(store.albums().first().count, 1);
}

TEST_F(LibraryAlbumsTest, RemovesPhotosFromTheAlbumOnShowOnly)
{
    m_albums->addToAlbum(0, QStringLiteral("1.jpg"));
    expectAlbums("New Album:1");
    m_albums->removeFromAlbum(QStringLiteral("1.jpg")); // a folder is on show
    const qint64 album = m_albums->all().first().id;
    m_catalog.known =
        CatalogListing{.path = m_home.path(), .entries = {entry(QStringLiteral("shoot"), QStringLiteral("1.jpg"))}};
    m_albums->open(album);
    waitUntilRead();
    EXPECT_EQ(m_albums->shown().id, album);
    EXPECT_EQ(m_catalog.asked.collection->id(), QStringLiteral("album:%1").arg(album));
    expectAlbums("New Album:1");
    m_albums->removeFromAlbum(QStringLiteral("shoot/1.jpg"));
    expectAlbums("New Album:0");
}

TEST_F(LibraryAlbumsTest, OpensAnAlbumThatTheListDoesNotHoldYet)
{
    m_albums->openBook(7, QStringLiteral("Just Made"));
    EXPECT_EQ(m_library->view()->bookAlbum(), 7);
    EXPECT_EQ(m_library->loading()->collectionTitle(), QStringLiteral("Just Made"));
}

TEST_F(LibraryAlbumsTest, KeepsTheTitleAndLetsGoOfADeletedAlbum)
{
    m_albums->addToAlbum(0, QStringLiteral("1.jpg"));
    expectAlbums("New Album:1");
    const qint64 album = m_albums->all().first().id;
    m_albums->openBook(album);
    EXPECT_EQ(m_library->view()->bookAlbum(), album);
    m_library->view()->setDuplicatesOpen(true);
    m_albums->openBook(album);
    EXPECT_EQ(m_library->view()->screen(), ViewState::Screen::Book);
    m_albums->rename(album, QStringLiteral(" At the Lake "));
    expectAlbums("At the Lake:1");
    EXPECT_EQ(m_library->loading()->collectionTitle(), QStringLiteral("At the Lake"));

    m_prompts.isCancelled = true;
    m_albums->remove(album);
    EXPECT_EQ(m_prompts.asked, QStringList{QStringLiteral("Delete “At the Lake”?")});
    EXPECT_EQ(m_library->view()->bookAlbum(), album);
    m_prompts.isCancelled = false;
    m_albums->remove(album);
    expectAlbums("");
    EXPECT_EQ(m_library->view()->bookAlbum(), 0);
    EXPECT_FALSE(m_albums->isAlbumShown());
}
