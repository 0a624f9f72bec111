#include "Albums/BookModel.h"

#include "Albums/AlbumDatabase.h"
#include "Albums/AlbumStore.h"
#include "Albums/BookModels.h"
#include "Albums/BookValues.h"
#include "Files/Databases/SQLiteDB.h"
#include "Support/RefusedRows.h"

#include <QSemaphore>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>
#include <random>

using namespace BookValues;
using testing::IsSupersetOf;

namespace
{
constexpr double hour = 3600;

// An album of nine photos, one taken each hour, and a catalog that knows what the test says.
class BookModelTest : public testing::Test
{
protected:
    BookModelTest()
    {
        m_store.create(QStringLiteral("Summer"), {}, [this](const auto &id) { m_album = *id; });
        EXPECT_TRUE(eventually([this] { return m_album != 0; }));
        m_store.addPhotos(m_album, photos(9));
    }
    ~BookModelTest() override
    {
        m_mayAnswer.release(100);
        m_books.reset();
    }

    BookModel &model() { return *m_books->of(m_album); }
    void open(const Book &book)
    {
        m_store.saveBook(m_album, book);
        model().load();
        EXPECT_TRUE(eventually([this] { return model().book() && !model().isLoading(); }));
    }
    void open(const QList<BookPage> &pages) { open(Book{.pages = pages}); }
    void finishFilling()
    {
        ASSERT_TRUE(eventually([this] { return model().filling().isEmpty(); }));
    }
    QList<QList<qint64>> pages() { return ids(*model().book()); }

    template <typename T>
    Result<T> stored(void (AlbumStore::*question)(qint64, AlbumStore::Answer<T>))
    {
        std::optional<Result<T>> answer;
        (m_store.*question)(m_album, [&](const Result<T> &found) { answer = found; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
        return *answer;
    }
    Book storedBook() { return (*stored(&AlbumStore::book)).value_or(Book()); }
    QList<qint64> storedPhotos() { return ids(*stored(&AlbumStore::photos)); }
    // As if somebody else had written into the database.
    void write(const char *sql)
    {
        (void)storedPhotos(); // all is written that was asked for
        auto db = SQLiteDB::open(AlbumDatabase::path(m_home.path()), SQLiteDB::Access::ReadWrite);
        ASSERT_TRUE(db);
        ASSERT_TRUE((*db)->exec(QString::fromUtf8(sql)));
    }

    QTemporaryDir m_home;
    AlbumStore m_store{m_home.path(), {}};
    qint64 m_album = 0;
    QList<AlbumCandidate> m_library;
    QSemaphore m_mayAnswer{100};
    BookServices::Edited m_edited{7, 2};
    std::unique_ptr<BookModels> m_books = std::make_unique<BookModels>(BookServices{
        .store = &m_store,
        .candidates =
            [this](const AlbumBrief &brief) {
                m_mayAnswer.acquire();
                m_mayAnswer.release();
                QList<AlbumCandidate> found;
                for (const AlbumCandidate &candidate : m_library) {
                    if (candidate.photo.time >= brief.from && (!brief.to || candidate.photo.time < brief.to))
                        found.append(candidate);
                }
                return found;
            },
        .autoEdit =
            [this](const QList<AlbumPhoto> &photos, const BookServices::Progress &progress, const std::stop_token &) {
                for (int done = 1; done <= photos.size(); ++done)
                    progress(done, int(photos.size()));
                m_mayAnswer.acquire();
                m_mayAnswer.release();
                return m_edited;
            },
        .removeAutoEdits = [](const QList<AlbumPhoto> &photos) { return int(photos.size()); },
    });
};
} // namespace

TEST_F(BookModelTest, AnAlbumWithoutABookGetsAnEmptyOneOfItsBriefsSize)
{
    EXPECT_TRUE(model().isLoading());
    model().load();
    ASSERT_TRUE(eventually([this] { return !model().isLoading(); }));
    EXPECT_EQ(*model().book(), (Book{.title = QStringLiteral("Summer")}));
    m_store.setBrief(m_album, {.format = BookFormat::LargeSquare});
    model().load();
    EXPECT_TRUE(eventually([this] { return model().format() == BookFormat::LargeSquare; }));
    EXPECT_FALSE(*stored(&AlbumStore::book)) << "opening stores nothing";
    EXPECT_EQ(m_books->of(m_album), &model());
}

TEST_F(BookModelTest, PhotosThatLeftTheAlbumLeaveTheirPlacesEmpty)
{
    const Book book{.pages = {page(PageTemplate::ThreeColumns, {5, 77, 9})}, .cover = BookSlot{77}};
    open(book);
    EXPECT_EQ(pages(), (QList<QList<qint64>>{{5, 0, 9}}));
    EXPECT_FALSE(model().book()->cover);
    EXPECT_EQ(storedBook(), book) << "until the next change";
    model().setTitle(QStringLiteral("Sea"));
    EXPECT_EQ(storedBook(), *model().book());
}

TEST_F(BookModelTest, ABookThatCantBeReadIsNeverWrittenOver)
{
    open({page(PageTemplate::Single, {1})});
    write("UPDATE albums SET book = '{\"format\":\"round\"}'");
    model().load();
    ASSERT_TRUE(eventually([this] { return !model().hasBook(); }));
    EXPECT_FALSE(model().problem().isEmpty());
    model().setTitle(QStringLiteral("New"));
    model().addPages(0);
    model().place(3, {0, 0});
    model().removeSpread(0);
    model().setTemplate(PageTemplate::Grid4, 0);
    model().clear({0, 0});
    model().change(Book());
    EXPECT_FALSE(stored(&AlbumStore::book));
}

TEST_F(BookModelTest, PhotosThatCantBeReadDontEmptyTheBook)
{
    open({page(PageTemplate::TwoRows, {1, 2})});
    const Book before = *model().book();
    write("ALTER TABLE album_photos RENAME TO elsewhere");
    model().load();
    (void)stored(&AlbumStore::book);
    EXPECT_EQ(*model().book(), before);
    EXPECT_EQ(model().photoCount(), 9);
}

TEST_F(BookModelTest, WhatIsChangedWhileTheAlbumIsReadStays)
{
    open({page(PageTemplate::TwoRows, {1, 2})});
    model().load();
    model().place(7, {0, 0});
    EXPECT_EQ(storedBook(), *model().book());
    QTest::qWait(0);
    EXPECT_EQ(pages(), (QList<QList<qint64>>{{7, 2}}));
}

TEST_F(BookModelTest, TheFormerBookIsNotCoveredByWhatWasBeingRead)
{
    open({page(PageTemplate::Single, {1})});
    m_store.replace(m_album, photos(9), {}, {.pages = {page(PageTemplate::Single, {2})}});
    open(storedBook());
    QList<QList<QList<qint64>>> shown;
    QObject::connect(&model(), &BookModel::bookChanged, [&] {
        if (model().hasBook())
            shown << pages();
    });
    model().load();
    model().bringBackBook();
    EXPECT_TRUE(eventually([this] { return !model().isLoading() && model().working().isEmpty(); }));
    EXPECT_EQ(shown, (QList<QList<QList<qint64>>>{{{1}}}));
}

TEST_F(BookModelTest, PagesThatGoOrGivePhotosCanBeHadBack)
{
    open({page(PageTemplate::Single, {1}), page(PageTemplate::Single, {2}), page(PageTemplate::Single, {3}),
          page(PageTemplate::ThreeColumns, {4, 5, 6}), page(PageTemplate::ThreeColumns, {7, 8, 9})});
    const std::function<void()> steps[] = {
        [this] { model().addPages(2); },
        [this] { model().removeSpread(1); },
        [this] { model().setTemplate(PageTemplate::Single, 2); },
        [this] {
            model().clear({0, 0});
        },
    };
    QList<Book> before;
    for (const auto &step : steps) {
        before.prepend(*model().book());
        step();
        finishFilling();
        ASSERT_NE(*model().book(), before.first());
    }
    ASSERT_TRUE(eventually([this] { return model().hasFormerBook(); }));
    for (const Book &book : std::as_const(before)) {
        model().bringBackBook();
        EXPECT_TRUE(eventually([&] { return model().book() == book; })) << "one step after the other";
    }
    for (const int step : {2, 1, 0}) {
        model().leaveFormerBook();
        EXPECT_TRUE(eventually([&] { return model().book() == before[step]; })) << "and back again";
    }
}

TEST_F(BookModelTest, WhatCouldntBeStoredIsTakenBackAndSaid)
{
    open({page(PageTemplate::TwoRows, {1, 2})});
    write(refuseRows("albums", "instr(book, '\"fileID\":7')").toLatin1().constData());
    model().place(7, {0, 0});
    EXPECT_EQ(pages(), (QList<QList<qint64>>{{7, 2}}));
    EXPECT_TRUE(eventually([this] { return pages() == QList<QList<qint64>>{{1, 2}}; }));
    EXPECT_THAT(model().toast().toStdString(), testing::HasSubstr("overflow"));
}

TEST_F(BookModelTest, ASelectedPlaceMakesItsPageTheCurrentOne)
{
    open({page(PageTemplate::Single, {1}), page(PageTemplate::Single, {2}), page(PageTemplate::Single, {3})});
    model().setSelectedSlot({2, 0});
    model().setSelectedSlot({});
    EXPECT_EQ(model().currentPage(), 2);
    model().setSpread(9);
    EXPECT_EQ(model().spread(), 1);
    model().removeSpread(2);
    EXPECT_EQ(model().spread(), 0);
    QSignalSpy changes(&model(), &BookModel::bookChanged);
    model().change(Book(*model().book()));
    EXPECT_EQ(changes.size(), 0) << "nothing is another now";
    model().setSelectedSlot({0, 0});
    model().addPages(-1);
    EXPECT_EQ(model().selectedSlot(), SlotRef(2, 0)) << "where the photo is";
}

TEST_F(BookModelTest, CropsStayWithinThePhoto)
{
    open({page(PageTemplate::TwoRows, {1, 0})});
    const auto crop = [this] { return *model().slot({0, 0}); };
    model().setFocus({0, 0}, {0.3, 1.6});
    model().setZoom({0, 0}, 7);
    EXPECT_EQ(crop(), (BookSlot{1, 4, 0.3, 1}));
    model().setZoom({0, 0}, 0.5);
    model().setZoom({0, 0}, std::nan(""));
    EXPECT_EQ(crop(), (BookSlot{1, 1, 0.3, 1}));
    model().setZoom({0, 1}, 2);
    EXPECT_FALSE(model().slot({0, 1}));
    model().resetCrop({0, 0});
    EXPECT_EQ(crop(), BookSlot{1});
    EXPECT_EQ(storedBook(), *model().book());
}

TEST_F(BookModelTest, AClearedPageIsLaidOutAgainOrLooksForAnotherPhoto)
{
    open({page(PageTemplate::ThreeColumns, {3, 2, 1}, 0), page(PageTemplate::Single, {4}, 0)});
    model().clear({0, 1});
    EXPECT_EQ(pages().first(), (QList<qint64>{1, 3}));
    EXPECT_EQ(model().book()->pages.first().chapter, 0);
    EXPECT_TRUE(model().filling().isEmpty());

    model().clear({1, 0});
    EXPECT_EQ(model().filling(), QList<int>{1});
    finishFilling();
    EXPECT_EQ(pages().at(1), QList<qint64>{2}) << "the nearest one, but not the photo that was just taken off";
}

TEST_F(BookModelTest, TwoNewPagesNeverGetTheSamePhoto)
{
    open({page(PageTemplate::Single, {4}), page(PageTemplate::Single, {5})});
    model().addPages(0);
    EXPECT_EQ(model().filling(), (QList<int>{1, 2}));
    finishFilling();
    const QList<qint64> placed = model().book()->placed();
    EXPECT_EQ(placed.size(), 5);
    EXPECT_EQ(model().placedCount(), 5);
    EXPECT_EQ(storedBook(), *model().book());
}

TEST_F(BookModelTest, ABookOfOnePageGetsAnEvenNumberWithTheNextOnes)
{
    open({page(PageTemplate::Single, {4})});
    model().addPages(0);
    finishFilling();
    EXPECT_EQ(model().pageCount(), 4);
    EXPECT_EQ(model().placedCount(), 5) << "the last page too looks for a photo";
}

TEST_F(BookModelTest, ThePhotoThatTheUserPutOnAPageMeanwhileCounts)
{
    AlbumCandidate candidate;
    candidate.photo = photo(50, 4.5);
    m_library = {candidate};
    open({page(PageTemplate::Grid4, {1, 2, 3, 4}), page(PageTemplate::Single, {0}),
          page(PageTemplate::Grid4, {5, 6, 7, 8})});
    m_store.removePhotos(m_album, {9});
    model().load();
    ASSERT_TRUE(eventually([this] { return model().photoCount() == 8; }));
    m_mayAnswer.acquire(100);
    model().clear({1, 0});
    model().place(1, {1, 0});
    m_mayAnswer.release(100);
    finishFilling();
    EXPECT_EQ(pages().at(1), QList<qint64>{1});
    EXPECT_EQ(model().photoCount(), 8);

    model().place(1, {0, 0});
    model().clear({1, 0});
    finishFilling();
    EXPECT_EQ(pages().at(1), QList<qint64>{50});
    EXPECT_THAT(storedPhotos(), testing::Contains(50)) << "it joins the album";
}

TEST_F(BookModelTest, PhotosThatGetNewNumbersWhileTheUserWorksStayInTheirPlaces)
{
    open({page(PageTemplate::TwoColumns, {1, 2})});
    m_store.relink([](const auto &) { return QHash<qint64, qint64>{{1, 101}, {2, 102}}; });
    model().setTitle(QStringLiteral("Autumn")); // the numbers on the screen are still the old ones
    ASSERT_TRUE(eventually([this] { return model().photos().find(101) != nullptr; }));
    EXPECT_EQ(pages(), (QList<QList<qint64>>{{101, 102}}));
    EXPECT_EQ(storedBook(), *model().book());
    EXPECT_EQ(storedBook().title, QStringLiteral("Autumn"));
}

TEST_F(BookModelTest, ALayoutWithMorePlacesNeedsPhotosForAllOfThem)
{
    open({.pages = {page(PageTemplate::Single, {1}, 0), page(PageTemplate::Single, {2}, 0),
                    page(PageTemplate::Single, {3}, 0)},
          .chapters = {{{QStringLiteral("The day"), 0, 24 * hour}}}});
    model().setSelectedSlot({0, 0});
    model().setTemplate(PageTemplate::Grid4, 0);
    EXPECT_FALSE(model().selectedSlot().isValid());
    EXPECT_EQ(pages().first(), QList<qint64>{1}) << "until they are found";
    finishFilling();
    EXPECT_EQ(pages().first().size(), 4);
    EXPECT_EQ(model().placedCount(), 6);

    model().setTemplate(PageTemplate::Grid4, 2); // three more
    finishFilling();
    EXPECT_EQ(model().placedCount(), 9);
    model().setTemplate(PageTemplate::HeroTopThree, 1);
    finishFilling();
    EXPECT_EQ(pages().at(1).size(), 4) << "the next page can spare three";
    EXPECT_EQ(pages().at(2).size(), 1);
    EXPECT_EQ(model().placedCount(), 9);
    model().setTemplate(PageTemplate::Title, 0);
    EXPECT_EQ(pages().first(), QList<qint64>{});
    EXPECT_EQ(model().book()->titlePage(0), QStringLiteral("The day"));
}

TEST_F(BookModelTest, SaysWhenNoPhotoIsLeftForALayout)
{
    m_store.removePhotos(m_album, {2, 3, 4, 5, 6, 7, 8, 9});
    open({page(PageTemplate::Single, {1})});
    const Book before = *model().book();
    model().setTemplate(PageTemplate::Grid4, 0);
    finishFilling();
    EXPECT_EQ(*model().book(), before);
    EXPECT_THAT(model().toast().toStdString(), testing::HasSubstr("“Grid of Four” on page 1"));
}

TEST_F(BookModelTest, AutoEditIsOneJobAtATime)
{
    open({page(PageTemplate::Single, {1})});
    QSignalSpy edits(m_books.get(), &BookModels::editsChanged);
    m_mayAnswer.acquire(100);
    model().autoEditAll();
    EXPECT_EQ(model().working(), QStringLiteral("Auto-editing 9 photo(s)…"));
    EXPECT_TRUE(eventually([this] { return model().working() == QStringLiteral("Auto-editing: 9 of 9 photos…"); }));
    model().removeAutoEdits();
    EXPECT_FALSE(model().beginWork(QStringLiteral("Planning")));
    m_mayAnswer.release(100);
    EXPECT_TRUE(eventually([this] { return model().working().isEmpty(); }));
    EXPECT_EQ(edits, (QList<QVariantList>{{m_album}}));
    EXPECT_THAT(model().toast().toStdString(), testing::HasSubstr("2 couldn't be read"));
    model().removeAutoEdits();
    EXPECT_TRUE(eventually([this] { return model().working().isEmpty(); }));
    EXPECT_EQ(edits.size(), 2);
}

TEST_F(BookModelTest, AutoEditReachesPhotosThatJoinedSinceTheBookWasOpen)
{
    open({page(PageTemplate::Single, {1})});
    m_store.addPhotos(m_album, {photo(50, 4.5)});
    m_mayAnswer.acquire(100);
    m_books->autoEditAll(m_album);
    EXPECT_TRUE(eventually([this] { return model().working() == QStringLiteral("Auto-editing: 10 of 10 photos…"); }));
    m_mayAnswer.release(100);
}

TEST_F(BookModelTest, WhateverIsDoneNoPhotoIsTwiceInTheBookOrLostAndTheStoreHasWhatIsShown)
{
    for (int id = 100; id < 130; ++id) {
        AlbumCandidate candidate;
        candidate.photo = photo(id, (id - 100) / 3.0 + 0.1, id % 3 ? 1.5 : 0.67);
        m_library.append(candidate);
    }
    open({page(PageTemplate::Single, {1}, 0), page(PageTemplate::TwoRows, {2, 3}, 0), page(PageTemplate::Title, {}, 1),
          page(PageTemplate::Grid4, {4, 5, 6, 7}, 1)});
    std::mt19937 random(20);
    const auto below = [&random](int end) { return end > 0 ? int(random() % unsigned(end)) : 0; };
    for (int step = 0; step < 400; ++step) {
        const QList<qint64> album = ids(model().photos().ordered());
        const int page = below(model().pageCount() + 1);
        const SlotRef place{page, below(4)};
        const QList<qint64> placed = model().book()->placed();
        const int choice = below(9);
        const bool mayLose = choice <= 3;
        switch (choice) {
        case 0:
            model().clear(place);
            break;
        case 1:
            model().setTemplate(PageTemplates::all().at(below(12)), page);
            break;
        case 2:
            model().removeSpread(page);
            break;
        case 3:
            model().place(album.at(below(int(album.size()))), place);
            break;
        case 4:
            model().place(placed.value(below(int(placed.size()))), place);
            break; // moves or swaps
        case 5:
            model().setZoom(place, 1 + below(4));
            break;
        case 6:
            if (model().pageCount() < 20)
                model().addPages(page);
            break;
        case 7:
            model().setFormat(BookFormat(below(5)));
            break;
        default:
            finishFilling();
        }
        const QList<qint64> now = model().book()->placed();
        ASSERT_EQ(model().placedCount(), now.size()) << "a photo is there twice after step " << step;
        ASSERT_THAT(ids(model().photos().ordered()), IsSupersetOf(album));
        if (!mayLose) {
            ASSERT_THAT(now, IsSupersetOf(placed)) << step;
        }
        for (const BookPage &page : model().book()->pages)
            ASSERT_EQ(page.slots.size(), PageTemplates::photoCount(page.layout));
    }
    finishFilling();
    EXPECT_GT(model().photoCount(), 9) << "the library was asked";
    EXPECT_EQ(storedBook(), *model().book());
    EXPECT_THAT(storedPhotos(), testing::UnorderedElementsAreArray(ids(model().photos().ordered())));
}
