#include "Platform/System/FolderRights.h"

#include <QDir>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <unistd.h>

TEST(FolderRightsTest, TellsWhatKeepsTheUserOutAndGivesTheRight)
{
    const QTemporaryDir home;
    const QString closed = home.filePath(QStringLiteral("closed"));
    ASSERT_TRUE(QDir().mkpath(closed + QStringLiteral("/inside")));
    EXPECT_EQ(FolderRights::of(closed).kind, FolderRights::Fine);
    EXPECT_EQ(FolderRights::of(home.filePath(QStringLiteral("nowhere"))).kind, FolderRights::Gone);
    if (::geteuid() == 0)
        GTEST_SKIP() << "nothing is closed to root";
    ::chmod(closed.toLocal8Bit().constData(), 0);
    const FolderRights rights = FolderRights::of(closed + QStringLiteral("/inside"));
    EXPECT_EQ(rights.kind, FolderRights::Forbidden);
    EXPECT_EQ(rights.folder, closed) << "the one above is to blame";
    EXPECT_TRUE(rights.isMine);
    EXPECT_TRUE(rights.give());
    EXPECT_EQ(FolderRights::of(closed + QStringLiteral("/inside")).kind, FolderRights::Fine);
    ::chmod(closed.toLocal8Bit().constData(), 0700); // so that it can be removed
}
