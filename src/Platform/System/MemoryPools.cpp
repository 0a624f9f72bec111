#include "MemoryPools.h"

#include <malloc.h>

void limitMemoryPools()
{
    constexpr int Pools = 4, Megabyte = 1024 * 1024;
    ::mallopt(M_ARENA_MAX, Pools);
    // Left alone, malloc takes the largest block so far for a usual one, and keeps twice as much in each pool.
    ::mallopt(M_MMAP_THRESHOLD, 4 * Megabyte);
    ::mallopt(M_TRIM_THRESHOLD, 4 * Megabyte);
    // A pool grows by a page at a time, and each time the system holds up the other threads.
    ::mallopt(M_TOP_PAD, 4 * Megabyte);
}
