#include "Platform/Image/LargeMemory.h"

#include <cstring>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

// Megabytes of this process that lie in memory.
static double resident()
{
    long all = 0, here = 0;
    std::ifstream("/proc/self/statm") >> all >> here;
    return double(here) * double(::sysconf(_SC_PAGESIZE)) / 1e6;
}

TEST(LargeMemory, IsWhollyUsableAndReturnsToTheSystem)
{
    for (const std::size_t size :
         {std::size_t(100), LargeMemory::Worthwhile, LargeMemory::Worthwhile + 1, std::size_t(50'000'001)}) {
        const double before = resident();
        void *const first = LargeMemory::allocate(size), *const second = LargeMemory::allocate(size);
        ASSERT_TRUE(first && second);
        std::memset(first, 1, size);
        std::memset(second, 2, size);
        EXPECT_EQ(static_cast<char *>(first)[size - 1], 1) << size;
        LargeMemory::release(first, size);
        EXPECT_EQ(static_cast<char *>(second)[0], 2) << size;
        LargeMemory::release(second, size);
        EXPECT_LT(resident() - before, 3) << size;
    }
    EXPECT_EQ(LargeMemory::allocate(std::size_t(1) << 60), nullptr);
}
