/*
 * Checks what a photo item shows from the moment it gets a path until its picture is loaded, and
 * after the file has changed. The pipeline reads the files and keeps pictures in memory; the item
 * takes the best of them at once and the proper one later. Tests therefore compare twice: right
 * after a call, where memory alone can answer, and again after becomesLoaded(). Whoever rewrites a
 * file calls invalidate() on the pipeline afterwards.
 */
#include "Views/Shared/PhotoImage.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
struct PhotoImageTest : testing::Test {
    QTemporaryDir folder;
    const QString first = folder.filePath("first.jpg");
    const QString second = folder.filePath("second.jpg");
    // Declared before the window, which owns the photo item, so the pipeline outlives the item
    // that uses it.
    ImagePipeline pipeline{folder.filePath("cache")};
    QQuickWindow window;
    PhotoImage *photo = new PhotoImage(window.contentItem());

    void SetUp() override
    {
        const QImage picture = PhotoFiles::fourFields({1500, 1000});
        write(first, picture);
        write(second, picture.mirrored());
        window.setColor(Qt::black);
        window.resize(300, 300);
        window.show();
        ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
        photo->setPipeline(&pipeline);
        photo->setSize({300, 300});
    }
    static void write(const QString &path, const QImage &picture)
    {
        ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(picture)));
    }
    bool becomesLoaded()
    {
        return eventually([&] { return photo->isLoaded(); });
    }
    QByteArray shown() { return PhotoFiles::fields(window.grabWindow().copy(photo->frame().toRect())); }
};
} // namespace

TEST_F(PhotoImageTest, LiesInTheMiddleAndTurns)
{
    photo->setPath(first);
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(photo->frame(), QRectF(0, 50, 300, 200));
    EXPECT_EQ(shown(), "RGBW");
    // Five quarter turns count as one. The photo is then 1000 by 1500, so in 300 by 300 it is 200
    // wide and starts at 50.
    photo->setTurns(5);
    EXPECT_EQ(photo->frame(), QRectF(50, 0, 200, 300)) << "known before the turned picture is there";
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(shown(), "BRWG");
}

TEST_F(PhotoImageTest, ATurnOfThePictureBeforeNeverStandsForAFileThatHasChanged)
{
    photo->setDetail(PhotoImage::Screen);
    photo->setPath(first);
    ASSERT_TRUE(becomesLoaded());
    photo->setTurns(1);
    // The turned picture of the old file would read BRWG. Mirrored first and then turned, the new
    // one reads RBGW, so the two can't be mistaken for each other.
    write(first, PhotoFiles::fourFields({1500, 1000}).mirrored());
    pipeline.invalidate(first);
    ASSERT_TRUE(becomesLoaded());
    EXPECT_TRUE(eventually([&] { return shown() == "RBGW"; })) << shown().constData();
}

TEST_F(PhotoImageTest, APhotoWhoseFileTakesItsTurnsStaysOnShow)
{
    photo->setDetail(PhotoImage::Screen);
    photo->setPath(first);
    photo->setTurns(1);
    ASSERT_TRUE(becomesLoaded());
    ASSERT_EQ(shown(), "BRWG");
    write(first, PhotoFiles::fourFields({1500, 1000}).transformed(QTransform().rotate(90)));
    pipeline.invalidate(first);
    // Sleeping keeps this thread from handling events, so the item hears of nothing while the
    // pipeline learns the new size. After a thousand rounds it goes on regardless.
    for (int i = 0; i < 1000 && pipeline.cachedPixelSize(first).isEmpty(); ++i)
        QThread::msleep(1); // it may be known by then
    // The file now holds the turn itself: its pixels with no turns look like the old ones with
    // one. The picture on show can stay, and neither frame nor fields may jump.
    photo->setTurns(0);
    EXPECT_EQ(photo->frame(), QRectF(50, 0, 200, 300));
    EXPECT_EQ(shown(), "BRWG") << "in the very next frame";
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(shown(), "BRWG");
}

TEST_F(PhotoImageTest, NeverShowsThePhotoBeforeNorNothingWhenMemoryHoldsSomething)
{
    photo->setDetail(PhotoImage::Screen);
    photo->setPath(first);
    ASSERT_TRUE(becomesLoaded());
    photo->setPath(second);
    EXPECT_EQ(shown(), "????") << "nothing is known of it yet";
    ASSERT_TRUE(becomesLoaded());
    photo->setPath(first);
    EXPECT_EQ(shown(), "RGBW") << "in the very next frame";
    EXPECT_TRUE(photo->isLoaded());

    std::optional<QImage> small;
    const Request thumbnail = pipeline.thumbnail(second, [&](const QImage &image) { small = image; });
    ASSERT_TRUE(eventually([&] { return small.has_value(); }));
    // Drops the large picture of the second photo but leaves its thumbnail, which is why the item
    // has something to show although it isn't loaded.
    pipeline.trim(true);
    photo->setPath(second);
    EXPECT_FALSE(photo->isLoaded());
    EXPECT_EQ(shown(), "BWRG") << "the thumbnail stands in";
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(shown(), "BWRG");
}

TEST_F(PhotoImageTest, AGlimpseFillsThePlaceUntilSomethingBetterIsThere)
{
    const QImage picture = PhotoFiles::fourFields({900, 600});
    // The small picture inside the JPEG is 160 by 107, which alone would make the frame 200.6
    // high. The 200 expected below is the shape of the photo itself.
    ASSERT_TRUE(Files::writeAtomically(
        second, PhotoFiles::jpeg(picture, {.thumbnail = PhotoFiles::jpeg(picture.scaled(160, 107))})));
    pipeline.prepareGlimpses({second});
    ASSERT_TRUE(eventually([&] { return !pipeline.cachedGlimpse(second).isNull(); }));
    photo->setPath(second);
    EXPECT_EQ(photo->frame(), QRectF(0, 50, 300, 200));
    EXPECT_EQ(shown(), "RGBW") << "in the very next frame";
    EXPECT_FALSE(photo->isLoaded());
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(shown(), "RGBW");
}

TEST_F(PhotoImageTest, APreparedPhotoIsSharpInItsFirstFrame)
{
    QImage lines(1500, 1000, QImage::Format_RGB32);
    // Lines of one pixel, white and black in turn. At a fifth of the size, a plain average of five
    // lines holds two or three white ones, so rows come out near 102 or 153; picking single lines
    // would give full black and white.
    for (int y = 0; y < lines.height(); ++y)
        std::fill_n(reinterpret_cast<QRgb *>(lines.scanLine(y)), lines.width(), y % 2 ? 0xff000000 : 0xffffffff);
    write(first, lines);
    photo->setDetail(PhotoImage::Screen);
    photo->prepare({first});
    const auto isEven = [&] {
        // Going away and back makes the grab below the first frame after a change of path, on
        // every try.
        photo->setPath(second);
        photo->setPath(first);
        const QImage grabbed = window.grabWindow().copy(photo->frame().toRect());
        int darkest = 255, brightest = 0;
        for (int y = 5; y < grabbed.height() - 5; ++y) {
            darkest = std::min(darkest, qGray(grabbed.pixel(150, y)));
            brightest = std::max(brightest, qGray(grabbed.pixel(150, y)));
        }
        return photo->isLoaded() && brightest - darkest < 100; // not some of the lines alone
    };
    EXPECT_TRUE(eventually(isEven));
}

TEST_F(PhotoImageTest, ALargePhotoIsDrawnInPiecesWithoutSeams)
{
    QImage plain(4000, 2600, QImage::Format_RGB32);
    plain.fill(Qt::white);
    write(first, plain);
    photo->setDetail(PhotoImage::Full);
    photo->setSize({4000, 2600});
    // The item is as large as the photo, so pixels aren't scaled. Moved by this much, the window
    // shows 1900 to 2200 across and 900 to 1200 down, the same part that the visible region names.
    photo->setPosition({-1900, -900}); // the corner of four pieces stands in view
    photo->setVisibleRegion({1900, 900, 300, 300});
    photo->setPath(first);
    ASSERT_TRUE(becomesLoaded());
    const QImage grabbed = window.grabWindow();
    int dark = 0;
    for (int y = 0; y < grabbed.height(); ++y) {
        for (int x = 0; x < grabbed.width(); ++x)
            dark += qRed(grabbed.pixel(x, y)) < 250;
    }
    // A gap between two pieces would let the black window through and count as dark.
    EXPECT_EQ(dark, 0);
}

TEST_F(PhotoImageTest, WhatCannotBeReadSaysSoAndIsTriedAgain)
{
    ASSERT_TRUE(Files::writeAtomically(first, "These are my notes."));
    photo->setPath(first);
    ASSERT_TRUE(eventually([&] { return photo->hasFailed(); }));
    EXPECT_EQ(shown(), "????");
    write(first, PhotoFiles::fourFields({600, 400}));
    pipeline.invalidate(first);
    EXPECT_FALSE(photo->hasFailed());
    ASSERT_TRUE(becomesLoaded());
    EXPECT_EQ(shown(), "RGBW");
    write(first, PhotoFiles::fourFields({600, 400}).mirrored());
    pipeline.invalidate(first);
    // Waits for the fields and not for isLoaded(), which could still speak for the picture before.
    EXPECT_TRUE(eventually([&] { return shown() == "BWRG"; })) << "a changed file brings its new picture";
}
