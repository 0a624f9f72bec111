/*
 * Tests the large view of a single photo: zooming, dragging, paging with the wheel, deciding by
 * buttons and the crop tool's bar. The fixture writes JPEGs whose pixels tell their place, opens
 * them with the loupe on and waits until the picture is loaded. Input goes through the window as
 * real events, and results are read from the frame of the LoupeSurface, the selection or a grab of
 * the window.
 */
#include "Images/ImageDecoder.h"
#include "Library/Decisions/Decisions.h"
#include "Library/PhotoEdits/PhotoEdits.h"
#include "Library/Shown/Selection.h"
#include "Library/Shown/ViewState.h"
#include "Library/Shown/VisiblePhotos.h"
#include "Platform/Image/Raster.h"
#include "Support/PhotoFolder.h"
#include "Support/Screen.h"
#include "Views/Shared/LoupeSurface.h"
#include "Views/Shared/PhotoImage.h"

#include <QColorSpace>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
// No two places of it look alike.
QByteArray colourful(const QSize &size)
{
    QImage image(size, QImage::Format_RGB32);
    for (int y = 0; y < size.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(image.scanLine(y));
        // Red grows to the right and green downwards, while blue switches between 0 and 200 in
        // squares of 16 pixels: at (16, 0) it is (1 + 0) % 2 * 200 = 200.
        for (int x = 0; x < size.width(); ++x)
            line[x] = qRgb(x * 255 / size.width(), y * 255 / size.height(), (x / 16 + y / 16) % 2 * 200);
    }
    return PhotoFiles::jpeg(image);
}

// Searches depth first, the item itself before its children, and gives null when no tip matches.
// Buttons are found by what they tell the user.
const QQuickItem *itemWithTip(const QQuickItem *root, const QString &tip)
{
    if (root->property("tip") == tip)
        return root;
    for (const QQuickItem *child : root->childItems()) {
        if (const QQuickItem *found = itemWithTip(child, tip))
            return found;
    }
    return nullptr;
}

class LoupeTest : public testing::Test
{
protected:
    // The loupe is turned on in the view state before the item is created, and the surface is
    // looked up afterwards, as it exists only inside that item.
    void show(int photos, const QSize &size)
    {
        folder = std::make_unique<PhotoFolder>(0);
        for (int i = 0; i < photos; ++i)
            folder->add(QStringLiteral("%1.jpg").arg(i), colourful(size));
        screen.open(folder->path());
        view()->setLoupe(true);
        loupe = screen.show(QStringLiteral("Loupe {}"));
        image = screen.find<LoupeSurface>();
        waitForPicture();
    }
    void waitForPicture()
    {
        // The picture is loaded in the background, so neither the frame nor the pixels are final
        // until it reports so.
        const auto *picture = image->findChild<PhotoImage *>();
        ASSERT_TRUE(eventually([&] { return picture->isLoaded(); }));
        screen.settle();
    }
    void click(const QPoint &point)
    {
        QTest::mouseClick(screen.window(), Qt::LeftButton, {}, point);
        screen.settle();
    }
    void wheel(const QPoint &point, int notches)
    {
        // One notch of a wheel counts as 120 in Qt's angle units; a negative number turns the
        // wheel towards the user.
        QWheelEvent event(point, screen.window()->mapToGlobal(point), {}, {0, notches * 120}, {}, {}, Qt::NoScrollPhase,
                          false);
        QCoreApplication::sendEvent(screen.window(), &event);
        screen.settle();
    }
    ViewState *view() { return screen.library()->view(); }
    int selected() { return screen.library()->selection()->index(); }

    Screen screen;
    std::unique_ptr<PhotoFolder> folder;
    QQuickItem *loupe = nullptr;
    LoupeSurface *image = nullptr;
};
} // namespace

TEST_F(LoupeTest, AClickShowsRealPixelsAroundThePointer)
{
    show(1, {2400, 1800});
    const QPoint pointer(420, 260);
    // The pointer's place as a share of the photo's frame. Equal shares before and after the click
    // mean that the same spot of the photo stays under the pointer.
    const auto share = [&] {
        return QPointF((pointer.x() - image->frame().x()) / image->frame().width(),
                       (pointer.y() - image->frame().y()) / image->frame().height());
    };
    const QPointF before = share();
    click(pointer);
    ASSERT_TRUE(image->isZoomed());
    // The frame is as large as the photo in pixels, so one photo pixel takes one unit on screen.
    EXPECT_EQ(image->frame().size(), QSizeF(2400, 1800));
    EXPECT_NEAR(share().x(), before.x(), 0.001);
    EXPECT_NEAR(share().y(), before.y(), 0.001);

    waitForPicture();
    const QRect part(pointer - QPoint(150, 100), QSize(300, 200));
    const QImage photo = Raster::inSrgb(ImageDecoder::image(screen.library()->selection()->photo().path, 5000));
    // Moves the part from window to photo coordinates. It starts at (270, 160) in the window; with
    // the frame at (-800, -500) that would be (1070, 660) in the photo.
    const QImage expected = photo.copy(part.translated(-image->frame().topLeft().toPoint()));
    // Brings both images to the same format without a colour space, so that the comparison rests
    // on the pixels alone.
    const auto pixels = [](QImage picture) {
        picture.convertTo(QImage::Format_RGB32);
        picture.setColorSpace({});
        return picture;
    };
    EXPECT_EQ(pixels(screen.window()->grabWindow().copy(part)), pixels(expected));

    click(pointer);
    EXPECT_FALSE(image->isZoomed());
    // Were it taken as two clicks, the second would undo the zoom of the first.
    QTest::mouseDClick(screen.window(), Qt::LeftButton, {}, pointer);
    EXPECT_TRUE(image->isZoomed()) << "a double click counts as one";
}

TEST_F(LoupeTest, APhotoThatAnotherProgramCropsHasItsNewSize)
{
    show(1, {2400, 1800});
    click({500, 300});
    ASSERT_EQ(image->frame().size(), QSizeF(2400, 1800));
    folder->add(QStringLiteral("0.jpg"), colourful({2000, 1200}));
    // Drops what is cached for the path, so the new file is read. The zoom stays on, and the frame
    // takes the new size once it is known.
    screen.pictures()->invalidate(screen.library()->selection()->photo().path);
    EXPECT_TRUE(image->isZoomed());
    EXPECT_TRUE(eventually([&] { return image->frame().size() == QSizeF(2000, 1200); }));
}

TEST_F(LoupeTest, ADragMovesTheZoomedPhotoAsFarAsItsEdges)
{
    show(2, {2400, 1800});
    click({500, 300});
    const QPointF start = image->frame().topLeft();
    // Moves in two steps, as a real drag sends positions on its way before the button is let go.
    const auto drag = [&](const QPoint &by) {
        QTest::mousePress(screen.window(), Qt::LeftButton, {}, {500, 300});
        QTest::mouseMove(screen.window(), QPoint(500, 300) + by / 2);
        QTest::mouseMove(screen.window(), QPoint(500, 300) + by);
        QTest::mouseRelease(screen.window(), Qt::LeftButton, {}, QPoint(500, 300) + by);
        screen.settle();
    };
    drag({-80, 44});
    EXPECT_EQ(image->frame().topLeft(), start + QPointF(-80, 44));
    // Three pulls add up to 1470 by 870, more than lies hidden to the left and above. The photo
    // has to stop with its corner at the window's corner.
    drag({490, 290});
    drag({490, 290});
    drag({490, 290});
    EXPECT_EQ(image->frame().topLeft(), QPointF(0, 0));
    EXPECT_TRUE(image->isZoomed()) << "a drag is no click";

    const QRectF place = image->frame();
    screen.library()->selection()->move(1);
    screen.settle();
    EXPECT_EQ(image->frame(), place) << "the next shot shows the same spot";
}

// Over the photo a notch down goes one photo on and a notch up one back. At a height of 650 the
// pointer is over the strip, and the selection stays.
TEST_F(LoupeTest, TheWheelPagesAndOverTheStripItScrolls)
{
    show(40, {60, 40});
    wheel({500, 200}, -1);
    wheel({500, 200}, -1);
    EXPECT_EQ(selected(), 2);
    wheel({500, 200}, 1);
    EXPECT_EQ(selected(), 1);
    wheel({500, 650}, -2);
    EXPECT_EQ(selected(), 1);
}

TEST_F(LoupeTest, DecidesAboutThePhotoOnShow)
{
    show(3, {60, 40});
    const auto press = [&](const char *name) {
        const QQuickItem *button = itemWithTip(loupe, QLatin1String(name));
        ASSERT_TRUE(button) << name;
        click(button->mapToScene(button->boundingRect().center()).toPoint());
    };
    press("Pick");
    EXPECT_EQ(screen.library()->selection()->photo().flag, Flag::Pick);
    press("Reject");
    EXPECT_EQ(screen.library()->selection()->photo().flag, Flag::Reject);
    // A second press of the same button takes the flag off again.
    press("Reject");
    EXPECT_EQ(screen.library()->selection()->photo().flag, std::nullopt);
    EXPECT_EQ(selected(), 0) << "stays on the photo";
}

// A photo 30,000 wide and 120 high, shown zoomed in windows down to nothing, must not upset the
// loupe. Nor may a file that stops being a photo, and when the filter leaves no photo the surface
// hides.
TEST_F(LoupeTest, AnyPhotoAnyWindow)
{
    show(1, {30000, 120});
    click({500, 290});
    waitForPicture();
    for (const QSize &size : {QSize(20, 20), QSize(1, 300), QSize(0, 0), QSize(1000, 700)}) {
        loupe->setSize(size);
        screen.settle();
    }
    folder->add(QStringLiteral("0.jpg"), "no photo any more");
    screen.pictures()->invalidate(screen.library()->selection()->photo().path);
    screen.settle();
    screen.library()->visible()->setFilter(Filter::Picked);
    screen.settle();
    EXPECT_FALSE(image->isVisible());
}

TEST_F(LoupeTest, TheBarOfTheCropToolCoversNoEdgeOfThePhoto)
{
    // Higher than wide, so in a wide window the height limits the photo and its lower edge comes
    // as near to the bar as it can.
    show(1, {600, 800});
    screen.library()->edits()->setEnabled(true);
    screen.editor()->crop()->setActive(true);
    const QQuickItem *button = nullptr;
    // The button appears some time after the tool is switched on, so the search is repeated until
    // it finds one.
    ASSERT_TRUE(eventually([&] { return (button = itemWithTip(loupe, QStringLiteral("Reset Crop"))) != nullptr; }));
    screen.settle();
    // Compares the button's upper edge with the photo's lower edge in scene coordinates, since the
    // two items have different parents.
    EXPECT_GT(button->mapToScene({}).y(), image->mapToScene(image->frame().bottomLeft()).y());
}
