#pragma once

#include <functional>

// Threads that draw one picture together, for work that comes in dozens of rounds of well under a millisecond each.
namespace FrameThreads
{
// Calls work(begin, end) for bands of 0 to count on all processors and returns when every band is done. While another
// picture is being drawn, the caller works through its bands alone: nobody waits for a neighbour. Throws bad_alloc when
// a band had no memory.
void bands(int count, int band, const std::function<void(int begin, int end)> &work);

// While it lives, this thread draws alone: for pictures that nobody watches being made.
class Alone
{
public:
    Alone();
    ~Alone();
    Alone(const Alone &) = delete;
    Alone &operator=(const Alone &) = delete;

private:
    const bool m_before;
};
} // namespace FrameThreads
