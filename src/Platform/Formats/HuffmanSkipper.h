#pragma once

#include "Platform/Formats/ScanBits.h"

#include <QByteArray>
#include <array>
#include <vector>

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
