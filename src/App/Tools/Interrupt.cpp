#include "App/Tools/Interrupt.h"

#include <csignal>
#include <semaphore.h>

namespace
{
volatile std::sig_atomic_t received = 0;
sem_t news;
constexpr int signalsToHear[] = {SIGINT, SIGTERM};
} // namespace

Interrupt::Interrupt()
{
    ::sem_init(&news, 0, 0);
    struct sigaction action = {};
    action.sa_handler = [](int signal) {
        received = signal;
        ::sem_post(&news);
    };
    action.sa_flags = static_cast<int>(SA_RESETHAND | SA_RESTART);
    for (const int signal : signalsToHear)
        ::sigaction(signal, &action, nullptr);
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
    for (const int signal : signalsToHear)
        std::signal(signal, SIG_DFL);
    if (received != 0)
        std::raise(received);
}
