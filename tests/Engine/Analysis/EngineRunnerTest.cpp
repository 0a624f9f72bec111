#include "Engine/Analysis/EngineRunner.h"

#include "Engine/Analysis/AnalysisQueue.h"
#include "Engine/FakeMeasurer.h"
#include "Files/DatabaseWriter.h"
#include "Files/Tables/FolderDatabase.h"

#include <QSemaphore>
#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>
#include <gtest/gtest.h>

namespace
{
using Outcome = EngineRunner::Outcome;

struct EngineRunnerTest : testing::Test {
    QTemporaryDir home;
    DatabaseWriter databases;
    FakeMeasurer measurer;
    QSemaphore asked, answered; // the drive, which outlives those who wait for it
    EngineRunner runner{{databases, measurer, BurstPersonEvidence(), home.path() + QStringLiteral("/taste")}};
    QStringList finished;

    QString folder(const QString &name, int photos)
    {
        const QString path = FileNames::join(home.path(), name);
        EXPECT_TRUE(Files::makeFolder(path));
        for (int i = 0; i < photos; ++i)
            EXPECT_TRUE(Files::writeAtomically(path + QStringLiteral("/%1.jpg").arg(i), "photo"));
        return path;
    }
    EngineRunner::Done note(const QString &name)
    {
        return [this, name](const Outcome &outcome) {
            finished << name + (outcome.error.isEmpty() ? QString() : QStringLiteral(" failed")) +
                            (outcome.analyzed ? QStringLiteral(" changed") : QString());
        };
    }
    bool idle()
    {
        return eventually([&] { return !runner.running(); });
    }
};
} // namespace

TEST_F(EngineRunnerTest, ShowsWhatItDoes)
{
    const QString path = folder(QStringLiteral("a"), 3);
    ASSERT_TRUE(Files::writeAtomically(path + QStringLiteral("/1.jpg"), "broken"));
    QStringList messages;
    QSet<EngineRunner::FileState> states; // of one photo, at each message
    QObject::connect(&runner, &EngineRunner::messageChanged, [&] {
        messages << runner.message();
        states << runner.state(QStringLiteral("2.jpg"), path);
        EXPECT_EQ(runner.state(QStringLiteral("2.jpg"), home.path()), EngineRunner::FileState::None);
    });
    const BackgroundGate gate = runner.gate();
    runner.analyze(path + QStringLiteral("/./"), false, {}, note("a"));
    EXPECT_TRUE(runner.running() && gate.analyzing() && runner.jobs()->isAnalyzing(path));
    ASSERT_TRUE(idle());
    EXPECT_TRUE(messages.contains(QStringLiteral("Analyzing 3 photo(s)")));
    EXPECT_TRUE(states.contains(EngineRunner::FileState::Pending) && states.contains(EngineRunner::FileState::Done));
    EXPECT_EQ(finished, QStringList{"a changed"});
    EXPECT_EQ(messages.first(), "Starting…");
    EXPECT_EQ(runner.message(), "1 groups · 1 best · 0 worst · 1 photo(s) can't be read");
    EXPECT_EQ(runner.failures(), QStringList{"1.jpg"});
    EXPECT_EQ(runner.progress(), 1);
    EXPECT_FALSE(gate.analyzing());
    EXPECT_EQ(runner.state(QStringLiteral("2.jpg"), path), EngineRunner::FileState::None);

    runner.analyze(path + QStringLiteral("/1.jpg"), false, {}, note("no folder"));
    ASSERT_TRUE(idle());
    EXPECT_EQ(finished.last(), "no folder failed changed");
    EXPECT_FALSE(runner.lastError().isEmpty());
}

TEST_F(EngineRunnerTest, AFolderThatIsRenamedMeanwhileIsNoFailure)
{
    const QString path = folder(QStringLiteral("a"), 200);
    runner.analyze(path, false, {}, note("at work"));
    runner.analyze(path + QStringLiteral("/../b"), false, {}, note("waiting"));
    ASSERT_TRUE(eventually([&] { return runner.progress() > 0; }));
    ASSERT_TRUE(QDir().rename(path, home.path() + QStringLiteral("/renamed")));
    ASSERT_TRUE(idle());
    EXPECT_EQ(finished, (QStringList{"at work changed", "waiting changed"}));
    EXPECT_EQ(runner.lastError(), QString());
}

TEST_F(EngineRunnerTest, QueuesMergesAndRestarts)
{
    const QString a = folder(QStringLiteral("a"), 40);
    const QString b = folder(QStringLiteral("b"), 1);
    const QString c = folder(QStringLiteral("c"), 1);
    runner.analyze(a, false, {}, note("a"));
    runner.analyze(a, false, {}, note("ignored"));
    runner.analyze(b, false, {}, note("b"));
    runner.analyze(b + QStringLiteral("/../b"), true, {}, note("merged"));
    runner.analyze(c, false, {}, note("c"));
    EXPECT_EQ(runner.jobs()->waiting(), (QStringList{b, c}));
    runner.analyze(a, true, {}, note("replaced"));
    runner.analyze(a, true, {}, note("again"));
    EXPECT_EQ(runner.jobs()->waiting(), (QStringList{a, b, c}));
    EXPECT_EQ(runner.message(), "Restarting…");
    ASSERT_TRUE(idle());
    EXPECT_EQ(finished, (QStringList{"a changed", "again changed", "b changed", "c changed"}));
}

TEST_F(EngineRunnerTest, CancelForgetsTheQueueAndEndsSoon)
{
    const QString a = folder(QStringLiteral("a"), 200);
    runner.analyze(a, false, {}, note("a"));
    runner.analyze(folder(QStringLiteral("b"), 1), false, {}, note("b"));
    ASSERT_TRUE(eventually([&] { return runner.progress() > 0; }));
    runner.cancel();
    EXPECT_EQ(runner.message(), "Stopping…");
    EXPECT_TRUE(runner.jobs()->waiting().isEmpty());
    ASSERT_TRUE(idle());
    EXPECT_EQ(runner.message(), "Stopped");
    EXPECT_EQ(finished, QStringList{"a changed"});
    EXPECT_LT(measurer.takeMeasured().size(), 200);
}

TEST_F(EngineRunnerTest, AFolderCanBeAskedForRightAfterAStop)
{
    const QString a = folder(QStringLiteral("a"), 200);
    runner.analyze(a, false, {}, note("a"));
    ASSERT_TRUE(eventually([&] { return runner.progress() > 0; }));
    runner.cancel();
    runner.analyze(a, false, {}, note("again"));
    ASSERT_TRUE(idle());
    EXPECT_EQ(finished, (QStringList{"a changed", "again changed"}));
    EXPECT_EQ(measurer.takeMeasured().size(), 200);
}

TEST_F(EngineRunnerTest, ADriveThatGoesStopsOnlyWhatLiesThere)
{
    const QString a = folder(QStringLiteral("drive/a"), 200);
    const QString b = folder(QStringLiteral("drive/b"), 1);
    const QString other = folder(QStringLiteral("drive 2"), 1);
    runner.analyze(a, false, {}, note("a"));
    runner.analyze(b, false, {}, note("b"));
    runner.analyze(other, false, {}, note("other"));
    ASSERT_TRUE(eventually([&] { return runner.progress() > 0; }));
    runner.cancelBelow(home.path() + QStringLiteral("/drive"));
    EXPECT_EQ(runner.jobs()->waiting(), QStringList{other});
    ASSERT_TRUE(idle());
    EXPECT_LT(measurer.takeMeasured().size(), 200);
    EXPECT_EQ(finished, (QStringList{"a changed", "other changed"}));
}

TEST_F(EngineRunnerTest, ADriveThatDoesNotAnswerHoldsUpNoOtherFolderAfterAStop)
{
    measurer.onMeasure = [&](const QString &name) {
        if (name == "1.jpg") {
            asked.release();
            answered.acquire();
        }
    };
    runner.setPatience(std::chrono::milliseconds(100));
    runner.analyze(folder(QStringLiteral("hanging"), 2), false, {}, note("hanging"));
    EXPECT_TRUE(asked.tryAcquire(1, 20000));
    runner.cancel();
    runner.analyze(folder(QStringLiteral("other"), 1), false, {}, note("other"));
    const bool isIdle = idle();
    answered.release();
    EXPECT_TRUE(isIdle);
    EXPECT_EQ(finished, (QStringList{"hanging changed", "other changed"}));
}

TEST_F(EngineRunnerTest, TrainsTasteOnceAtATime)
{
    const QString a = folder(QStringLiteral("a"), 2);
    int trained = 0;
    runner.trainTaste({}, a, {}, [&] { trained += !runner.trainingTaste(); });
    EXPECT_TRUE(runner.trainingTaste());
    runner.trainTaste({}, a, {}, [&] { trained += 10; });
    ASSERT_TRUE(eventually([&] { return !runner.trainingTaste(); }));
    QCoreApplication::processEvents();
    EXPECT_EQ(trained, 1);
    EXPECT_TRUE(Files::exists(home.path() + QStringLiteral("/taste/model.json")));
    EXPECT_FALSE(Files::exists(FolderDatabase::path(a))) << "it is only looked at";
}
