/*
 * Checks the caches that keep pictures as files, and the small one in memory beside them. A slot
 * is a file name hashed from the path, size and time of a photo, so a changed photo leads to
 * another slot. Thumbnails are valid by their slot alone, while rendered pictures also carry a
 * fingerprint of the edit that has to match on reading. Pruning goes by the modification times of
 * the files, which the tests set by hand.
 */
#include "Images/ImageDiskCache.h"
#include "Images/LatestImages.h"
#include "Images/ThumbnailDiskCache.h"
#include "Platform/System/Files.h"
#include "Support/PhotoFiles.h"

#include <QCryptographicHash>
#include <QDateTime>
#include <QDir>
#include <QTemporaryDir>
#include <gmock/gmock.h>

namespace
{
// The members depend on their order: the path of the photo is made from the folder, which must
// exist first.
struct DiskCaches : testing::Test {
    QTemporaryDir folder;
    const QString photo = folder.filePath("photo.jpg");
    const QImage picture = PhotoFiles::fourFields({47, 33});

    void SetUp() override { ASSERT_TRUE(Files::writeAtomically(photo, "12345")); }
    // Sets the modification time without changing the content: ReadWrite doesn't truncate, so the
    // size in the slot stays the same.
    void touch(const QString &path, double seconds)
    {
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        ASSERT_TRUE(file.setFileTime(QDateTime::fromMSecsSinceEpoch(qint64(seconds * 1000)),
                                     QFileDevice::FileModificationTime));
    }
};
} // namespace

TEST_F(DiskCaches, SlotNamesTheStateOfTheFile)
{
    touch(photo, 1'700'000'000);
    // The 5 is the length of "12345". The time has at least one decimal, so a whole second ends in
    // ".0".
    const QByteArray text = photo.toUtf8() + "|5|1700000000.0";
    const auto hashed = [](const QByteArray &bytes) {
        // Half of the SHA-256 hash is used: 16 bytes, which make 32 hex digits.
        return QString::fromLatin1(QCryptographicHash::hash(bytes, QCryptographicHash::Sha256).first(16).toHex());
    };
    EXPECT_EQ(ThumbnailDiskCache::slot(photo), hashed(text));
    EXPECT_EQ(ImageDiskCache::slot(photo, "1|thumb"), hashed(text + "|1|thumb"));
    touch(photo, 1'700'000'000.25);
    EXPECT_EQ(ThumbnailDiskCache::slot(photo), hashed(photo.toUtf8() + "|5|1700000000.25"));
    EXPECT_EQ(ThumbnailDiskCache::slot(photo + "gone"), QString());
}

TEST_F(DiskCaches, ThumbnailStaysAndADamagedOneIsReplaced)
{
    const ThumbnailDiskCache cache(folder.path());
    const QString slot = ThumbnailDiskCache::slot(photo);
    EXPECT_TRUE(cache.read(slot).isNull());
    cache.write(picture, slot);
    // The slot already holds a readable picture, so this write changes nothing and the first one
    // is read below. The mirrored picture has its rows swapped, BWRG instead of RGBW, which tells
    // the two apart.
    cache.write(picture.mirrored(), slot);
    EXPECT_EQ(PhotoFiles::fields(cache.read(slot)), "RGBW");
    // An empty file stands for a damaged one. It reads as no picture and no longer blocks the next
    // write.
    ASSERT_TRUE(Files::writeAtomically(folder.filePath("thumbnails/" + slot + ".jpg"), ""));
    EXPECT_TRUE(cache.read(slot).isNull());
    cache.write(picture.mirrored(), slot);
    EXPECT_EQ(PhotoFiles::fields(cache.read(slot)), "BWRG");
    EXPECT_EQ(QDir(folder.filePath("thumbnails")).entryList(QDir::Files).size(), 1) << "no temporary file stays";
}

TEST_F(DiskCaches, RenderedPictureIsValidForItsEditOnly)
{
    const ImageDiskCache cache = ImageDiskCache::editedPhotos(folder.path());
    const QString slot = ImageDiskCache::slot(photo, "0");
    const QString one = ImageDiskCache::fingerprint("{\"exposure\":1}", false);
    const QString two = ImageDiskCache::fingerprint("{\"exposure\":1}", true);
    EXPECT_NE(one, two);
    EXPECT_EQ(ImageDiskCache::fingerprint({}, false), "none");
    cache.write(picture, slot, one);
    EXPECT_EQ(PhotoFiles::fields(cache.read(slot, one)), "RGBW");
    // Both fingerprints share one slot, so the wrong one must give no picture rather than that of
    // another edit. Writing with the new fingerprint then replaces the old picture.
    EXPECT_TRUE(cache.read(slot, two).isNull());
    cache.write(picture.mirrored(), slot, two);
    EXPECT_EQ(PhotoFiles::fields(cache.read(slot, two)), "BWRG");

    LatestImages latest(1'000'000);
    latest.store(picture, "key", one);
    // Equal cache keys mean that the very same image data comes back, not a copy.
    EXPECT_EQ(latest.image("key", one).cacheKey(), picture.cacheKey());
    EXPECT_TRUE(latest.image("key", two).isNull());
}

TEST_F(DiskCaches, PruningDeletesTheOldestDownToFourFifths)
{
    const QString path = folder.filePath("small");
    const CacheFolder cache(path, 1000);
    for (int i = 0; i < 10; ++i) {
        const QString name = QString::number(i);
        cache.write(name, QByteArray(100, 'x'));
        // Each file is a second older than the one before it, so "9" is the first to go.
        touch(cache.file(name), 1'000'000 - i);
    }
    cache.prune();
    EXPECT_EQ(QDir(path).entryList(QDir::Files).size(), 10) << "exactly full is not too full";
    cache.write("new", "x");
    cache.prune();
    // One byte more makes 1001, so the folder is cut to 800 at most. Deleting "9" and "8" leaves
    // 801, so "7" has to go as well and 701 bytes remain. "new" stays because its time is the
    // current one.
    EXPECT_THAT(QDir(path).entryList(QDir::Files), testing::ElementsAre("0", "1", "2", "3", "4", "5", "6", "new"));
}
