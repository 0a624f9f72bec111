/*
 * Runs the program on a folder of photos and works its albums and books as a user would: right
 * clicks, menu lines, buttons and keys. Photos have to be in the catalog before an album can take
 * them, so the tests begin with startWithLibrary(). Albums change some time after the click or
 * call that asked for it, which is why results are polled with waitFor() before anything builds on
 * them. What is polled are mostly the program's own models, found through its QML engine, and not
 * the pixels in the window.
 */
#include "ProgramFixture.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookModel.h"
#include "Albums/BookModels.h"
#include "Albums/LibraryAlbums.h"
#include "Catalog/Catalog.h"
#include "Catalog/CatalogPictures.h"
#include "Views/Tiles/TileView.h"

namespace
{
class AlbumsTest : public ProgramTest
{
protected:
    // Albums take photos that are in the Library.
    void startWithLibrary(int photos)
    {
        m_photos = folder(QStringLiteral("photos"), photos);
        startWith(m_photos, photos);
        // The photos are named by letter: for 3 of them 'a' + 3 - 1 gives c.jpg. The number has to
        // be from 1 to 26, or the name is no letter and the wait below looks for a photo that
        // doesn't exist.
        const QString last = m_photos + u'/' + QChar('a' + photos - 1) + QStringLiteral(".jpg");
        waitFor([&] { return Bridge::find<Catalog>(m_program->engine())->pictures()->ref(last).has_value(); });
    }
    LibraryAlbums *albums() const { return Bridge::find<LibraryAlbums>(m_program->engine()); }
    // Takes the place in the list, not the album's id. value() gives a default entry for a place
    // past the end, so a wait may ask before the album exists.
    int count(int album) const { return albums()->all().value(album).count; }

    static TileView *tilesIn(QQuickItem *parent)
    {
        for (QQuickItem *child : parent->childItems()) {
            auto *tiles = qobject_cast<TileView *>(child);
            // Reads as (tiles || hidden) ? tiles : tilesIn(child). A TileView is taken without
            // looking inside it, a hidden item ends its branch with null, and other items are
            // searched in depth. A hidden TileView is passed over by the last condition.
            if (TileView *found = tiles || !child->isVisible() ? tiles : tilesIn(child); found && found->isVisible())
                return found;
        }
        return nullptr;
    }
    // The grid takes no clicks while it turns to other photos.
    void rightClick(int photo)
    {
        // Each round looks the grid up anew, so no pointer outlives the view it came from. If the
        // menu isn't there a second after the click, the next round clicks again. On success the
        // menu is left open for choose().
        waitFor([&] {
            TileView *grid = tilesIn(window()->contentItem());
            if (!grid || grid->isHeld() || !grid->tileItem(photo))
                return false;
            grid->settle();
            QTest::mouseClick(window(), Qt::RightButton, {},
                              grid->mapToScene(grid->tileRect(photo).center()).toPoint());
            return QTest::qWaitFor([this] { return menuLine(QStringLiteral("Add to Album")) != nullptr; }, 1000);
        });
    }
    // Lines may still move while their menu opens.
    void choose(const QString &text, const std::function<bool()> &isDone)
    {
        waitFor([&] {
            // Asks isDone() first, so that a line isn't clicked again once its click has worked.
            // The position is read anew in each round, and a click that missed a moving line is
            // simply repeated.
            if (QQuickItem *line = isDone() ? nullptr : menuLine(text))
                QTest::mouseClick(window(), Qt::LeftButton, {},
                                  line->mapToScene({line->width() / 2, line->height() / 2}).toPoint());
            return isDone();
        });
    }
    void addToAlbum(int photo, const QString &album)
    {
        rightClick(photo);
        choose(QStringLiteral("Add to Album"), [&] { return menuLine(album) != nullptr; });
        // The line's disappearance counts as the choice. The album may get the photo later, so
        // callers still wait for count().
        choose(album, [&] { return !menuLine(album); });
    }

    QString m_photos;
};
} // namespace

TEST_F(AlbumsTest, PhotosJoinAnAlbumByRightClickAndLeaveItAgain)
{
    startWithLibrary(3);
    addToAlbum(0, QStringLiteral("New Album"));
    waitFor([&] { return count(0) == 1; });
    albums()->rename(albums()->all().first().id, QStringLiteral("Lakes"));
    waitFor([&] { return shows(QStringLiteral("Lakes")); });

    library()->selection()->select(QStringLiteral("b.jpg"), false, false);
    library()->selection()->select(QStringLiteral("c.jpg"), true, false);
    // The right click falls on c.jpg, which is selected along with b.jpg, and the menu acts on
    // both: 1 + 2 = 3 photos.
    addToAlbum(2, QStringLiteral("Lakes"));
    waitFor([&] { return count(0) == 3; });

    click(QStringLiteral("Lakes"));
    waitFor([&] { return albums()->isAlbumShown() && library()->visible()->count() == 3; });
    using Screen = ViewState::Screen;
    // The grid comes last because rightClick() below needs its tiles.
    for (const Screen screen : {Screen::Photo, Screen::Compare, Screen::Grid}) {
        library()->view()->setViewMode(screen);
        EXPECT_TRUE(shows(QStringLiteral("Open Book"))) << int(screen);
    }
    rightClick(1);
    const QString remove = QStringLiteral("Remove from Album");
    choose(remove, [&] { return !menuLine(remove); });
    waitFor([&] { return count(0) == 2 && library()->visible()->count() == 2; });
    // Leaving an album must not touch the files.
    EXPECT_EQ(QDir(m_photos).entryList({QStringLiteral("*.jpg")}).size(), 3);
}

TEST_F(AlbumsTest, ABookIsPlannedAnewFromItsBrief)
{
    startWithLibrary(3);
    // There is no album yet, and the 0 asks for a new one.
    albums()->addToAlbum(0, QStringLiteral("a.jpg"));
    waitFor([&] { return count(0) == 1; });
    albums()->openBook(albums()->all().first().id);
    const BookModel *book = Bridge::find<BookModels>(m_program->engine())->of(albums()->all().first().id);
    waitFor([&] { return !book->isLoading(); });
    EXPECT_EQ(book->pageCount(), 0);
    click(QStringLiteral("Edit Album…"));
    waitFor([&] { return shows(QStringLiteral("Update Album")); });
    click(QStringLiteral("Update Album"));
    waitFor([&] { return book->pageCount() > 0 && !shows(QStringLiteral("Update Album")); });
    EXPECT_TRUE(shows(QStringLiteral("Export for Blurb…")));
}

TEST_F(AlbumsTest, AnOpenBookKeepsWhatLiesUnderItAsItIs)
{
    SettingsStore(Directories::settingsFile()).set(Setting::photoEditing, true);
    startWithLibrary(3);
    press(Qt::Key_4);
    const auto stars = [this] { return library()->photos()->photo(QStringLiteral("a.jpg"))->rating; };
    ASSERT_EQ(stars(), 4);
    library()->view()->setBookAlbum(1);
    press(Qt::Key_Z, Qt::ControlModifier);
    press(Qt::Key_S, Qt::ControlModifier);
    press(Qt::Key_BracketRight, Qt::ControlModifier);
    EXPECT_EQ(stars(), 4);
    EXPECT_EQ(library()->photos()->photo(QStringLiteral("b.jpg"))->rotation, 0);
    EXPECT_FALSE(shows(QStringLiteral("Write ratings and flags into the photos?")));
    press(Qt::Key_E, Qt::AltModifier);
    waitFor([this] { return menuLine(QStringLiteral("Black & White")) != nullptr; });
    EXPECT_FALSE(menuLine(QStringLiteral("Black & White"))->isEnabled()) << "no photo is selected on a page";
    press(Qt::Key_Escape);
    library()->view()->setBookAlbum(0);
    // The same key now takes the rating back, from 4 to 0. So there was something to undo all
    // along, and it was the open book that held the key off.
    press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(stars(), 0);
}

TEST_F(AlbumsTest, AnAlbumFindsItsPhotosAgainAfterTheCatalogWasDamaged)
{
    startWithLibrary(3);
    albums()->addToAlbum(0, QStringLiteral("b.jpg"));
    waitFor([&] { return count(0) == 1; });
    // Has to be read before quit(), while there is still an engine to ask.
    const QString catalog = Bridge::find<Catalog>(m_program->engine())->directory() + QStringLiteral("/catalog.db");
    quit();
    QFile file(catalog);
    // ReadWrite doesn't truncate: the start of the file is overwritten and the rest stays, as in a
    // damaged file rather than a missing one.
    ASSERT_TRUE(file.open(QIODevice::ReadWrite) && file.write(QByteArray(8192, 'x')) == 8192);
    file.close();

    startWith(folder(QStringLiteral("elsewhere"), 1), 1);
    waitFor([&] { return albums()->all().size() == 1; });
    albums()->open(albums()->all().first().id);
    // Outside the opened folder a photo goes by its full path without the leading slash:
    // /tmp/photos gives tmp/photos/b.jpg.
    waitFor([&] { return library()->photos()->photo(m_photos.mid(1) + QStringLiteral("/b.jpg")) != nullptr; });
    EXPECT_EQ(library()->visible()->count(), 1);
}
