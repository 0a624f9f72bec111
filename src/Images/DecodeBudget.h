#pragma once

#include "Platform/Formats/ImageFile.h"

#include <QMutex>
#include <QWaitCondition>
#include <chrono>

// The memory that large decodes may take together. Those that don't fit wait for the others; one always runs, however
// large. Small decodes and those on the main thread never wait and aren't counted.
class DecodeBudget
{
public:
    // Given back at the end of its life.
    class Claim
    {
    public:
        Claim(DecodeBudget *budget, qint64 bytes, int era) : m_budget(budget), m_bytes(bytes), m_era(era) {}
        Claim(Claim &&other) noexcept
            : m_budget(std::exchange(other.m_budget, nullptr)), m_bytes(other.m_bytes), m_era(other.m_era)
        {
        }
        ~Claim();

    private:
        DecodeBudget *m_budget;
        qint64 m_bytes;
        int m_era;
    };

    // When nobody has finished for so long, their drives hang: what they hold doesn't count any more.
    explicit DecodeBudget(qint64 limit, std::chrono::milliseconds patience = std::chrono::minutes(1))
        : m_limit(limit), m_patience(patience)
    {
    }
    // The memory is the machine's, so there is one budget however many objects decode.
    static DecodeBudget &shared();

    [[nodiscard]] Claim claim(qint64 cost);
    qint64 inUse() const;

    // A quarter of the machine's memory, within bounds.
    static qint64 limitFor(qint64 physicalMemory);
    static qint64 physicalMemory();
    // What the machine could give now.
    static qint64 freeMemory();
    // The bytes that a decode takes at its height, or 0 when it can't take much.
    static qint64 cost(const ImageFile &file, int maxPixels, DecodeMode mode);

private:
    const qint64 m_limit;
    const std::chrono::milliseconds m_patience;
    mutable QMutex m_lock;
    QWaitCondition m_released;
    qint64 m_inUse = 0;
    int m_era = 0; // how often that began anew
};
