#include "Albums/AutoFill.h"

#include "Albums/AlbumStore.h"
#include "Albums/BookModel.h"
#include "Albums/BookModels.h"
#include "PhotoCatalog.h"

#include <QSignalSpy>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
class AutoFillTest : public PhotoCatalog
{
protected:
    void SetUp() override
    {
        PhotoCatalog::SetUp();
        for (int i = 1; i <= 30; ++i)
            add({.id = i, .captured = 20000.0 * i});
        m_store = std::make_unique<AlbumStore>(m_drives.home(), AlbumStore::Places());
        m_books = std::make_unique<BookModels>(BookServices{.store = m_store.get()});
        m_autoFill = std::make_unique<AutoFill>(
            AutoFill::Services{m_store.get(), m_books.get(), m_drives.home(), [this] { return m_drives.mounts(); }});
    }
    // The album, or nothing and the reason why there is none.
    std::optional<qint64> run(std::optional<qint64> album, const AlbumBrief &brief)
    {
        QSignalSpy finished(m_autoFill.get(), &AutoFill::finished);
        QSignalSpy failed(m_autoFill.get(), &AutoFill::failed);
        m_autoFill->run(album, QStringLiteral("Lake"), brief);
        EXPECT_TRUE(eventually([&] { return !m_autoFill->isWorking(); }));
        EXPECT_EQ(finished.size() + failed.size(), 1);
        return finished.isEmpty() ? std::nullopt : std::optional(finished.first().first().toLongLong());
    }
    template <typename T>
    T stored(qint64 album, void (AlbumStore::*read)(qint64, AlbumStore::Answer<T>))
    {
        std::optional<Result<T>> answer;
        (m_store.get()->*read)(album, [&](const Result<T> &found) { answer = found; });
        EXPECT_TRUE(eventually([&] { return answer.has_value(); }) && *answer);
        return **answer;
    }
    int albums()
    {
        stored(0, &AlbumStore::photos); // what was asked for before has happened
        QCoreApplication::processEvents();
        return m_store->count();
    }

    std::unique_ptr<AlbumStore> m_store;
    std::unique_ptr<BookModels> m_books;
    std::unique_ptr<AutoFill> m_autoFill;
};
} // namespace

TEST_F(AutoFillTest, MakesAnAlbumWithItsBook)
{
    const AlbumBrief brief{.from = 0, .to = 400000, .pages = 20};
    const auto album = run({}, brief);
    ASSERT_TRUE(album);
    EXPECT_EQ(stored(*album, &AlbumStore::photos).size(), 19);
    EXPECT_EQ(stored(*album, &AlbumStore::brief), brief);
    const auto book = stored(*album, &AlbumStore::book);
    ASSERT_TRUE(book);
    EXPECT_EQ(book->title, QStringLiteral("Lake"));
    const BookModel *const model = m_books->of(*album);
    EXPECT_EQ(model->book(), book);
    EXPECT_FALSE(model->notes().isEmpty());
    EXPECT_TRUE(model->working().isEmpty());

    ASSERT_EQ(run(album, {.from = 400000, .pages = 20}), album);
    EXPECT_EQ(stored(*album, &AlbumStore::photos).size(), 11);
    EXPECT_EQ(albums(), 1);
}

TEST_F(AutoFillTest, AnotherPlanKeepsWhatWasMadeByHand)
{
    const AlbumBrief brief{.from = 0, .pages = 20};
    const auto album = run({}, brief);
    ASSERT_TRUE(album);
    BookModel &model = *m_books->of(*album);
    const qint64 cover = model.book()->cover->fileID == 7 ? 8 : 7;
    model.setCover(cover);
    model.removeSpread(3);
    model.setZoom({5, 0}, 2);
    const Book handmade = *model.book();
    ASSERT_EQ(run(album, brief), album);
    EXPECT_EQ(model.pageCount(), 20);
    EXPECT_EQ(model.book()->cover, BookSlot{cover});
    EXPECT_EQ(stored(*album, &AlbumStore::book), model.book());
    ASSERT_TRUE(eventually([&] { return model.hasFormerBook(); }));
    ASSERT_EQ(run(album, brief), album);
    EXPECT_EQ(model.book()->cover, BookSlot{cover}) << "also the second time";
    model.bringBackBook();
    ASSERT_TRUE(eventually([&] { return model.book() == handmade; }));
    EXPECT_TRUE(model.working().isEmpty());
}

TEST_F(AutoFillTest, ThePlannedBookStaysWhateverChangesTheOneBeforeMeanwhile)
{
    const auto album = run({}, {.from = 0});
    ASSERT_TRUE(album);
    BookModel &model = *m_books->of(*album);
    m_autoFill->run(album, QStringLiteral("Lake"), {.from = 200000, .pages = 20});
    for (int change = 1; m_autoFill->isWorking(); ++change) {
        model.setTitle(QString::number(change));
        QTest::qWait(3);
    }
    EXPECT_EQ(model.pageCount(), 20);
    EXPECT_EQ(stored(*album, &AlbumStore::book), model.book());
}

TEST_F(AutoFillTest, PhotosOfTheUserStayWhenTheirFolderLeftTheLibrary)
{
    const auto album = run({}, {.from = 0, .to = 200000});
    ASSERT_TRUE(album);
    const QString there = folder() + QStringLiteral("/there.jpg"), gone = folder() + QStringLiteral("/gone.jpg");
    ASSERT_TRUE(Files::writeAtomically(there, "photo"));
    m_store->addPhotos(*album, {{.id = 98, .path = there, .manual = true}, {.id = 99, .path = gone, .manual = true}});
    ASSERT_EQ(run(album, {.from = 0, .to = 200000}), album);
    QStringList paths;
    for (const AlbumPhoto &photo : stored(*album, &AlbumStore::photos))
        paths << photo.path;
    EXPECT_THAT(paths, testing::Contains(there));
    EXPECT_THAT(paths, testing::Not(testing::Contains(gone)));
    EXPECT_TRUE(m_books->of(*album)->book()->placed().contains(98));
}

TEST_F(AutoFillTest, ABriefWithoutPhotosChangesNoAlbum)
{
    const auto album = run({}, {.from = 0});
    ASSERT_TRUE(album);
    const auto book = stored(*album, &AlbumStore::book);
    ASSERT_EQ(run(album, {.from = 1e9}), album);
    EXPECT_EQ(stored(*album, &AlbumStore::book), book);
    EXPECT_EQ(m_books->of(*album)->notes(), QStringList{QStringLiteral("No photos match the brief.")});

    const auto empty = run({}, {.from = 1e9});
    ASSERT_TRUE(empty);
    EXPECT_EQ(stored(*empty, &AlbumStore::brief), (AlbumBrief{.from = 1e9}));
    EXPECT_EQ(stored(*empty, &AlbumStore::book), std::nullopt);
}

TEST_F(AutoFillTest, StoppingLeavesEverythingAsItWas)
{
    const auto album = run({}, {.from = 0});
    ASSERT_TRUE(album);
    const auto book = stored(*album, &AlbumStore::book);
    QSignalSpy finished(m_autoFill.get(), &AutoFill::finished);
    for (const std::optional<qint64> each : {album, std::optional<qint64>()}) {
        m_autoFill->run(each, QStringLiteral("Other"), {.from = 400000});
        EXPECT_TRUE(m_autoFill->isWorking());
        m_autoFill->cancel();
        EXPECT_FALSE(m_autoFill->isWorking());
        QTest::qWait(50);
    }
    EXPECT_EQ(stored(*album, &AlbumStore::book), book);
    EXPECT_EQ(albums(), 1);
    EXPECT_EQ(m_store->album(*album)->name, QStringLiteral("Lake"));
    EXPECT_TRUE(m_books->of(*album)->working().isEmpty());
    EXPECT_TRUE(finished.isEmpty());
}

TEST_F(AutoFillTest, WhatCannotBeReadIsNoEmptyCatalog)
{
    const auto album = run({}, {.from = 0});
    ASSERT_TRUE(album);
    ASSERT_TRUE(Files::writeAtomically(FileNames::join(m_drives.home(), QStringLiteral("people.db")), "no database"));
    EXPECT_EQ(run(album, {.people = {1}}), std::nullopt);
    EXPECT_EQ(run({}, {.people = {1}}), std::nullopt);
    EXPECT_EQ(stored(*album, &AlbumStore::photos).size(), 30);
    EXPECT_EQ(albums(), 1);

    ASSERT_TRUE(m_books->of(*album)->beginWork(QStringLiteral("Editing…")));
    EXPECT_EQ(run(album, {.from = 0}), std::nullopt) << "two jobs on one album";
}
