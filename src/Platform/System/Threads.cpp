#include "Threads.h"

#include <QCoreApplication>
#include <QThread>
#include <QTimer>
#include <atomic>
#include <mutex>
#include <semaphore>
#include <sys/resource.h>
#include <unistd.h>

namespace
{
thread_local const SerialQueue *currentQueue = nullptr;

// Its threads may wait for drives that never answer. While all are taken for seconds, more come for what is asked then.
class Pool : public QThreadPool
{
public:
    Pool(const QString &name, int threads) : m_threads(threads)
    {
        setObjectName(name);
        setMaxThreadCount(threads);
    }
    void relieve()
    {
        if (isFull() && !m_isWatched.exchange(true))
            Threads::onMain([this] { lookAgain(); });
    }

private:
    static constexpr std::chrono::seconds Patience{2};
    static constexpr int Most = 64;

    bool isFull() const { return activeThreadCount() >= maxThreadCount(); }
    void lookAgain()
    {
        QTimer::singleShot(Patience, QCoreApplication::instance(), [this] {
            if (isFull())
                setMaxThreadCount(std::min(Most, maxThreadCount() + m_threads));
            else if (activeThreadCount() < m_threads)
                setMaxThreadCount(m_threads);
            m_isWatched = maxThreadCount() > m_threads;
            if (m_isWatched)
                lookAgain();
        });
    }

    const int m_threads;
    std::atomic<bool> m_isWatched = false;
};
} // namespace

QThreadPool *Threads::pool(Urgency urgency)
{
    static Pool user(QStringLiteral("user"), std::max(4, QThread::idealThreadCount()));
    static Pool utility(QStringLiteral("utility"), std::max(2, QThread::idealThreadCount()));
    static Pool background(QStringLiteral("background"), 2);
    // What still runs at the end may use the application, and much else that goes with it.
    static std::once_flag isWaitedFor;
    std::call_once(isWaitedFor, [] {
        qAddPostRoutine([] {
            for (Pool *pool : {&user, &utility, &background})
                pool->waitForDone();
        });
    });
    if (urgency == Urgency::Background)
        return &background; // nobody waits for it
    Pool &wanted = urgency == Urgency::User ? user : utility;
    wanted.relieve();
    return &wanted;
}

bool Threads::isMain()
{
    return QCoreApplication::instance() && QThread::currentThread() == QCoreApplication::instance()->thread();
}

void Threads::onMain(std::function<void()> call)
{
    if (auto *application = QCoreApplication::instance())
        QMetaObject::invokeMethod(application, std::move(call), Qt::QueuedConnection);
}

void Threads::stepBack(Urgency urgency)
{
    // Linux ignores the priorities that Qt gives to threads, but each thread has a nice value of its own.
    // It can't be lowered again without special rights.
    const int nice = urgency == Urgency::User ? 0 : urgency == Urgency::Utility ? 5 : 10;
    thread_local int known = 0;
    if (nice > known && ::setpriority(PRIO_PROCESS, id_t(::gettid()), nice) == 0)
        known = nice;
}

void Threads::parallel(int count, int workers, const std::function<void(int)> &body)
{
    std::atomic<int> next = 0;
    const auto work = [&] {
        for (int i = next++; i < count; i = next++)
            body(i);
    };
    // A pool of its own: callers may sit in one of the shared pools, which could then be full of waiting callers.
    QThreadPool helpers;
    helpers.setMaxThreadCount(std::max(1, std::min(count, workers) - 1));
    for (int i = 1; i < std::min(count, workers); ++i)
        helpers.start(work);
    work();
    helpers.waitForDone();
}

SerialQueue::SerialQueue(const QString &name)
{
    m_pool.setObjectName(name);
    m_pool.setMaxThreadCount(1);
}

SerialQueue::~SerialQueue()
{
    wait();
}

void SerialQueue::async(std::function<void()> call)
{
    m_pool.start([this, call = std::move(call)] {
        currentQueue = this;
        call();
        currentQueue = nullptr;
    });
}

void SerialQueue::sync(const std::function<void()> &call)
{
    Q_ASSERT(!isCurrent());
    std::binary_semaphore finished(0);
    async([&] {
        call();
        finished.release();
    });
    finished.acquire();
}

bool SerialQueue::isCurrent() const
{
    return currentQueue == this;
}

void SerialQueue::wait()
{
    m_pool.waitForDone();
}

void Task::cancel()
{
    if (m_run)
        m_run->stop.request_stop();
    m_run.reset();
}

DelayedCall::DelayedCall() : m_timer(std::make_unique<QTimer>())
{
    m_timer->setSingleShot(true);
    QObject::connect(m_timer.get(), &QTimer::timeout, m_timer.get(), [this] {
        // The call may start the next pause, or end the life of this object.
        const auto call = std::exchange(m_call, nullptr);
        call();
    });
}

DelayedCall::~DelayedCall() = default;

void DelayedCall::after(std::chrono::milliseconds pause, std::function<void()> call)
{
    m_call = std::move(call);
    m_timer->start(pause);
}

void DelayedCall::cancel()
{
    m_timer->stop();
    m_call = nullptr;
}

bool DelayedCall::isWaiting() const
{
    return m_timer->isActive();
}
