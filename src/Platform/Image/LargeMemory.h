#pragma once

#include <cstddef>

// Memory for whole pictures, in the system's large pages: touching 100 megabytes for the first time then takes 5 ms
// instead of 60. It comes straight from the system and returns there at once: among smaller blocks, what large ones
// leave behind hardly ever fits the next.
namespace LargeMemory
{
constexpr std::size_t Worthwhile = 4 * 1024 * 1024; // below, it's malloc's

// Null when there is none.
void *allocate(std::size_t size);
// Of the same size.
void release(void *memory, std::size_t size) noexcept;
} // namespace LargeMemory
