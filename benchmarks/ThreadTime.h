#pragma once

#include <ctime>
#include <functional>

// In milliseconds, what this thread alone has spent: other programs and threads don't count.
inline double threadTime()
{
    timespec time;
    ::clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

// What it spends on some work.
inline double threadTime(const std::function<void()> &work)
{
    const double start = threadTime();
    work();
    return threadTime() - start;
}
