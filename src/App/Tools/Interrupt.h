#pragma once

#include <stop_token>
#include <thread>

// While it lives, Ctrl+C, a closed terminal and a request to end the process ask for a stop; a second Ctrl+C or request
// ends the process at once. At the end of its life the process ends the way the signal meant, so that a shell's loop
// over folders stops as well.
class Interrupt
{
public:
    Interrupt();
    ~Interrupt();
    Interrupt(const Interrupt &) = delete;
    Interrupt &operator=(const Interrupt &) = delete;

    std::stop_token token() const { return m_stop.get_token(); }

private:
    std::stop_source m_stop;
    std::thread m_watcher; // a signal handler may do next to nothing by itself
};
