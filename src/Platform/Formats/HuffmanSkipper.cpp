#include "HuffmanSkipper.h"

namespace
{
constexpr int BitsMask = 0x1F;
constexpr int ValuesShift = 5;
constexpr int ValuesMask = 0x3F;
constexpr int EndOfBlock = 0x800;
} // namespace

bool HuffmanSkipper::build(QByteArrayView counts, QByteArrayView symbols)
{
    m_symbols = symbols.toByteArray();
    m_codes.assign(1 << Ahead, {});
    m_last.fill(-1);
    int code = 0;
    int index = 0;
    for (int length = 1; length <= 16; ++length, code <<= 1) {
        const int count = uchar(counts[length - 1]);
        if (code + count > 1 << length || index + count > symbols.size())
            return false;
        m_offset[length] = index - code;
        for (int i = 0; i < count; ++i, ++code, ++index) {
            const int below = Ahead - length;
            if (below >= 0)
                std::fill_n(m_codes.begin() + (code << below), 1 << below,
                            Code{quint8(length), quint8(symbols[index])});
            m_last[length] = code;
        }
    }
    m_chains.resize(1 << Ahead);
    for (quint32 ahead = 0; ahead < m_chains.size(); ++ahead)
        m_chains[ahead] = chain(ahead);
    return true;
}

quint16 HuffmanSkipper::chain(quint32 ahead) const
{
    int used = 0;
    int values = 0;
    while (used < Ahead) {
        const Code code = m_codes[(ahead << used) & ((1 << Ahead) - 1)];
        if (code.length == 0 || code.length > Ahead - used)
            break;
        const int run = code.symbol >> 4;
        const int size = code.symbol & 15; // of the value that follows: nobody needs to see it
        if (size == 0 && run == 0)
            return quint16(EndOfBlock | values << ValuesShift | (used + code.length));
        if ((size == 0 && run != 15) || values + run + 1 > ValuesMask)
            break;
        used += code.length + size;
        values += run + 1;
    }
    return quint16(values << ValuesShift | used);
}

HuffmanSkipper::Code HuffmanSkipper::slow(const BitReader &bits) const
{
    for (int length = Ahead + 1; length <= 16; ++length) {
        const int code = int(bits.peek(length));
        if (code <= m_last[length])
            return {quint8(length), quint8(m_symbols[code + m_offset[length]])};
    }
    return {};
}

HuffmanSkipper::Code HuffmanSkipper::next(const BitReader &bits) const
{
    const Code code = m_codes[bits.peek(Ahead)];
    return code.length ? code : slow(bits);
}

bool HuffmanSkipper::readDifference(BitReader &bits, int &value) const
{
    bits.refill();
    const Code code = next(bits);
    if (code.length == 0 || code.symbol > 15)
        return false;
    bits.skip(code.length);
    value = 0;
    if (const int size = code.symbol) {
        value = int(bits.peek(size));
        if (value < 1 << (size - 1))
            value += 1 - (1 << size);
        bits.skip(size);
    }
    return true;
}

bool HuffmanSkipper::skipDetails(BitReader &reader) const
{
    // A copy stays in the processor's registers, which makes this loop twice as fast.
    BitReader bits = reader;
    const quint16 *const chains = m_chains.data();
    int passed = 0;
    while (passed < DetailCount) {
        bits.refill();
        // What is there is enough for two steps.
        for (int step = 0; step < 2; ++step) {
            const int entry = chains[bits.peek(Ahead)];
            const int values = entry >> ValuesShift & ValuesMask;
            // A chain that would fill the block may run on into the next one: there, single steps.
            if (entry == 0 || passed + values >= DetailCount) {
                if (!skipOne(bits, passed))
                    return false;
                break;
            }
            bits.skip(entry & BitsMask);
            passed += values;
            if (entry & EndOfBlock) {
                reader = bits;
                return true;
            }
        }
    }
    reader = bits;
    return passed == DetailCount;
}

bool HuffmanSkipper::skipOne(BitReader &bits, int &passed) const
{
    bits.refill();
    const Code code = next(bits);
    const int run = code.symbol >> 4;
    const int size = code.symbol & 15;
    if (code.length == 0 || (size == 0 && run != 0 && run != 15))
        return false;
    bits.skip(code.length + size);
    passed = size == 0 && run == 0 ? DetailCount : passed + run + 1;
    return true;
}
