/*
 * Checks how the pipeline draws, keeps and announces edited pictures. Painter takes the place of
 * the real drawing: it paints the whole picture in a red that equals the edit's contrast, so one
 * pixel tells which edit was applied, and a counter tells whether a picture was drawn or came from
 * a cache. It also records each search for areas and lets the test decide when it ends. The
 * fixture puts an ImagePipeline on a temporary cache folder, and restart() replaces it to leave
 * just what is on the disk.
 */
#include "Images/EditDrawing.h"
#include "Images/ImagePipeline.h"
#include "Platform/System/Files.h"
#include "Platform/System/Threads.h"
#include "Support/PhotoFiles.h"

#include <QDirIterator>
#include <QTemporaryDir>
#include <QTest>
#include <gmock/gmock.h>

namespace
{
// Turns every edit into a picture of one colour, in the size that the frame leaves. Areas are found when the test says.
struct Painter : EditDrawing {
    // Handed out together with the drawing function. While it is false the pipeline may show a
    // picture but must not keep it.
    bool isComplete = true;
    std::atomic<int> drawn = 0;
    struct Search {
        Haste haste;
        // The weak pointer doesn't keep the search alive. Once the Request returned by findAreas
        // is cancelled or destroyed it expires, and that is how the tests see that a search was
        // given up.
        std::weak_ptr<Request::Caller> caller;
    };
    std::vector<Search> searches;
    std::function<void()> begun = [] {}; // called when areas are looked for

    Request findAreas(const QString &, Haste haste, std::function<void(bool)> answer) override
    {
        auto caller = std::make_shared<Request::Caller>();
        caller->answer = [answer](const std::any &) { answer(true); };
        searches.push_back({haste, caller});
        // Runs after the search is recorded but before its Request is returned, so a test can
        // react in the middle of the pipeline's call.
        begun();
        return Request(std::move(caller));
    }
    void finishLastSearch()
    {
        // Has to be set before the answer, since the answer can make the pipeline ask for a
        // drawing at once.
        isComplete = true;
        const auto caller = searches.back().caller.lock();
        ASSERT_TRUE(caller) << "was given up";
        // The answer is taken out before it is called, so it can't run twice.
        std::exchange(caller->answer, nullptr)({});
    }

    Drawer drawer(const QString &, int, const PhotoEdit &edit, bool) override
    {
        const auto draw = [this, edit](const QImage &photo) {
            ++drawn;
            // The size comes from the edit, so crops and turns can be checked without a real
            // drawing.
            QImage image(edit.outputSize(photo.size()).toSize(), QImage::Format_RGB32);
            image.fill(QColor(int(edit.manual.contrast), 0, 0));
            return image;
        };
        return {draw, isComplete};
    }
};

PhotoEdit red(int value)
{
    PhotoEdit edit;
    edit.manual.contrast = value;
    return edit;
}

struct EditedImages : testing::Test {
    QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("photo.jpg"));
    // Declared before the pipeline and so destroyed after it: the pipeline holds a plain pointer
    // to the painter.
    Painter painter;
    std::unique_ptr<ImagePipeline> pipeline;

    void SetUp() override
    {
        ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({3000, 2000}))));
        restart();
    }
    void restart()
    {
        // The old pipeline has to go before the new one is built. Assigning alone would build the
        // new one first, with both on the same cache folder.
        pipeline.reset();
        pipeline = std::make_unique<ImagePipeline>(folder.filePath(QStringLiteral("cache")));
        pipeline->setEditDrawing(&painter);
    }
    template <typename Ask>
    QImage answerTo(Ask ask)
    {
        std::optional<QImage> result;
        // The request must be held until the answer is there, because dropping it gives the
        // question up. It is declared after the result it writes to, so it also ends first.
        const Request request = ask([&](const QImage &image) { result = image; });
        EXPECT_TRUE(eventually([&] { return result.has_value(); }));
        return result.value_or(QImage());
    }
    int thumbnail(const ImagePipeline::Look &look = {})
    {
        const auto ask = [&](auto answer) { return pipeline->thumbnail(path, answer, look); };
        return qRed(answerTo(ask).pixel(20, 20));
    }
    QImage screenImage()
    {
        return answerTo([&](auto answer) { return pipeline->screenImage(path, ImagePipeline::Wanted, answer); });
    }
};
} // namespace

TEST_F(EditedImages, AreDrawnOnceAndOutliveTheProgram)
{
    const int original = thumbnail();
    pipeline->setEdit(red(40), path);
    // The second question is answered from memory, so one drawing serves both.
    EXPECT_EQ(thumbnail(), 40);
    EXPECT_EQ(thumbnail(), 40);
    EXPECT_EQ(painter.drawn, 1);
    // This look asks for the photo without its edit, and that needs no drawing.
    EXPECT_EQ(thumbnail({0, true}), original);
    EXPECT_EQ(qRed(screenImage().pixel(5, 5)), 40);
    EXPECT_EQ(painter.drawn, 2);

    // Counts the edited pictures on the disk, the thumbnail and the large one, and passes over the
    // thumbnail of the original. next() moves on to the file whose path is then looked at again,
    // so the order of the two conditions matters.
    const auto stored = [&] {
        QDirIterator files(folder.filePath(QStringLiteral("cache")), {QStringLiteral("*.jpg")}, QDir::Files,
                           QDirIterator::Subdirectories);
        int count = 0;
        while (files.hasNext())
            count += files.next().contains(QStringLiteral("edited-thumbs")) || files.filePath().contains("finished");
        return count;
    };
    // Storing goes on in the background. A restart before both files are there would force new
    // drawings.
    ASSERT_TRUE(eventually([&] { return stored() == 2; }));
    restart();
    pipeline->setEdit(red(40), path);
    // The pictures come from JPEG files now, so their colour may be off a little, and the counter
    // must stay at 2.
    EXPECT_NEAR(thumbnail(), 40, 2);
    EXPECT_NEAR(qRed(screenImage().pixel(5, 5)), 40, 2);
    EXPECT_EQ(painter.drawn, 2);

    pipeline->setEdit(red(80), path);
    EXPECT_EQ(thumbnail(), 80);
    pipeline->setEdit({}, path);
    EXPECT_EQ(thumbnail(), original);
}

// Other programs give the names of photos to others, and it takes a moment until anybody looks.
TEST_F(EditedImages, AreNotStoredForAnotherPhotoThatHasTheNameNow)
{
    (void)thumbnail();
    // The photo is replaced by an upright one without a word to the pipeline, which still has the
    // wide thumbnail in memory and draws the edit from it.
    ASSERT_TRUE(Files::writeAtomically(path, PhotoFiles::jpeg(PhotoFiles::fourFields({600, 900}))));
    pipeline->setEdit(red(40), path);
    EXPECT_EQ(thumbnail(), 40);
    // Whatever would be stored has to be stored by now, or the check could pass too early. If the
    // wide picture had been filed under the new photo, it would come back after the invalidation.
    Threads::pool(Urgency::Background)->waitForDone();
    pipeline->invalidate(path);
    const QSize size = answerTo([&](auto answer) { return pipeline->thumbnail(path, answer); }).size();
    EXPECT_LT(size.width(), size.height());
}

TEST_F(EditedImages, SayWhenTheyChange)
{
    QStringList changed;
    QObject::connect(pipeline.get(), &ImagePipeline::edited, [&](const QString &photo) { changed += photo; });
    pipeline->setEdit(PhotoEdit(), path);
    EXPECT_THAT(changed, testing::IsEmpty()) << "an edit that does nothing";
    // Setting the same edit twice must announce it once.
    pipeline->setEdit(red(40), path);
    pipeline->setEdit(red(40), path);
    EXPECT_EQ(changed, QStringList{path});
}

TEST_F(EditedImages, AreMadeAgainWhileAnAreaIsLookedFor)
{
    painter.isComplete = false;
    pipeline->setEdit(red(40), path);
    EXPECT_EQ(thumbnail(), 40);
    EXPECT_EQ(thumbnail(), 40);
    // Unfinished pictures are drawn anew for each question. The first finished one is the third
    // drawing, and the question after it takes that from memory.
    EXPECT_EQ(painter.drawn, 2);
    painter.isComplete = true;
    EXPECT_EQ(thumbnail(), 40);
    EXPECT_EQ(thumbnail(), 40);
    EXPECT_EQ(painter.drawn, 3);
}

TEST_F(EditedImages, ComeFromTheDiskBeforeAnybodyLooksForAreas)
{
    pipeline->setEdit(red(40), path);
    ASSERT_EQ(qRed(screenImage().pixel(5, 5)), 40);
    // Waits until the picture is written, so that the new pipeline finds it.
    Threads::pool(Urgency::Background)->waitForDone();
    restart();
    painter.isComplete = false;
    pipeline->setEdit(red(40), path);
    EXPECT_NEAR(qRed(screenImage().pixel(5, 5)), 40, 2);
    EXPECT_FALSE(pipeline->cachedScreenImage(path).isNull()) << "what was stored is complete";
    EXPECT_TRUE(painter.searches.empty());
    EXPECT_EQ(painter.drawn, 1);
}

TEST_F(EditedImages, LookForAreasAsLongAsSomebodyHoldsThePicture)
{
    painter.isComplete = false;
    pipeline->setEdit(red(40), path);
    int answers = 0;
    const auto count = [&](const QImage &) { ++answers; };
    Request tile = pipeline->thumbnail(path, count);
    ASSERT_TRUE(eventually([&] { return answers == 1; }));
    ASSERT_EQ(painter.searches.size(), 1);
    // A thumbnail isn't urgent, so its search runs ahead of need. The search for the wanted screen
    // image further down is for a picture on show.
    EXPECT_EQ(painter.searches[0].haste, EditDrawing::Haste::Ahead);
    EXPECT_FALSE(painter.searches[0].caller.expired());
    tile.cancel();
    // The pipeline ties the search to the request for the picture, so cancelling the tile must end
    // it.
    EXPECT_TRUE(painter.searches[0].caller.expired());

    Request shown = pipeline->screenImage(path, ImagePipeline::Wanted, count);
    ASSERT_TRUE(eventually([&] { return answers == 2; }));
    ASSERT_EQ(painter.searches.size(), 2);
    EXPECT_EQ(painter.searches[1].haste, EditDrawing::Haste::OnShow);
    QStringList again;
    // Qt calls slots in the order in which they were connected, so the request is cancelled before
    // the second slot runs. That one must still hear of the photo, and the cancelled request must
    // get no third answer.
    QObject::connect(pipeline.get(), &ImagePipeline::edited, [&] { shown.cancel(); }); // to ask anew
    QObject::connect(pipeline.get(), &ImagePipeline::edited, [&](const QString &photo) { again += photo; });
    painter.finishLastSearch();
    EXPECT_EQ(again, QStringList{path}) << "also for the next one who shows it";
    EXPECT_EQ(answers, 2);
}

// The views hear that areas are looked for, and may ask for another picture at once.
TEST_F(EditedImages, CanBeGivenUpWhenTheSearchBegins)
{
    painter.isComplete = false;
    pipeline->setEdit(red(40), path);
    Request tile = pipeline->thumbnail(path, [](const QImage &) { ADD_FAILURE() << "nobody waits"; });
    // Set after the tile exists, since it cancels the tile from within findAreas, before the
    // pipeline has received the Request of the search.
    painter.begun = [&] { tile.cancel(); };
    ASSERT_TRUE(eventually([&] { return !painter.searches.empty(); }));
    EXPECT_TRUE(painter.searches[0].caller.expired());
    // Lets the remaining work and its queued events run, so that a wrong late answer would still
    // be noticed.
    Threads::pool(Urgency::Background)->waitForDone();
    QCoreApplication::processEvents();
}

TEST_F(EditedImages, AreDrawnAheadOnlyWhenTheyCanBeFinished)
{
    painter.isComplete = false;
    pipeline->setEdit(red(40), path);
    pipeline->prefetchScreenImages({path});
    ASSERT_TRUE(eventually([&] { return !painter.searches.empty(); }));
    EXPECT_EQ(painter.searches[0].haste, EditDrawing::Haste::Ahead);
    // An unfinished picture couldn't be kept, so nothing is drawn for a prefetch until the areas
    // are found.
    EXPECT_EQ(painter.drawn, 0);
    painter.finishLastSearch();
    ASSERT_TRUE(eventually([&] { return !pipeline->cachedScreenImage(path).isNull(); }));
    EXPECT_EQ(painter.drawn, 1);
}

TEST_F(EditedImages, HaveTheSizeThatTheirFrameLeaves)
{
    ASSERT_FALSE(screenImage().isNull());
    pipeline->setRotation(1, path);
    PhotoEdit edit;
    edit.crop = Crop{{0, 0, 0.5, 0.25}, 0};
    pipeline->setEdit(edit, path);
    // The turned photo is 2000 by 3000. Half its width and a quarter of its height leave 1000 by
    // 750.
    EXPECT_EQ(pipeline->cachedPixelSize(path), QSize(1000, 750));
    EXPECT_EQ(pipeline->cachedPixelSize(path, {1, true}), QSize(2000, 3000));
    // The crop is taken from the turned screen image of 1707 by 2560: half of 1707 is rounded up
    // to 854, and a quarter of 2560 is 640.
    EXPECT_EQ(screenImage().size(), QSize(854, 640));
    EXPECT_TRUE(pipeline->cachedGlimpse(path).isNull()) << "a picture of another shape";
}
