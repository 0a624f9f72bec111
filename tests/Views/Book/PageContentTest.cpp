#include "Views/Book/PageContent.h"

#include "Albums/BookFormats.h"
#include "Albums/Print/PrintLayout.h"
#include "OpenedBook.h"

#include <QSignalSpy>

namespace
{
constexpr double Near = 0.02; // points

void expectSame(const QRectF &inches, const QRectF &printed, const PrintedPage &page)
{
    const QRectF points(page.trim.topLeft() + inches.topLeft() * 72, inches.size() * 72);
    EXPECT_NEAR(points.left(), printed.left(), Near);
    EXPECT_NEAR(points.top(), printed.top(), Near);
    EXPECT_NEAR(points.right(), printed.right(), Near);
    EXPECT_NEAR(points.bottom(), printed.bottom(), Near);
}
} // namespace

TEST(PageContentTest, EverythingStandsWhereItWillBePrinted)
{
    OpenedBook opened;
    BookModel &model = opened.model();
    model.load();
    ASSERT_TRUE(eventually([&] { return model.hasBook(); }));
    QHash<qint64, AlbumPhoto> photos;
    for (const AlbumPhoto &photo : model.photos().ordered())
        photos.insert(photo.id, photo);
    PageContent content;
    content.setModel(&model);
    for (const BookFormat format : BookFormats::all()) {
        for (const PageTemplate layout : PageTemplates::photoLayouts()) {
            // A page on each side, the second with a caption.
            Book book{.format = format,
                      .chapters = QList<BookChapter>{{QStringLiteral("Sea")}},
                      .chapterStyle = ChapterStyle::Caption};
            for (int page = 0; page < 2; ++page) {
                book.pages.append({.layout = layout, .chapter = page == 0 ? std::nullopt : std::optional(0)});
                for (int i = 0; i < PageTemplates::photoCount(layout); ++i)
                    book.pages.last().slots.append(BookSlot{1 + i});
            }
            model.change(book);
            const QList<PrintedPage> printed = PrintLayout::pages(book, photos);
            for (int page = 0; page < 2; ++page) {
                SCOPED_TRACE(QStringLiteral("%1, %2, page %3")
                                 .arg(BookFormats::title(format), PageTemplates::title(layout))
                                 .arg(page)
                                 .toStdString());
                content.setPage(page);
                ASSERT_EQ(content.areas().size(), printed[page].photos.size());
                for (int i = 0; i < content.areas().size(); ++i)
                    expectSame(content.areas()[i].toRectF(), printed[page].photos[i].area, printed[page]);
                ASSERT_EQ(content.caption().isEmpty(), printed[page].lines.isEmpty());
                if (page == 1)
                    expectSame(content.captionArea(), printed[page].lines.first().area, printed[page]);
            }
        }
    }
}

TEST(PageContentTest, ChangesElsewhereInTheBookLeaveAPageAlone)
{
    OpenedBook opened;
    BookModel &model = opened.model();
    model.load();
    ASSERT_TRUE(eventually([&] { return model.hasBook(); }));
    PageContent content;
    content.setModel(&model);
    content.setPage(1);
    const QSignalSpy changed(&content, &PageContent::changed);
    model.place(9, {3, 0});
    EXPECT_TRUE(changed.isEmpty());
    model.place(10, {1, 0});
    EXPECT_EQ(changed.size(), 1);
    EXPECT_EQ(content.placeAt(0, 0), -1) << "the margin";
    const QRectF second = content.places()[1].toRectF();
    EXPECT_EQ(content.placeAt(second.left(), second.top()), 1);
    EXPECT_EQ(content.placeAt(second.right(), second.top()), -1);
}
