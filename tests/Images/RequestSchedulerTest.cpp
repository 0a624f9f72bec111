#include "Images/RequestScheduler.h"

#include <QMutex>
#include <QSemaphore>
#include <QTest>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace
{
// Jobs that say when they start and end when they are told to.
class Jobs
{
public:
    std::function<int()> make(const QString &name)
    {
        return [this, name] {
            {
                const QMutexLocker locker(&m_lock);
                m_started.append(name);
            }
            m_gate.acquire();
            return ++m_made;
        };
    }
    void let(int count) { m_gate.release(count); }
    QStringList started()
    {
        const QMutexLocker locker(&m_lock);
        return m_started;
    }
    bool startedCount(int count)
    {
        return eventually([&] { return started().size() >= count; }) && (QTest::qWait(20), started().size() == count);
    }
    int made() const { return m_made; }

private:
    QMutex m_lock;
    QStringList m_started;
    QSemaphore m_gate;
    std::atomic<int> m_made = 0;
};
} // namespace

TEST(RequestScheduler, OneJobServesAllWhoAskForTheSameKey)
{
    Jobs jobs;
    RequestScheduler<int> scheduler(QStringLiteral("test"), 1);
    QList<int> answers;
    const auto answer = [&](const int &value) { answers.append(value); };
    const Request busy = scheduler.value("busy", 1, jobs.make("busy"), answer);
    const Request first = scheduler.value("a", 0, jobs.make("a"), answer);
    const Request second = scheduler.value("a", 1, jobs.make("never"), answer);
    const Request third = scheduler.value("b", 1, jobs.make("b"), answer);
    jobs.let(3);
    ASSERT_TRUE(eventually([&] { return answers.size() == 4; }));
    EXPECT_THAT(answers, ElementsAre(1, 2, 2, 3));
    EXPECT_THAT(jobs.started(), ElementsAre("busy", "a", "b")) << "joined by a wanted request, the oldest goes first";
}

TEST(RequestScheduler, JobsThatHangDoNotHoldUpOthers)
{
    Jobs jobs;
    RequestScheduler<int> scheduler(QStringLiteral("test"), 2, std::chrono::seconds(2));
    std::vector<Request> requests;
    for (const char *name : {"a", "b", "c", "d", "e"})
        requests.push_back(scheduler.value(name, 1, jobs.make(name), [](int) {}));
    EXPECT_TRUE(jobs.startedCount(2));
    EXPECT_TRUE(eventually([&] { return jobs.started().size() == 4; }));
    jobs.let(10);
}

TEST(RequestScheduler, SpeculationLeavesRoomForWhatIsWanted)
{
    for (const auto &[limit, running] : {std::pair(0, 1), {1, 1}, {2, 1}, {4, 3}}) {
        SCOPED_TRACE(limit);
        Jobs jobs;
        RequestScheduler<int> scheduler(QStringLiteral("test"), limit);
        std::vector<Request> requests;
        for (const char *name : {"a", "b", "c", "d", "e"})
            requests.push_back(scheduler.value(name, 0, jobs.make(name), [](int) {}));
        EXPECT_TRUE(jobs.startedCount(running));
        requests.push_back(scheduler.value("wanted", 1, jobs.make("wanted"), [](int) {}));
        EXPECT_TRUE(jobs.startedCount(limit > 1 ? running + 1 : 1));
        EXPECT_EQ(jobs.started().last() == "wanted", limit > 1);
        jobs.let(10);
    }
}

TEST(RequestScheduler, WhoLetsGoIsNeverAnswered)
{
    Jobs jobs;
    RequestScheduler<int> scheduler(QStringLiteral("test"), 1);
    int answers = 0;
    const auto answer = [&](int) { ++answers; };
    Request running = scheduler.value("running", 1, jobs.make("running"), answer);
    ASSERT_TRUE(jobs.startedCount(1));
    {
        const Request waiting = scheduler.value("waiting", 1, jobs.make("waiting"), answer);
    }
    const Request other = scheduler.value("running", 1, jobs.make("never"), answer);
    running.cancel();
    EXPECT_FALSE(running.isWaiting());
    const Request last = scheduler.value("last", 0, jobs.make("last"), answer);
    jobs.let(3);
    ASSERT_TRUE(eventually([&] { return !last.isWaiting(); }));
    EXPECT_EQ(answers, 2);
    EXPECT_THAT(jobs.started(), ElementsAre("running", "last")) << "nobody wanted the waiting one any more";
}

TEST(RequestScheduler, AnAnswerMayReplaceItsOwnRequest)
{
    RequestScheduler<int> scheduler(QStringLiteral("test"), 2);
    Request request;
    QList<int> answers;
    std::function<void(const int &)> next = [&](const int &value) {
        answers.append(value);
        if (value < 3)
            request = scheduler.value(
                "key", 1, [value] { return value + 1; }, next);
    };
    request = RequestScheduler<int>::ready(1, next);
    EXPECT_TRUE(answers.isEmpty()) << "also what is at hand comes later";
    ASSERT_TRUE(eventually([&] { return answers.size() == 3; }));
    EXPECT_THAT(answers, ElementsAre(1, 2, 3));
}
