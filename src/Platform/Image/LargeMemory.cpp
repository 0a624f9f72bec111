#include "LargeMemory.h"

#include <cstdlib>
#include <sys/mman.h>

void *LargeMemory::allocate(std::size_t size)
{
    constexpr std::size_t page = 2 * 1024 * 1024;
    if (size < Worthwhile)
        return std::malloc(size);
    const std::size_t rounded = (size + page - 1) / page * page;
    void *memory = std::aligned_alloc(page, rounded);
    if (memory)
        static_cast<void>(::madvise(memory, rounded, MADV_HUGEPAGE)); // a wish: without it all works, slower
    return memory;
}
