/*
 * Checks that masks survive the way to disk and back, and that the cache answers only for the same
 * photo content and rotation. The fixture gives each test its own folder with a small file as the
 * photo. Its run() builds a job whose compute step counts its calls, which tells a stored result
 * from a computed one. The file format is also tested alone, with bytes that are cut off or
 * changed.
 */
#include "Rendering/Masks/MaskDiskCache.h"

#include "Platform/System/Files.h"
#include "Rendering/Masks/MaskFile.h"

#include <QDir>
#include <QTemporaryDir>
#include <gmock/gmock.h>

using namespace std::chrono_literals;

namespace
{
QImage plane(const QSize &size, int value)
{
    QImage image(size, QImage::Format_Grayscale8);
    image.fill(value);
    // One odd pixel off the diagonal shows rows that come back shifted, swapped or mirrored.
    image.scanLine(1)[2] = 7;
    return image;
}

PhotoMasks someMasks()
{
    // QImage pads rows of 47 bytes to 48, so a plane has more bytes than width times height.
    const QSize size(47, 33);
    PhotoMasks masks;
    masks.sky = SkyMask{plane(size, 200), 0.4, {0.1, 0.2, 0.3}, 0.25};
    masks.people = AreaMask{plane(size, 90), 0.3};
    masks.faceRegions = {
        {QRectF(0.5, 0.25, 0.5, 0.75), plane({32, 32}, 1), plane({32, 32}, 2), plane({32, 32}, 3), plane({32, 32}, 4)}};
    masks.subjectIsPeople = true;
    return masks;
}

class MaskDiskCacheTest : public testing::Test
{
protected:
    void SetUp() override { ASSERT_TRUE(Files::writeAtomically(photo, "a photo")); }
    MaskDiskCache::Run run(int *computed, bool complete)
    {
        return {.photo = photo,
                .image =
                    [] {
                        return plane({20, 20}, 0);
                    },
                .compute =
                    [=](const QImage &, const MaskDiskCache::Cancelled &) {
                        ++*computed;
                        PhotoMasks masks = someMasks();
                        masks.complete = complete;
                        return masks;
                    },
                .retryAfter = 1ms};
    }

    // Members are made in this order and destroyed in reverse: the two paths need the folder
    // first, and it is removed last.
    const QTemporaryDir folder;
    const QString photo = folder.filePath(QStringLiteral("a.jpg"));
    const MaskDiskCache cache{folder.filePath(QStringLiteral("cache"))};
};
} // namespace

TEST_F(MaskDiskCacheTest, GivesBackWhatItWasGiven)
{
    const PhotoMasks masks = someMasks();
    cache.write(masks, photo, 1);
    // Five quarter turns are the same as the one that the masks were written with.
    const auto again = cache.read(photo, 5);
    ASSERT_TRUE(again);
    EXPECT_EQ(again->sky->image, masks.sky->image);
    EXPECT_EQ(again->sky->color, masks.sky->color);
    EXPECT_EQ(again->people->image, masks.people->image);
    EXPECT_EQ(again->people->coverage, masks.people->coverage);
    EXPECT_FALSE(again->vegetation || again->subject || again->faces);
    ASSERT_EQ(again->faceRegions.size(), 1);
    EXPECT_EQ(again->faceRegions[0].rect, masks.faceRegions[0].rect);
    EXPECT_EQ(again->faceRegions[0].lips, masks.faceRegions[0].lips);
    EXPECT_TRUE(again->subjectIsPeople && again->complete);

    EXPECT_FALSE(cache.read(photo, 0)) << "another rotation";
    EXPECT_FALSE(MaskDiskCache(folder.filePath(QStringLiteral("cache")), QStringLiteral("more")).read(photo, 1));
    ASSERT_TRUE(Files::writeAtomically(photo, "another photo"));
    EXPECT_FALSE(cache.read(photo, 1)) << "another file";
}

// A part that can't be read must not look like an area that the photo doesn't have.
TEST_F(MaskDiskCacheTest, TakesNothingFromADamagedFile)
{
    const QByteArray whole = MaskFile::encode(someMasks());
    ASSERT_TRUE(MaskFile::decode(whole));
    // The lengths start with no bytes at all; a file that is cut off has to be refused as a whole.
    for (qsizetype length = 0; length < whole.size(); length += 5)
        EXPECT_FALSE(MaskFile::decode(whole.first(length))) << length;
    for (qsizetype i = 0; i < whole.size(); ++i) {
        QByteArray damaged = whole;
        damaged[i] = char(~damaged[i]);
        // A changed byte may still decode, but then the sky, the people and the face must all be
        // there: 1 + 1 + 1 = 3.
        if (const auto masks = MaskFile::decode(damaged))
            EXPECT_EQ(masks->sky.has_value() + masks->people.has_value() + masks->faceRegions.size(), 3) << i;
    }
}

TEST_F(MaskDiskCacheTest, KeepsOnlyCompleteMasks)
{
    int computed = 0;
    const auto partial = cache.run(run(&computed, false));
    ASSERT_TRUE(partial);
    EXPECT_FALSE(partial->complete);
    // Incomplete masks are computed once more after retryAfter and then handed out as they are.
    EXPECT_EQ(computed, 2);
    EXPECT_TRUE(cache.run(run(&computed, true))->complete);
    EXPECT_TRUE(cache.run(run(&computed, true))->complete);
    // The first complete run had to compute, because the partial masks weren't stored; the second
    // one found its masks on disk.
    EXPECT_EQ(computed, 3);
}

TEST_F(MaskDiskCacheTest, KeepsNothingOfWhatWasCancelled)
{
    int computed = 0;
    auto cancelled = run(&computed, true);
    // Turns true once compute was called, so the finished masks arrive when nobody wants them any
    // more.
    cancelled.cancelled = [&] { return computed > 0; };
    EXPECT_FALSE(cache.run(cancelled));
    EXPECT_FALSE(cache.read(photo, 0));
}

TEST_F(MaskDiskCacheTest, FindsTheAreasOfAFileThatIsReplacedMeanwhile)
{
    int computed = 0;
    auto late = run(&computed, true);
    late.compute = [&](const QImage &, const MaskDiskCache::Cancelled &) {
        // Only the first call replaces the photo, as || stops when computed is above 1. Its masks
        // belong to the older content, so run() has to compute again, and both its answer and the
        // cache must show the second result.
        EXPECT_TRUE(++computed > 1 || Files::writeAtomically(photo, "a newer photo"));
        PhotoMasks masks = someMasks();
        masks.subjectIsPeople = computed == 1; // only the older one shows people
        return masks;
    };
    EXPECT_FALSE(cache.run(late)->subjectIsPeople);
    EXPECT_FALSE(cache.read(photo, 0)->subjectIsPeople);
    EXPECT_EQ(computed, 2);
}
