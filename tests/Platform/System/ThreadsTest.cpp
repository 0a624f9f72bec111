/*
 * Checks the tools for work on other threads: what they deliver, in which order, and what may
 * still run after they end. Work goes to a pool or queue, and the test waits for a known state
 * before it compares. Counters changed by several threads are atomic, while plain variables rely
 * on the order the tools promise.
 */
#include "Platform/System/Threads.h"

#include <QCoreApplication>
#include <QThread>
#include <atomic>
#include <gtest/gtest.h>

TEST(Task, OnlyTheLastStartDelivers)
{
    QList<int> results;
    Task task;
    for (int i = 0; i < 50; ++i)
        task.start(
            Threads::pool(Urgency::User), [i](std::stop_token) { return i; },
            [&](int result) { results.append(result); });
    EXPECT_TRUE(eventually([&] { return !task.isRunning(); }));
    EXPECT_EQ(results, QList<int>{49});
}

TEST(Task, NothingArrivesAfterItsEnd)
{
    bool arrived = false;
    std::atomic<bool> ran = false;
    {
        Task task;
        task.start(
            Threads::pool(Urgency::User), [&](std::stop_token) { return ran = true; }, [&](bool) { arrived = true; });
        // The work must have begun before the task ends, or the test would only show that waiting
        // work is dropped.
        while (!ran)
            QThread::yieldCurrentThread();
    }
    QThread::msleep(20);
    QCoreApplication::processEvents();
    EXPECT_FALSE(arrived);
}

TEST(SerialQueue, KeepsTheOrderAndKnowsItself)
{
    SerialQueue queue(QStringLiteral("test"));
    QList<int> order;
    for (int i = 0; i < 100; ++i)
        queue.async([&order, i] { order.append(i); });
    bool inside = false;
    // sync() waits behind the 100 entries, so order can be read afterwards without a lock.
    queue.sync([&] { inside = queue.isCurrent(); });
    EXPECT_TRUE(inside);
    EXPECT_FALSE(queue.isCurrent());
    ASSERT_EQ(order.size(), 100);
    EXPECT_TRUE(std::is_sorted(order.begin(), order.end()));
}

TEST(Lending, EndsWhileManyGoOnUsingIt)
{
    constexpr int plenty = 100000;
    Lending lending;
    std::atomic<int> uses = 0;
    QThreadPool pool;
    pool.setMaxThreadCount(8);
    for (int i = 0; i < 8; ++i)
        pool.start([&] {
            while (uses < plenty && lending.use([&] {
                ++uses;
                QThread::msleep(1);
            })) {
            }
        });
    while (uses < 8)
        QThread::yieldCurrentThread();
    lending.end();
    // end() must wait for the uses still running and let no new one begin, so this count is final.
    // Left alone, 100000 uses of 1 ms on 8 threads would take at least 12.5 seconds.
    const int atEnd = uses;
    EXPECT_LT(atEnd, plenty);
    pool.waitForDone();
    EXPECT_EQ(uses, atEnd);
}

TEST(Threads, ParallelRunsEachOnceAlsoFromAFullPool)
{
    std::atomic<int> sum = 0;
    QThreadPool pool;
    pool.setMaxThreadCount(2);
    for (int i = 0; i < 8; ++i)
        pool.start([&] { Threads::parallel(100, 4, [&](int n) { sum += n; }); });
    pool.waitForDone();
    // The numbers 0 to 99 add up to 4950, and eight calls share one sum.
    EXPECT_EQ(sum, 8 * 4950);
}
