#include "App/Tools/Interrupt.h"

#include <csignal>

namespace
{
volatile std::sig_atomic_t received = 0;
constexpr int signalsToHear[] = {SIGINT, SIGTERM};
} // namespace

Interrupt::Interrupt()
{
    struct sigaction action = {};
    action.sa_handler = [](int signal) { received = signal; };
    action.sa_flags = static_cast<int>(SA_RESETHAND | SA_RESTART);
    for (const int signal : signalsToHear)
        ::sigaction(signal, &action, nullptr);
    m_watcher = std::jthread([this](const std::stop_token &end) {
        while (!end.stop_requested() && received == 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
        if (received != 0)
            m_stop.request_stop();
    });
}

Interrupt::~Interrupt()
{
    m_watcher.request_stop();
    m_watcher.join();
    for (const int signal : signalsToHear)
        std::signal(signal, SIG_DFL);
    if (received != 0)
        std::raise(received);
}
