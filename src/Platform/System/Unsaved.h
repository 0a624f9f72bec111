#pragma once

#include <atomic>

// As long as one is there, something that the user decided isn't on the disk yet. The end of the program waits for it,
// as for nothing else.
class Unsaved
{
public:
    Unsaved() { ++s_count; }
    ~Unsaved() { --s_count; }
    Unsaved(const Unsaved &) = delete;
    Unsaved &operator=(const Unsaved &) = delete;

    static int count() { return s_count; }

private:
    static inline std::atomic<int> s_count = 0;
};
