/*
 * Checks which folders FolderHistory offers, remembers and forgets, and that FolderWatcher reports
 * a burst of new photos once. A program start is played by building a new FolderHistory on the
 * same SettingsStore, so one instance reads what an earlier one stored. Real directories are
 * removed with rmdir to stand for deleted folders and drives that are away. Lists that fill in
 * later are awaited with eventually().
 */
#include "Files/FolderHistory.h"

#include "Files/FolderWatcher.h"
#include "Photos/Setting.h"
#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"

#include <QCoreApplication>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
class FolderHistoryTest : public testing::Test
{
protected:
    // Creates the folder on every call, so asking for a removed folder's path again would bring it
    // back. Tests that need the path after removal keep it in a variable.
    QString folder(int number) const
    {
        const QString path = home.filePath(QString::number(number));
        EXPECT_TRUE(Files::makeFolder(path));
        return path;
    }
    // What a program that starts now shows, once it has looked.
    QStringList recentAtStart()
    {
        // At least one stored folder must still exist, or the wait fails.
        FolderHistory history(settings);
        EXPECT_TRUE(eventually([&] { return !history.recent().isEmpty(); }));
        return history.recent();
    }
    QString lastFolder()
    {
        // The start value tells a closure that was never called from an empty answer, which means
        // there is no last folder.
        QString last = QStringLiteral("no answer");
        FolderHistory(settings).lastFolder([&](const QString &folder) { last = folder; });
        QCoreApplication::processEvents();
        return last;
    }
    QTemporaryDir home;
    SettingsStore settings;
};
} // namespace

TEST_F(FolderHistoryTest, KeepsTheTenNewestInOrder)
{
    {
        FolderHistory history(settings);
        for (int i = 0; i < 11; ++i)
            history.opened(folder(i));
        // The added "/./" spells the same folder differently. It must move to the front as one
        // entry, giving 5, 10, 9 and so on down to 1, with 0 dropped from recent but still known.
        history.opened(folder(5) + QStringLiteral("/./"));
        EXPECT_EQ(history.recent().size(), 10);
        EXPECT_EQ(history.recent().first(), folder(5));
        EXPECT_EQ(history.recent().count(folder(5)), 1);
        EXPECT_FALSE(history.recent().contains(folder(0)));
    }
    EXPECT_EQ(FolderHistory(settings).known().size(), 11);
    EXPECT_EQ(lastFolder(), folder(5));
    ASSERT_EQ(::rmdir(folder(10).toUtf8().constData()), 0);
    const QStringList recent = recentAtStart();
    EXPECT_EQ(recent.size(), 9) << "a folder that is gone isn't offered";
    EXPECT_EQ(recent.first(), folder(5));
}

TEST_F(FolderHistoryTest, OpeningAtOnceLosesNoOlderFolder)
{
    FolderHistory(settings).opened(folder(1));
    {
        FolderHistory history(settings);
        // Opens a folder right after construction, before events have run; storing only this
        // instance's list would lose folder 1.
        history.opened(folder(2));
        EXPECT_TRUE(eventually([&] { return history.recent() == QStringList({folder(2), folder(1)}); }));
    }
    EXPECT_EQ(recentAtStart(), QStringList({folder(2), folder(1)}));
}

TEST_F(FolderHistoryTest, AFolderOnADriveThatWasAwayComesBack)
{
    const QString drive = folder(1);
    FolderHistory(settings).opened(drive);
    ASSERT_EQ(::rmdir(drive.toUtf8().constData()), 0);
    {
        FolderHistory history(settings);
        history.opened(folder(2));
        // The result is ignored because the signal need not come; this only gives the list up to
        // 200 ms to change.
        QSignalSpy(&history, &FolderHistory::recentChanged).wait(200);
        EXPECT_EQ(history.recent(), QStringList{folder(2)});
    }
    ASSERT_TRUE(Files::makeFolder(drive));
    EXPECT_EQ(recentAtStart(), QStringList({folder(2), drive}));
}

TEST_F(FolderHistoryTest, TellsAFolderThatIsAwayFromADeletedOne)
{
    const QString drive = folder(1), onDrive = drive + QStringLiteral("/shoot"), deleted = folder(2), kept = folder(3);
    ASSERT_TRUE(Files::makeFolder(onDrive));
    {
        FolderHistory history(settings);
        for (const QString &path : {onDrive, deleted, kept})
            history.remember(path);
    }
    ASSERT_EQ(::rmdir(deleted.toUtf8().constData()), 0);
    // Folder 1 stays behind empty, while the parent of the deleted folder still holds others.
    ASSERT_EQ(::rmdir(onDrive.toUtf8().constData()), 0); // what is left is like a mount point
    EXPECT_EQ(FolderHistory(settings).known(), QStringList{kept});
    EXPECT_EQ(FolderHistory(settings).knownAnywhere(), QStringList({onDrive, kept}));
}

TEST_F(FolderHistoryTest, ForgetsALastFolderThatIsGoneAndStartsFromKnownOnes)
{
    {
        FolderHistory history(settings);
        history.opened(folder(1));
        history.remember(folder(2));
        // Remembering a folder twice must leave one entry.
        history.remember(folder(2));
    }
    settings.remove(Setting::recentFolders);
    EXPECT_EQ(recentAtStart(), QStringList({folder(2), folder(1)}));
    ASSERT_EQ(::rmdir(folder(1).toUtf8().constData()), 0);
    // The last folder is 1, since remember() doesn't change it; otherwise the answer would be
    // folder 2, which still exists.
    EXPECT_EQ(lastFolder(), QString());
    EXPECT_FALSE(settings.stored(Setting::lastFolder));
}

TEST(FolderWatcherTest, CallsOnceForPhotosAndForNothingElse)
{
    QTemporaryDir folder;
    int calls = 0;
    FolderWatcher watcher(folder.path(), [&] { ++calls; });
    const auto write = [&](const char *name) {
        ASSERT_TRUE(Files::writeAtomically(folder.filePath(QString::fromLatin1(name)), "x"));
    };
    Threads::pool(Urgency::User)->waitForDone(); // where the watch begins
    write("text.txt");
    write(".hidden.jpg");
    QTest::qWait(800);
    EXPECT_EQ(calls, 0);
    write("a.jpg");
    write("b.HEIC");
    EXPECT_TRUE(eventually([&] { return calls > 0; }));
    // Leaves time for a second call, so the count shows that two photos written together cause
    // just one.
    QTest::qWait(700);
    EXPECT_EQ(calls, 1);
}
