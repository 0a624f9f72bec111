#pragma once

#include "Platform/Metadata/ByteSource.h"

#include <QtEndian>
#include <cstring>

// The bits of a JPEG's picture data, without its stuffed zeros. Reading beyond the end gives zeros.
class BitReader
{
public:
    void start(const char *bytes)
    {
        m_begin = m_next = reinterpret_cast<const uchar *>(bytes);
        m_bits = 0;
        m_count = 0;
    }
    // At least 56 bits are there afterwards.
    void refill()
    {
        quint64 bytes;
        std::memcpy(&bytes, m_next, sizeof bytes);
        m_bits |= qFromBigEndian(bytes) >> m_count;
        m_next += (63 - m_count) >> 3;
        m_count |= 56;
    }
    quint32 peek(int count) const { return quint32(m_bits >> (64 - count)); }
    void skip(int count)
    {
        m_bits <<= count;
        m_count -= count;
    }
    // In bits from the start.
    qsizetype position() const { return 8 * (m_next - m_begin) - m_count; }

private:
    const uchar *m_begin = nullptr;
    const uchar *m_next = nullptr;
    quint64 m_bits = 0; // the next ones on top
    int m_count = 0;
};

// Hands a file's picture data to a BitReader piece by piece, so that it stays in the processor's cache.
class ScanBits
{
public:
    // Bytes that may be read between two calls of supply().
    static constexpr qsizetype Margin = 4096;

    ScanBits(const ByteSource &file, qint64 at) : m_file(file), m_at(at), m_buffer(Size + Margin, Qt::Uninitialized) {}

    // Begins behind the marker that ended the stretch before; false when that wasn't the next restart mark.
    bool startStretch();
    // At least Margin bytes are there afterwards, unless the stretch ends before. False when it has been read past its
    // end, or the file is cut off.
    bool supply() { return m_bits.position() < 8 * (m_filled - Margin) || refill(); }
    bool isPastEnd() const { return m_bits.position() > 8 * m_filled; }
    BitReader &bits() { return m_bits; }

private:
    static constexpr qsizetype Size = 64 * 1024;

    bool refill();
    bool append();
    bool nextChunk();

    const ByteSource &m_file;
    qint64 m_at;
    QByteArray m_chunk; // as it stands in the file
    qsizetype m_chunkAt = 0;
    uchar m_marker = 0xD0; // that ended the stretch, 0 while it goes on
    int m_stretches = 0;   // begun so far
    bool m_afterOnes = false;
    QByteArray m_buffer;
    qsizetype m_filled = 0;
    BitReader m_bits;
};
