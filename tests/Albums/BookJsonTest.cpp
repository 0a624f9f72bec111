#include "Albums/BookJson.h"

#include <gtest/gtest.h>
#include <limits>

namespace
{
const QString pageID = QStringLiteral("0F8FAD5B-D9CB-469F-A165-70867728950E");

QString bookWith(const QString &pages, const QString &more = {})
{
    return QStringLiteral(R"({"format":"smallSquare","pages":[%1]%2,"title":"Anna"})").arg(pages, more);
}
QString pageWith(const QString &layout, const QString &slots)
{
    return QStringLiteral(R"({"id":"%1","slots":[%2],"template":"%3"})").arg(pageID, slots, layout);
}

Book fullBook()
{
    Book book;
    book.title = QStringLiteral("Anna’s \"year\"");
    book.format = BookFormat::LargeSquare;
    book.cover = BookSlot{(qint64(1) << 60) + 1, 1.25, 0.1, 0.9};
    book.chapters = {{QStringLiteral("Undated")}, {QStringLiteral("May"), 1e9 + 0.25, 1.1e9}};
    book.chapterStyle = ChapterStyle::Caption;
    book.pages.resize(2);
    book.pages[0].layout = PageTemplate::Title;
    book.pages[0].chapter = 1;
    book.pages[1].layout = PageTemplate::HeroTopTwo;
    book.pages[1].slots = {BookSlot{5}, std::nullopt, BookSlot{6, 4, 0.5}};
    return book;
}
} // namespace

TEST(BookJson, KeepsABookAsItIs)
{
    const Book book = fullBook();
    const auto text = BookJson::json(book);
    ASSERT_TRUE(text);
    EXPECT_EQ(BookJson::readBook(*text), book);
}

TEST(BookJson, KeepsABriefAsItIs)
{
    for (const AlbumBrief &brief : {AlbumBrief(), AlbumBrief{{3, 4},
                                                             true,
                                                             1e9,
                                                             1.5e9,
                                                             60,
                                                             BookFormat::LargeLandscape,
                                                             Density::Full,
                                                             true,
                                                             ChapterMode::Event,
                                                             ChapterStyle::TitlePage}}) {
        const auto text = BookJson::json(brief);
        ASSERT_TRUE(text);
        EXPECT_EQ(BookJson::readBrief(*text), brief);
    }
    EXPECT_EQ(BookJson::json(AlbumBrief()),
              QStringLiteral(R"({"density":"balanced","format":"standardLandscape","newestFirst":false,"pages":40,)"
                             R"("people":[],"requireAll":false})"));
}

TEST(BookJson, WritesAnEmptyPlaceAndLeavesOutWhatIsAbsent)
{
    const QString text = bookWith(pageWith(QStringLiteral("twoRows"), QStringLiteral(R"(null,{"fileID":7,"zoom":1})")));
    const auto book = BookJson::readBook(text);
    ASSERT_TRUE(book);
    EXPECT_EQ(book->pages[0].slots, (QList<std::optional<BookSlot>>{std::nullopt, BookSlot{7}}));
    EXPECT_FALSE(book->chapters || book->cover);
    EXPECT_EQ(BookJson::json(*book), text);
}

TEST(BookJson, RefusesWhatItDoesNotUnderstand)
{
    const QString slot = QStringLiteral(R"({"fileID":7,"zoom":1})");
    const QString good = bookWith(pageWith(QStringLiteral("single"), slot));
    ASSERT_TRUE(BookJson::readBook(good));
    EXPECT_TRUE(BookJson::readBook(bookWith({}, QStringLiteral(R"(,"cover":null,"more":{"of":"this"})"))));
    const std::pair<const char *, const char *> faults[] = {
        {"smallSquare", "hugeSquare"},
        {"single", "grid9"},
        {"\"title\"", "\"name\""},
        {"\"Anna\"", "null"},
        {"\"zoom\":1", "\"zoom\":\"\""},
        {"\"fileID\":7", "\"fileID\":7.5"},
        {"0F8FAD5B-", "0F8FAD5B"},
        {"\"slots\"", "\"slot\""},
        {"}],", "},"},
    };
    for (const auto &[sound, broken] : faults) {
        QString text = good;
        ASSERT_TRUE(text.contains(QLatin1String(sound))) << sound;
        text.replace(QLatin1String(sound), QLatin1String(broken));
        EXPECT_FALSE(BookJson::readBook(text)) << qPrintable(text);
    }
    EXPECT_FALSE(BookJson::readBrief(
        QStringLiteral(R"({"format":"smallSquare","newestFirst":false,"pages":40,"people":[],"requireAll":false})")));
    for (const char *text : {"", "null", "[]", "{}", "\"book\""})
        EXPECT_FALSE(BookJson::readBook(QLatin1String(text))) << text;
}

TEST(BookJson, BringsNumbersIntoRange)
{
    const QString slots = QStringLiteral(R"({"fileID":7,"zoom":0.5,"focusX":-3},{"fileID":8,"zoom":99},null)");
    const auto book = BookJson::readBook(
        bookWith(pageWith(QStringLiteral("single"), slots) + u',' + pageWith(QStringLiteral("grid4"), slots),
                 QStringLiteral(R"(,"chapters":[{"title":"","from":9,"to":3}])")));
    ASSERT_TRUE(book);
    EXPECT_EQ(book->pages[0].slots, (QList<std::optional<BookSlot>>{BookSlot{7, 1, 0.0}}));
    EXPECT_EQ(book->pages[1].slots,
              (QList<std::optional<BookSlot>>{BookSlot{7, 1, 0.0}, BookSlot{8, 4}, std::nullopt, std::nullopt}));
    EXPECT_EQ(book->chapters->at(0), (BookChapter{{}, 3.0, 9.0}));

    const auto brief = BookJson::readBrief(
        QStringLiteral(R"({"density":"airy","format":"smallSquare","newestFirst":false,"pages":4000000000,"people":[],)"
                       R"("requireAll":false})"));
    ASSERT_TRUE(brief);
    EXPECT_EQ(brief->pages, AlbumBrief::mostPages);
}

TEST(BookJson, RefusesNumbersThatAreNotFinite)
{
    Book book = fullBook();
    book.pages[1].slots[0]->zoom = std::numeric_limits<double>::quiet_NaN();
    EXPECT_FALSE(BookJson::json(book));
    AlbumBrief brief;
    brief.from = std::numeric_limits<double>::infinity();
    EXPECT_FALSE(BookJson::json(brief));
}
