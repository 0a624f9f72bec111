#include "ScanBits.h"

#include <algorithm>

namespace
{
constexpr qint64 ChunkSize = 256 * 1024;
constexpr uchar FirstRestart = 0xD0;
constexpr int RestartMarks = 8; // they take turns: one that is missing shows
} // namespace

bool ScanBits::startStretch()
{
    if (m_marker != FirstRestart + std::max(0, m_stretches - 1) % RestartMarks)
        return false;
    ++m_stretches;
    m_marker = 0;
    m_filled = 0;
    m_bits.start(m_buffer.constData());
    return refill();
}

bool ScanBits::refill()
{
    if (m_marker != 0)
        return !isPastEnd();
    const qsizetype at = m_bits.position();
    char *const bytes = m_buffer.data();
    m_filled = std::max<qsizetype>(0, m_filled - at / 8);
    std::memmove(bytes, bytes + at / 8, size_t(m_filled));
    while (m_marker == 0 && m_filled < Size) {
        if (!append())
            return false;
    }
    std::memset(bytes + m_filled, 0, Margin);
    m_bits.start(bytes);
    m_bits.refill();
    m_bits.skip(int(at % 8));
    return true;
}

bool ScanBits::nextChunk()
{
    m_chunk = m_file.read(m_at, std::min(m_file.size() - m_at, ChunkSize)).value_or(QByteArray());
    m_chunkAt = 0;
    m_at += m_chunk.size();
    return !m_chunk.isEmpty();
}

// Copies up to the next byte of ones. A zero behind it makes it part of the data, anything else a marker.
bool ScanBits::append()
{
    if (m_chunkAt == m_chunk.size() && !nextChunk())
        return false;
    const char *const from = m_chunk.constData() + m_chunkAt;
    if (m_afterOnes) {
        ++m_chunkAt;
        m_afterOnes = uchar(*from) == 0xFF; // more of them may fill the gap before a marker
        if (*from == 0)
            m_buffer.data()[m_filled++] = char(0xFF);
        else if (!m_afterOnes)
            m_marker = uchar(*from);
        return true;
    }
    const auto room = size_t(std::min(m_chunk.size() - m_chunkAt, Size - m_filled));
    const auto *ones = static_cast<const char *>(std::memchr(from, 0xFF, room));
    const size_t length = ones ? size_t(ones - from) : room;
    std::memcpy(m_buffer.data() + m_filled, from, length);
    m_filled += qsizetype(length);
    m_chunkAt += qsizetype(length) + (ones ? 1 : 0);
    m_afterOnes = ones;
    return true;
}
