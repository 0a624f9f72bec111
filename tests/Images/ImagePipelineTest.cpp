/*
 * Checks the pipeline that reads, turns, scales and caches pictures in their kinds: thumbnail,
 * screen image, preview, full picture and tiny glimpse. Requests are answered later through a
 * callback, while the cached functions say what is in memory at that moment. Catalogued stands in
 * for the catalog's own store of thumbnails, with hooks that slow it down or change the file while
 * it is asked. The four coloured fields of the test photo, read as letters from the top left to
 * the bottom right, show which file a picture came from and how it was turned.
 */
#include "Images/ImagePipeline.h"
#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"
#include "Support/PhotoFiles.h"

#include <QColorSpace>
#include <QMutex>
#include <QTemporaryDir>
#include <QTest>
#include <QThread>
#include <gmock/gmock.h>

namespace
{
// The catalog's store, with one photo at most.
struct Catalogued : StoredThumbnails {
    QString path;
    QImage image;
    QImage kept;
    // Guards the kept picture, which is stored by a thread of the pipeline while the test waits
    // for it.
    QMutex lock;
    std::atomic<int> pause = 0; // milliseconds that its disk needs
    std::atomic<bool> isAsked = false;
    std::function<void()> meanwhile = [] {};

    // With the path left empty no photo is known, so most tests run as if there were no catalog.
    bool knows(const QString &photo) override { return photo == path; }
    QImage load(const QString &) override
    {
        // The flag comes first: a test that sees it knows that the loading has begun, with the
        // hook and the pause still to come.
        isAsked = true;
        meanwhile();
        QThread::msleep(pause);
        return image;
    }
    void keep(const QString &, const QImage &made) override
    {
        const QMutexLocker locker(&lock);
        kept = made;
    }
    QImage taken()
    {
        const QMutexLocker locker(&lock);
        return kept;
    }
};

struct Pipeline : testing::Test {
    QTemporaryDir folder;
    const QString path = folder.filePath("photo.jpg");
    // Shared with the pipeline, so the test can still look at what was kept after the pipeline has
    // been destroyed.
    std::shared_ptr<Catalogued> catalogued = std::make_shared<Catalogued>();
    std::unique_ptr<ImagePipeline> pipeline;

    void SetUp() override
    {
        write(path, PhotoFiles::jpeg(PhotoFiles::fourFields({3000, 2000})));
        restart();
    }
    void restart()
    {
        // Only the memory of the old pipeline is lost. The cache folder stays, and the old one is
        // gone before the new one opens it.
        pipeline.reset();
        pipeline = std::make_unique<ImagePipeline>(folder.filePath("cache"), catalogued);
    }
    static void write(const QString &path, const QByteArray &bytes)
    {
        ASSERT_TRUE(Files::writeAtomically(path, bytes));
    }

    // ask(answer) starts the question.
    template <typename Ask>
    QImage answerTo(Ask ask)
    {
        std::optional<QImage> result;
        const Request request = ask([&](const QImage &image) { result = image; });
        EXPECT_TRUE(eventually([&] { return result.has_value(); }));
        return result.value_or(QImage());
    }
    // Names the turns explicitly, 0 by default, and so leaves the rotation recorded in the
    // pipeline out of account.
    QImage thumbnail(int turns = 0)
    {
        return answerTo([&](auto answer) { return pipeline->thumbnail(path, answer, turns); });
    }
    QImage embedded()
    {
        return answerTo([&](auto answer) { return pipeline->embeddedThumbnail(path, answer); });
    }
    QImage full(const QString &photo)
    {
        return answerTo([&](auto answer) { return pipeline->full(photo, answer); });
    }
};
} // namespace

TEST_F(Pipeline, EachKindHasItsSizeAndTurns)
{
    // Turns are counted modulo four, so five quarter turns are one.
    pipeline->setRotation(5, path);
    EXPECT_EQ(pipeline->rotation(path), 1);
    const QImage small = answerTo([&](auto answer) { return pipeline->thumbnail(path, answer); });
    // The longer side is 420 pixels: 3000 by 2000 becomes 420 by 280, and the turn swaps the
    // sides.
    EXPECT_EQ(small.size(), QSize(280, 420));
    // A quarter turn clockwise brings the bottom left field to the top left: RG above BW becomes
    // BR above WG.
    EXPECT_EQ(PhotoFiles::fields(small), "BRWG");
    EXPECT_EQ(thumbnail(0).size(), QSize(420, 280)) << "turns that are named count before the recorded ones";
    const auto screen = [&](auto answer) { return pipeline->screenImage(path, ImagePipeline::Wanted, answer); };
    // The longer side is 2560 here, and two thirds of it are rounded to 1707.
    EXPECT_EQ(answerTo(screen).size(), QSize(1707, 2560));
    EXPECT_EQ(pipeline->cachedScreenImage(path).size(), QSize(1707, 2560));
    const QImage whole = full(path);
    EXPECT_EQ(whole.size(), QSize(2000, 3000));
    // The same image data, so the cache holds what was answered and decodes nothing again.
    EXPECT_EQ(pipeline->cachedFull(path).cacheKey(), whole.cacheKey());
    EXPECT_EQ(pipeline->cachedPixelSize(path), QSize(2000, 3000));
    EXPECT_EQ(ImagePipeline::key("/p/a.jpg", 0), "/p/a.jpg");
    // The number of turns is added to the key only when there are some, so the plain path names
    // the upright picture.
    EXPECT_EQ(ImagePipeline::key("/p/a.jpg", 2), "/p/a.jpg#2");
}

TEST_F(Pipeline, EndsWhileAPhotoIsBeingRead)
{
    ASSERT_FALSE(thumbnail().isNull());
    catalogued->path = folder.filePath("next.jpg");
    // Makes the loading slow enough for the pipeline to be destroyed in the middle of it.
    catalogued->pause = 50;
    write(catalogued->path, PhotoFiles::jpeg(PhotoFiles::fourFields({3000, 2000})));
    const Request request = pipeline->thumbnail(catalogued->path, [](const QImage &) {});
    // Without this the pipeline could end before the work has started, and the test would show
    // nothing.
    while (!catalogued->isAsked)
        QThread::yieldCurrentThread();
    pipeline.reset();
    // The catalog has no picture of this photo, so the thumbnail is made from the file. It must
    // reach the catalog although the pipeline that ordered it is gone.
    EXPECT_TRUE(eventually([this] { return !catalogued->taken().isNull(); }));
}

TEST_F(Pipeline, ThumbnailsOutliveTheProgramAndTheirPhoto)
{
    // Overwrites the start of the photo and gives it a fixed time. The size stays as long as the
    // new bytes fit into the file. The flush has to come first, because a write that happens later
    // would change the time again.
    const auto rewrite = [&](const QByteArray &start) {
        QFile photo(path);
        ASSERT_TRUE(photo.open(QIODevice::ReadWrite));
        photo.write(start);
        photo.flush();
        ASSERT_TRUE(photo.setFileTime(QDateTime::fromSecsSinceEpoch(1'700'000'000), QFileDevice::FileModificationTime));
    };
    // Writes no bytes and just sets the time, so that the thumbnail is filed under the state that
    // the file will have again later.
    rewrite({});
    ASSERT_FALSE(thumbnail().isNull());
    // Restarting is useful only once the thumbnail is on the disk. The photo has no embedded
    // thumbnail, so that question stays without a picture.
    ASSERT_TRUE(eventually([&] {
        const auto stored = Files::regularFiles(folder.filePath("cache/thumbnails"));
        return embedded().isNull() && stored && stored->size() == 1;
    }));
    // The photo's size and time stay, its content is gone: the picture can only come from the cache.
    rewrite(QByteArray(100, '\0'));
    restart();
    // A half turn reverses the letters, so this also shows that the stored picture is turned after
    // it is read.
    EXPECT_EQ(PhotoFiles::fields(thumbnail(2)), "WBGR");
}

TEST_F(Pipeline, CatalogAnswersForPhotosThatItKnows)
{
    catalogued->path = path;
    // The catalog's picture is mirrored, so its letters tell it from one made from the file.
    catalogued->image = PhotoFiles::fourFields({300, 200}).mirrored();
    EXPECT_EQ(PhotoFiles::fields(embedded()), "BWRG");
    EXPECT_EQ(PhotoFiles::fields(thumbnail()), "BWRG") << "large enough to be used";
    // One pixel less than the 300 that were enough above. The invalidation is needed as well, or
    // the thumbnail in memory would answer.
    catalogued->image = catalogued->image.scaled(299, 199);
    pipeline->invalidate(path);
    EXPECT_EQ(PhotoFiles::fields(thumbnail()), "RGBW") << "too small, made again";
    // The thumbnail made from the file goes back to the catalog in full size, on another thread,
    // hence the waiting.
    EXPECT_TRUE(eventually([&] { return catalogued->taken().width() == 420; }));
    write(path, "no photo any more");
    pipeline->invalidate(path);
    // The file can't be decoded any more, so the catalog's picture is used in spite of its size.
    EXPECT_EQ(thumbnail().width(), 299) << "better than nothing";
}

TEST_F(Pipeline, AChangedFileIsReadAgain)
{
    const auto screen = [&](auto answer) { return pipeline->screenImage(path, ImagePipeline::Wanted, answer); };
    EXPECT_EQ(PhotoFiles::fields(answerTo(screen)), "RGBW");
    QStringList changed;
    QObject::connect(pipeline.get(), &ImagePipeline::invalidated, [&](const QString &photo) { changed.append(photo); });
    // A decode of the old file is on its way when the change is announced: its picture must not stay.
    const Request late = pipeline->preview(path, ImagePipeline::Wanted, [](const QImage &) {});
    // The new photo differs in its fields and in its size, so a leftover of the old one would show
    // in either.
    write(path, PhotoFiles::jpeg(PhotoFiles::fourFields({600, 400}).mirrored()));
    pipeline->invalidate(path);
    EXPECT_THAT(changed, testing::ElementsAre(path));
    // Must be true as soon as invalidate returns, not just after the new picture has been read.
    EXPECT_TRUE(pipeline->cachedScreenImage(path).isNull());
    EXPECT_EQ(PhotoFiles::fields(answerTo(screen)), "BWRG");
    EXPECT_EQ(PhotoFiles::fields(full(path)), "BWRG");
    EXPECT_EQ(pipeline->cachedPixelSize(path), QSize(600, 400));
}

TEST_F(Pipeline, RecheckFindsTheFilesThatChanged)
{
    const QString other = folder.filePath("other.jpg");
    write(other, PhotoFiles::jpeg(PhotoFiles::fourFields({300, 200})));
    // Half a file, as while a card is being copied.
    const QByteArray whole = PhotoFiles::jpeg(PhotoFiles::fourFields({900, 600}));
    // The failed thumbnail makes the pipeline remember a state of the file that recheck can
    // compare later.
    write(path, whole.first(whole.size() / 2));
    EXPECT_TRUE(thumbnail().isNull());
    EXPECT_FALSE(answerTo([&](auto answer) { return pipeline->thumbnail(other, answer); }).isNull());
    QStringList changed;
    QObject::connect(pipeline.get(), &ImagePipeline::invalidated, [&](const QString &photo) { changed.append(photo); });
    write(path, whole);
    pipeline->recheck({folder.path()});
    ASSERT_TRUE(eventually([&] { return !changed.isEmpty(); }));
    // The other photo lies in the same folder and was read too, but it hasn't changed and must not
    // be announced.
    EXPECT_THAT(changed, testing::ElementsAre(path));
    EXPECT_EQ(PhotoFiles::fields(thumbnail()), "RGBW");
    ASSERT_TRUE(Files::remove(path));
    pipeline->recheck({folder.path()});
    // There is no event to wait for when nothing should happen, so the test waits for a fixed
    // time.
    QTest::qWait(50);
    EXPECT_EQ(changed.size(), 1) << "a drive that is away takes no pictures with it";
}

TEST_F(Pipeline, TheCatalogKeepsNoPictureOfAPhotoWhoseNameAnotherHas)
{
    catalogued->path = path;
    // Has a thumbnail made, waits for the threads that hand it to the catalog and says whether one
    // arrived. The exchange empties the store, so the next call can't find the picture of the last
    // one. No lock is taken because that work has ended.
    const auto keeps = [this] {
        EXPECT_FALSE(thumbnail().isNull());
        Threads::pool(Urgency::Utility)->waitForDone();
        return !std::exchange(catalogued->kept, {}).isNull();
    };
    EXPECT_TRUE(keeps());
    // Without this the thumbnail would come from memory and the catalog wouldn't be asked again.
    pipeline->invalidate(path);
    // The file is replaced while the catalog is being asked, after the work for the old one has
    // begun. What is made then can't be assigned to one of the two photos for certain, so it may
    // be shown but not kept.
    catalogued->meanwhile = [this] { write(path, PhotoFiles::jpeg(PhotoFiles::fourFields({900, 600}))); };
    EXPECT_FALSE(keeps());
}

TEST_F(Pipeline, PhotosOfADriveThatWasAwayAreReadWhenItIsBack)
{
    EXPECT_FALSE(thumbnail().isNull());
    const QString away = folder.filePath("away.jpg");
    ASSERT_TRUE(Files::moveWithoutReplacing(path, away));
    const auto large = [&](auto answer) { return pipeline->screenImage(path, ImagePipeline::Wanted, answer); };
    // This failure has to be remembered, for the file comes back with the same size and time, and
    // comparing those alone would find no change.
    EXPECT_TRUE(answerTo(large).isNull());
    QStringList changed;
    QObject::connect(pipeline.get(), &ImagePipeline::invalidated, [&](const QString &photo) { changed.append(photo); });
    ASSERT_TRUE(Files::moveWithoutReplacing(away, path));
    pipeline->recheck({folder.path()});
    ASSERT_TRUE(eventually([&] { return !changed.isEmpty(); }));
    EXPECT_EQ(PhotoFiles::fields(answerTo(large)), "RGBW");
    // The photo has been read since it came back, so a second look must announce nothing.
    pipeline->recheck({folder.path()});
    QTest::qWait(50);
    EXPECT_THAT(changed, testing::ElementsAre(path));
}

TEST_F(Pipeline, ManyFilesThatChangedLeaveTimeForOtherThings)
{
    constexpr int count = 250;
    const QByteArray photo = PhotoFiles::jpeg(PhotoFiles::fourFields({30, 20}));
    const auto writeAll = [&](const QByteArray &bytes) {
        for (int i = 0; i < count; ++i) {
            QFile file(folder.filePath(QStringLiteral("%1.jpg").arg(i)));
            ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
        }
    };
    writeAll(photo);
    // The pipeline has to know the files before it can notice that they changed.
    for (int i = 0; i < count; ++i)
        EXPECT_FALSE(pipeline->pixelSize(folder.filePath(QStringLiteral("%1.jpg").arg(i))).isEmpty());
    // Starts at the full count, so the last check also fails if the task posted to the main thread
    // never ran.
    int changed = 0, meanwhile = count;
    QObject::connect(pipeline.get(), &ImagePipeline::invalidated, [&] {
        // The task can run only when the main thread is back in its event loop. If the changes
        // were announced in one go, it would find all 250 counted, so a smaller number proves a
        // break between them.
        if (++changed == 1)
            Threads::onMain([&] { meanwhile = changed; });
    });
    // Bytes after the end of a JPEG don't disturb its decoding, but they change the size of the
    // file.
    writeAll(photo + "more");
    pipeline->recheck({folder.path()});
    EXPECT_TRUE(eventually([&] { return changed == count; }));
    EXPECT_LT(meanwhile, count);
}

TEST_F(Pipeline, FullRawPhotoComesFromTheSensorWhenThePreviewIsSmaller)
{
    const QString small = folder.filePath("small.dng");
    const QString large = folder.filePath("large.dng");
    const QImage photo = PhotoFiles::fourFields({320, 200});
    // The last number is the width of the preview in the file: half of the photo's here, all of it
    // in the next.
    write(small, PhotoFiles::dng(photo, 1, 160));
    write(large, PhotoFiles::dng(photo, 1, 320));
    for (const QString &raw : {small, large}) {
        const QImage preview =
            answerTo([&](auto answer) { return pipeline->preview(raw, ImagePipeline::Wanted, answer); });
        const QImage image = full(raw);
        EXPECT_EQ(image.size(), photo.size());
        // A preview as large as the photo is used as the full picture itself, so the cache keys
        // agree. For the smaller one the sensor has to be decoded, and that gives a new image.
        EXPECT_EQ(image.cacheKey() == preview.cacheKey(), raw == large);
        EXPECT_EQ(pipeline->cachedFull(raw).cacheKey(), image.cacheKey());
    }
}

TEST_F(Pipeline, PrefetchedPicturesAreThereAndTrimTakesThem)
{
    const QString other = folder.filePath("other.jpg");
    write(other, PhotoFiles::jpeg(PhotoFiles::fourFields({300, 200})));
    pipeline->prefetchScreenImages({path, other});
    pipeline->prefetchPreviews({other});
    // Prefetching has no callback, so looking into the cache is the way to learn that it is done.
    EXPECT_TRUE(eventually([&] {
        return !pipeline->cachedScreenImage(other).isNull() && !pipeline->cachedScreenImage(path).isNull() &&
               !pipeline->cachedPreview(other).isNull();
    }));
    ASSERT_FALSE(thumbnail().isNull());
    // With true the large pictures go and thumbnails stay; with false, below, the thumbnails go as
    // well.
    pipeline->trim(true);
    EXPECT_TRUE(pipeline->cachedScreenImage(path).isNull());
    EXPECT_TRUE(pipeline->cachedPreview(other).isNull());
    EXPECT_FALSE(pipeline->cachedThumbnail(path).isNull());
    pipeline->trim(false);
    EXPECT_TRUE(pipeline->cachedThumbnail(path).isNull());
}

TEST_F(Pipeline, GlimpsesAreReadAheadAndForgottenWithTheirFile)
{
    const auto withThumbnail = [](const QImage &image) {
        return PhotoFiles::jpeg(image, {.thumbnail = PhotoFiles::jpeg(image.scaled(160, 107))});
    };
    const QString plain = folder.filePath("plain.jpg");
    const QImage photo = PhotoFiles::fourFields({900, 600});
    write(path, withThumbnail(photo));
    write(plain, PhotoFiles::jpeg(photo));
    // Waits for the unturned glimpse and then asks for it with a quarter turn, which is made from
    // the one in memory.
    const auto glimpse = [&](const QString &of) {
        EXPECT_TRUE(eventually([&] { return !pipeline->cachedGlimpse(of).isNull(); }));
        return pipeline->cachedGlimpse(of, 1);
    };
    // The missing file must not keep the others from being read.
    pipeline->prepareGlimpses({folder.filePath("gone.jpg"), plain, path});
    // The longer side is 64: the embedded 160 by 107 becomes 64 by 43, and the turn swaps the
    // sides.
    EXPECT_EQ(glimpse(path).size(), QSize(43, 64));
    EXPECT_EQ(PhotoFiles::fields(glimpse(path)), "BRWG");
    // The size of the whole photo is known as soon as its glimpse is, before anything large has
    // been decoded.
    EXPECT_EQ(pipeline->cachedPixelSize(path), QSize(900, 600)) << "it takes the very place of the photo";
    EXPECT_TRUE(pipeline->cachedGlimpse(plain).isNull()) << "nothing small is stored in it";
    EXPECT_FALSE(answerTo([&](auto answer) { return pipeline->thumbnail(plain, answer); }).isNull());
    EXPECT_EQ(PhotoFiles::fields(glimpse(plain)), "BRWG") << "its thumbnail leaves one";

    write(path, withThumbnail(photo.mirrored()));
    pipeline->invalidate(path);
    EXPECT_TRUE(pipeline->cachedGlimpse(path).isNull());
    pipeline->prepareGlimpses({path});
    // Mirrored, the fields are BW above RG, and a quarter turn clockwise makes them RB above GW.
    // The old glimpse would have given BRWG.
    EXPECT_EQ(PhotoFiles::fields(glimpse(path)), "RBGW");
    pipeline->trim(false);
    EXPECT_TRUE(pipeline->cachedGlimpse(path).isNull());
}

TEST_F(Pipeline, WideColoursArriveAsTheScreensOwn)
{
    // Pure green of Adobe RGB lies outside sRGB; a middle red there is a stronger red here.
    QImage wide(64, 64, QImage::Format_RGB32);
    wide.fill(QColor(180, 90, 90));
    write(path, PhotoFiles::jpeg(wide, {.adobeRgb = true}));
    const QImage shown = thumbnail();
    EXPECT_EQ(shown.colorSpace(), QColorSpace(QColorSpace::SRgb));
    // The same colour needs a higher red value in sRGB. If the profile were ignored, the 180 that
    // was written would come back.
    EXPECT_GT(shown.pixelColor(9, 9).red(), 200);
    // A file with the name of a photo but no picture in it still gets an answer, a null image, so
    // nobody waits for ever.
    write(path, "These are my notes.");
    pipeline->invalidate(path);
    EXPECT_TRUE(thumbnail().isNull());
}
