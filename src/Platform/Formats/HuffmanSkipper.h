#pragma once

#include <QByteArray>
#include <QtEndian>
#include <array>
#include <cstring>
#include <vector>

// The bits of a JPEG's picture data without its stuffed zeros. Reading beyond the end gives zeros and can be asked for.
class BitReader
{
public:
    // What may be read past the end before somebody asks.
    static constexpr int Padding = 4096;

    // That much padding follows the bytes.
    void start(const char *bytes, qsizetype length)
    {
        m_next = reinterpret_cast<const uchar *>(bytes);
        m_end = m_next + length;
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
    bool isPastEnd() const { return 8 * (m_next - m_end) > m_count; }

private:
    const uchar *m_next = nullptr;
    const uchar *m_end = nullptr;
    quint64 m_bits = 0; // the next ones on top
    int m_count = 0;
};

// One table of a JPEG's Huffman codes.
class HuffmanSkipper
{
public:
    // counts: codes of each length from 1 to 16. False when they make no code.
    bool build(QByteArrayView counts, QByteArrayView symbols);

    // The next difference of block means; false when the bits make no sense.
    bool readDifference(BitReader &bits, int &value) const;
    // Passes over the 63 other values of a block.
    bool skipDetails(BitReader &reader) const;

private:
    static constexpr int Ahead = 13; // bits looked up at once: the tables stay in the processor's fastest memory
    static constexpr int DetailCount = 63;

    struct Code {
        quint8 length = 0; // 0: longer than the look-ahead
        quint8 symbol = 0;
    };
    Code slow(const BitReader &bits) const;
    Code next(const BitReader &bits) const;
    quint16 chain(quint32 ahead) const;
    bool skipOne(BitReader &bits, int &passed) const;

    std::array<int, 17> m_last{}; // the highest code of each length, or -1
    std::array<int, 17> m_offset{};
    QByteArray m_symbols;
    std::vector<Code> m_codes;
    // As many whole values as the look-ahead shows: bits (5), values passed (6), end of block (1). 0: see slow().
    std::vector<quint16> m_chains;
};
