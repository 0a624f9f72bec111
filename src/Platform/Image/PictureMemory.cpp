#include "PictureMemory.h"

#include "Platform/Image/LargeMemory.h"

#include <algorithm>
#include <bit>
#include <mutex>
#include <new>
#include <utility>

namespace
{
constexpr std::size_t MostKept = 250'000'000; // a photo of 24 megapixels, twice, and all that goes with it

struct Block {
    void *memory;
    std::size_t bytes;
};

struct Store {
    std::mutex mutex;
    std::vector<Block> blocks; // the one given back last stands last
    std::size_t size = 0;
};

Store &store()
{
    static Store &store = *new Store; // never taken apart: pictures in static variables end after everything else
    return store;
}

thread_local bool isSparing = false;

// Sizes that differ by less than an eighth share their blocks.
std::size_t rounded(std::size_t bytes)
{
    const std::size_t step = std::max<std::size_t>(std::bit_floor(bytes) / 8, 64);
    return (bytes + step - 1) / step * step;
}

void giveBack(void *info)
{
    const auto *block = static_cast<Block *>(info);
    PictureMemory::give(block->memory, block->bytes);
    delete block;
}
} // namespace

void *PictureMemory::take(std::size_t bytes)
{
    bytes = rounded(bytes);
    {
        const std::lock_guard lock(store().mutex);
        auto &blocks = store().blocks;
        const auto found = std::ranges::find(blocks.rbegin(), blocks.rend(), bytes, &Block::bytes);
        if (found != blocks.rend()) {
            void *const memory = found->memory;
            blocks.erase(std::next(found).base());
            store().size -= bytes;
            return memory;
        }
    }
    void *const memory = LargeMemory::allocate(bytes);
    if (!memory)
        throw std::bad_alloc();
    return memory;
}

void PictureMemory::give(void *memory, std::size_t bytes) noexcept
{
    bytes = rounded(bytes);
    if (isSparing && bytes >= LargeMemory::Worthwhile)
        return LargeMemory::release(memory, bytes);
    const std::lock_guard lock(store().mutex);
    auto &blocks = store().blocks;
    try {
        blocks.push_back({memory, bytes});
    } catch (const std::bad_alloc &) {
        return LargeMemory::release(memory, bytes);
    }
    store().size += bytes;
    auto end = blocks.begin();
    for (; store().size > MostKept; ++end) {
        store().size -= end->bytes;
        LargeMemory::release(end->memory, end->bytes);
    }
    blocks.erase(blocks.begin(), end);
}

void PictureMemory::release()
{
    const std::lock_guard lock(store().mutex);
    for (const Block &block : store().blocks)
        LargeMemory::release(block.memory, block.bytes);
    store().blocks.clear();
    store().size = 0;
}

PictureMemory::Sparing::Sparing() : m_before(std::exchange(isSparing, true)) {}

PictureMemory::Sparing::~Sparing()
{
    isSparing = m_before;
}

QImage PictureMemory::image(const QSize &size, QImage::Format format)
{
    const qsizetype line = (qsizetype(size.width()) * QImage::toPixelFormat(format).bitsPerPixel() + 31) / 32 * 4;
    const auto bytes = std::size_t(line) * std::size_t(size.height());
    void *const memory = take(bytes);
    return QImage(static_cast<uchar *>(memory), size.width(), size.height(), line, format, giveBack,
                  new Block{memory, bytes});
}
