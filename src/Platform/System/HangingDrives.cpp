/*
 * Runs work that may wait for a drive on a thread of its own and stops waiting when that thread
 * shows no progress. Signs of life and processor time both count as progress. A thread that is
 * given up stays behind, and its folder is counted as stuck until the work returns, so later calls
 * for it are refused at once. The counts have their own lock, and changed is sent through the main
 * thread.
 */
#include "HangingDrives.h"

#include "Platform/System/FileNames.h"
#include "Platform/System/Files.h"
#include "Platform/System/MountTable.h"
#include "Platform/System/Threads.h"

#include <QtDebug>
#include <condition_variable>
#include <pthread.h>
#include <thread>

namespace
{
using Clock = std::chrono::steady_clock;

// Shared by the caller and the worker, since either may be the last to use it.
struct Visit {
    std::atomic<Clock::time_point> lastSign = Clock::now();
    std::mutex lock; // for the two below
    std::condition_variable news;
    bool isDone = false;
    bool isGivenUp = false;
};

// How long a thread has kept a processor busy: one that waits for a drive doesn't.
class Computing
{
public:
    explicit Computing(std::thread &thread) { ::pthread_getcpuclockid(thread.native_handle(), &m_clock); }
    std::pair<time_t, long> time() const
    {
        timespec time{};
        ::clock_gettime(m_clock, &time);
        return {time.tv_sec, time.tv_nsec};
    }

private:
    // Stays if the thread's clock can't be had. This clock moves on by itself, so the work would
    // never be taken for stuck.
    clockid_t m_clock = CLOCK_MONOTONIC;
};
} // namespace

HangingDrives *HangingDrives::instance()
{
    static auto *const all = new HangingDrives; // for ever: threads that hang may come back at the very end
    return all;
}

bool HangingDrives::contains(const QString &path) const
{
    const QMutexLocker locker(&m_lock);
    return std::any_of(m_stuck.keyBegin(), m_stuck.keyEnd(),
                       [&](const QString &folder) { return FileNames::isInside(path, folder); });
}

QString HangingDrives::resolved(const QString &path)
{
    return ask(path, [path](const SignOfLife &) { return FileNames::resolved(path); }).value_or(path);
}

QSet<QString> HangingDrives::existing(const QStringList &paths)
{
    const MountTable mounts = MountTable::now();
    QHash<QString, QStringList> drives;
    for (const QString &path : paths) {
        const Volume *drive = mounts.holding(path);
        if (!contains(path))
            drives[drive ? drive->mount : FileNames::folderOf(path)] << path;
    }
    QSet<QString> existing;
    // One call per drive: a drive that hangs costs one wait, however many of its files are asked
    // for, and the others still answer.
    for (auto drive = drives.cbegin(); drive != drives.cend(); ++drive) {
        const auto look = [files = *drive](const SignOfLife &) {
            QSet<QString> found;
            for (const QString &file : files) {
                if (Files::exists(file))
                    found.insert(file);
            }
            return found;
        };
        existing.unite(ask(drive.key(), look).value_or(QSet<QString>()));
    }
    return existing;
}

void HangingDrives::count(const QString &folder, int stuck)
{
    {
        const QMutexLocker locker(&m_lock);
        int &all = m_stuck[folder];
        // Only the steps from 0 to 1 and back to 0 are announced. With two calls stuck in a
        // folder, the first to return changes 2 to 1 and says nothing.
        const int before = std::exchange(all, all + stuck);
        if (all == 0)
            m_stuck.remove(folder);
        else if (before > 0)
            return;
    }
    qWarning("%s %s", qPrintable(folder), stuck > 0 ? "doesn't answer" : "answers again");
    Threads::onMain([this] { Q_EMIT changed(); });
}

bool HangingDrives::wait(const QString &folder, std::function<void(const SignOfLife &)> work)
{
    if (contains(folder))
        return false;
    const auto visit = std::make_shared<Visit>();
    std::thread thread([this, folder, visit, work = std::move(work)] {
        work([&] { visit->lastSign = Clock::now(); });
        // Finishing and giving up exclude each other under this lock, so the count goes down only
        // after it went up.
        const std::lock_guard lock(visit->lock);
        visit->isDone = true;
        visit->news.notify_one();
        if (visit->isGivenUp)
            count(folder, -1);
    });
    // Has to come before detach, after which the thread object no longer has a handle.
    const Computing computing(thread);
    thread.detach();

    std::unique_lock lock(visit->lock);
    for (auto before = computing.time(); !visit->isDone;) {
        // A sign of life doesn't wake the caller; it wakes at the old end and finds a later one
        // here.
        const auto end = visit->lastSign.load() + m_patience.load();
        if (Clock::now() < end) {
            visit->news.wait_until(lock, end);
            continue;
        }
        // With a patience of 8 seconds, work that computes briefly and then hangs has used some
        // processor time at the first check and gets 8 seconds more. At the second the time is
        // unchanged, and it is given up after about 16.
        const auto time = computing.time();
        if (time == before) {
            visit->isGivenUp = true;
            count(folder, 1);
            return false;
        }
        before = time;
        visit->lastSign = Clock::now();
    }
    return true;
}
