#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/UndoHistory.h"
#include "OpenedBook.h"
#include "Views/Book/BookPhoto.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{
class BookEditorTest : public testing::Test
{
protected:
    BookEditorTest()
    {
        book.screen.show(
            QStringLiteral("Item { BookEditor { id: editor; width: 900; height: parent.height; focus: true }"
                           " BookPanel { x: 900; width: 300; height: parent.height }"
                           " PhotoKeys { photos: editor; commands: Commands; screen: ViewState.Book } }"),
            {1200, 800});
        EXPECT_TRUE(eventually([this] { return model().hasBook(); }));
        book.screen.settle();
    }

    BookModel &model() { return book.model(); }
    QQuickWindow *window() { return book.screen.window(); }
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(window(), key, modifiers);
        book.screen.settle();
    }
    static void collect(const QQuickItem *root, const std::function<bool(QQuickItem *)> &fits,
                        QList<QQuickItem *> &found)
    {
        for (QQuickItem *child : root->childItems()) {
            if (!child->isVisible())
                continue;
            if (fits(child))
                found.append(child);
            collect(child, fits, found);
        }
    }
    QList<QQuickItem *> all(const std::function<bool(QQuickItem *)> &fits)
    {
        QList<QQuickItem *> found;
        collect(window()->contentItem(), fits, found);
        return found;
    }
    // A place of the open spread, or a photo that waits beside it.
    QPoint place(SlotRef ref)
    {
        const auto items = all([&](const QQuickItem *item) { return item->property("ref").value<SlotRef>() == ref; });
        return items.isEmpty() ? QPoint() : middle(items.first());
    }
    QPoint waiting(qint64 photo)
    {
        const auto items = all([&](const QQuickItem *item) {
            return item->property("inTray").toBool() && item->property("photo").value<BookPhoto>().fileID == photo;
        });
        return items.isEmpty() ? QPoint() : middle(items.first());
    }
    static QPoint middle(const QQuickItem *item) { return item->mapToScene(item->boundingRect().center()).toPoint(); }
    void drag(QPoint from, QPoint to)
    {
        ASSERT_FALSE(from.isNull() || to.isNull());
        QTest::mousePress(window(), Qt::LeftButton, {}, from);
        for (int i = 1; i <= 8; ++i)
            QTest::mouseMove(window(), from + (to - from) * i / 8);
        book.screen.settle();
        QTest::mouseRelease(window(), Qt::LeftButton, {}, to);
        book.screen.settle();
    }

    OpenedBook book;
};
} // namespace

TEST_F(BookEditorTest, KeysTurnThePagesAndWorkOnTheirPhotos)
{
    press(Qt::Key_Left);
    EXPECT_EQ(model().spread(), 0) << "the first";
    press(Qt::Key_Right);
    press(Qt::Key_Tab);
    EXPECT_EQ(model().selectedSlot(), (SlotRef{1, 0}));
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    EXPECT_EQ(model().selectedSlot(), (SlotRef{1, 0})) << "around: the page beside it has only a title";
    press(Qt::Key_Backtab, Qt::ShiftModifier);
    EXPECT_EQ(model().selectedSlot(), (SlotRef{1, 1}));
    press(Qt::Key_Left);
    press(Qt::Key_Delete);
    EXPECT_THAT(book.on(1), ElementsAre(2, 3)) << "nobody sees it: the first press turns there";
    EXPECT_EQ(model().spread(), 1);
    press(Qt::Key_Delete);
    EXPECT_THAT(book.on(1), ElementsAre(2));
    EXPECT_FALSE(model().selectedSlot().isValid());
    press(Qt::Key_Delete);
    EXPECT_THAT(book.on(1), ElementsAre(2)) << "nothing is selected";
    press(Qt::Key_Right);
    press(Qt::Key_Right);
    press(Qt::Key_Right);
    EXPECT_EQ(model().spread(), 2) << "the last";
}

TEST_F(BookEditorTest, TheKeyboardReachesPhotosLayoutsAndCrop)
{
    press(Qt::Key_Right);
    press(Qt::Key_Up);
    press(Qt::Key_Escape);
    press(Qt::Key_Left);
    EXPECT_EQ(model().spread(), 0) << "the arrows are the pages' again";
    press(Qt::Key_Right);
    press(Qt::Key_Tab); // the first place of the spread
    press(Qt::Key_Up);
    press(Qt::Key_Right); // from the first photo that waits to the second
    press(Qt::Key_Return);
    EXPECT_THAT(book.on(1), ElementsAre(8, 3));
    EXPECT_EQ(model().spread(), 1);

    press(Qt::Key_C);
    const QPointF before = BookPhoto(*model().photos().find(8), *model().slot({1, 0})).focus;
    press(Qt::Key_Right);
    EXPECT_GT(BookPhoto(*model().photos().find(8), *model().slot({1, 0})).focus.x(), before.x());
    EXPECT_EQ(model().spread(), 1) << "the arrow belongs to the crop";
    press(Qt::Key_Escape);

    press(Qt::Key_L);
    press(Qt::Key_Tab); // the layout after the present one
    press(Qt::Key_Space);
    EXPECT_EQ(model().book()->pages[1].layout, PageTemplate::TwoRows);
}

TEST_F(BookEditorTest, PhotosAreDraggedOntoPagesAndBetweenThem)
{
    press(Qt::Key_Right);
    drag(waiting(8), place({1, 0}));
    EXPECT_THAT(book.on(1), ElementsAre(8, 3));
    EXPECT_EQ(model().selectedSlot(), (SlotRef{1, 0}));
    drag(place({1, 0}), place({1, 1}));
    EXPECT_THAT(book.on(1), ElementsAre(3, 8)) << "they change places";
    drag(place({1, 0}), {450, 5});
    EXPECT_THAT(book.on(1), ElementsAre(3, 8)) << "nothing takes it there";
    EXPECT_FALSE(model().dropTarget().isValid());
}

TEST_F(BookEditorTest, ATitleCountsWithoutReturn)
{
    press(Qt::Key_Right);
    const auto fields = all([](const QQuickItem *item) { return item->inherits("QQuickTextField"); });
    ASSERT_EQ(fields.size(), 2);
    QTest::mouseClick(window(), Qt::LeftButton, {}, middle(fields[0]));
    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_X);
    QTest::mouseClick(window(), Qt::LeftButton, {}, middle(fields[1]));
    EXPECT_EQ(model().title(), "x");
    // The chapter of the page beside it: what was typed belongs to the one before.
    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_Y);
    model().setCurrentPage(1);
    book.screen.settle();
    EXPECT_EQ(model().book()->chapters->at(1).title, "y");
    EXPECT_EQ(model().book()->chapters->at(0).title, "Sea");
}

TEST_F(BookEditorTest, APhotoThatComesOffAPageWaitsBesideTheBook)
{
    model().clear({0, 0}); // another one leaves the others for its place
    const auto isThere = [this] {
        const auto items = all([](const QQuickItem *item) {
            return item->property("inTray").toBool() && item->property("photo").value<BookPhoto>().fileID == 1;
        });
        return items.size() == 1 && items.first()->opacity() == 1;
    };
    EXPECT_TRUE(eventually([&] { return model().filling().isEmpty() && !book.on(0).contains(0) && isThere(); }));
}

TEST_F(BookEditorTest, UndoLeadsToThePhotoThatItChanges)
{
    Library *library = book.screen.library();
    library->edits()->setEnabled(true);
    PhotoEdit edit;
    edit.depth = 0.5;
    ASSERT_NE(library->edits()->perform(QStringLiteral("Depth"), {{QStringLiteral("0001.jpg"), edit}}), 0);
    model().setSpread(2);
    library->undoHistory()->undo();
    EXPECT_EQ(model().spread(), 1);
    EXPECT_EQ(model().selectedSlot(), (SlotRef{1, 0}));
}
