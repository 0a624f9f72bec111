#pragma once

#include <cstddef>

// Memory for whole pictures, in the system's large pages: touching 100 megabytes for the first time then takes 5 ms
// instead of 60. Ends with std::free.
namespace LargeMemory
{
constexpr std::size_t Worthwhile = 4 * 1024 * 1024;

// Null when there is none.
void *allocate(std::size_t size);
} // namespace LargeMemory
