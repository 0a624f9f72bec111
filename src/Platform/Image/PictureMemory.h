#pragma once

#include <QImage>
#include <cstddef>
#include <vector>

// Memory for pictures that are drawn again and again. Blocks that were given back are kept and used again: new pages
// cost more than all the arithmetic of a frame. Safe from every thread.
namespace PictureMemory
{
// Throws bad_alloc when there is none.
void *take(std::size_t bytes);
void give(void *block, std::size_t bytes) noexcept;
// Returns the blocks that nobody uses to the system.
void release();

// While it lives, large blocks that this thread gives back return to the system: for long work on all processors, where
// what each of them leaves behind adds up.
class Sparing
{
public:
    Sparing();
    ~Sparing();
    Sparing(const Sparing &) = delete;
    Sparing &operator=(const Sparing &) = delete;

private:
    const bool m_before;
};

// An empty picture, its pixels not yet set.
QImage image(const QSize &size, QImage::Format format);

template <typename T>
struct Allocator {
    using value_type = T;
    Allocator() = default;
    template <typename U>
    Allocator(const Allocator<U> &)
    {
    }
    T *allocate(std::size_t count) { return static_cast<T *>(take(count * sizeof(T))); }
    void deallocate(T *block, std::size_t count) noexcept { give(block, count * sizeof(T)); }
    // Leaves new values as they are: all of them are written anyway.
    template <typename U>
    void construct(U *) noexcept
    {
    }
    template <typename U, typename... Arguments>
    void construct(U *at, Arguments &&...arguments)
    {
        ::new (at) U(std::forward<Arguments>(arguments)...);
    }
    bool operator==(const Allocator &) const { return true; }
};

template <typename T>
using Values = std::vector<T, Allocator<T>>;
} // namespace PictureMemory
