#pragma once

#include <QString>
#include <QThreadPool>
#include <atomic>
#include <chrono>
#include <functional>
#include <memory>
#include <shared_mutex>
#include <stop_token>

class QTimer;

// How soon somebody needs the result: each has a pool of its own, so that background work never holds up the screen.
enum class Urgency { User, Utility, Background };

namespace Threads
{
QThreadPool *pool(Urgency urgency);
bool isMain();
// Runs the call on the main thread, on its next turn and in the order of the calls. Safe from every thread.
void onMain(std::function<void()> call);
// From now on the calling thread leaves the processors to more urgent ones whenever those want them.
void stepBack(Urgency urgency);
// Runs body(0) to body(count - 1) on up to `workers` threads, the caller's among them, and waits for all.
void parallel(int count, int workers, const std::function<void(int)> &body);
// Takes a large value apart in the background: that alone can take longer than a frame.
template <typename T>
void dispose(T value)
{
    pool(Urgency::Background)->start([value = std::move(value)] {});
}
} // namespace Threads

// Runs calls one after the other, away from the main thread, in the order they came.
class SerialQueue
{
public:
    explicit SerialQueue(const QString &name);
    // Waits for what was queued.
    ~SerialQueue();

    void async(std::function<void()> call);
    // Waits for the call's turn and its end. Must not be called on the queue itself.
    void sync(const std::function<void()> &call);
    bool isCurrent() const;
    bool isIdle() const { return m_pool.activeThreadCount() == 0; }
    void wait();

private:
    QThreadPool m_pool;
};

// One piece of background work at a time for a view or model: starting it again replaces what ran before, and after
// that, after cancel() or after the task's end of life no old result arrives. Belongs to the main thread.
class Task
{
public:
    Task() = default;
    ~Task() { cancel(); }
    Task(const Task &) = delete;
    Task &operator=(const Task &) = delete;

    // work(stop) runs in the pool; its result goes to done(result) on the main thread.
    template <typename Work, typename Done>
    void start(QThreadPool *pool, Work work, Done done);
    void cancel();
    bool isRunning() const { return m_run && !m_run->finished; }

private:
    struct Run {
        std::stop_source stop;
        bool finished = false; // main thread only
    };
    std::shared_ptr<Run> m_run;
};

// For workers that use what another object lends them: once end() has returned, none of them does any more, and none
// begins to.
class Lending
{
public:
    // False when it has ended. Safe from every thread.
    bool use(const std::function<void()> &work)
    {
        const std::shared_lock lock(m_lock);
        if (!m_hasEnded)
            work();
        return !m_hasEnded;
    }
    // Waits for those at work.
    void end()
    {
        // Said first: the lock is there for whoever comes next before it is there for who wants it alone.
        m_hasEnded = true;
        const std::unique_lock lock(m_lock);
    }

private:
    std::shared_mutex m_lock;
    std::atomic<bool> m_hasEnded = false;
};

// A call that happens after a pause; asking again before that starts the pause anew. Belongs to the main thread.
class DelayedCall
{
public:
    DelayedCall();
    ~DelayedCall();

    void after(std::chrono::milliseconds pause, std::function<void()> call);
    void cancel();
    bool isWaiting() const;

private:
    std::unique_ptr<QTimer> m_timer;
    std::function<void()> m_call;
};

template <typename Work, typename Done>
void Task::start(QThreadPool *pool, Work work, Done done)
{
    cancel();
    m_run = std::make_shared<Run>();
    pool->start([run = m_run, work = std::move(work), done = std::move(done)]() mutable {
        if (run->stop.stop_requested())
            return;
        auto result = std::make_shared<decltype(work(run->stop.get_token()))>(work(run->stop.get_token()));
        Threads::onMain([run, result = std::move(result), done = std::move(done)]() mutable {
            if (!run->stop.stop_requested()) {
                run->finished = true;
                done(std::move(*result));
            }
            // Whatever nobody took may be large.
            Threads::dispose(std::move(result));
        });
    });
}
