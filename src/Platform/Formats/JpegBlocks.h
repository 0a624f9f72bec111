#pragma once

#include "Platform/Formats/ScanBits.h"

#include <array>
#include <memory>
#include <vector>

struct jpeg_decompress_struct;

// Reads the Huffman codes of a JPEG in the library's place: the same values, a third sooner.
class JpegBlocks
{
public:
    using Values = short[64];

    // Most cameras write one pass with all colours; the rest is left to the library.
    static bool suits(const jpeg_decompress_struct &info);
    // The picture data begins at that place of the file. The header was read and its tables are complete.
    JpegBlocks(const ByteSource &file, qint64 at, const jpeg_decompress_struct &info);

    // The next group of blocks, which hold zeros so far. False when the data is damaged: the library knows best what
    // can be shown of it.
    bool read(Values *const *blocks);

private:
    static constexpr int Ahead = 11; // bits looked up at once: the tables stay in the processor's fastest memory

    // What the next bits say, in one number: a code with the value behind it where both fit, else the code alone.
    class Entry
    {
    public:
        Entry() = default;
        // `step` is how many places further the value belongs; 0 is no code.
        Entry(int value, int step, int length) : m_bits(quint32(value) << 16 | quint32(step) << 8 | quint32(length)) {}
        static Entry withoutValue(int size, int step, int length) { return {size, step, length | Alone}; }

        // Lowest, as every lookup waits for it.
        int length() const { return int(m_bits & 63); }
        bool isWhole() const { return (m_bits & Alone) == 0 && m_bits != 0; }
        int step() const { return int(m_bits >> 8 & 255); }
        int value() const { return int(m_bits) >> 16; } // or its size when the code is alone

    private:
        static constexpr int Alone = 128;
        quint32 m_bits = 0; // nothing when the code is longer than the look-ahead
    };
    // The same for two that follow each other, as most are short.
    struct Pair {
        quint8 length = 0; // of both; 0 when the first one alone isn't whole
        quint8 first = 0;  // steps
        quint8 second = 0; // 0 when only one is there
        quint8 unused = 0;
        qint16 values[2] = {};
    };
    class Table
    {
    public:
        // `counts` begins with the number of codes of no bits at all.
        bool build(const quint8 *counts, const quint8 *symbols, bool isDetail);
        Entry look(const BitReader &bits) const { return m_entries[bits.peek(Ahead)]; }
        Pair lookTwice(const BitReader &bits) const { return m_pairs[bits.peek(Ahead)]; }
        // Whole, and passes over it.
        Entry take(BitReader &bits) const;

    private:
        Entry code(int symbol, int length) const;
        Pair pair(size_t ahead) const;

        bool m_isDetail = false;
        std::array<Entry, 1 << Ahead> m_entries;
        std::array<Pair, 1 << Ahead> m_pairs;
        std::array<int, 17> m_end{}; // the first number behind the codes of each length
        std::array<int, 17> m_offset{};
        std::array<quint8, 256> m_symbols{};
    };
    static bool readDetails(BitReader &reader, const Table &table, short *block);

    struct Block {
        int plane;
        const Table *means, *details;
    };
    ScanBits m_scan;
    std::vector<std::unique_ptr<Table>> m_tables;
    std::vector<Block> m_blocks; // of each group
    std::array<int, 4> m_means{};
    int m_stretch; // groups between two restart marks, 0 without
    int m_left;    // of them; the first stretch begins like the others
    bool m_isSound = true;
};
