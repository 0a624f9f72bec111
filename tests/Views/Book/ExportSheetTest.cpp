#include "Albums/Print/BookPrinting.h"
#include "Library/UserPrompts.h"
#include "OpenedBook.h"

namespace
{
struct Files : UserPrompts {
    void ask(const Question &, std::function<void(const Answer &)>) override {}
    void chooseFolder(const QString &, bool, std::function<void(const QString &)>) override {}
    void chooseNewFile(const QString &, const QString &name, std::function<void(const QString &)> chosen) override
    {
        chosen(folder.filePath(name));
    }
    QTemporaryDir folder;
};

class ExportSheetTest : public testing::Test
{
protected:
    ExportSheetTest()
    {
        Bridge::offer(book.screen.engine(), &printing);
        book.model().load();
        EXPECT_TRUE(eventually([this] { return book.model().hasBook(); }));
        // As the editor does it: the sheet is made in a window that is there.
        loader = book.screen.show(
            QStringLiteral("Loader { active: false; sourceComponent: Item { ExportSheet { model: Books.of(%1) } } }")
                .arg(book.album),
            {1000, 900});
        open();
    }
    void open()
    {
        loader->setProperty("active", true);
        EXPECT_TRUE(eventually([this] { return find(QStringLiteral("Done")); }));
        book.screen.settle();
    }

    // The item that shows this text, or begins with it.
    QQuickItem *find(const QString &text, QQuickItem *below = nullptr)
    {
        for (QQuickItem *item : (below ? below : book.screen.window()->contentItem())->childItems()) {
            if (!item->isVisible())
                continue;
            if (item->property("text").toString().startsWith(text))
                return item;
            if (QQuickItem *found = find(text, item))
                return found;
        }
        return nullptr;
    }
    void click(const QString &text)
    {
        QQuickItem *item = find(text);
        ASSERT_TRUE(item) << text.toStdString();
        QTest::mouseClick(book.screen.window(), Qt::LeftButton, {},
                          item->mapToScene(item->boundingRect().center()).toPoint());
        book.screen.settle();
    }
    void waitForOutcome(const QString &text)
    {
        EXPECT_TRUE(eventually([&] { return printing.outcome() == text; })) << printing.outcome().toStdString();
        book.screen.settle();
        EXPECT_TRUE(find(text));
    }

    Files files;
    BookPrinting printing{{}, &files};
    OpenedBook book;
    QQuickItem *loader = nullptr;
};
} // namespace

TEST_F(ExportSheetTest, SaysWhatWillBePrinted)
{
    EXPECT_TRUE(find(QStringLiteral("Standard Landscape, 10 × 8 in: 4 page(s), each 693 × 594 pt (trim 684 × 576 pt")));
    EXPECT_TRUE(find(QStringLiteral("Blurb needs an even number of pages, at least 20.")));
    EXPECT_FALSE(find(QStringLiteral("Check this size")));
    EXPECT_FALSE(find(QStringLiteral("1 empty")));
    EXPECT_TRUE(find(QStringLiteral("1390")));
    EXPECT_TRUE(eventually([this] { return find(QStringLiteral("Page 1: 0000.jpg prints at")); }));

    Book changed = *book.model().book();
    changed.format = BookFormat::SmallSquare;
    changed.pages[0].slots[0].reset();
    while (changed.pages.size() < 20)
        changed.pages.append(BookPage{.layout = PageTemplate::Title});
    book.model().change(changed);
    book.screen.settle();
    EXPECT_TRUE(find(QStringLiteral("Check this size")));
    EXPECT_TRUE(find(QStringLiteral("1 empty slot prints blank.")));
    EXPECT_FALSE(find(QStringLiteral("Blurb needs an even")));
}

TEST_F(ExportSheetTest, LooksWhereThePhotosAreNow)
{
    AlbumPhoto moved = book.model().photos().ordered().first();
    moved.path = QStringLiteral("/no/moved.jpg");
    book.store.addPhotos(book.album, {moved});
    loader->setProperty("active", false);
    open();
    EXPECT_TRUE(eventually([this] { return find(QStringLiteral("Page 1: moved.jpg couldn't be read")); }));
}

TEST_F(ExportSheetTest, WritesBothFiles)
{
    click(QStringLiteral("Export Pages…"));
    waitForOutcome(QStringLiteral("Pages exported to Summer – pages.pdf"));
    click(QStringLiteral("Export Cover…"));
    waitForOutcome(QStringLiteral("Cover exported to Summer – cover.pdf"));
    EXPECT_TRUE(QFile::exists(files.folder.filePath(QStringLiteral("Summer – pages.pdf"))));
    EXPECT_TRUE(QFile::exists(files.folder.filePath(QStringLiteral("Summer – cover.pdf"))));
}

TEST_F(ExportSheetTest, TakesOnlySizesForTheCover)
{
    QQuickItem *width = find(QStringLiteral("1390"));
    QQuickItem *spine = find(QStringLiteral("4"));
    QQuickItem *button = find(QStringLiteral("Export Cover…"));
    ASSERT_TRUE(width && spine && button);
    const std::pair<const char *, bool> widths[] = {{"1390.5", true},   {"0", false},      {"", false},
                                                    {"1390 pt", false}, {"1390,5", false}, {"1400", true}};
    for (const auto &[text, isSize] : widths) {
        width->setProperty("text", QString::fromLatin1(text));
        EXPECT_EQ(button->isEnabled(), isSize) << text;
    }
    const std::pair<const char *, bool> spines[] = {{"0", true}, {"x", false}, {"-3", false}, {"12.5", true}};
    for (const auto &[text, isSize] : spines) {
        spine->setProperty("text", QString::fromLatin1(text));
        EXPECT_EQ(button->isEnabled(), isSize) << text;
    }
}
