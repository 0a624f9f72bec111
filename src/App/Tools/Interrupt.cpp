#include "App/Tools/Interrupt.h"

#include <csignal>
#include <semaphore.h>

namespace
{
volatile std::sig_atomic_t received = 0;
sem_t news;
constexpr int signalsToHear[] = {SIGINT, SIGTERM, SIGHUP};

// Who starts a program with nohup, or in the background of a script, wants it to go on.
bool isIgnored(int signal)
{
    struct sigaction before = {};
    return ::sigaction(signal, nullptr, &before) == 0 && before.sa_handler == SIG_IGN;
}
} // namespace

Interrupt::Interrupt()
{
    ::sem_init(&news, 0, 0);
    struct sigaction action = {};
    action.sa_handler = [](int signal) {
        received = signal;
        ::sem_post(&news);
    };
    for (const int signal : signalsToHear) {
        // A closed terminal says so several times: it, the shell in it and the system, each by itself.
        action.sa_flags = signal == SIGHUP ? SA_RESTART : static_cast<int>(SA_RESETHAND | SA_RESTART);
        if (!isIgnored(signal))
            ::sigaction(signal, &action, nullptr);
    }
    m_watcher = std::thread([this] {
        while (::sem_wait(&news) != 0) {
        }
        if (received != 0)
            m_stop.request_stop();
    });
}

Interrupt::~Interrupt()
{
    ::sem_post(&news);
    m_watcher.join();
    for (const int signal : signalsToHear) {
        if (!isIgnored(signal))
            std::signal(signal, SIG_DFL);
    }
    if (received != 0)
        std::raise(received);
}
