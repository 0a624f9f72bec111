#include "LargeMemory.h"

#include <cstdint>
#include <cstdlib>
#include <sys/mman.h>

static constexpr std::size_t Page = 2 * 1024 * 1024;

static std::size_t wholePages(std::size_t size)
{
    return (size + Page - 1) / Page * Page;
}

void *LargeMemory::allocate(std::size_t size)
{
    if (size < Worthwhile)
        return std::malloc(size);
    // One page more, as it may begin anywhere; what lies before and behind the whole pages goes back.
    const std::size_t wanted = wholePages(size);
    void *const all = ::mmap(nullptr, wanted + Page, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (all == MAP_FAILED)
        return nullptr;
    const std::size_t before = (Page - reinterpret_cast<std::uintptr_t>(all) % Page) % Page;
    char *const memory = static_cast<char *>(all) + before;
    if (before > 0)
        ::munmap(all, before);
    ::munmap(memory + wanted, Page - before);
    static_cast<void>(::madvise(memory, wanted, MADV_HUGEPAGE)); // a wish: without it all works, slower
    return memory;
}

void LargeMemory::release(void *memory, std::size_t size) noexcept
{
    if (size < Worthwhile)
        std::free(memory);
    else if (memory)
        ::munmap(memory, wholePages(size));
}
