#include "Platform/System/FolderEvents.h"

#include "Platform/System/Files.h"

#include <QSignalSpy>
#include <QTemporaryDir>
#include <gtest/gtest.h>
#include <unistd.h>

namespace
{
using Names = QSet<QString>;

class FolderEventsTest : public testing::Test
{
protected:
    QString path(const char *name) const { return folder.filePath(QString::fromUtf8(name)); }
    // What is told within the time, one batch after the other.
    QList<Names> told(int milliseconds = 60'000)
    {
        if (spy.isEmpty())
            spy.wait(milliseconds);
        QList<Names> batches;
        while (!spy.isEmpty())
            batches.append(spy.takeFirst().first().value<Names>());
        return batches;
    }
    void SetUp() override
    {
        Threads::pool(Urgency::User)->waitForDone(); // where the watch begins
        ASSERT_TRUE(Files::writeAtomically(path("knock"), "x"));
        ASSERT_FALSE(told().isEmpty());
    }
    QTemporaryDir folder;
    FolderEvents events{folder.path()};
    QSignalSpy spy{&events, &FolderEvents::changed};
};
} // namespace

TEST_F(FolderEventsTest, TellsWhatHappenedInOneBatch)
{
    ASSERT_TRUE(Files::makeFolder(path("below")));
    ASSERT_TRUE(Files::writeAtomically(path("a"), "1"));
    ASSERT_TRUE(Files::moveWithoutReplacing(path("a"), path("b")));
    ASSERT_TRUE(Files::writeAtomically(path("below/c"), "1"));
    ASSERT_TRUE(Files::remove(path("knock")));
    const QList<Names> batches = told();
    ASSERT_EQ(batches.size(), 1);
    for (const char *name : {"a", "b", "below", "knock"})
        EXPECT_TRUE(batches.first().contains(QString::fromLatin1(name))) << name;
    EXPECT_FALSE(batches.first().contains(QStringLiteral("c")));
    ASSERT_TRUE(Files::read(path("b")));
    EXPECT_TRUE(told(700).isEmpty()) << "reading a file is no change";
}

TEST_F(FolderEventsTest, TellsWhenTheFolderItselfIsGone)
{
    ASSERT_TRUE(folder.remove());
    const QList<Names> batches = told();
    ASSERT_FALSE(batches.isEmpty());
    EXPECT_TRUE(batches.first().isEmpty());
}

TEST_F(FolderEventsTest, HearsFromAFolderThatTakesTheOthersPlace)
{
    const QString old = folder.path() + QStringLiteral("-old");
    ASSERT_TRUE(Files::moveWithoutReplacing(folder.path(), old));
    ASSERT_TRUE(Files::makeFolder(folder.path()));
    EXPECT_TRUE(eventually([&] { // the folder is looked for again first
        EXPECT_TRUE(Files::writeAtomically(path("new"), "1"));
        const QList<Names> batches = told(50);
        return !batches.isEmpty() && batches.last().contains(QStringLiteral("new"));
    }));
    (void)Files::remove(old + QStringLiteral("/knock"));
    ::rmdir(old.toUtf8().constData());
}
