#include "Platform/System/HangingDrives.h"

#include "Platform/System/Threads.h"

#include <QCoreApplication>
#include <QSignalSpy>
#include <QTest>
#include <gtest/gtest.h>
#include <semaphore>
#include <thread>

TEST(HangingDrives, NobodyWaitsForThemUntilTheyAnswer)
{
    HangingDrives *drives = HangingDrives::instance();
    drives->setPatience(std::chrono::milliseconds(50));
    QSignalSpy changes(drives, &HangingDrives::changed);
    const QString mount = QStringLiteral("/server");
    const auto answer = std::make_shared<std::binary_semaphore>(0);
    const auto read = [answer](const HangingDrives::SignOfLife &) {
        answer->acquire();
        return 1;
    };
    EXPECT_EQ(drives->ask(mount, read), std::nullopt);
    EXPECT_TRUE(drives->contains(mount));
    EXPECT_EQ(drives->ask(mount, [](const auto &) { return 2; }), std::nullopt) << "it hangs";
    drives->setPatience(std::chrono::minutes(1));
    EXPECT_EQ(drives->ask(QStringLiteral("/other"), [](const auto &) { return 3; }), 3);
    EXPECT_TRUE(eventually([&] { return changes.size() == 1; }));

    answer->release();
    EXPECT_TRUE(eventually([&] { return changes.size() == 2; }));
    EXPECT_FALSE(drives->contains(mount));
    EXPECT_EQ(drives->ask(mount, [](const auto &) { return 4; }), 4);
}

TEST(HangingDrives, SlowOnesAreNoneWhileTheyComeForward)
{
    HangingDrives *drives = HangingDrives::instance();
    drives->setPatience(std::chrono::seconds(2));
    const auto work = [](const HangingDrives::SignOfLife &alive) {
        for (int i = 0; i < 25; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
            alive();
        }
        return true;
    };
    const auto byItself = [=](const auto &) { return work([] {}); };
    const auto withHelp = [=](const auto &alive) {
        std::thread([&] { work(alive); }).join();
        return true;
    };
    EXPECT_EQ(drives->ask(QStringLiteral("/slow"), byItself), true);
    EXPECT_EQ(drives->ask(QStringLiteral("/slow"), withHelp), true);
    drives->setPatience(std::chrono::minutes(1));
}

// Each click on a folder of such a drive takes some threads for good.
TEST(HangingDrives, LeaveThreadsForOtherWork)
{
    std::counting_semaphore end(0);
    QThreadPool *pool = Threads::pool(Urgency::User);
    const int taken = 2 * pool->maxThreadCount();
    for (int i = 0; i < taken; ++i)
        Threads::pool(Urgency::User)->start([&] { end.acquire(); });
    bool isDone = false;
    Task task;
    task.start(
        Threads::pool(Urgency::User), [](std::stop_token) { return true; }, [&](bool done) { isDone = done; });
    EXPECT_TRUE(eventually([&] { return isDone; }));
    end.release(taken);
    pool->waitForDone();
}
