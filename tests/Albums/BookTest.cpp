#include "Albums/Book.h"

#include <gtest/gtest.h>

namespace
{
BookPage page(PageTemplate layout, std::optional<int> chapter = {})
{
    BookPage page;
    page.layout = layout;
    page.chapter = chapter;
    return page;
}
} // namespace

TEST(Book, PairsThePagesThatFaceEachOther)
{
    using Spreads = QList<Book::Spread>;
    const QList<Spreads> wanted = {{}, {{{}, 0}}, {{{}, 0}, {1, {}}}, {{{}, 0}, {1, 2}}, {{{}, 0}, {1, 2}, {3, {}}}};
    Book book;
    for (const Spreads &spreads : wanted) {
        EXPECT_EQ(book.spreads(), spreads) << book.pages.size();
        book.pages.append(BookPage());
    }
}

TEST(Book, AnnouncesAChapterOnItsFirstPageWithPhotosOrOnItsTitlePage)
{
    Book book;
    book.chapters = {{QStringLiteral("Spring")}, {QStringLiteral("Summer")}};
    book.pages = {page(PageTemplate::Single), page(PageTemplate::Title, 1), page(PageTemplate::Grid4, 1),
                  page(PageTemplate::Single, 1), page(PageTemplate::Single, 5)};
    for (const auto style : {std::optional<ChapterStyle>(), std::optional(ChapterStyle::TitlePage),
                             std::optional(ChapterStyle::Caption)}) {
        book.chapterStyle = style;
        const bool hasCaptions = style == ChapterStyle::Caption;
        for (int at = -1; at <= book.pages.size(); ++at) {
            EXPECT_EQ(book.caption(at).value_or(QString()),
                      hasCaptions && at == 2 ? QStringLiteral("Summer") : QString());
            EXPECT_EQ(book.titlePage(at).value_or(QString()), at == 1 ? QStringLiteral("Summer") : QString());
        }
    }
}

TEST(Book, ListsPlacedPhotosInReadingOrderWithoutTheCover)
{
    Book book;
    book.cover = BookSlot{9};
    book.pages = {page(PageTemplate::TwoRows), page(PageTemplate::Title), page(PageTemplate::TwoRows)};
    book.pages[0].slots = {BookSlot{3}, std::nullopt};
    book.pages[2].slots = {BookSlot{1}, BookSlot{3}};
    EXPECT_EQ(book.placed(), (QList<qint64>{3, 1, 3}));
}
