#include "Platform/System/Files.h"

#include "Platform/System/MountPoints.h"
#include "Platform/System/NewFile.h"

#include <QFile>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/xattr.h>
#include <unistd.h>

namespace
{
class FilesTest : public testing::Test
{
protected:
    QString path(const char *name) const { return folder.filePath(QString::fromUtf8(name)); }
    void write(const char *name, const QByteArray &bytes) const
    {
        QFile file(path(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    }
    QTemporaryDir folder;
};
} // namespace

TEST_F(FilesTest, ListsOnlyWhatCanBeAPhoto)
{
    write("a.jpg", "a");
    write(".hidden.jpg", "b");
    ASSERT_TRUE(Files::makeFolder(path("folder.jpg")));
    ASSERT_EQ(::symlink("a.jpg", path("link.jpg").toUtf8().constData()), 0);
    ASSERT_EQ(::symlink("nowhere", path("broken.jpg").toUtf8().constData()), 0);
    ASSERT_EQ(::mkfifo(path("pipe.jpg").toUtf8().constData(), 0600), 0);
    const auto found = Files::regularFiles(folder.path());
    ASSERT_TRUE(found);
    QStringList names;
    for (const FolderEntry &entry : *found)
        names.append(entry.name);
    names.sort();
    EXPECT_EQ(names, QStringList({QStringLiteral("a.jpg"), QStringLiteral("link.jpg")}));
    EXPECT_FALSE(Files::regularFiles(path("gone")));

    auto namesAlone = Files::regularNames(folder.path());
    ASSERT_TRUE(namesAlone);
    namesAlone->sort();
    EXPECT_EQ(*namesAlone, names);
    EXPECT_FALSE(Files::regularNames(path("gone")));
}

TEST_F(FilesTest, NeverReplacesAFileByMovingOrCopying)
{
    write("from", "new");
    write("taken", "old");
    EXPECT_FALSE(Files::moveWithoutReplacing(path("from"), path("taken")));
    EXPECT_FALSE(Files::copyWithoutReplacing(path("from"), path("taken")));
    EXPECT_EQ(*Files::read(path("taken")), "old");
    EXPECT_TRUE(Files::copyWithoutReplacing(path("from"), path("copy")));
    EXPECT_EQ(Files::status(path("copy"))->modified, Files::status(path("from"))->modified);
    EXPECT_TRUE(Files::moveWithoutReplacing(path("from"), path("moved")));
    EXPECT_EQ(*Files::read(path("moved")), "new");
    EXPECT_EQ(Files::entries(folder.path())->size(), 3) << "a temporary file was left behind";
}

TEST_F(FilesTest, WritesThroughALinkAndKeepsTheMode)
{
    write("real", "old");
    ASSERT_EQ(::chmod(path("real").toUtf8().constData(), 0640), 0);
    ASSERT_EQ(::symlink("real", path("link").toUtf8().constData()), 0);
    ASSERT_TRUE(Files::writeAtomically(path("link"), "new"));
    EXPECT_EQ(*Files::read(path("real")), "new");
    struct stat info;
    ASSERT_EQ(::lstat(path("link").toUtf8().constData(), &info), 0);
    EXPECT_TRUE(S_ISLNK(info.st_mode));
    ASSERT_EQ(::stat(path("real").toUtf8().constData(), &info), 0);
    EXPECT_EQ(info.st_mode & 0777, 0640u);
}

TEST_F(FilesTest, OldCopiesOfAKilledProcessGoWhenTheirPhotoIsThere)
{
    write("a.jpg", "photo");
    const QString of = NewFile::hiddenName(path("a.jpg"));
    const QString ofAnother = NewFile::hiddenName(path("gone.jpg"));
    EXPECT_NE(of, NewFile::hiddenName(path("a.jpg")));
    const QList<QString> names{of, ofAnother, ".pickframe-native.db", ".pickframe-mine.jpg"};
    for (const QString &name : names)
        write(name.toUtf8().constData(), "copy");
    const auto there = [&] {
        QStringList there;
        for (const QString &name : names) {
            if (Files::exists(folder.filePath(name)))
                there.append(name);
        }
        return there;
    };
    NewFile::removeLeftovers(folder.path());
    EXPECT_EQ(there(), names) << "somebody may be writing";
    NewFile::removeLeftovers(folder.path(), std::chrono::seconds(0));
    EXPECT_EQ(there(), names.sliced(1));

    // One that had stepped aside for a new one, whole and with its name, when the drive was torn out.
    write((ofAnother.chopped(3) + QStringLiteral("gone.jpg")).toUtf8().constData(), "old photo");
    NewFile::removeLeftovers(folder.path(), std::chrono::seconds(0));
    ASSERT_TRUE(Files::exists(path("gone.jpg")));
    EXPECT_EQ(*Files::read(path("gone.jpg")), "old photo");
}

TEST_F(FilesTest, PhotosArriveWholeInOtherFoldersAndDrives)
{
    write("photo", "pixels");
    const double modified = Files::status(path("photo"))->modified;
    const QTemporaryDir drive(QStringLiteral("/dev/shm/quirn-XXXXXX"));
    if (!drive.isValid())
        GTEST_SKIP() << "no second drive";
    const QString there = drive.filePath(QStringLiteral("photo"));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("photo"), there));
    EXPECT_TRUE(Files::isGone(path("photo")));
    EXPECT_EQ(*Files::read(there), "pixels");
    EXPECT_EQ(Files::status(there)->modified, modified);
    ASSERT_TRUE(Files::moveWithoutReplacing(there, path("photo")));

    // One that can't leave its drive isn't there twice afterwards.
    const QString link = drive.filePath(QStringLiteral("link"));
    ASSERT_TRUE(Files::copyWithoutReplacing(path("photo"), there));
    ASSERT_EQ(::symlink("photo", link.toUtf8().constData()), 0);
    ASSERT_EQ(::chmod(drive.path().toUtf8().constData(), 0555) | ::chmod(there.toUtf8().constData(), 0444), 0);
    ASSERT_EQ(::chmod(folder.path().toUtf8().constData(), 0777), 0);
    const uid_t self = ::geteuid();
    ASSERT_EQ(::seteuid(self == 0 ? 65534 : self), 0);
    EXPECT_FALSE(Files::moveWithoutReplacing(there, path("stuck")));
    EXPECT_FALSE(Files::moveWithoutReplacing(link, path("stuck link")));
    ASSERT_EQ(::seteuid(self), 0);
    EXPECT_TRUE(Files::isGone(path("stuck")) && Files::isGone(path("stuck link")));
    EXPECT_TRUE(Files::exists(there) && Files::exists(link));
    ASSERT_EQ(::chmod(drive.path().toUtf8().constData(), 0755), 0);

    const auto noteOf = [this](const char *name) {
        char note[8] = {};
        return ::getxattr(path(name).toUtf8().constData(), "user.note", note, sizeof note);
    };
    const bool hasNotes = ::setxattr(path("photo").toUtf8().constData(), "user.note", "mine", 4, 0) == 0;
    ASSERT_TRUE(Files::copyWithoutReplacing(path("photo"), path("copy")));
    EXPECT_EQ(noteOf("copy") == 4, hasNotes);

    // A link that counts from its folder still leads to the photo.
    ASSERT_TRUE(Files::makeFolder(path("below")));
    ASSERT_EQ(::symlink("photo", path("link").toUtf8().constData()), 0);
    ASSERT_TRUE(Files::moveWithoutReplacing(path("link"), path("below/link")));
    EXPECT_TRUE(Files::isGone(path("link")));
    EXPECT_EQ(*Files::read(path("below/link")), "pixels");
}

TEST(MountPoints, ADriveThatIsNotConnectedHasAnEmptyPlace)
{
    QTemporaryDir home;
    const QString place = home.filePath(QStringLiteral("my photos"));
    const QString table = home.filePath(QStringLiteral("fstab"));
    ASSERT_TRUE(Files::makeFolder(place));
    for (const char *end : {"/", ""}) {
        const QByteArray line = "# drives\nUUID=1 " + place.toUtf8().replace(" ", "\\040") + end + " ext4 nofail 0 2\n";
        ASSERT_TRUE(Files::writeAtomically(table, line + "proc /proc proc defaults 0 0\n"));
        EXPECT_TRUE(MountPoints::isWaiting(place, table)) << end;
    }
    EXPECT_FALSE(MountPoints::isWaiting(home.path(), table)) << "no place of a drive";
    EXPECT_FALSE(MountPoints::isWaiting(QStringLiteral("/proc"), table)) << "connected";
}
