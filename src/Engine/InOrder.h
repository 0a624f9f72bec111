#pragma once

#include "Images/DecodeBudget.h"
#include "Platform/Image/PictureMemory.h"
#include "Platform/System/Threads.h"

#include <QHash>
#include <QThread>
#include <condition_variable>
#include <mutex>
#include <stop_token>

// Does work(0) to work(count - 1) on all processors and hands out the results in that order, while later ones are still
// in work. Whoever takes them slowly slows the work down: results never pile up.
template <typename T>
class InOrder
{
public:
    InOrder(qsizetype count, std::function<T(qsizetype)> work, const std::stop_token &stop)
        : m_count(count), m_work(std::move(work)), m_stop(stop),
          m_working(int(std::min({qint64(QThread::idealThreadCount()), mostInMemory(), qint64(count)})))
    {
        m_threads.setMaxThreadCount(std::max(1, m_working));
        for (int i = m_working; i > 0; --i)
            m_threads.start([this] { run(); });
    }
    // Waits for what is in work.
    ~InOrder()
    {
        {
            const std::lock_guard lock(m_lock);
            m_abandoned = true;
        }
        m_changed.notify_all();
        m_threads.waitForDone();
    }
    InOrder(const InOrder &) = delete;
    InOrder &operator=(const InOrder &) = delete;

    // Waits for the next result and takes those behind it that are ready as well. None are left when the list is
    // empty: all were handed out, or the work was stopped.
    QList<T> take(qsizetype atMost)
    {
        std::unique_lock lock(m_lock);
        m_changed.wait(lock, [&] { return m_ready.contains(m_taken) || m_working == 0; });
        QList<T> results;
        while (results.size() < atMost && m_ready.contains(m_taken))
            results.append(m_ready.take(m_taken++));
        lock.unlock();
        m_changed.notify_all();
        return results;
    }

private:
    static constexpr qsizetype Ahead = 64;

    // A photo of 24 megapixels takes 100 MB with its networks, a HEIC of 50 twice that: a quarter of the memory is
    // enough.
    static qint64 mostInMemory() { return std::max<qint64>(1, DecodeBudget::physicalMemory() / 4 / 250'000'000); }

    void run()
    {
        Threads::stepBack(Urgency::Background);
        const PictureMemory::Sparing sparing;
        std::unique_lock lock(m_lock);
        while (true) {
            m_changed.wait(lock, [&] { return m_begun < m_taken + Ahead || m_abandoned; });
            if (m_abandoned || m_stop.stop_requested() || m_begun == m_count)
                break;
            const qsizetype i = m_begun++;
            lock.unlock();
            T result = m_work(i);
            lock.lock();
            m_ready.insert(i, std::move(result));
            m_changed.notify_all();
        }
        --m_working;
        m_changed.notify_all();
    }

    const qsizetype m_count;
    const std::function<T(qsizetype)> m_work;
    const std::stop_token m_stop;
    std::mutex m_lock; // guards all below
    std::condition_variable m_changed;
    QHash<qsizetype, T> m_ready;
    qsizetype m_begun = 0;
    qsizetype m_taken = 0;
    int m_working;
    bool m_abandoned = false;
    QThreadPool m_threads; // last: its threads end before what they use
};
