#include "DecodeBudget.h"

#include "Platform/System/Threads.h"

#include <cmath>
#include <cstdio>
#include <unistd.h>

namespace
{
constexpr qint64 Small = 64'000'000;
constexpr qint64 BytesPerPixel = 12;
constexpr qint64 BytesPerSensorPixel = 100;
} // namespace

DecodeBudget::Claim::~Claim()
{
    if (!m_budget)
        return;
    const QMutexLocker locker(&m_budget->m_lock);
    if (m_era == m_budget->m_era)
        m_budget->m_inUse -= m_bytes;
    m_budget->m_released.wakeAll();
}

DecodeBudget &DecodeBudget::shared()
{
    static DecodeBudget budget(limitFor(physicalMemory()));
    return budget;
}

DecodeBudget::Claim DecodeBudget::claim(qint64 cost)
{
    if (cost < Small || Threads::isMain())
        return {nullptr, 0, 0};
    const qint64 bytes = std::min(cost, m_limit);
    const QMutexLocker locker(&m_lock);
    while (m_inUse > 0 && m_inUse + bytes > m_limit) {
        const int era = m_era;
        if (m_released.wait(&m_lock, QDeadlineTimer(m_patience)) || era != m_era)
            continue;
        m_inUse = 0;
        ++m_era;
        m_released.wakeAll();
    }
    m_inUse += bytes;
    return {this, bytes, m_era};
}

qint64 DecodeBudget::inUse() const
{
    const QMutexLocker locker(&m_lock);
    return m_inUse;
}

qint64 DecodeBudget::limitFor(qint64 physicalMemory)
{
    return std::clamp<qint64>(physicalMemory / 4, 1'000'000'000, 3'000'000'000);
}

qint64 DecodeBudget::physicalMemory()
{
    return qint64(::sysconf(_SC_PHYS_PAGES)) * ::sysconf(_SC_PAGESIZE);
}

qint64 DecodeBudget::freeMemory()
{
    // With the files that the system keeps in memory, and gives back at once.
    long long kilobytes = 0;
    if (FILE *file = std::fopen("/proc/meminfo", "re")) {
        char line[128];
        while (std::fgets(line, sizeof line, file) && std::sscanf(line, "MemAvailable: %lld", &kilobytes) != 1) {
        }
        std::fclose(file);
    }
    return kilobytes > 0 ? std::min(qint64(kilobytes) * 1024, physicalMemory()) : physicalMemory();
}

qint64 DecodeBudget::cost(const ImageFile &file, int maxPixels, DecodeMode mode)
{
    const QSize size = file.pixelSize();
    const qint64 pixels = qint64(size.width()) * size.height();
    if (file.readsSensor(maxPixels, mode))
        return BytesPerSensorPixel * pixels;
    if (file.type() == ImageFile::Type::Heif && mode != DecodeMode::EmbeddedOnly)
        return BytesPerPixel * pixels;                         // always decoded at full size
    if (double(BytesPerPixel) * maxPixels * maxPixels < Small) // the largest number means any size
        return 0;
    const double scale = std::min(1., double(maxPixels) / std::max({1, size.width(), size.height()}));
    return BytesPerPixel * qint64(double(pixels) * scale * scale);
}
