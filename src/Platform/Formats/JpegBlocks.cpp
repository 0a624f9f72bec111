#include "JpegBlocks.h"

#include "Platform/System/ProcessorVersions.h"

#include <algorithm>
#include <cstdio>
#include <jpeglib.h>

namespace
{
constexpr int Size = DCTSIZE2;
constexpr int EndOfBlock = 2 * Size; // a step that nothing else reaches

// Where each value of a block belongs. Damaged data may point beyond the end.
constexpr std::array<quint8, Size + EndOfBlock> Order = [] {
    std::array<quint8, Size + EndOfBlock> order{};
    order.fill(Size - 1);
    for (int i = 0, x = 0, y = 0; i < Size; ++i) {
        order[size_t(i)] = quint8(y * DCTSIZE + x);
        const bool isUp = (x + y) % 2 == 0;
        int &along = isUp ? x : y, &against = isUp ? y : x;
        if (along == DCTSIZE - 1)
            ++against;
        else {
            ++along;
            if (against > 0)
                --against;
        }
    }
    return order;
}();

// The values of a size are its upper half and, below zero, their mirror.
int extended(int bits, int size)
{
    return size > 0 && bits < 1 << (size - 1) ? bits + 1 - (1 << size) : bits;
}
} // namespace

bool JpegBlocks::Table::build(const quint8 *counts, const quint8 *symbols, bool isDetail)
{
    m_isDetail = isDetail;
    std::copy_n(symbols, m_symbols.size(), m_symbols.begin());
    int next = 0, index = 0;
    for (int length = 1; length <= 16; ++length, next <<= 1) {
        const int count = counts[length];
        if (next + count > 1 << length || index + count > int(m_symbols.size()))
            return false;
        m_offset[size_t(length)] = index - next;
        for (int i = 0; i < count; ++i, ++next, ++index) {
            const int below = Ahead - length;
            const Entry alone = code(m_symbols[size_t(index)], length);
            for (int rest = 0; below >= 0 && rest < 1 << below; ++rest) {
                const int size = alone.value();
                m_entries[size_t((next << below) + rest)] =
                    size > below ? alone : Entry(extended(rest >> (below - size), size), alone.step(), length + size);
            }
        }
        m_end[size_t(length)] = next;
    }
    for (size_t ahead = 0; ahead < m_pairs.size(); ++ahead)
        m_pairs[ahead] = pair(ahead);
    return true;
}

JpegBlocks::Pair JpegBlocks::Table::pair(size_t ahead) const
{
    const Entry first = m_entries[ahead];
    if (!first.isWhole())
        return {};
    const Entry second = m_entries[ahead << first.length() & (m_entries.size() - 1)];
    const int length = first.length() + second.length();
    if (first.step() == EndOfBlock || !second.isWhole() || length > Ahead)
        return {quint8(first.length()), quint8(first.step()), 0, 0, {qint16(first.value()), 0}};
    return {quint8(length),
            quint8(first.step()),
            quint8(second.step()),
            0,
            {qint16(first.value()), qint16(second.value())}};
}

JpegBlocks::Entry JpegBlocks::Table::code(int symbol, int length) const
{
    const int run = symbol >> 4, size = symbol & 15;
    if (!m_isDetail)
        return Entry::withoutValue(size, run == 0, length);
    return Entry::withoutValue(size, size > 0 || run == 15 ? run + 1 : EndOfBlock, length);
}

JpegBlocks::Entry JpegBlocks::Table::take(BitReader &bits) const
{
    Entry found = look(bits);
    for (int length = Ahead + 1; found.length() == 0 && length <= 16; ++length) {
        const int number = int(bits.peek(length));
        if (number < m_end[size_t(length)])
            found = code(m_symbols[size_t(number + m_offset[size_t(length)])], length);
    }
    bits.skip(found.length());
    if (found.isWhole() || found.step() == 0)
        return found;
    const int size = found.value();
    const Entry whole(size > 0 ? extended(int(bits.peek(size)), size) : 0, found.step(), size);
    bits.skip(size);
    return whole;
}

bool JpegBlocks::suits(const jpeg_decompress_struct &info)
{
    return !info.progressive_mode && !info.arith_code && info.data_precision == 8 &&
           info.comps_in_scan == info.num_components && info.Ss == 0 && info.Se == Size - 1;
}

JpegBlocks::JpegBlocks(const ByteSource &file, qint64 at, const jpeg_decompress_struct &info)
    : m_scan(file, at), m_stretch(int(info.restart_interval)), m_left(0)
{
    const auto table = [this](const JHUFF_TBL *codes, bool isDetail) {
        m_tables.push_back(std::make_unique<Table>());
        m_isSound = m_isSound && codes && m_tables.back()->build(codes->bits, codes->huffval, isDetail);
        return m_tables.back().get();
    };
    std::vector<Block> planes;
    for (int i = 0; i < info.comps_in_scan; ++i) {
        const jpeg_component_info *plane = info.cur_comp_info[i];
        planes.push_back({i, table(info.dc_huff_tbl_ptrs[plane->dc_tbl_no], false),
                          table(info.ac_huff_tbl_ptrs[plane->ac_tbl_no], true)});
    }
    for (int i = 0; i < info.blocks_in_MCU; ++i)
        m_blocks.push_back(planes[size_t(info.MCU_membership[i])]);
    m_isSound = m_isSound && m_scan.startStretch();
    m_left = m_stretch;
}

bool JpegBlocks::read(Values *const *blocks)
{
    if (m_stretch > 0 && m_left-- == 0) {
        m_isSound = m_isSound && !m_scan.isPastEnd() && m_scan.startStretch();
        m_means.fill(0);
        m_left = m_stretch - 1;
    }
    if (!m_isSound || !m_scan.supply())
        return false;
    for (size_t i = 0; i < m_blocks.size(); ++i) {
        const Block &block = m_blocks[i];
        BitReader &bits = m_scan.bits();
        bits.refill();
        const Entry mean = block.means->take(bits);
        if (mean.step() == 0)
            return false;
        short *const values = *blocks[i];
        values[0] = short(m_means[size_t(block.plane)] += mean.value());
        if (!readDetails(bits, *block.details, values))
            return false;
    }
    return !m_scan.isPastEnd();
}

FOR_EACH_PROCESSOR bool JpegBlocks::readDetails(BitReader &reader, const Table &table, short *block)
{
    BitReader bits = reader; // a copy stays in the processor's registers
    int next = 1;
    const auto takePair = [&] {
        const Pair pair = table.lookTwice(bits);
        const int first = next + pair.first, second = first + pair.second;
        // Behind the last value, the second one belongs to the next block.
        if (pair.length == 0 || (first >= Size && pair.second > 0))
            return false;
        bits.skip(pair.length);
        block[Order[size_t(second - 1)]] = pair.values[1];
        block[Order[size_t(first - 1)]] = pair.values[0];
        next = second;
        return true;
    };
    while (next < Size) {
        bits.refill();
        if (takePair()) {
            // What is there is enough for three more.
            for (int i = 0; i < 3 && next < Size && takePair();)
                ++i;
            continue;
        }
        const Entry entry = table.take(bits);
        if (entry.step() == 0)
            return false;
        next += entry.step();
        block[Order[size_t(next - 1)]] = short(entry.value());
    }
    reader = bits;
    return next == Size || next > EndOfBlock;
}
