/*
 * Starts a detached thread that ends the process with the given status, unless the process is gone
 * before. The wait begins anew whenever the number of unsaved things changes, so ten seconds limit
 * one write and not all of them together.
 */
#include "App/Tools/EndInTime.h"

#include "Platform/System/Threads.h"
#include "Platform/System/Unsaved.h"

#include <QtDebug>
#include <thread>
#include <unistd.h>

namespace
{
using Clock = std::chrono::steady_clock;
constexpr std::chrono::seconds ForReading(3);
constexpr std::chrono::seconds ForOneWrite(10); // a large file on a slow drive, or a database that somebody else holds
constexpr std::chrono::milliseconds Pause(50);

void watch(int status)
{
    int unsaved = Unsaved::count();
    for (auto since = Clock::now(); Clock::now() - since < (unsaved > 0 ? ForOneWrite : ForReading);) {
        std::this_thread::sleep_for(Pause);
        // A step from 2 to 1 restarts the clock, and so does a rise.
        const int before = std::exchange(unsaved, Unsaved::count());
        if (before != unsaved)
            since = Clock::now();
    }
    qWarning("Quirn: ended without waiting longer for a slow drive or a busy computer%s",
             unsaved > 0 ? ": not everything could be saved" : "");
    ::_exit(status);
}
} // namespace

void endInTime(int status)
{
    std::thread(watch, status).detach();
}
