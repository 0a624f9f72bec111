#include "FrameThreads.h"

#include <QThread>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <cstdint>
#include <mutex>
#include <new>
#include <thread>
#include <vector>

namespace
{
using Work = std::function<void(int, int)>;

thread_local bool isAlone = false;

void pauseBriefly()
{
#if defined(__x86_64__) || defined(__i386__)
    __builtin_ia32_pause();
#elif defined(__aarch64__)
    asm volatile("yield");
#endif
}

class Pool
{
public:
    explicit Pool(int helpers)
    {
        for (int i = 0; i < helpers; ++i)
            m_helpers.emplace_back([this] { help(); });
    }

    void run(int count, int band, const Work &work)
    {
        const std::unique_lock caller(m_caller, std::try_to_lock);
        if (!caller || m_helpers.empty())
            return work(0, count);
        if (m_aloneFor > 0) {
            --m_aloneFor;
            return work(0, count);
        }
        const auto start = Clock::now();
        const int bands = (count + band - 1) / band;
        m_work = &work;
        m_count = count;
        m_band = band;
        m_hasFailed = false;
        m_done.store(0, std::memory_order_relaxed);
        {
            const std::lock_guard lock(m_mutex);
            m_left.store(uint64_t(++m_round) << 32 | uint64_t(bands), std::memory_order_release);
        }
        if (m_sleeping.load() > 0)
            m_wake.notify_all();
        while (workOnBand()) {
        }
        const auto worked = Clock::now();
        // Only bands that somebody has begun are waited for: a helper that gets no processor now holds nobody up.
        while (m_done.load(std::memory_order_acquire) < bands)
            pauseBriefly();
        judge(worked - start, Clock::now() - worked);
        if (m_hasFailed)
            throw std::bad_alloc();
    }

private:
    using Clock = std::chrono::steady_clock;

    // Other programs may want all processors as much as we do. Then helpers stop in the middle of their bands, and
    // waiting for them takes longer than doing everything alone.
    void judge(Clock::duration working, Clock::duration waiting)
    {
        constexpr int rounds = 50; // about two pictures
        m_working += working;
        m_waiting += waiting;
        if (++m_judged < rounds)
            return;
        if (m_waiting > 3 * m_working)
            m_aloneFor = 10 * rounds;
        m_judged = 0;
        m_working = m_waiting = {};
    }

    // The round and its bands that nobody has begun are one number, so a late helper can't take one of another round.
    bool workOnBand()
    {
        uint64_t left = m_left.load(std::memory_order_acquire);
        do {
            if (uint32_t(left) == 0)
                return false;
        } while (!m_left.compare_exchange_weak(left, left - 1, std::memory_order_acq_rel));
        const int begin = (int(uint32_t(left)) - 1) * m_band;
        try {
            (*m_work)(begin, std::min(begin + m_band, m_count));
        } catch (const std::bad_alloc &) {
            m_hasFailed = true;
        }
        m_done.fetch_add(1, std::memory_order_acq_rel);
        return true;
    }

    bool isIdle() const { return uint32_t(m_left.load(std::memory_order_acquire)) == 0; }

    void help()
    {
        while (true) {
            while (workOnBand()) {
            }
            // Stay awake between the rounds of a picture, and until the next one while a slider moves: waking up can
            // take longer than the work.
            const auto end = Clock::now() + std::chrono::milliseconds(25);
            while (isIdle() && Clock::now() < end) {
                for (int i = 0; i < 16 && isIdle(); ++i)
                    pauseBriefly();
            }
            if (!isIdle())
                continue;
            std::unique_lock lock(m_mutex);
            ++m_sleeping;
            m_wake.wait(lock, [this] { return !isIdle(); });
            --m_sleeping;
        }
    }

    std::vector<std::thread> m_helpers;
    std::mutex m_mutex, m_caller;
    std::condition_variable m_wake;
    const Work *m_work = nullptr;
    int m_count = 0;
    int m_band = 1;
    uint32_t m_round = 0;
    Clock::duration m_working{}, m_waiting{};
    int m_judged = 0;
    int m_aloneFor = 0; // rounds
    std::atomic<uint64_t> m_left = 0;
    std::atomic<int> m_done = 0, m_sleeping = 0;
    std::atomic<bool> m_hasFailed = false;
};
} // namespace

void FrameThreads::bands(int count, int band, const Work &work)
{
    if (count <= 0)
        return;
    if (isAlone || count <= band)
        return work(0, count);
    // Never taken apart: somebody may still be drawing while the program ends.
    static Pool &pool = *new Pool(QThread::idealThreadCount() - 1);
    pool.run(count, band, work);
}

FrameThreads::Alone::Alone() : m_before(isAlone)
{
    isAlone = true;
}

FrameThreads::Alone::~Alone()
{
    isAlone = m_before;
}
