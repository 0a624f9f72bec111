/*
 * Follows an edit from the editor to the screen, while it is being made and once it is finished. A
 * test sets what the editor answers and emits its signal; the loupe surface then draws through the
 * same editor's renderer, and the grabbed window tells the result. The photo is one flat grey, so
 * its middle pixel is enough to tell the edits apart. Finished edits take another way, through
 * setEdit() on the screen's pictures.
 */
#include "Images/EditDrawing.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"
#include "Support/Screen.h"
#include "Views/Bridge/Bridge.h"
#include "Views/Shared/LivePhoto.h"
#include "Views/Shared/LoupeSurface.h"

#include <QTest>
#include <gmock/gmock.h>

namespace
{
// An editor that shows what the test says, and finishes pictures in the same way.
struct Editor : ShownEdits, EditDrawing {
    // The answer for whatever photo shown() is asked about. Setting it tells nobody; say() adds
    // the signal.
    ShownEdit now;
    EditRenderer drawing;

    ShownEdit shown(const Photo &) const override { return now; }
    EditRenderer *renderer() override { return &drawing; }
    Request findAreas(const QString &, Haste, std::function<void(bool)>) override { return {}; }
    Drawer drawer(const QString &, int, const PhotoEdit &edit, bool) override
    {
        // Holds its own copy of the edit, as the caller's may be gone when this runs; renderNow()
        // hands the picture straight back.
        return {[this, edit](const QImage &image) { return drawing.renderNow({.image = image, .edit = edit}); }};
    }
};

struct LiveEditing : testing::Test {
    QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("photo.jpg"));
    Editor editor;
    Screen screen;
    LoupeSurface *surface = nullptr;

    void SetUp() override
    {
        QImage grey(1500, 1000, QImage::Format_RGB32);
        grey.fill(qRgb(128, 128, 128));
        ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(grey)));
        Bridge::offer<ShownEdits>(screen.engine(), &editor);
        screen.pictures()->setEditDrawing(&editor);
        surface = qobject_cast<LoupeSurface *>(screen.show(QStringLiteral("LoupeSurface {}"), {300, 200}));
        ASSERT_TRUE(surface);
        Photo photo;
        photo.id = photo.path = path;
        surface->setPhoto(photo);
        ASSERT_TRUE(becomes(128));
    }
    // The pictures hold a bare pointer to the editor, so it is taken back before the members are
    // destroyed.
    void TearDown() override { screen.pictures()->setEditDrawing(nullptr); }

    bool becomes(int grey)
    {
        // Frames come with a delay, so it grabs until one fits; JPEG and rounding may shift a grey
        // by a step or two.
        return eventually([&] {
            const QImage image = screen.window()->grabWindow();
            return std::abs(qGreen(image.pixel(image.width() / 2, image.height() / 2)) - grey) <= 2;
        });
    }
    void say(const ShownEdit &edit)
    {
        editor.now = edit;
        Q_EMIT editor.changed(path);
    }
};

PhotoEdit brighter(double stops)
{
    PhotoEdit edit;
    edit.manual.exposure = stops;
    return edit;
}
} // namespace

TEST_F(LiveEditing, FollowsEveryChangeAndEndsWithTheFinishedPicture)
{
    // Stops count in linear light: grey 128 is about 0.216 there, twice that is 176 as a pixel
    // value and half of it 92. Neighbouring steps differ, so an old frame can't pass for the new
    // one.
    for (const auto &[stops, grey] : {std::pair(1., 176), {-1., 92}, {0., 128}, {1., 176}}) {
        say({.kind = ShownEdit::Live, .edit = brighter(stops)});
        EXPECT_TRUE(becomes(grey)) << stops;
    }
    const auto *live = surface->findChild<LivePhoto *>();
    EXPECT_TRUE(live->isShowing());

    // As the editor does when the hand lets go: the live picture stays until the finished one is there.
    screen.pictures()->setEdit(brighter(1), path);
    // The edit is stored before the live one ends; the other way round, the unedited 128 could
    // come through in between.
    say({});
    EXPECT_TRUE(eventually([&] { return !live->isShowing(); }));
    EXPECT_TRUE(becomes(176));

    say({.kind = ShownEdit::Original});
    EXPECT_TRUE(becomes(128));
    say({});
    EXPECT_TRUE(becomes(176));
}

TEST_F(LiveEditing, TakesTheShapeOfTheFrame)
{
    EXPECT_EQ(surface->frame(), QRectF(0, 0, 300, 200));
    ShownEdit cropping{.kind = ShownEdit::Live, .edit = brighter(1)};
    // The left half is 750 by 1000 pixels; 200 points high it is 150 wide, with 75 left free on
    // either side.
    cropping.edit.crop = Crop{{0, 0, 0.5, 1}, 0};
    say(cropping);
    EXPECT_EQ(surface->frame(), QRectF(75, 0, 150, 200));
    EXPECT_TRUE(becomes(176));
    cropping.mode = EditMode::Straightened;
    say(cropping);
    EXPECT_EQ(surface->frame(), QRectF(0, 0, 300, 200)) << "the whole photo lies under the frame while that is moved";

    screen.pictures()->setEdit(cropping.edit, path);
    say({});
    EXPECT_EQ(surface->frame(), QRectF(75, 0, 150, 200));
}

TEST_F(LiveEditing, ShowsWhatAnotherProgramMadeOfThePhotoMeanwhile)
{
    say({.kind = ShownEdit::Live, .edit = brighter(0), .mode = EditMode::Straightened});
    ASSERT_TRUE(eventually([&] { return surface->findChild<LivePhoto *>()->isShowing(); }));
    QImage dark(1000, 1000, QImage::Format_RGB32);
    dark.fill(qRgb(60, 60, 60));
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(dark)));
    // The path stays the same, so the pictures must be told that the file is another. Zero stops
    // leave its grey at 60, and the square fits as 200 by 200, 50 from the left.
    screen.pictures()->invalidate(path);
    EXPECT_TRUE(becomes(60));
    EXPECT_EQ(surface->frame(), QRectF(50, 0, 200, 200));
}

// The crop tool stays open while the arrow keys go on to the next photo.
TEST_F(LiveEditing, ALateFrameIsNotShownInPlaceOfTheNextPhoto)
{
    say({.kind = ShownEdit::Live, .edit = brighter(1)});
    ASSERT_TRUE(becomes(176));
    say({.kind = ShownEdit::Live, .edit = brighter(-1)});
    // No file was written under this name, while the editor still answers Live. What could wrongly
    // appear is the darker frame asked for just before.
    Photo next;
    next.id = next.path = folder.filePath(QStringLiteral("unreadable.jpg"));
    surface->setPhoto(next);
    bool isDrawn = false; // after all frames that were asked for before
    QImage small(30, 20, QImage::Format_RGB32);
    small.fill(Qt::gray);
    editor.drawing.render({.image = small}, QStringLiteral("photo"), surface, [&](const QImage &) { isDrawn = true; });
    ASSERT_TRUE(eventually([&] { return isDrawn; }));
    EXPECT_FALSE(surface->findChild<LivePhoto *>()->isShowing());
}
