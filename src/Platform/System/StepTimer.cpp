#include "StepTimer.h"

#include <QMutex>
#include <QSet>
#include <chrono>
#include <unistd.h>

namespace
{
using Clock = std::chrono::steady_clock;

struct Times {
    QMutex lock;
    bool enabled = qgetenv("PICKFRAME_TIMING") == "1";
    Clock::time_point last = Clock::now();
    Clock::time_point started = last;
    QSet<QString> once;
};

Times &times()
{
    static Times times;
    return times;
}

// One write for each line, so that lines of several threads don't mix.
void print(const QByteArray &line)
{
    (void)!::write(STDERR_FILENO, line.constData(), line.size());
}

void print(Clock::duration time, const QString &label, const char *note = "")
{
    const double milliseconds = std::chrono::duration<double, std::milli>(time).count();
    print(QByteArray("  ") + QByteArray::number(milliseconds, 'f', 1).rightJustified(7) + " ms  " + label.toUtf8() +
          note + '\n');
}
} // namespace

bool StepTimer::isEnabled()
{
    const QMutexLocker locker(&times().lock);
    return times().enabled;
}

void StepTimer::enable()
{
    const QMutexLocker locker(&times().lock);
    times().enabled = true;
}

void StepTimer::restart()
{
    const QMutexLocker locker(&times().lock);
    times().started = times().last = Clock::now();
    times().once.clear();
}

void StepTimer::click(const QString &label)
{
    if (!isEnabled())
        return;
    restart();
    print("— " + label.toUtf8() + '\n');
}

void StepTimer::mark(const QString &label)
{
    Clock::duration lap;
    {
        const QMutexLocker locker(&times().lock);
        if (!times().enabled)
            return;
        const auto now = Clock::now();
        lap = now - std::exchange(times().last, now);
    }
    print(lap, label);
}

void StepTimer::done(const QString &label)
{
    Clock::duration time;
    {
        const QMutexLocker locker(&times().lock);
        if (!times().enabled)
            return;
        time = Clock::now() - times().started;
    }
    print(time, label, " (since start, background)");
}

void StepTimer::doneOnce(const QString &label)
{
    {
        const QMutexLocker locker(&times().lock);
        if (!times().enabled || times().once.contains(label))
            return;
        times().once.insert(label);
    }
    done(label);
}
